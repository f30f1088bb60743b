namespace BV.UI;

/// <summary>Notices and questions about a raid on the local network, which is found without the world map.</summary>
public abstract class RaidInformation : PopupBaseWindow
{
    protected RaidInformation(string title, string icon, params ReadOnlySpan<string> texts)
    {
        frame = myCanvas.With(Widgets.Dimmer()).Add(new PopupFrame(title, Close));
        frame.Body.Add(Widgets.Icon(icon, Side.Usual));
        foreach (var text in texts) frame.Body.Add(Kit.Paragraph(text, Texts.PaperBody));
        myCanvas.Attach(new WindowAnimator(PopupMotion.Opening, PopupMotion.Closing, value => PopupMotion.Show(value, myCanvas, frame)));
    }

    protected PopupFrame frame { get; }
}

public sealed class OpenedRaidInformation : RaidInformation
{
    public OpenedRaidInformation() : base(
        "Open Raid", "gate-1", "Somebody near you holds a gate open. Three heroes can go through, one of each career.",
        "Put on what you have: nobody can change inside.") =>
        frame.AddButtons(Kit.Button("Quick match", Theme.Plain, QuickMatch), Kit.Button("Match", Theme.Go, () =>
        {
            EngineLog.Info("MM-->");
            Close();
        }));

    void QuickMatch()
    {
        EngineLog.Info("Quick MM-->");
        PopupManager.PopWindow(() => new QuickMatchConfirmInformation(), strictTypeReuse: true)?.Fill(() =>
        {
            EngineLog.Info("QuickMMIsValidatedByPlayer");
            Close();
        });
    }
}

public sealed class ClosedRaidInformation : RaidInformation
{
    public ClosedRaidInformation() : base(
        "Closed Raid", "lock", "Nobody near you holds this gate open.", "Put on what you have, and look again later.") =>
        frame.AddButtons(Kit.Button("Close", Theme.Plain, Close));
}

public sealed class QuickMatchConfirmInformation : RaidInformation
{
    Action? quickMMIsValidatedByPlayer;

    public QuickMatchConfirmInformation() : base("Quick Match?", "swords", "You take the first place that is free, whatever the raid.") =>
        frame.AddButtons(
            Kit.Button("Cancel", Theme.Plain, () =>
            {
                EngineLog.Info("Cancel");
                Close();
            }),
            Kit.Button("Ok", Theme.Go, () =>
            {
                EngineLog.Info("ok quick matchmaking");
                quickMMIsValidatedByPlayer?.Invoke();
                Close();
            }));

    /// <param name="validated">What the player says yes to.</param>
    public void Fill(Action validated) => quickMMIsValidatedByPlayer = validated;
}

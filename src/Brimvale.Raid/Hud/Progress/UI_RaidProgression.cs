namespace HUD;

/// <summary>How far the group has come: switches on the display that suits the kind of raid.</summary>
public sealed class UI_RaidProgression : HudWidget
{
    readonly RectNode fixedRaidProgression = new("Fixed"), endlessRaidProgression = new("Endless");

    /// <summary>Between the timer and the menu button; in a wide window beside the timer, where the foes' frames leave room.</summary>
    internal static WindowShape Placing(RectNode display, float width) => new(wide =>
    {
        if (wide) display.At(Point.TopLeft, 250, -28, width, 68);
        else display.At(Point.Top, 44, -28, width, 68);
    });

    protected override void OnCreate()
    {
        rectTransform.Add(fixedRaidProgression).Attach<UI_FixedRaidProgression>();
        rectTransform.Add(endlessRaidProgression).Attach<UI_EndlessRaidProgression>();
    }

    protected override void OnEnable()
    {
        fixedRaidProgression.Active = endlessRaidProgression.Active = false;
        this.Listen(Events.gameInitialization, OnGameInitialization);
    }

    void OnGameInitialization()
    {
        string? type = Scheduler.RaidInstance?.GetRaidInstanceTypeName();
        if (type == ARaidInstance.FixedRaidInstanceTypeName) fixedRaidProgression.Active = true;
        else if (type == ARaidInstance.EndlessRaidInstanceTypeName) endlessRaidProgression.Active = true;
        else EngineLog.Error($"UI_RaidProgression. Unknown RaidInstance type '{type}'.");
    }
}

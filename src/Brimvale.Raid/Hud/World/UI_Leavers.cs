using BV.UI;
using KYR.Online;
using Veltrane.Plugins.GameSession;

namespace HUD;

/// <summary>
/// Tells when another player has left the raid, and marks his hero's name from then on. The AI plays that hero on, which the simulation
/// does not show: only the raid's scene knows who is still there.
/// </summary>
public sealed class UI_Leavers : HudWidget
{
    const float SecondsBetweenLooks = 0.5f, SecondsToRead = 5;

    readonly HashSet<string> leavers = [];
    float nextLook;

    /// <param name="name">As rich text.</param>
    public static string Mark(string name, Character? hero) =>
        hero?.GetDrovikID() is { Length: > 0 } id && Find.First<UI_Leavers>()?.leavers.Contains(id) == true ? $"{name} (gone)" : name;

    protected override void Step()
    {
        if (Time.RealNow < nextLook || !Scheduler.RaidStarted || Scheduler.RaidFinished || !OnlineServicesInterface.Exists) return;
        nextLook = Time.RealNow + SecondsBetweenLooks;
        foreach (var player in OnlineServicesInterface.Instance.Matchmaking.Company?.ConnectedPlayers ?? [])
            if (player.Status == PlayerStatus.Disconnected && leavers.Add(player.UserId)
                && Scheduler.Heroes.FirstOrDefault(hero => hero.GetDrovikID() == player.UserId) is { } hero)
                Tell(hero);
    }

    static void Tell(Character hero)
    {
        var frame = Find.First<UI_PlayerPanel>() is { panelOpened: true } panel ? panel.FrameOf(hero) : null;
        frame?.Get<UI_EntityFrame>()?.SetName();
        var place = frame ?? UI_MainCanvas.Instance!.rectTransform;
        place.Attach(new UI_TextHelper { duration = SecondsToRead })
            .SetText($"{RichText.Neutralise(hero.DisplayName)} has left. The AI fights on instead.");
    }
}

namespace BV.UI;

/// <summary>Shows another tip each time that the curtain falls. None comes again before all have been shown.</summary>
public sealed class TipScreen(RectNode panel, Label tipText) : Component
{
    readonly SavedListInt displayedTips = new("DisplayedTipsList");
    BVAPI? heard;

    // The curtain is older than the game's context, and outlives it.
    protected override void Step()
    {
        if (!SingletonBVAPI.IsReady || SingletonBVAPI.API == heard) return;
        heard = SingletonBVAPI.API;
        this.Listen(heard.Events.showingLoadingScreen, OnShowingLoadingScreen);
    }

    /// <summary>The context is about to go.</summary>
    public void OnHardRestart()
    {
        SingletonBVAPI.UnregisterFromAllEvents(this);
        panel.Active = false;
    }

    void OnShowingLoadingScreen()
    {
        var all = heard!.gameParameters.allTips?.GetAllTipsIDsCopy() ?? [];
        if (all.TrueForAll(displayedTips.Contains)) displayedTips.Clear();
        if (all.FindAll(id => !displayedTips.Contains(id)) is not [_, ..] remainingTips)
        {
            EngineLog.Error("TipScreen.GetNextTip() no remaining tips to display even after CheckRemainingTips().");
            return;
        }

        // The last of the list is kept for the end.
        var next = remainingTips[Random.Shared.Next(remainingTips.Count - 1)];
        displayedTips.Add(next);
        if (heard.objectMapper.SafeGet<Tip>(next) is var tip && !tip.IsNull())
        {
            tipText.Text = tip.GetText() ?? "";
            panel.Active = true;
        }
    }
}

using Brimvale.Client.QuickPlay;

namespace Brimvale.Client.Startup;

/// <summary>What went wrong while the game started, without keeping it from starting.</summary>
public static class StartupNotices
{
    /// <summary>Above the loading screen, which may be up for a while yet.</summary>
    public static void Show(string title, string text) =>
        new Canvas { SortingLayer = CanvasLayer.Overlay }.With(new TroubleNotice(new RaidTrouble(title, text))).MakePersistent();

    public static void Show(PreferenceTrouble trouble)
    {
        if (trouble == PreferenceTrouble.Damaged)
            Show("Settings damaged", "Some of your settings were lost. The damaged file has been set aside.");
        else Show("Settings not saved", "Your settings cannot be saved this time. Is Brimvale already running?");
    }
}

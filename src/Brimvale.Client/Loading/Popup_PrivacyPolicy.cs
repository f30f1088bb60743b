using KYR.Online;

namespace BV.UI;

/// <summary>Says once what is stored of a player, and where. His button accepts; the back key does not.</summary>
public sealed class Popup_PrivacyPolicy : BaseBrimvalePopup
{
    public Popup_PrivacyPolicy()
    {
        closeOnBackButton = false;
        var here = OnlineServicesInterface.OfflineMode || OnlineConstantValues.ServerEndpoints is [];
        var analytics = Platform.AnalyticsStore?.Host;
        var frame = Frame("Your data", cross: false).AddButtons(Kit.Button("Accept", Theme.Go, Close));
        // Hung up below the loading screen's logo.
        frame.Pivot = Point.Top;
        frame.AnchoredPosition = new(0, 163);
        frame.Body.With(
            Fact("helmet", "What is kept", "Your hero with all he owns and your friends, under a random id."),
            Fact("home", "Where", here
                ? "On this computer. If you join a server, it keeps a hero of its own for you and sees your network address."
                : "On the server that you have chosen. It knows you by a key on this computer, and sees your network address."),
            analytics is null
                ? Fact("lock", "Nothing else", "No account, no advertising, no analytics. The game talks to its server and to nobody else.")
                : Fact("statistics", "Analytics are on", $"What you do in the game and your network address also go to {analytics}, under "
                    + "another random id. To play without, unset BRIMVALE_ANALYTICS_BUCKET."));
    }

    static Row Fact(string icon, string title, string text) => Kit.Caption(Widgets.Icon(icon, Side.Small), title, text);
}

public static class PrivacySettings
{
    extension(GameParametersScriptable)
    {
        /// <summary>What a player reads before his first game.</summary>
        public static Func<BaseBrimvalePopup> privacyPolicyPopup => static () => new Popup_PrivacyPolicy();
    }
}

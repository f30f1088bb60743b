using Brimvale.Client.Startup;
using KYR.Online;

namespace BV.UI;

/// <summary>What the watchdog shows, above everything else: the sign of a slow connection, and the panels that lead to a restart.</summary>
public sealed class ConnectionPanels : Canvas
{
    readonly OnlineConnectionState watchdog;
    readonly Row slow = Kit.Chip(Kit.Tag("clock", "Slow connection", Texts.Heading));
    Canvas? panel;
    bool covering;

    public ConnectionPanels(OnlineConnectionState watchdog) : base(nameof(ConnectionPanels))
    {
        this.watchdog = watchdog;
        SortingLayer = CanvasLayer.Overlay;
        Add(slow.Fitted(Point.Top, 0, -Kit.TopBar - Gap.Usual));
        watchdog.PanelChanged += ShowPanel;
        watchdog.Resuming += Cover;
    }

    /// <returns>It is destroyed when the player wants to try again.</returns>
    public static Node ShowAlreadyRunning() => ShowAlone("home", "Already running",
        "Brimvale is open in another window. Play on there, or close it and try again.", "Try again", static screen => screen.Destroy());

    /// <summary>Before the game has begun: there is nothing else on the screen yet.</summary>
    /// <param name="onward">Gets the screen, to destroy it.</param>
    public static Node ShowAlone(
        string icon, string title, string text, string deed, Action<Node> onward, params ReadOnlySpan<RectNode> more)
    {
        var screen = new Canvas().With(new Image(Backdrops.Valley).FillWindow());
        screen.Attach<EnterInputCheck>();
        return screen.With(Panel(icon, title, text, deed, () => onward(screen), more));
    }

    protected override void Step(float realSeconds) => slow.Opacity = watchdog.WarningOpacity;

    /// <summary>
    /// A curtain that is down already is somebody else's to lift: the question of consent stands on it, for one. So is this one, once a
    /// raid or a restart has begun to load behind it and shows its progress.
    /// </summary>
    void Cover(bool resuming)
    {
        if (covering && !resuming && LoadingScreen.Instance?.Text == OnlineConnectionState.onApplicationResumingText)
            LoadingScreen.SafeFadeOut();
        covering = resuming && LoadingScreen.Instance is { IsHidden: true };
        if (!covering) return;
        LoadingScreen.Instance!.ShowInstantly(true);
        LoadingScreen.SafeOverrideProgressText(OnlineConnectionState.onApplicationResumingText);
    }

    void ShowPanel()
    {
        panel?.Destroy();
        if (watchdog.Cause is not var (reason, message)) return;
        var (icon, title, text) = watchdog.Panel switch
        {
            ConnectionPanel.InitFailed => ("warning", "Cannot start", message ?? DisconnectionMessage.Unreachable),
            ConnectionPanel.OutdatedClient => ("upgrade", "Update needed", $"{message}\nThe server is newer. Please update Brimvale."),
            ConnectionPanel.Maintenance =>
                ("wrench", "Back soon", "Server maintenance in progress.\nYour hero is safe. Try again in a while."),
            _ when reason == DisconnectionReason.LoggedInElsewhere => ("swap", "Logged out", "Your hero has logged in somewhere else."),
            _ when reason == DisconnectionReason.NewGameData => ("notice", "New prices and rules",
                "The host of this server has changed the game. Your hero still has all that he had."),
            _ => ("warning", "Connection lost", message ?? "The server no longer answers. All that it has confirmed is safe."),
        };
        LoadingScreen.SafeOverrideProgressText("");
        var deed = reason == DisconnectionReason.NewGameData ? "Go on" : "Try again";
        var tried = watchdog.Panel == ConnectionPanel.InitFailed && OnlineConstantValues.ServerEndpoints is [var only] ? only : null;
        var address = tried is null ? null : new AddressField(tried);
        panel = Add(Panel(icon, title, text, deed, TryAgain, address is null ? [] : [address]));
        address?.Select();

        void TryAgain()
        {
            if (address is null || address.Text == tried || FriendsServer.TryChoose(address)) watchdog.HardRestart();
        }
    }

    internal static Canvas Panel(
        string icon, string title, string text, string deed, Action onward, params ReadOnlySpan<RectNode> more)
    {
        var frame = Kit.Prompt(
            icon, title, text, Kit.Button("Quit", Theme.Plain, FrameLoop.RequestQuit), Kit.Button(deed, Theme.Go, onward));
        frame.Body.With(more);
        var canvas = new Canvas("Panel") { Interactable = false }.With(Widgets.Dimmer(), frame);
        // It comes unasked: a click that was meant for the game must not land on its buttons.
        Tween.Run(canvas, nameof(Panel), PopupMotion.Opening.GetDuration(),
                t => PopupMotion.Show(PopupMotion.Opening.Evaluate(t * PopupMotion.Opening.GetDuration()), canvas, frame))
            .Eased(Ease.Linear).InRealTime().Then(() => canvas.Interactable = true);
        return canvas;
    }
}

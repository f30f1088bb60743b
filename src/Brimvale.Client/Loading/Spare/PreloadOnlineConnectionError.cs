using BV.UI;

namespace KYR.Online;

/// <summary>A panel like the watchdog's, for a caller who has his own way to try again.</summary>
public sealed class PreloadOnlineConnectionError : AutoSingleton<PreloadOnlineConnectionError>
{
    Canvas? panel;

    public Action? ButtonClicked { get; private set; }
    public bool retryToLoginShown => panel is not null;

    /// <summary>A panel that is up stays as it is, and will run the newest action.</summary>
    public void ForceRetryLogin(Action? onClicked)
    {
        ButtonClicked = onClicked;
        RetryLogin();
    }

    /// <summary>With the action of the last time.</summary>
    public void CleanAndRetryLogin() => RetryLogin();

    public void RetryLogin() => panel ??= Node.Add(new Canvas { SortingLayer = CanvasLayer.Overlay })
        .With(ConnectionPanels.Panel("warning", "No connection", DisconnectionMessage.Unreachable, "Try again", OnRetryLoginClicked));

    void OnRetryLoginClicked()
    {
        panel?.Destroy();
        panel = null;
        ButtonClicked?.Invoke();
    }
}

using Brimvale.Engine.Ui;
using BV.UI;
using KYR;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The pop-ups, banners and toasts that belong to no page, over the home page.</summary>
public sealed class PopupWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        Popup("screen-settings", () => PopupManager.PopWindow<Popup_Settings>()),
        Popup("screen-settings-reset", () =>
        {
            PopupManager.PopWindow<Popup_Settings>();
            Popup_Settings.OnResetProfileClicked();
        }),
        Popup("screen-toast", () =>
        {
            PopupManager.PopWindow<Popup_Settings>();
            Popup_Settings.CopyUserIDToClipboard();
        }, still: false),
        Popup("screen-privacy", () => PopupManager.PopWindow<Popup_PrivacyPolicy>()),
        Popup("screen-privacy-analytics", () =>
        {
            Platform.AnalyticsStore = new KeepingStore();
            PopupManager.PopWindow<Popup_PrivacyPolicy>();
        }),
        Popup("screen-prompt", () => Popup_PromptMessage.Ask("keys", "Buy keys?", "Five keys cost 40 crystals.", () => { })),
        Popup("screen-prompt-news",
            () => Popup_PromptMessage.Tell("warning", "Not bought", "The server did not answer. Nothing was paid.")),
        Popup("screen-waiting", () => Popup_WaitingMessage.Show("Please wait", "The shopkeeper is wrapping it up.", 0)),
        Banner("info", () => UINotification.Info("friends", "You received a new Friend Invite!")),
        Banner("maintenance", () => new ServerMaintenanceNotification(ServerTime.Now().AddMinutes(20))
        {
            notificationTypeName = "Default", icon = "wrench", displayDuration = 6, notificationAheadDuration = 3600,
            text = "The servers close at {0} for maintenance. Finish your raid in time!",
        }),
        Popup("spare-dialog", () => PopupManager.PopWindow<BasePopupDialog>()!
            .Init(_ => { }, "Keep it?", "It is worth %c:red%250 gold%ce%.", BasePopupDialog.no, BasePopupDialog.yes)),
        Popup("spare-dialog-input", () =>
        {
            var dialog = PopupManager.PopWindow(() => new TMPInputDialog { placeHolderText = "A name" })!;
            dialog.Init(_ => dialog.Close(), "Who goes there?", "Tell us your name.", 16, BasePopupDialog.cancel, BasePopupDialog.ok);
            dialog.Text = "Maerwen";
            dialog.Node.GetBelow<TextField>()!.SelectAll();
        }),
    ];

    static Exhibit Banner(string name, Func<UINotification> make) =>
        Popup($"screen-banner-{name}", () => NotificationManager.SafeQueueNotification(make()), seconds: 4, still: false);

    static Exhibit Popup(string name, Action open, float seconds = 1, bool still = true) => new(name, _ =>
    {
        Install.OpenMenuAs(NamedPlayer.New);
        Localization.dontWarnOnMissingKeys = true;
        open();
    })
    { Seconds = seconds, Aim = new(16, Still: still) };
}

using KYR.Online;

namespace BV.UI;

public sealed partial class Popup_Settings
{
    readonly Slider musicVolumeSlider = Widgets.Slider(0, 1);
    readonly Switch allowFriendRequestsToggle = new(isOn: true) { Name = "Friend requests" };
    readonly UserIdButton userIdButton = new();
    readonly Label gameVersionText = new("", Texts.PaperSmall) { Opacity = 0.6f };
    readonly SettingsStateButton drovikIdButton = new("globe", "Server");

    /// <summary>Null where there is no such service: its red "Disconnected" would read as if friends could not be reached.</summary>
    readonly SettingsStateButton?
        faceBookIdButton = KyrSocialMedia.FacebookInitialized ? new("friends", "Social") : null,
        googlePlayButton = Platform.GameService.IsAvailable ? new("gamepad", "Games") : null;

    public Popup_Settings()
    {
        musicVolumeSlider.Changed += OnMusicVolumeChanged;
        allowFriendRequestsToggle.Changed += OnAllowFriendRequestsToggleChanged;

        RectNode[] connections = [.. new[] { drovikIdButton, faceBookIdButton, googlePlayButton }.OfType<RectNode>()];
        // Without a server there is nobody to ask, and no profile to reset.
        bool offline = OnlineServicesInterface.OfflineMode;
        var frame = Frame("Settings", wide: true);
        if (!offline) frame.AddButtons(Kit.Button("Reset profile and quit", Theme.Danger, OnResetProfileClicked, size: ButtonSize.Small));
        frame.Body.With(
            Kit.Caption(Widgets.Icon("music", Side.Small), "Music", "").With(musicVolumeSlider),
            Kit.Caption(Widgets.Icon("add-friend", Side.Small), "Friend requests", "Other players may ask to be your friend.")
                .With(allowFriendRequestsToggle.Dimmed(offline)),
            userIdButton,
            Kit.Columns(connections.Length, SettingsStateButton.Height).With(connections),
            gameVersionText);
    }
}

/// <summary>A tile that says whether the game is connected to something.</summary>
public sealed partial class SettingsStateButton : Column
{
    public const float Height = 268;

    readonly Image buttonImage = new Image(Fittings.Chip).Sized(0, 52);
    readonly Label state = new("", Texts.Label);

    public SettingsStateButton(string icon, string entitled)
    {
        Spacing = Gap.Tight / 2;
        Padding = new(Gap.Usual, Gap.Tight);
        Picture = Widgets.Icon(icon, Side.Small);
        this.On(Frames.Plate).With(Picture, new Label(entitled, Texts.Heading), buttonImage.With(state.Fill(Gap.Tight, 0, Gap.Tight, 0)));
    }

    public Image Picture { get; }

    public void SetTextButton(string txt) => state.Text = txt;
    public void SetColorButton(Color color) => buttonImage.Tint = color;
}

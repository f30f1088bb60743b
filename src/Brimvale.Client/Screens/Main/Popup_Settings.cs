using KYR.Online;

namespace BV.UI;

/// <summary>The music's volume, the player's id, his connections, friend requests, and the way to begin anew.</summary>
public sealed partial class Popup_Settings : BaseBrimvalePopup
{
    /// <summary>In dB: the slider spans the first; at its very end it is silent.</summary>
    const float VolumeRange = 40, Faintest = -39, Silence = -80;
    const float LongestDeletion = 30;
    const string ResetWarning = "You are about to reset your profile. You will lose all your gold, spells, resources and XP. "
        + "This will allow you to restart the game from the beginning.\n<color=red>Are you sure?</color>";

    Routine? switching;

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    public static void OnMusicVolumeChanged(float value)
    {
        float volume = VolumeRange * (value - 1);
        MusicManager.Instance?.ChangeMusicVolume(volume <= Faintest ? Silence : volume);
    }

    public static void OnResetProfileClicked() =>
        Popup_PromptMessage.Ask("warning", "Attention", ResetWarning, ResetProfile, dangerous: true);

    public static void CopyUserIDToClipboard()
    {
        var id = Platform.Clipboard.Text = Online.GetUserId() ?? "";
        EngineLog.Info($"ID '{id}' copied!");
        Platform.Toaster.Toast("Drovik ID copied to Clipboard.");
    }

    protected override void OnOpening()
    {
        base.OnOpening();
        musicVolumeSlider.SetWithoutNotice(1 + (AudioManager.Instance?.GetGlobalMusicVolume() ?? 0) / VolumeRange);
        ShowFriendRequestFlag();
        userIdButton.Refresh();
        gameVersionText.Text = OnlineServicesInterface.GetVersionInfoLine();
    }

    protected override void Step()
    {
        SetButtonState(drovikIdButton, !OnlineServicesInterface.OfflineMode);
        if (faceBookIdButton is not null) SetButtonState(faceBookIdButton, KyrSocialMedia.IsFacebookConnected);
        if (googlePlayButton is not null) SetButtonState(googlePlayButton, Online.KyrSocialMedia.GooglePlayConnected);
    }

    static void SetButtonState(SettingsStateButton settingsStateButton, bool connected)
    {
        settingsStateButton.SetTextButton(connected ? "Connected" : "Disconnected");
        settingsStateButton.SetColorButton(connected ? UIColorSets.Instance!.buttonColorGreen : UIColorSets.Instance!.buttonColorRed);
        settingsStateButton.Picture.Grey = !connected;
    }

    /// <summary>The game quits once the server has done it.</summary>
    static void ResetProfile()
    {
        JobScheduler.Instance.CleanStackedOperations();
        var deletion = Online.Profiles.DeleteCurrentProfile().JobContext;
        var waiting = Popup_WaitingMessage.Show("Resetting your profile...", "", LongestDeletion);
        waiting?.StartRoutine(CloseWhenDone());

        IEnumerator CloseWhenDone()
        {
            yield return Wait.While(() => deletion.IsRunning);
            waiting.Close();
            if (!deletion.IsFailed || OnlineConnectionState.HasLastWord) yield break;
            // What had been waiting is dropped, and whoever asked for it would wait for ever.
            StartupNotices.Add("Uh Oh!", "The server did not reset your profile.");
            OnlineConnectionState.Instance?.HardRestart();
        }
    }

    /// <summary>On the facade, so that the last flick counts even if the pop-up closes.</summary>
    void OnAllowFriendRequestsToggleChanged(bool allow)
    {
        if (switching is not { IsDone: false }) switching = Online.StartRoutine(SwitchFriendRequests());
    }

    /// <summary>The server is not told a value but to switch its own. So one call at a time: answers could overtake each other.</summary>
    IEnumerator SwitchFriendRequests()
    {
        while (allowFriendRequestsToggle.IsOn != Online.Friends.GetCurrentUserAcceptInviteFlag())
        {
            var job = Job.Jobifier!.CreateSeqJob(Online.Friends.SwitchAcceptInviteFlag);
            yield return Wait.While(() => job.IsRunning);
            if (!job.IsFailed) continue;
            ShowFriendRequestFlag();
            Platform.Toaster.Toast("The server did not answer. Nothing was changed.");
        }
    }

    void ShowFriendRequestFlag() => allowFriendRequestsToggle.SetWithoutNotice(Online.Friends.GetCurrentUserAcceptInviteFlag());
}

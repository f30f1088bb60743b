using Brimvale.Art.Interface;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Tests.Ui;

public sealed class SettingsTests : IDisposable
{
    readonly RunningGame game = new(NamedPlayer.New);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_volume_is_heard_and_kept_and_the_id_is_copied()
    {
        foreach (var (share, decibels, reopened) in new[] { (0.5f, -20f, 0.5f), (0.02f, -80, 0), (1, 0, 1) })
        {
            var slider = Open().Node.GetBelow<Slider>()!;
            game.Run.Tap(slider.Handle!.ParentRect!.ScreenRect.At(new(share, 0.5f)));
            Assert.Equal(decibels, AudioManager.Instance!.GetGlobalMusicVolume(), tolerance: 0.1f);
            Assert.Equal(decibels, Preferences.Shared.GetFloat("GlobalMusicVolume"), tolerance: 0.1f);
            game.Tap("close");
            game.Pass(0.5f);
            Assert.Equal(reopened, Open().Node.GetBelow<Slider>()!.Value, tolerance: 0.01f);
            game.Tap("close");
            game.Pass(0.5f);
        }

        Open();
        game.Tap("Copy ID");
        Assert.Equal(OnlineServicesInterface.Instance.GetUserId(), Platform.Clipboard.Text);
        Assert.Contains("copied", Find.First<Toasts>()!.GetBelow<Label>()!.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Friend_requests_follow_the_switch_however_fast_it_is_flicked()
    {
        var toggle = Open().Node.GetBelow<Toggle>()!;
        for (int i = 0; i < 3; i++) game.Tap(toggle);
        game.Tap("close");
        game.Pass(1);
        game.Until(() => JobScheduler.Instance is { SequentialJobsStacked: 0 } jobs && !jobs.SequentialJobIsRunning());
        game.Until(() => !OnlineServicesInterface.Instance.Friends.GetCurrentUserAcceptInviteFlag());
        Assert.False(Open().Node.GetBelow<Toggle>()!.IsOn);
    }

    [Fact]
    public void After_a_refused_reset_the_game_starts_anew_and_says_why()
    {
        Open();
        RunningGame.Hero!.Name = "somebody else";
        game.Tap("Reset profile and quit", "Ok");
        game.UntilMenuIsNew();
        game.Until(() => Find.All<Label>().Exists(label => label.Text == "The server did not reset your profile."));
    }

    [Fact]
    public void Only_a_server_can_reset_a_profile_and_only_a_confirmed_reset_does_so_and_ends_the_game()
    {
        OnlineServicesInterface.StaticInit(NetworkModeType.Offline);
        Open();
        Assert.Empty(Reach.Named("Reset profile and quit"));
        game.Tap("close");
        game.Pass(0.5f);

        OnlineServicesInterface.StaticInit(NetworkModeType.Online);
        Open();
        game.Tap("Reset profile and quit");
        game.Tap("Cancel");
        game.Pass(1);
        Assert.False(FrameLoop.QuitRequested);

        game.Tap("Reset profile and quit");
        game.Tap("Ok");
        game.Until(() => FrameLoop.QuitRequested);
    }

    Popup_Settings Open()
    {
        game.Tap("Settings");
        var settings = PopupManager.GetFromStack<Popup_Settings>()!;
        game.Until(() => settings.IsOpened);
        return settings;
    }
}

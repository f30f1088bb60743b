using KYR;

namespace Brimvale.Online.Tests;

public sealed class CharacterLifeTests(SharedServer server) : ProfileTest, IClassFixture<SharedServer>
{
    const string Trace = "1-2-3-BestScore";

    [Fact]
    public void Only_a_hero_that_the_server_has_made_wipes_what_the_device_knew()
    {
        Assert.Equal("OnBoardingScene", Launch(server).sceneName);
        BVCharacterController.SafeSetAllTimeBestScoreForRaid(1, 2, 3, score: 9);
        var chosen = BVCharacterController.FirstLook.Value = new() { HairStyleID = 3, SkinColor = 5, EyesColor = 4 };

        Assert.True(Finish(() => Controller.CreateNewCharacter("", CareerType.Cook)).IsFailed);
        Assert.Equal(9, BVCharacterController.GetAllTimeBestScoreForRaid(1, 2, 3));

        Assert.Equal("Maple", Finish(() => Controller.CreateNewCharacter("Maple", CareerType.Cook)).Result?.Name);
        Assert.False(Preferences.Store.HasKey(Trace));

        // As for a player who was told not to wait for that answer any more.
        Assert.Equal("Start", Run.Start().sceneName);
        var looks = GameJson.Write(Controller.GetCharacterCusto());
        Assert.Equal(GameJson.Write(chosen), looks);
        Launch(server);
        Assert.Equal((CareerType.Cook, looks), (BVCharacterController.CurrentCareerType, GameJson.Write(Controller.GetCharacterCusto())));
    }

    [Fact]
    public void A_load_that_fails_is_not_taken_for_a_new_player()
    {
        Launch(server, NamedPlayer.New);
        // It empties the cache of services, which the steps before the hero's do without.
        Run.Online.InvokeOnDisconnected(new("test"));

        Assert.Equal(new GameLoadingJobResult(null, DisconnectionReason.FailedInit, DisconnectionMessage.NoHero), Run.Start());
        Assert.Contains(Run.Engine.Errors, line => line.StartsWith("LoadCharacter.Exception:", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("Pip", true)]
    [InlineData("somebody else", false)]
    public void The_game_forgets_the_hero_and_ends_only_if_the_server_has_deleted_him(string name, bool deleted)
    {
        Launch(server, NamedPlayer.New);
        Preferences.Store.SetInt(Trace, 9);
        Hero.Name = name;

        var job = Finish(() => Run.Online.Profiles.DeleteCurrentProfile().JobContext);

        Assert.Equal((deleted, deleted, !deleted), (job.IsSuccessful, FrameLoop.QuitRequested, Preferences.Store.HasKey(Trace)));
        Assert.Equal(deleted ? "OnBoardingScene" : "Start", Launch(server).sceneName);
    }

    [Fact]
    public void Looks_that_the_server_refuses_are_not_reported_as_saved()
    {
        Launch(server, NamedPlayer.New);

        Assert.True(Finish(() => Controller.SaveCharacterCusto(new() { SkinColor = 200 })).IsFailed);
    }

    [Fact]
    public void A_user_record_stays_in_the_cache_when_a_refresh_brings_none()
    {
        Launch(server, NamedPlayer.New);
        var cache = Run.Online.UserData;
        cache.SaveUserCache(new("stranger", Time.UtcNow.AddSeconds(-121), new() { CreationTime = 7 }));

        Request(() => Assert.Equal(7, cache.GetCachedUserDataWithUserId("stranger")?.CreationTime));
        Launch(server);

        Assert.Equal(7, Run.Online.UserData.GetCachedUserDataWithUserId("stranger")?.CreationTime);
    }

    [Theory]
    [InlineData("true", true)]
    [InlineData("True", false)]
    [InlineData(null, false)]
    public void Only_a_linked_account_is_signed_in_silently(string? link, bool signedIn)
    {
        Launch(server: null);
        if (link is not null) PlayerData.SaveString(KyrSocialMedia.LinkKey, link);
        OnlineHooks.SignInWanted = (job, _) => InitCareer.DoInitCareer(job);

        Assert.Equal(signedIn, Finish(() => KyrSocialMedia.SilentConnectionToLinkedSocialMedias().JobContext).IsSuccessful);
    }
}

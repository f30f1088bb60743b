using Microsoft.Extensions.Time.Testing;

namespace Brimvale.Online.Tests;

/// <summary>What the game keeps track of beside the profile: user data, reminders and the count towards a special offer.</summary>
public sealed class HabitTests : LoggedIn, INotifications
{
    readonly Dictionary<int, (TimeSpan Delay, string Title)> reminders = [];

    public HabitTests()
    {
        Platform.Notifications = this;
        Install.LogInAs(NamedPlayer.ChestsFull);
    }

    static UserDataController UserData => UserDataController.Instance!;

    [Fact]
    public void Play_time_and_sessions_are_counted_also_without_analytics()
    {
        Stepping.Pass(5);
        Install.Load();
        UserDataDTO? stored = null;
        Until(() => (stored = Await(() => OnlineServices.Call((UserDataService server) => server.GetUserData())))
            is { AccumulatedActiveSessionTime: >= 5 });
        Assert.Equal("1", stored!.SafeGetValue("SessionIdx"));
    }

    [Fact]
    public void No_written_value_is_lost_to_an_upload_that_runs_is_refused_or_is_cut_off()
    {
        // Play time would send the record by itself.
        UserData.SessionTime.Pause(true);
        UserData.SetInt("first", 1);
        var upload = Online.StartRoutine(UserData.UploadToServer());
        UserData.SetInt("meanwhile", 2);
        Until(() => upload.IsDone && Stored("meanwhile") == "2");

        UserData.SetString("large", new string('x', 5000));
        Stepping.Pass(5);
        Assert.Null(Stored("large"));
        // Behind the controller's back, so that only its memory of the refusal can send the record again.
        Online.UserData.GetCachedUserDataWithUserId(Online.GetUserId())!.KeyValues["large"] = "no longer";
        Until(() => Stored("large") is not null);

        Online.InvokeOnDisconnected(new("lost"));
        UserData.SetInt("later", 3);
        Stepping.Pass(5);
        Assert.Null(Stored("later"));
        UserData.Initialize();
        Until(() => Stored("later") == "3");

        string? Stored(string key) => Await(() => OnlineServices.Call((UserDataService server) => server.GetUserData()))!.SafeGetValue(key);
    }

    [Fact]
    public void One_reminder_of_each_kind_waits_and_only_while_it_has_a_reason()
    {
        Events.metagameStarted.Invoke();
        Events.metagameStarted.Invoke();
        Assert.Equal(["Fennick, are you free now?", "Fennick, new day new Daily Raid!"], Titles());

        SetKeys(service => service.ClearGenerators(NamedPlayer.DeveloperKey));
        var keys = Assert.Single(reminders.Values, reminder => reminder.Title == "Fennick, your keys are full!");
        Assert.InRange(keys.Delay - Online.Generators.DelayUntilTokensAreFull(TokenGeneratorType.BossRaidKey),
            default, TimeSpan.FromMinutes(5));
        SetKeys(service => service.GiveMaxTokens(NamedPlayer.DeveloperKey));
        Assert.Equal(2, reminders.Count);

        Run.Dispose();
        Assert.Contains((TimeSpan.FromHours(1), "Fennick, get your loot!"), reminders.Values);

        IEnumerable<string> Titles() => reminders.Values.Select(reminder => reminder.Title).Order();

        void SetKeys(Func<GeneratorsService, Task<GeneratorStateStoreDTO?>> cheat)
        {
            Await(() => OnlineServices.Call(cheat));
            Install.Load();
            Run.Run(1);
        }
    }

    [Fact]
    public void A_special_offer_is_due_after_three_chests_and_a_day_until_it_is_taken()
    {
        var offers = FakeSpecialOffers.Instance;
        Install.Load();
        Assert.Equal([false, false, true], Enumerable.Range(0, 3).Select(OpenChest));
        Assert.Equal("1970-01-01T00:00:00.0000000Z", Preferences.Store.GetString("SpecialOffer_LastFakeOfferDate", ""));

        offers.PopFakeOffer();
        for (var i = 0; i < 3; i++) Events.chestContentReceived.Invoke(new(0, "Free", new()));
        Assert.False(offers.CheckFakeSpecialOffer());
        Time.Clock = new FakeTimeProvider(DateTimeOffset.UtcNow.AddDays(1));
        Assert.True(offers.CheckFakeSpecialOffer());
        Events.fakeOfferAccepted.Invoke();
        Assert.False(offers.CheckFakeSpecialOffer());

        bool OpenChest(int slot)
        {
            Events.inventoryChestOpeningRequest.Invoke(slot);
            Until(() => !BVCharacterController.Instance.IsBusy);
            return offers.CheckFakeSpecialOffer();
        }
    }

    bool INotifications.Schedule(int id, TimeSpan delay, string title, string text) => reminders.TryAdd(id, (delay, title));
    void INotifications.Cancel(int id) => reminders.Remove(id);
    void INotifications.CancelAll() => reminders.Clear();
}

using BV.UI;

namespace Brimvale.Client.Tests.Ui;

public sealed class NotificationTests : WindowTest
{
    readonly MiscGameDatasDictionary misc = new();
    readonly NotificationManager manager;

    public NotificationTests()
    {
        SingletonBVAPI.Create(Packaged.Tables.Parameters, Packaged.Tables.Catalogue, misc);
        ServerTime.SetServerTime(new DateTime(2030, 5, 4, 8, 0, 0));
        manager = NotificationManager.Build();
    }

    [Fact]
    public void The_youngest_shows_first_a_repeating_one_goes_to_the_back_and_a_tap_reaches_only_the_one_that_shows()
    {
        SingletonBVAPI.Events.metagameAboutToStart.Invoke();
        manager.QueueNotification(new() { displayDuration = 1, OnDisplayedAction = _ => Heard.Add("once") });
        manager.QueueNotification(new DisplayXTimesNotification(3)
        {
            displayDuration = 1, minimumDelayBetweenDisplays = 10,
            OnDisplayedAction = _ => Heard.Add("thrice"), OnClickedAction = _ => Heard.Add("tap"),
        });
        foreach (float seconds in new[] { 2.5f, 3.4f })
        {
            Run.Run(seconds);
            Tap("Banner");
        }
        Run.Run(6);
        Assert.Equal(["thrice", "tap", "once"], Heard);
        Run.Run(60);
        Assert.Equal(["thrice", "tap", "once", "thrice", "thrice"], Heard);
        Assert.False(Find.First<NotificationBar>()!.IsDisplayed());
    }

    [Theory]
    [InlineData("10:30", false, 600)]
    [InlineData("08:59", true, 501)]
    [InlineData("08:30", true, 240)]
    [InlineData("07:00", true, 60)]
    public void A_maintenance_is_announced_ever_more_often(string time, bool shows, float delay)
    {
        misc.keyValuePairs[ServerNotices.MaintenanceKey] =
            GameJson.Write(new ServerMaintenanceNotificationData("", "At {0} {", 5, $"04/05/2030 {time}:00", 3600, 600, 60, 600));
        var notice = misc.MaintenanceNotice!;
        Assert.Equal(shows, notice.CanBeDisplayed());
        Assert.Equal(delay, notice.GetMinimumDelayBetweenDisplays(), tolerance: 5);
        Assert.Matches(@"^At \d\d:\d\d \{$", notice.GetText());
    }

    [Theory]
    [InlineData("""{"text":"Feast!","displayDuration":9,"startDate":"04/05/2030 07:00:00","endDate":"04/05/2030 09:00:00"}""", true)]
    [InlineData("""{"text":"Feast!","displayDuration":9,"startDate":"05/05/2030 07:00:00","endDate":"05/05/2030 09:00:00"}""", false)]
    [InlineData("""{"displayDuration":9,"startDate":"04/05/2030 07:00:00","endDate":"04/05/2030 09:00:00"}""", false)]
    [InlineData("""{"text":"Feast!","startDate":"tomorrow"}""", false)]
    [InlineData("{broken", false)]
    [InlineData("null", false)]
    public void A_notice_shows_in_its_period_and_a_malformed_one_is_none(string json, bool shows)
    {
        foreach (var key in new[] { ServerNotices.AnnouncementKey, ServerNotices.MaintenanceKey, nameof(NotificationManagerParams) })
            misc.keyValuePairs[key] = json;
        SingletonBVAPI.Events.metagameAboutToStart.Invoke();
        Run.Run(3);
        Assert.Equal(shows, Find.First<NotificationBar>()!.IsDisplayed());

        manager.QueueNotification(new() { OnHiddenAction = _ => Heard.Add("shown") });
        Run.RunUntil(() => Heard.Count > 0);
    }
}

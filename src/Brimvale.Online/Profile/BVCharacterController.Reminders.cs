namespace BV;

/// <summary>What calls the player back to the game.</summary>
public sealed partial class BVCharacterController
{
    readonly Reminder keysReminder = new("RaidKeysNotificationID"), reconnectReminder = new("PlayerReconnectNotificationID");
    readonly Reminder dailyRaidReminder = new("DailyRaidNotificationID"), chestReminder = new("OpenChestNotificationID");

    void ListenForReminders()
    {
        this.Listen(Events.BossRaidKeysChanged, ScheduleSystemNotificationRaidKeys);
        this.Listen(Events.metagameStarted, ScheduleSystemNotificationPlayerReconnect);
        this.Listen(Events.metagameStarted, CancelSystemNotificationOpenChest);
        this.Listen(Events.metagameStarted, ScheduleSystemNotificationDailyRaid);
    }

    void ScheduleSystemNotificationOpenChest() =>
        Remind(chestReminder, TimeSpan.FromHours(1), "get your loot!", "Log in and open your chest!");

    void CancelSystemNotificationOpenChest() => chestReminder.Cancel();

    void ScheduleSystemNotificationRaidKeys()
    {
        var delay = OnlineServicesInterface.Instance.Generators.DelayUntilTokensAreFull(TokenGeneratorType.BossRaidKey);
        if (delay.TotalMinutes < 1) keysReminder.Cancel();
        else Remind(keysReminder, delay, "your keys are full!", "It's time to raid!");
    }

    void ScheduleSystemNotificationPlayerReconnect() =>
        Remind(reconnectReminder, TimeSpan.FromHours(48), "are you free now?", "Other raiders are waiting for you!");

    void ScheduleSystemNotificationDailyRaid()
    {
        var now = ServerTime.Now();
        Remind(dailyRaidReminder, DailyRaid.GetDailyResetTime(now) - now, "new day new Daily Raid!", "Check out the rewards!");
    }

    /// <summary>The keys are counted before the hero is loaded, and there may be none.</summary>
    void Remind(Reminder reminder, TimeSpan delay, string news, string message)
    {
        if (GetCharacter() is { } hero) reminder.Schedule(delay, $"{hero.Name}, {news}", message);
    }
}

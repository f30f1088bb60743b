namespace Brimvale.Content.Game;

/// <summary>The rules' constants and the settings that a server's keeper may change. Times are milliseconds.</summary>
public static class Tuning
{
    public static readonly ColorPaletteScriptable NameColors = new("player names")
    {
        colors = [new("Default", Color.White), new("Dev", Color.Hex(0xFF7AD0)), new("Legend", Color.Hex(0xFFC23A)),
            new("Friend", Color.Hex(0x7CF09A))],
    };

    public static readonly ColorPaletteScriptable BannerColors = new("banner")
    {
        colors =
        [
            new("Default", Color.Hex(0x4B3A8E)),
            new("Default_ProgressionBarBackground", Color.Hex(0x22173B)), new("Default_ProgressionBarForeground", Color.Hex(0xFFC23A)),
            new("Info", Color.Hex(0x2E7BF0)),
            new("Info_ProgressionBarBackground", Color.Hex(0x1C3C98)), new("Info_ProgressionBarForeground", Color.Hex(0xBFE2FF)),
            new("Warning", Color.Hex(0xE2473C)),
            new("Warning_ProgressionBarBackground", Color.Hex(0x7A1526)), new("Warning_ProgressionBarForeground", Color.Hex(0xFFD9C2)),
        ],
    };

    public static readonly MiscGameDatasDictionaryScriptable Misc = new("miscellaneous settings")
    {
        keyValuePairs =
        [
            ("BigKeyOfferAmount", $"{Shop.HandfulOfKeys}"),
            ("ShowFeedbackReminderOnGlobalLevelReached", "9"),
            ("NotificationManagerParams",
                new NotificationManagerParamsScriptable("banner") { notificationsColorPalette = BannerColors }.result),
            // A wave can leave fifty records, and a store may be down for some minutes.
            ("DTEventSenderParams", new DTEventSenderParamsScriptable("analytics")
            {
                maxEventsInOneMessage = 100, maxTimeBeforeFlush = 20, maxEventsInQueue = 500,
            }.result),
            // Blank while there is nothing to announce; UINotificationScriptable and its neighbour write what goes here.
            ("Notification_v1", ""),
            ("ServerMaintenanceNotification", ""),
        ],
    };

    public static readonly TuningSheet Parameters = new(() => new()
    {
        objectMapperVersion = 1,
        ticksPerSecond = 20,
        // Any other rate judders on the usual monitor.
        inRaidTargetFrameRate = 60, metaGameTargetFrameRate = 60,
        driftingClockMinimumTicks = 2, driftingClockMaximumTicks = 6,
        standardActionDelay = 200,
        serverPortNumber = 47_770,

        // Armour equal to 100 + 5 for each of the attacker's levels halves a blow; 100 power doubles a spell.
        damageReductionConstant = new(100, 1), damageReductionLevelRatio = new(5, 1),
        powerConstant = new(100, 1),
        minCriticalDamage = new(3, 2),
        nearOutOfRangeOffset = 30,
        delayBetweenDirectionChangeWhenFear = 700,

        // An AI cook turns from the monsters to a friend at this share of health.
        allyHealthPercentageToTriggerTargetChange = new(4, 5),
        getReadyAIminDelay = 4500, getReadyAImaxDelay = 6000,
        getReadyAIAfterPlayerminDelay = 1200, getReadyAIAfterPlayermaxDelay = 2400,
        useItemAIMinDelay = 600, useItemAIMaxDelay = 1200,
        useItemAIMinSecondDelay = 1400, useItemAIMaxSecondDelay = 2000,
        useAnotherItemAIChance = 50, maxItemsUsedAI = 2,
        clickOnQTEAIMinDelay = 500, clickOnQTEAIMaxDelay = 1500,

        minScoreToBecomeLegend = Picnic.LegendaryScore,
    });
}

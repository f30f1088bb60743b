using System.Net;

namespace KYR.Online.DAT;

// No event of the game leads to these.
public sealed partial class DataAnalytics
{
    public object? ServerPing { get; set; }

    public static int Debug_GetActiveSessionTime() => UserDataController.Instance?.SessionTime.GetAccumulatedTime() ?? 0;
    public static void OnEquipmentChange(EquipmentInstanceChange change) => EngineLog.Info("OnEquipement change");
    public static void OnCreateProfileClicked() { }
    public static void OnMetaGameDeckChanged() { }

    /// <summary>Who else is in the raid. The game's own records leave that out.</summary>
    public static void PushRaidTeam(DTEvent evt, IEnumerable<TeamMate>? team) => evt.raid_team =
        team?.Select(mate => new RaidTeamMate(mate.pseudo, $"{(CareerType)mate.role}", mate.careerLevel)).ToList();

    /// <summary>What a death is about, without the moment and the killer. A hero goes by this player's id.</summary>
    public void FillCharacterDeathEvent(DTEvent evt, Character character)
    {
        Describe(evt, character);
        if (character.IsTeamHero) evt.player_id = DTEventFactory.GetPlayerID();
    }
}

public static partial class DTPlayerPrefs
{
    /// <summary>Earlier versions counted here. Now the player's record on the server does.</summary>
    public static readonly Counter SessionIdx = new("SessionIdx"), CumulatedSessionTime = new("CmulatedSessionTime");

    public static readonly SavedString UserStartDate = new("UserStartDate", shared: true);

    static partial void ForgetFormer() => UserStartDate.Value = "";
}

/// <summary>What a developer can have written to the log. The constants say what never is.</summary>
public static class Config
{
    public const bool FlushMsgInLog = false, FlushAuthorised = false;
    public const string LogFilter = "session_start";

    static Config() => FrameLoop.Resetting += () => LogHttpStatusCode = false;

    public static bool LogHttpStatusCode { get; set; }

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void LogAnalytics()
    {
        var sender = FrameLoop.Use<EventSender>();
        LogHttpStatusCode = sender.debugOn = !sender.debugOn;
    }
}

public sealed partial class EventSender
{
    public bool debugOn { get; set; }

    partial void Tell(DAT_EventType eventType)
    {
        if (debugOn) EngineLog.Info($"DataAnalytics.New event stacked: '{eventType}'".InGreen());
    }
}

public sealed partial class AnalyticsBucket
{
    static partial void Tell(HttpStatusCode status)
    {
        if (Config.LogHttpStatusCode) EngineLog.Info($"{status}");
    }
}

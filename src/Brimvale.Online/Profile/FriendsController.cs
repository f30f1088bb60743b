using Veltrane.Plugins.Friends.Dto;

namespace BV;

/// <summary>Keeps the text that friends see beside the player's name in step with what he is doing.</summary>
public sealed partial class FriendsController
{
    const string Idle = "Not in raid";

    public IEnumerator InitializeJob()
    {
        Destroy();
        var events = SingletonBVAPI.Events;
        Say(Idle, events.metagameStarted);
        Say("about to go to raid...", events.matchMakingStarted);
        Say("About to go in raid...", events.MMFound);
        Say("Currently in raid...", events.startGame);
        Say("Ending a raid...", events.raidFailed, events.raidFinished, events.quitRaidCoroutine);
        yield break;
    }

    /// <summary>Null while the game quits.</summary>
    public static JobContextWithResult<bool>? SetStatus(FriendListStatusConfig status, string details) =>
        Job.Jobifier?.CreateSeqJob(() => OnlineServicesInterface.Instance.Friends.SetStatus(status, details));

    /// <summary>For a search that was called off. All others end in a new menu, which says so itself.</summary>
    public static void SayIdle() => ChangeStatusTo(Idle);

    public void Destroy() => SingletonBVAPI.UnregisterFromAllEvents(this);

    void Say(string details, params ReadOnlySpan<CoreEventBase> occasions)
    {
        // Guarded: some of these are raised in the middle of the simulation's work.
        foreach (var occasion in occasions) occasion.AddPlainListener(() => EngineLog.Guard(details, ChangeStatusTo), this);
    }

    static void ChangeStatusTo(string details) => SetStatus(FriendListStatusConfig.Online, details);
}

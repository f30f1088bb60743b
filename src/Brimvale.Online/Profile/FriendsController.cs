using Veltrane.Plugins.Friends.Dto;

namespace BV;

/// <summary>Keeps the text that friends see beside the player's name in step with what he is doing.</summary>
public sealed partial class FriendsController
{
    public IEnumerator InitializeJob()
    {
        Destroy();
        var events = SingletonBVAPI.Events;
        Say("Not in raid", events.metagameStarted);
        Say("about to go to raid...", events.matchMakingStarted);
        Say("About to go in raid...", events.MMFound);
        Say("Currently in raid...", events.startGame);
        Say("Ending a raid...", events.raidFailed, events.raidFinished, events.quitRaidCoroutine);
        yield break;
    }

    /// <summary>Null while the game quits.</summary>
    public static JobContextWithResult<bool>? SetStatus(FriendListStatusConfig status, string details) =>
        Job.Jobifier?.CreateSeqJob(() => OnlineServicesInterface.Instance.Friends.SetStatus(status, details));

    public void Destroy() => SingletonBVAPI.UnregisterFromAllEvents(this);

    void Say(string details, params ReadOnlySpan<CoreEventBase> occasions)
    {
        // Guarded: some of these are raised in the middle of the simulation's work.
        foreach (var occasion in occasions) occasion.AddPlainListener(() => EngineLog.Guard(details, ChangeStatusTo), this);
    }

    static void ChangeStatusTo(string details) => SetStatus(FriendListStatusConfig.Online, details);
}

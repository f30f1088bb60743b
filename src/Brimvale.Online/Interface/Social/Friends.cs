using Veltrane.Plugins.Friends.Dto;

namespace KYR.Online;

/// <summary>
/// The player's friends and invitations, and his wishes about them. Offline the lists are empty, and every wish succeeds.
/// </summary>
public sealed partial class Friends(NetworkMode mode, OnlineServicesCache cache) : BaseOSI(mode, cache)
{
    public static readonly TimeSpan INVITE_REQUEST_COOLDOWN = TimeSpan.FromMinutes(3);

    /// <summary>Who had invited the player when the menu last opened, or was left for a raid. The next one tells of all others.</summary>
    static HashSet<string?> announced = [];

    readonly SavedStringDateTimeDictionary invitedFriends = new("Friends_RecentlyInvitedFriends");
    Action? listsChanged;
    bool listening;

    static Friends() => FrameLoop.Resetting += () => announced = [];

    static CoreEventHolder Events => SingletonBVAPI.Events;

    FriendsService? Service => OfflineMode ? null : onlineServicesCache.GetService<FriendsService>();

    public List<Friend> GetFriendsList() => Entries(pending: false);

    /// <summary>Those that wait for the player's answer.</summary>
    public List<Friend> GetInviteList() => Entries(pending: true);

    public bool ContainsFriendWithId(string? userId) => GetFriendsList().Exists(friend => friend.UserId == userId);
    public bool ContainsFriendInviteWithId(string? userId) => GetInviteList().Exists(friend => friend.UserId == userId);

    public bool HasRecentlyInvitedFriendWithId(string userId)
    {
        UpdateInvitedFriendsDic();
        return invitedFriends.ContainsKey(userId);
    }

    public void SaveFriendInvite(string userId) => invitedFriends.SetValue(userId, Time.UtcNow);
    public void RemoveRecentlyInvitedFriend(string userId) => invitedFriends.Remove(userId);

    public void RegisterListChangedCallback(Action listener) => listsChanged = listsChanged - listener + listener;
    public void UnregisterListChangedCallback(Action listener) => listsChanged -= listener;

    /// <summary>Again at each loading.</summary>
    public async Task AsyncInitialize()
    {
        Initialize();
        var me = Me;
        SetCachedAcceptFriendInviteFlag(me, await Internal_GetAcceptInviteFlag(me));
        RegisterListChangedCallback(UpdateInvitedFriendsDic);
        UpdateInvitedFriendsDic();
    }

    public override void Stop() => SingletonBVAPI.UnregisterFromAllEvents(this);

    public async Task<FriendsErrorCode> InviteFriend(string userId)
    {
        EngineLog.Info("InviteFriend.");
        if (OfflineMode) return FriendsErrorCode.Success;
        var code = (FriendsErrorCode)await Ask(
            service => service.InviteFriend(userId), failed: (int)FriendsErrorCode.Exception, "Starting Friends.InviteFriend.e:");
        if (code == FriendsErrorCode.Success) SaveFriendInvite(userId);
        Events.friendInviteSent.Invoke(new(userId, code.ToString()));
        EngineLog.Info("->InviteFriend completed ->".InGreen());
        return code;
    }

    public Task<bool> AnswerFriendInvitation(string invitingUserId, bool accept) => Wish(
        service => service.AnswerFriendInvitation(invitingUserId, accept), "Starting Friends.AnswerFriendInvitation: ",
        then: () => Events.friendInvitationAnswered.Invoke(new(invitingUserId, accept ? "yes" : "no")));

    public Task<bool> RemoveFriend(string userId) =>
        Wish(service => service.RemoveFriend(userId), "Starting Friends.RemoveFriend: ", then: () => Events.friendRemoved.Invoke(userId));

    public Task<bool> SetStatus(FriendListStatusConfig status, string details)
    {
        EngineLog.Info($"Friends.SetStatus: '{details}'".InYellow());
        return Wish(service => service.SetStatus(status, details), "Starting Friends.SetStatus: ");
    }

    void Initialize()
    {
        if (listening || Service is not { } service) return;
        listening = true;
        service.FriendAdded += OnReceivedFriendRequest;
        service.FriendUpdated += friend => Tell(Events.friendListUpdated, friend);
        service.FriendRemoved += friend => Tell(Events.friendListFriendRemoved, friend);
        // From here on nobody hears of an invitation.
        Events.MMFound.AddListener(_ => RememberInvitations(), this);
        Events.metagameStarted.AddListener(OnMetagameStarted, this);
    }

    List<Friend> Entries(bool pending) => [.. (Service?.Friends ?? []).Where(friend => friend.Status == FriendStatus.Pending == pending)];

    void UpdateInvitedFriendsDic()
    {
        foreach (var (userId, invitedAt) in invitedFriends.Value.ToList())
            if (Time.Since(invitedAt) > INVITE_REQUEST_COOLDOWN || ContainsFriendWithId(userId))
                RemoveRecentlyInvitedFriend(userId);
    }

    /// <summary>Every new entry, a friend's as well as an invitation.</summary>
    void OnReceivedFriendRequest(Friend friend) => Tell(Events.receivedFriendRequest, friend);

    void Tell(CoreEvent<Friend> happened, Friend friend)
    {
        happened.Invoke(friend);
        foreach (var listener in Delegate.EnumerateInvocationList(listsChanged)) EngineLog.Guard(listener);
    }

    void OnMetagameStarted()
    {
        var news = GetInviteList().FindAll(inviting => !announced.Contains(inviting.UserId));
        RememberInvitations();
        news.ForEach(OnReceivedFriendRequest);
    }

    void RememberInvitations() => announced = [.. GetInviteList().Select(inviting => inviting.UserId)];

    async Task<bool> Wish(Func<FriendsService, Task> call, string complaint, Action? then = null)
    {
        if (OfflineMode) return true;
        var done = await Ask(
            async service =>
            {
                await call(service);
                return true;
            },
            failed: false, complaint);
        if (done) then?.Invoke();
        return done;
    }

    static async Task<T> Ask<T>(Func<FriendsService, Task<T>> call, T failed, string complaint)
    {
        var service = await OnlineServices.Get<FriendsService>();
        try
        {
            return await call(service);
        }
        catch (Exception failure)
        {
            EngineLog.Error($"{complaint}{failure}");
            return failed;
        }
    }
}

using System.Collections.Concurrent;
using Veltrane.Plugins.Friends.Dto;

namespace KYR.Online;

public sealed class FriendsPlugin() : ServicePlugin<FriendsService>(Routes.Friends.Plugin, scene => new(scene));

/// <summary>The player's friends and the invitations he has received, as the server pushes them. Events come on the main thread.</summary>
public sealed class FriendsService
{
    readonly ConcurrentDictionary<string, Friend> friends = new();
    readonly Scene scene;

    public FriendsService(Scene scene) =>
        (this.scene = scene).AddRoute<FriendListUpdateDto>(Routes.Friends.Notification, OnFriendNotification);

    public event Action<Friend>? FriendAdded, FriendUpdated, FriendRemoved;

    /// <summary>Those who are here stand first: over the weeks most friends are away.</summary>
    public IEnumerable<Friend> Friends => friends.Values.OrderBy(friend => friend.Status).ThenBy(friend => friend.Name);

    public Task<int> InviteFriend(string? friendId) => scene.Call(Routes.Friends.InviteFriend).With(friendId).Answer<int>();
    public Task AnswerFriendInvitation(string invitingUserId, bool accept) =>
        scene.Call(Routes.Friends.AcceptFriendInvitation).With(invitingUserId).With(accept).Completion();
    public Task RemoveFriend(string friendId) => scene.Call(Routes.Friends.RemoveFriend).With(friendId).Completion();
    public Task SetStatus(FriendListStatusConfig status, string? details) =>
        scene.Call(Routes.Friends.SetStatus).With(status).With(details).Completion();
    public Task<bool> GetAcceptInviteFlag(string friendId) => scene.Call(Routes.Friends.GetAcceptInviteFlag).With(friendId).Answer<bool>();

    /// <returns>The flag as it is now.</returns>
    public Task<bool> SwitchAcceptInviteFlag() => scene.Call(Routes.Friends.SwitchAcceptInviteFlag).Answer<bool>();

    void OnFriendNotification(FriendListUpdateDto update)
    {
        var id = update.ItemId ?? "";
        var data = update.Data;
        var known = friends.GetValueOrDefault(id);
        switch (update.Operation)
        {
            case ListOperation.Add or ListOperation.Update or ListOperation.UpdateStatus when data is null:
                scene.Logger.Log(LogLevel.Error, "friends", $"No data for friend with id {id}");
                break;
            case ListOperation.Update or ListOperation.UpdateStatus or ListOperation.Remove when known is null:
                scene.Logger.Log(LogLevel.Warn, $"friends.{update.Operation.Replace(".", "")}", $"Unknown friend with id {id}");
                break;
            case ListOperation.Add:
                friends[id] = data;
                scene.Post(() => FriendAdded?.Invoke(data));
                break;
            case ListOperation.Update or ListOperation.UpdateStatus:
                known.Status = data.Status;
                if (update.Operation == ListOperation.Update)
                {
                    known.Details = data.Details;
                    known.UserId = data.UserId;
                }
                scene.Post(() => FriendUpdated?.Invoke(known));
                break;
            case ListOperation.Remove:
                friends.TryRemove(id, out _);
                scene.Post(() => FriendRemoved?.Invoke(data ?? known));
                break;
            default:
                scene.Logger.Log(LogLevel.Error, "friends", $"Unknown friends operation: {update.Operation}");
                break;
        }
    }
}

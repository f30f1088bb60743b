using Brimvale.Server.Players;
using Brimvale.Server.Social;
using Veltrane;
using Veltrane.Plugins.Friends.Dto;

namespace Brimvale.Server.Services;

static class FriendRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player, LobbyDesk desk, IGrainFactory grains)
    {
        scene.Announce(Routes.Friends.Plugin);
        scene.Procedure(Routes.Friends.InviteFriend, async call => (int)(call.ReadObject<string?>() switch
        {
            null or "" => FriendsErrorCode.FriendArgMustNotBeNull,
            var other when other == call.RemotePeer.UserId => FriendsErrorCode.YouCannotInviteYourselfAsFriend,
            var other when !UserIds.IsWellFormed(other) => FriendsErrorCode.FriendDoesNotExist,
            var other => await (await Friendship(call, other)).Invite(call.RemotePeer.UserId, other),
        }));
        scene.Procedure(Routes.Friends.AcceptFriendInvitation, async call =>
        {
            var other = Other(call);
            var accept = call.ReadObject<bool>();
            await (await Friendship(call, other)).Answer(call.RemotePeer.UserId, other, accept);
        });
        scene.Procedure(Routes.Friends.RemoveFriend, async call =>
        {
            var other = Other(call);
            await (await Friendship(call, other)).Remove(call.RemotePeer.UserId, other);
        });
        scene.Procedure(Routes.Friends.SetStatus, call =>
        {
            desk[call.RemotePeer].SetStatus(Status.Of(call.ReadObject<FriendListStatusConfig>(), call.ReadObject<string?>()));
            return Task.CompletedTask;
        });
        player.Reads(Routes.Friends.GetAcceptInviteFlag, (me, _) => me.AcceptsInvitations);
        player.About(Routes.Friends.GetAcceptInviteFlag, nobody: false);
        player.Changes(Routes.Friends.SwitchAcceptInviteFlag, (me, _) => me.SwitchAcceptingInvitations());

        async Task<IFriendshipGrain> Friendship(RequestContext<SceneMember> call, string other)
        {
            await desk[call.RemotePeer].TakeTurn();
            return grains.GetGrain<IFriendshipGrain>(IFriendshipGrain.KeyOf(call.RemotePeer.UserId, other));
        }
    }

    static string Other(RequestContext<SceneMember> call) =>
        call.ReadObject<string?>() is var id && UserIds.IsWellFormed(id) ? id : throw new ClientException("That is no player's id.");
}

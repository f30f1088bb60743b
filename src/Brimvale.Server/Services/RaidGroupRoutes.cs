using Brimvale.Server.GameData;
using Brimvale.Server.Raids;
using Brimvale.Server.Social;
using KYR.Online;
using Veltrane;
using Veltrane.Plugins.RaidGroupNs.Dto;
using static Brimvale.Wire.Routes.RaidGroups;
using ErrorCode = Veltrane.Plugins.RaidGroupNs.Dto.ErrorCode;

namespace Brimvale.Server.Services;

static class RaidGroupRoutes
{
    public static void Add(HostedScene scene, LobbyDesk desk, GameDataShelf shelf, GameClock clock)
    {
        scene.Announce(Plugin);
        scene.Procedure(CreateRaidGroup, async call =>
        {
            var (code, id) = await desk[call.RemotePeer].Ask((lobby, me) => lobby.CreateGroup(me));
            return new RaidGroupCreationResult((int)code, id);
        });
        Wish(JoinRaidGroup, (lobby, me, call) => lobby.JoinGroup(me, call.ReadObject<long>()));
        Wish(LeaveRaidGroup, (lobby, me, _) => lobby.LeaveGroup(me));
        Wish(KickMember, (lobby, me, call) => lobby.Kick(me, call.ReadObject<string?>()));
        // Only a gate that exists: other players' games look it up, to name the group's raid.
        Wish(SetRaidInfo, (lobby, me, call) =>
            lobby.ChooseGate(me, GateChoice.Of(call.ReadObject<MatchMakingParamsDTO>()).Resolve(shelf.Tables, clock.UtcNow).Choice));
        Wish(StartRaidGroup, (lobby, me, _) => lobby.StartGroup(me));
        Wish(ChangeRaidFlags, (lobby, me, call) => lobby.FlagGroup(me, SaysStarted(call)));
        Wish(ChangeMemberFlags, (lobby, me, call) => lobby.FlagMember(me, SaysStarted(call)));
        scene.Procedure(RequestRefresh, call =>
        {
            desk[call.RemotePeer].Lists.ShowGroupsAgain();
            return (int)ErrorCode.Success;
        });
        scene.Procedure(SetStatus, _ => (int)ErrorCode.Success);
        scene.Procedure(TestA, call => call.ReadObject<int>());

        void Wish(string route, Func<ILobbyGrain, string, RequestContext<SceneMember>, Task<ErrorCode>> wish) =>
            scene.Procedure(route, async call => (int)await desk[call.RemotePeer].Ask((lobby, me) => wish(lobby, me, call)));
    }

    static bool SaysStarted(RequestContext<SceneMember> call) => ((RaidGroupFlags)call.ReadObject<int>()).HasFlag(RaidGroupFlags.Started);
}

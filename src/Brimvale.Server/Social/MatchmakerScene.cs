using Brimvale.Server.GameData;
using Veltrane;

namespace Brimvale.Server.Social;

/// <summary>Where a player asks for a raid. The answer comes later, as a push: see <see cref="MatchUpdates"/>.</summary>
static class MatchmakerScene
{
    public static HostedScene Create(LobbyDesk desk, GameDataShelf shelf)
    {
        var scene = new HostedScene { Id = Protocol.MatchmakerScene };
        scene.Announce(Routes.Match.Plugin);
        scene.Procedure(Routes.Match.Find, async call =>
        {
            // Provider, name and careers: who he is and what he plays is not his to say.
            _ = (call.ReadObject<string?>(), call.ReadObject<string?>(), call.ReadObject<List<int>?>());
            var request = call.ReadObject<MMRequestInfo?>() ?? throw new ClientException("A search must name a raid.");
            var visit = desk[call.RemotePeer];
            var rules = shelf.Rules;
            if ((visit.Rules ??= rules) != rules) throw visit.EndForNewRules();
            await visit.FindRaid(request.MatchMakingParamsDTO, rules);
            return true;
        });
        scene.Procedure(Routes.Match.Cancel, call => desk[call.RemotePeer].Ask(static (lobby, me) => lobby.CancelSearch(me)));
        return scene;
    }
}

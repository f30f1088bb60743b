/*
 * Pushes the state of a search to the client: each public method picks a state and a body, and
 * Tell writes them into one frame.
 */
using Veltrane;
using Veltrane.Plugins.Matchmaking;

namespace Brimvale.Server.Social;

/// <summary>How a gateway answers the search of one of its players.</summary>
static class MatchUpdates
{
    extension(Session session)
    {
        public void TellSearchStarted() => session.Tell(MatchState.SearchStart, null);
        public void TellMatch(MatchmakingResponse match) => session.Tell(MatchState.Success, match);
        public void RefuseSearch(string reason) => session.Tell(MatchState.Canceled, new() { OptionalParameters = [reason] });

        void Tell(MatchState state, MatchmakingResponse? response)
        {
            // A session outside the matchmaker scene gets nothing, and the update is not kept for
            // later.
            if (session.In(Protocol.MatchmakerScene) is not { } member) return;
            member.Send(Routes.Match.Update, frame =>
            {
                frame.WriteByte((byte)state);
                if (response is not null) member.Serializer().Serialize(response, frame);
            });
        }
    }
}

using Veltrane;

namespace Brimvale.Server.Services;

static class RaidRoutes
{
    public static void Add(HostedScene scene)
    {
        scene.Announce(Routes.Raid.Plugin);
        scene.Procedure(Routes.Raid.JoinRaid, bool (_) => throw new ClientException("A raid is joined by searching for a match."));
    }
}

using Brimvale.Server.Players;

namespace Brimvale.Server.Services;

static class GeneratorRoutes
{
    public static void Add(HostedScene scene, PlayerRoutes player)
    {
        scene.Announce(Routes.Generators.Plugin);
        player.Changes(Routes.Generators.GetGeneratorsStatesSnapshot, (me, _) => me.GetGenerators());
        player.Cheat(Routes.Generators.ResetGenerators, (me, _) => me.SetKeys(keys => keys.GenerationSettings.StartupQuantity));
        player.Cheat(Routes.Generators.GiveMaxTokens, (me, _) => me.SetKeys(keys => keys.CapacitySettings.Capacity));
        player.Cheat(Routes.Generators.ClearGenerators, (me, _) => me.SetKeys(_ => 0));
    }
}

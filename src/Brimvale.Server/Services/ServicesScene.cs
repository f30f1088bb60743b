using Brimvale.Server.GameData;
using Brimvale.Server.Hosting;
using Brimvale.Server.Players;
using Brimvale.Server.Shop;
using Brimvale.Server.Social;
using Brimvale.Server.Time;

namespace Brimvale.Server.Services;

/// <summary>The scene that holds the services of the meta-game. A new service is one more line here, and a file of routes.</summary>
static class ServicesScene
{
    public static HostedScene Create(IServiceProvider services)
    {
        var player = Get<PlayerRoutes>();
        var desk = Get<LobbyDesk>();
        var scene = new HostedScene { Id = Protocol.ServicesScene, Joined = desk.Welcome };
        ProfileRoutes.Add(scene, player, Get<ServerSettings>(), Get<GameClock>(), Get<GameDataShelf>());
        CareerRoutes.Add(scene, player);
        InventoryRoutes.Add(scene, player);
        RewardRoutes.Add(scene, player);
        GeneratorRoutes.Add(scene, player);
        EquipmentRoutes.Add(scene, player);
        UserDataRoutes.Add(scene, player);
        ShopRoutes.Add(scene, player, Get<IReceiptCheck>(), Get<GameDataShelf>(), Get<Presence>());
        FriendRoutes.Add(scene, player, desk, Get<IGrainFactory>());
        RaidGroupRoutes.Add(scene, desk, Get<GameDataShelf>(), Get<GameClock>());
        DevRoutes.Add(scene, Get<ServerSettings>(), Get<Calendar>(), Get<GameClock>());
        RaidRoutes.Add(scene);
        GameAssetsRoutes.Add(scene, Get<GameDataShelf>(), Get<WebSide>(), desk);
        player.ServeOn(scene, desk, Get<Presence>());
        return scene;

        T Get<T>() where T : notnull => services.GetRequiredService<T>();
    }
}

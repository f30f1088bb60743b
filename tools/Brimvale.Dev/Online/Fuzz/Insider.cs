using Brimvale.Dev.Benches;
using Brimvale.Net.Hosting;
using Brimvale.Net.Login;
using BV.CharacterCusto;
using KYR.Core.Records;
using Scripts.InAppPurchase.ClientServerShared;
using Veltrane;
using Veltrane.Dto;
using Veltrane.Plugins.Authentication;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>Logs in properly, and then sends nonsense on every route.</summary>
/// <param name="players">The user ids of others, to name in calls.</param>
sealed class Insider(ServerProcess server, string[] players) : IVandal
{
    const int Volley = 50;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(1), AnswerTime = TimeSpan.FromMilliseconds(50);
    static readonly MsgPackSerializer Serializer = new(Protocol.Codecs);

    readonly InstallIdentity insider = InstallIdentity.CreateNew();
    readonly int[] knownIds = [.. Packaged.Tables.Catalogue.Keys, .. Packaged.Tables.Resources.Keys];
    readonly List<OfferBase> offers = Packaged.Tables.Metagame.ShopSettings!.GetOfferBaseList();
    int frames;

    public async Task Round()
    {
        using var bot = new Bot(server.Url, insider);
        try
        {
            await bot.Enter();
        }
        catch (ClientException)
        {
            // A slow server was still working through his last visit, which made him a hero just now.
        }
        var services = await bot.Client.Scenes.GetAndConnectScene(Protocol.ServicesScene);
        Veltrane.Scene[] scenes =
            [await bot.Login.Login(), await bot.Client.Scenes.GetAndConnectScene(Protocol.MatchmakerScene),
                .. Enumerable.Repeat(services, 8)];
        var logins = 1;
        for (var i = 0; i < 10 * Volley; i++, frames++)
        {
            var scene = Any(scenes);
            var route = Any([.. scene.RemoteRoutes]).Name;
            // One more would end his visit.
            if (route == AuthenticationService.LOGIN_ROUTE && ++logins > LoginScene.LoginsForEachToken) continue;
            byte[] call = [(byte)i, (byte)(0x80 + i / 256), .. Arguments(route)];
            var payload = Dice.Next(4) == 0 ? Spoil(call) : call;
            scene.SendPacket(route, frame => frame.Write(payload),
                reliability: PacketReliability.RELIABLE_ORDERED);
        }
        // Stays until the server has worked through it all. The call itself is dropped if a spoilt one took its id.
        await Task.WhenAny(services.RpcTask(Routes.Profiles.GetGameVersionNumber), Task.Delay(Patience));

        // Last, because some of these do work, and throw the vandal out of his scene.
        var joining = Serializer.Serialize(new ConnectToSceneMsg { Token = services.Token, Routes = [new() { Name = "door" }] });
        for (var i = 0; i < Volley; i++, frames++)
        {
            byte[] request = [(byte)Any(Enum.GetValues<SystemRequestIDTypes>()), 0, 9, .. Dice.Next(3) == 0 ? Argument() : joining];
            services.HostConnection.SendSystem(Dice.Next(4) == 0 ? (byte)Dice.Next(256) : (byte)MessageIDTypes.ID_SYSTEM_REQUEST,
                frame => frame.Write(Spoil(request)));
        }
        await Task.Delay(AnswerTime);
    }

    public Task Report(Aims aims)
    {
        aims.Note($"{frames} frames of a player who is logged in");
        return Task.CompletedTask;
    }

    /// <summary>Chance would hardly ever put a route's own record in its place.</summary>
    IEnumerable<byte> Arguments(string route) => (Dice.Next(2) == 0 ? route : null) switch
    {
        Routes.Match.Find => [0xA0, 0xC0, 0x90, .. Serializer.Serialize(new MMRequestInfo { MatchMakingParamsDTO = Gate() })],
        Routes.RaidGroups.SetRaidInfo => Serializer.Serialize(Gate()),
        Routes.Shop.AcquireProduct => [.. Serializer.Serialize(Any(offers).ShortCode), 0xC0, 0xC0],
        Routes.UpgradableEquipment.EquipmentLevelUpgrade =>
            Serializer.Serialize(new EquipmentUpgradeParams(Number(), [new(Number(), Number()), new(Number(), Number())], Number())),
        Routes.UserData.SetUserData => Serializer.Serialize(new UserDataDTO
        {
            KnownGameVersionList = [Number()],
            AccumulatedActiveSessionTime = Number(),
            KeyValues = { [Any(["KYRDev", "DefeatedLegendaryBoss", ""])] = Any([null, "1", new string('x', 5000)]) },
        }),
        _ => Enumerable.Range(0, Dice.Next(7)).SelectMany(_ => Argument()),
    };

    MatchMakingParamsDTO Gate() => Any(Packaged.Gates) is var gate && Dice.Next(2) == 0
        ? new(gate.RegionID, gate.CounterID, Dice.Next(2) == 0 ? gate.GateIndex : Number())
        : new(Number(), Number(), Number(), Number(), InRaidGroup: true);

    int Number() => Any([0, 1, 2, -1, int.MinValue, int.MaxValue, Any(knownIds), Any(knownIds)]);

    /// <summary>Well-formed and nearly sensible, to get past the reader and into the rules.</summary>
    byte[] Argument() => Dice.Next(11) switch
    {
        0 => Serializer.Serialize(Any([0, 1, -1, int.MinValue, int.MaxValue, long.MinValue, long.MaxValue])),
        1 => Serializer.Serialize(Dice.Next(-2, 6)),
        2 => Serializer.Serialize(Any(knownIds)),
        3 => Serializer.Serialize($"{Any(knownIds)}"),
        4 or 5 => Serializer.Serialize(
            Any([null, "", "Bot", "Knight", "Cook", "Add", "Remove", "Replace", "Soft", "Resources", "7", "gamedata"])),
        6 => Serializer.Serialize(new CharacterBodyCusto { HairStyleID = Dice.Next(-3, 20), Gender = (byte)Dice.Next(3) }),
        7 => Serializer.Serialize(Dice.GetItems(knownIds, Dice.Next(7))),
        8 => Serializer.Serialize(Any(players)),
        9 => Serializer.Serialize(Dice.Next(2) == 0),
        _ => Serializer.Serialize(Any(Enum.GetValues<CareerType>())),
    };
}

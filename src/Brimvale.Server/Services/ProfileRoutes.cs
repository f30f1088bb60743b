using Brimvale.Net.Hosting;
using Brimvale.Server.GameData;
using Brimvale.Server.Players;
using BV.CharacterCusto;
using BVModels;

namespace Brimvale.Server.Services;

static class ProfileRoutes
{
    /// <summary>The form in which profiles are stored.</summary>
    const int ProfileVersion = 1;

    public static void Add(HostedScene scene, PlayerRoutes player, ServerSettings settings, GameClock clock, GameDataShelf shelf)
    {
        scene.Announce("brimvale.profiles");
        scene.Procedure("profiles.getgameversionnumber", _ => settings.GameVersion);
        scene.Procedure("profiles.getprofileversionnumber", _ => ProfileVersion);
        scene.Procedure("profiles.getfarmingsettings", _ => FarmingOf(shelf.Tables.Metagame.FindByType(TokenGeneratorType.BossRaidKey)));
        scene.Procedure("profiles.getservermanifest", call => new ServerManifest
        {
            GameVersion = settings.GameVersion,
            ServerTime = Calculator.ConvertToPointInTime(clock.UtcNow, DateTimeIntervalType.Seconds),
            ClientPublicIp = call.RemotePeer.Session.Connection.IpAddress,
        });

        player.Reads("profiles.getprofile", (me, _) => me.GetProfile());
        player.Reads("profiles.getcharactercusto", (me, _) => me.GetBody());
        player.Changes("profiles.createprofile", (me, args) => me.CreateProfile(args.Read<string?>(), (CareerType)args.Read<byte>()));
        player.Changes("profiles.deleteprofile", (me, args) => me.DeleteProfile(args.Read<string?>()));
        player.Changes("profiles.getorcreateuserdata", (me, args) => me.GetOrCreateUserData(args.Read<string?>()));
        player.Changes("profiles.savecharactercusto", (me, args) => me.SaveBody(args.Read<CharacterBodyCusto?>()));
        player.Changes("profiles.switchcareer", (me, args) => me.SwitchCareer(args.Member<CareerType>()));
        player.Changes("profiles.updatedeck", (me, args) => me.SetActiveDeck(args.Read<List<int>?>()));
        player.Cheat("profiles.levelactions", (me, args) => me.AddLevels(args.Int()));
        player.Cheat("profiles.xpactions", (me, args) => me.AddXp(args.Int()));
        player.Cheat("profiles.keyoperation", (me, args) => me.AddFarmedKeys(args.Int()));
    }

    static FarmingSettings FarmingOf(GeneratorSettings? keys) => keys is not { GenerationSettings: var pace } ? new() : new()
    {
        keySpawnQuantity = pace.QuantityToProduce,
        keySpawnPeriod = (int)(Calculator.ConvertToDate(pace.TimeToProduce, pace.DateTimeIntervalType) - Calculator.origin).TotalSeconds,
        keyClamp = keys.CapacitySettings.Capacity,
    };
}

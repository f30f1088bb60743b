using Brimvale.Server.GameData;
using Brimvale.Server.Players;
using BV.CharacterCusto;

namespace Brimvale.Server.Services;

static class ProfileRoutes
{
    /// <summary>The form in which profiles are stored.</summary>
    const int ProfileVersion = 1;

    public static void Add(HostedScene scene, PlayerRoutes player, ServerSettings settings, GameClock clock, GameDataShelf shelf)
    {
        scene.Announce(Routes.Profiles.Plugin);
        scene.Procedure(Routes.Profiles.GetGameVersionNumber, _ => settings.GameVersion);
        scene.Procedure(Routes.Profiles.GetProfileVersionNumber, _ => ProfileVersion);
        scene.Procedure(Routes.Profiles.GetFarmingSettings,
            _ => FarmingOf(shelf.Tables.Metagame.FindByType(TokenGeneratorType.BossRaidKey)));
        scene.Procedure(Routes.Profiles.GetServerManifest, call => new ServerManifest
        {
            GameVersion = settings.GameVersion,
            ServerTime = Calculator.ConvertToPointInTime(clock.UtcNow, DateTimeIntervalType.Seconds),
            ClientPublicIp = call.RemotePeer.Session.Connection.IpAddress,
        });

        player.Reads(Routes.Profiles.GetProfile, (me, _) => me.GetProfile());
        player.Reads(Routes.Profiles.GetCharacterCusto, (me, _) => me.GetBody());
        player.Changes(Routes.Profiles.CreateProfile, (me, args) => me.CreateProfile(args.Read<string?>(), (CareerType)args.Read<byte>()));
        player.Changes(Routes.Profiles.DeleteProfile, (me, args) => me.DeleteProfile(args.Read<string?>()));
        player.Changes(Routes.Profiles.GetOrCreateUserData, (me, args) => me.GetOrCreateUserData(args.Read<string?>()));
        player.Changes(Routes.Profiles.SaveCharacterCusto, (me, args) => me.SaveBody(args.Read<CharacterBodyCusto?>()));
        player.Changes(Routes.Profiles.SwitchCareer, (me, args) => me.SwitchCareer(args.Member<CareerType>()));
        player.Changes(Routes.Profiles.UpdateDeck, (me, args) => me.SetActiveDeck(args.Read<List<int>?>()));
        player.Cheat(Routes.Profiles.LevelActions, (me, args) => me.AddLevels(args.Int()));
        player.Cheat(Routes.Profiles.XpActions, (me, args) => me.AddXp(args.Int()));
        player.Cheat(Routes.Profiles.KeyOperation, (me, args) => me.AddFarmedKeys(args.Int()));
    }

    static FarmingSettings FarmingOf(GeneratorSettings? keys) => keys is not { GenerationSettings: var pace } ? new() : new()
    {
        keySpawnQuantity = pace.QuantityToProduce,
        keySpawnPeriod = (int)(Calculator.ConvertToDate(pace.TimeToProduce, pace.DateTimeIntervalType) - Calculator.origin).TotalSeconds,
        keyClamp = keys.CapacitySettings.Capacity,
    };
}

using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using KYR.Online;
using Profiles;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Online;

/// <summary>All that a player owns, as one end has it.</summary>
sealed record Holdings(
    PlayerProfileDTO Hero, Wardrobe Wardrobe, GeneratorStateDTO KeyGenerator, CharacterBodyCusto? Looks, ClientOffersUpdate Shop,
    List<int> Scores, UserDataDTO? UserData)
{
    public int Keys => KeyGenerator.Accumulator;
    public InventoryDTO Inventory => Hero.Inventory!;

    public static Holdings OfClient()
    {
        var controller = BVCharacterController.Instance;
        var online = OnlineServicesInterface.Instance;
        return new(
            BVCharacterController.Hero.ToProfileDTO(profileId: null, ""), controller.EquipmentController.Wardrobe,
            online.Generators.GetGeneratorInstance(TokenGeneratorType.BossRaidKey, out _).state, controller.GetCharacterCusto(),
            online.Shop.currentClientOffersState!, Spoils.TodaysLadders.ConvertAll(controller.SafeGetDailyRaidScore),
            online.UserData.GetUserCache(online.GetUserId()).userData);
    }

    /// <summary>Over the client's own connection, since a second login would end it. None of these calls changes the profile.</summary>
    public static async Task<Holdings> OfServer()
    {
        var profiles = await OnlineServices.Get<ProfileService>();
        var equipment = await OnlineServices.Get<UpgradableEquipmentService>();
        var rewards = await OnlineServices.Get<RewardServices>();
        var hero = profiles.GetProfile();
        var looks = profiles.GetCharacterCusto();
        var shop = rewards.GetDailyRaidRewardStates();
        var states = equipment.GetEquipementStatesSnapshot();
        var shards = equipment.GetShardsCollection();
        var worn = equipment.GetEquipmentsWorn();
        var generators = OnlineServices.GetGeneratorsStatesSnapshot();
        var scores = Spoils.TodaysLadders.ConvertAll(rewards.GetDailyRaidScore);
        var userData = OnlineServices.Call((UserDataService service) => service.GetUserData());
        return new(
            (await hero)!, new((await states)!, (await shards)!, (await worn)!, Packaged.Tables),
            (await generators)!.StateList.Single(state => state.TokenGeneratorType == TokenGeneratorType.BossRaidKey),
            await looks, (await shop)!, [.. await Task.WhenAll(scores)], await userData);
    }

    public List<string> DifferencesTo(Holdings server)
    {
        var (ours, theirs) = (Facts().ToDictionary(), server.Facts().ToDictionary());
        return
        [
            .. from name in ours.Keys.Union(theirs.Keys)
               let values = (Client: GameJson.Write(ours.GetValueOrDefault(name)), Server: GameJson.Write(theirs.GetValueOrDefault(name)))
               where values.Client != values.Server
               select $"{name}: {values.Client} on the client, {values.Server} on the server",
        ];
    }

    IEnumerable<(string Name, object? Value)> Facts() =>
    [
        ("the hero", new { Hero.Name, Hero.Level, Hero.Xp, Hero.ActiveCareerType }),
        ("gold", Inventory.SoftCurrency), ("crystal", Inventory.HardCurrency), ("the chests", Inventory.Chests),
        ("the keys", KeyGenerator), ("the look", Looks), ("the daily scores", Scores),
        ("the offers", Shop.OfferStateList), ("the daily draw", Shop.PlayerDailyOffers),
        ("the login rewards", Shop.DailyRewards), ("the ladders", Shop.LadderRewards),
        .. Each("career", Hero.Careers!), .. Each("spell", Hero.SpellRanks!), .. Each("resource", Inventory.Resources),
        .. Each("piece", Wardrobe.States.StateList), .. Each("shard", Wardrobe.Shards.SetIdToShardsCount),
        .. Each("worn by", Wardrobe.Worn.CareerToEquipments), .. Each("user value", UserData?.KeyValues ?? []),
    ];

    /// <summary>An amount of 0 is the same as none.</summary>
    static IEnumerable<(string, object?)> Each<TKey, TValue>(string kind, Dictionary<TKey, TValue> entries) where TKey : notnull =>
        entries.Where(entry => entry.Value is not 0).Select(entry => ($"{kind} {entry.Key}", (object?)entry.Value));
}

using BV.ProgressiveEquipment;
using Veltrane;

namespace Brimvale.Server.Players;

/// <summary>What developers may do. Each cheat answers the new value.</summary>
public sealed partial class PlayerRules
{
    public int AddLevels(int levels)
    {
        Hero.GlobalLevel = Math.Min(Sum(Hero.GlobalLevel, levels), data.Levels.GetGlobalLevelMax());
        Hero.GlobalXP = data.Levels.GetRequiredExperienceToPassGlobalLevel(Hero.GlobalLevel - 1);
        return Hero.GlobalLevel;
    }

    public int AddXp(int xp)
    {
        Hero.GlobalXP = Sum(Hero.GlobalXP, xp);
        Hero.GlobalLevel = data.Levels.GetGlobalLevelForExperience(Hero.GlobalXP);
        return (int)Hero.GlobalXP;
    }

    public int SetCareerLevel(CareerType type, int level)
    {
        var rank = Math.Clamp(level, 0, data.Levels.GetCareerLevelMax());
        Hero.ReadOnlyCareers[type].Xp = data.Levels.GetRequiredExperienceToPassCareerLevel(rank - 1);
        Hero.ReachCareerRank(type, rank, data);
        return rank;
    }

    public int AddCareerXp(CareerType type, int xp)
    {
        var total = Sum(Hero.GetCareerXP(type), xp);
        Hero.ReadOnlyCareers[type].Xp = total;
        Hero.ReachCareerRank(type, data.Levels.GetCareerLevelForExperience(total), data);
        return total;
    }

    public long AddCurrency(CurrencyType currency, long amount)
    {
        if (currency == CurrencyType.Resources) throw new ClientException("Resources are given one by one.");
        Earn(gold: currency == CurrencyType.Soft ? amount : 0, crystal: currency == CurrencyType.Hard ? amount : 0);
        return currency == CurrencyType.Soft ? Bag.SoftCurrency : Bag.HardCurrency;
    }

    public int AddResource(int resourceID, int amount)
    {
        if (!data.Resources.ContainsKey(resourceID)) throw new ClientException("There is no such resource.");
        GiveResource(resourceID, amount);
        return Bag.SafeGetResourceAmount(resourceID);
    }

    public bool AddShards(int setID, int amount)
    {
        if (data.Catalogue.SafeGet(setID) is not EquipmentSetData) return false;
        Profile.Shards.SetShardsCount(setID, Sum(Profile.Shards.GetNbShardsOfEquipmentSet(setID), amount));
        return true;
    }

    public bool RaiseEquipmentRank(int equipmentID) => Owns(equipmentID)
        && !Profile.Equipment.StateList[equipmentID].IsAtMaxRank(data.Catalogue)
        && Profile.Equipment.RankUpEquipment(equipmentID, data.Catalogue);

    public bool UnlockColor(int equipmentID, int colorID) => colorID >= 0 && Profile.Equipment.UnlockEquipmentColor(equipmentID, colorID);

    /// <summary>Only the starting pieces are left, for a hero must wear something. Clearing takes the starting shards as well.</summary>
    public EquipmentStateStoreDTO RestartEquipment(bool clear)
    {
        ResetEquipment();
        if (clear) Profile.Shards = new();
        return Profile.Equipment;
    }

    public UserResourceInfo AddFarmedKeys(int amount) => Profile.FarmedKeys = new(Sum(Profile.FarmedKeys.Quantity, amount), utcNow);

    /// <summary>Unlike a raid's result it may lower the score; the day's rewards then start anew.</summary>
    public int SetDailyRaidScore(int ladderId, int score)
    {
        if (score < GetDailyRaidScore(ladderId)) Profile.DailyLadders.Remove(ladderId);
        return ReachDailyRaidScore(ladderId, score);
    }

    public ChestInstance GiveCheatChest(int level)
    {
        var rules = data.Parameters;
        return GiveChest(rules.cheatChestID, level, rules.cheatChestRegionID, rules.cheatChestCounterID, rules.cheatChestGateID);
    }

    public ChestInstance GiveRaidChest(CareerType career, int careerRank, int regionID, int counterID, int gateID) =>
        data.Catalogue.SafeGet(counterID) is RaidCounter counter && counter.IsRaidGateIndexValid(gateID)
            ? GiveChest(counter.SafeGetRaidGate(gateID).GetCareerRewardedChestID(career), careerRank, regionID, counterID, gateID)
            : throw new ClientException("There is no such gate.");
}

using BV.ProgressiveEquipment;

namespace Brimvale.Server.Players;

public sealed partial class PlayerRules
{
    Wardrobe Wardrobe => new(Profile.Equipment, Profile.Shards, Profile.Worn, data);

    /// <summary>Without a profile, the starting one: the client asks once, and a new player's before he has a hero.</summary>
    public Wardrobe GetWardrobe() => state.Profile is null ? Wardrobe.Starting(data) : Wardrobe;

    public bool Wear(int equipmentID)
    {
        if (!Owns(equipmentID)) return false;
        Profile.Worn.WearEquipment(data.Catalogue.Require<EquipmentData>(equipmentID));
        return true;
    }

    public bool UpgradeEquipmentLevel(EquipmentUpgradeParams upgrade)
    {
        if (!Owns(upgrade.EquimentID) || Wardrobe.RefuseLevelUp(upgrade, Bag, out var xp) is not null) return false;
        Bag.RemoveResources(upgrade.resourceAmounts ?? []);
        Wardrobe.PayShards(upgrade.EquimentID, upgrade.shardAmountUsed);
        return Profile.Equipment.GiveEquipmentXP(upgrade.EquimentID, xp, data.Catalogue);
    }

    public bool UpgradeEquipmentRank(int equipmentID)
    {
        if (!Owns(equipmentID) || Wardrobe.RefuseRankUp(equipmentID, out var shards) is not null) return false;
        Wardrobe.PayShards(equipmentID, shards);
        return Profile.Equipment.RankUpEquipment(equipmentID, data.Catalogue);
    }

    public bool ResetEquipment()
    {
        (Profile.Equipment, Profile.Shards, Profile.Worn, _) = Wardrobe.Starting(data);
        return true;
    }

    /// <summary>An edit of the game data may have taken a piece out of the game.</summary>
    bool Owns(int equipmentID) => Profile.Equipment.ContainsEquipment(equipmentID) && data.Catalogue.SafeGet(equipmentID) is EquipmentData;
}

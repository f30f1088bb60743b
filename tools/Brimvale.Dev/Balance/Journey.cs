using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using BV.ProgressiveEquipment;

namespace Brimvale.Dev.Balance;

/// <summary>
/// One knight's way up the levels on the loot of raids alone, without shop or gifts: it wins the newest gate over and over,
/// opens each chest, and spends all it has on its lowest piece and its lowest spell.
/// </summary>
public sealed class Journey(GameTables tables, int seed)
{
    const CareerType Career = CareerType.Knight;

    readonly Random dice = new(seed);
    readonly EquipmentStateStoreDTO owned =
        new() { StateList = Copy(tables.Parameters.profileInitializationData!.initialUnlockedEquipments!) };
    readonly ShardsCollectionDTO shards = new();
    readonly int[] spellRanks = new int[DeckScriptable.Slots];
    int experience, gold, medals, equipmentXP;

    public int Raids { get; private set; }
    public int Level => tables.Levels.GetGlobalLevelForExperience(experience);
    public double SpellRank => spellRanks.Average();
    public double EquipmentLevel => Best().Average(piece => piece.GetTotalEquipmentLevel(Catalogue));
    public double Rarity => Best().Average(piece => (int)DataOf(piece).EquipmentRarity);

    ObjectMapper Catalogue => tables.Catalogue;

    public Journey Reach(int level)
    {
        while (Level < level)
        {
            var newest = Gate.All.Last(gate => gate.Row.Level <= Level);
            var gate = Catalogue.Require<RaidCounter>(newest.Counter.Identifier).SafeGetRaidGate(newest.Index);
            Raids++;
            experience += gate.rewardedGlobalXP;
            Open(gate.GetCareerRewardedChestID(Career));
            while (Best().OrderBy(piece => piece.GetTotalEquipmentLevel(Catalogue)).Any(Improve)) { }
            while (TrainLowestSpell()) { }
        }
        return this;
    }

    void Open(int chest)
    {
        var loot = new ChestInstance { chestDataID = chest }
            .GenerateChestContent(tables.Parameters, Catalogue, dice.NextDouble, (least, most) => dice.Next(least, most + 1))!;
        gold += loot.droppedSoftCurrency;
        foreach (var found in loot.droppedResources ?? [])
        {
            equipmentXP += found.amount * tables.Resources[found.resourceID].EquipmentXPValue;
            if (found.resourceID == Resources.MedalOf(Career).resourceID) medals += found.amount;
        }
        foreach (var duplicate in (loot.droppedEquipments ?? []).Where(piece => !owned.UnlockEquipment(piece, Catalogue)))
        {
            var data = Catalogue.Require<EquipmentData>(duplicate.EquipmentDataID);
            shards.GiveShards(data.EquipmentSetID, data.GetShardsConversionAmountForLevel(0, 0));
        }
    }

    bool Improve(EquipmentStateDTO piece)
    {
        var data = DataOf(piece);
        if (!piece.IsAtMaxLevelOfItsRank(Catalogue))
        {
            var needed = data.GetRequiredXPToPassLevel(piece.Rank, piece.Level);
            if (equipmentXP < needed) return false;
            equipmentXP -= needed;
            piece.GiveEquipmentXP(needed, Catalogue);
            return true;
        }
        var shards = data.GetRequiredShardsToPassRank(piece.Rank);
        if (piece.IsAtMaxRank(Catalogue) || this.shards.GetNbShardsOfEquipmentSet(data.EquipmentSetID) < shards) return false;
        this.shards.RemoveShards(data.EquipmentSetID, shards);
        piece.RankUpEquipment(1, Catalogue);
        return true;
    }

    /// <summary>All spells cost the same, so the first of the book stands for any.</summary>
    bool TrainLowestSpell()
    {
        var slot = Array.IndexOf(spellRanks, spellRanks.Min());
        var costs = tables.SpellUpgrades[Decks.Book(Career)[0].spellID].spellUpgradesCosts!;
        if (spellRanks[slot] == costs.Length) return false;
        var cost = costs[spellRanks[slot]];
        var medals = cost.requiredResources!.Sum(resource => resource.amount);
        if (gold < cost.requiredSoftCurrency || this.medals < medals) return false;
        (gold, this.medals, experience) =
            (gold - cost.requiredSoftCurrency, this.medals - medals, experience + cost.globalExperienceGained);
        spellRanks[slot]++;
        return true;
    }

    /// <summary>The piece that adds the most in each place; a place's first charm is the same for all sets.</summary>
    IEnumerable<EquipmentStateDTO> Best() => owned.StateList.Values
        .Where(piece => DataOf(piece).careerType == Career)
        .GroupBy(piece => DataOf(piece).EquipmentType, (_, pieces) => pieces.MaxBy(Promise)!);

    /// <summary>A finer piece is worth changing to while it is still a few levels behind.</summary>
    double Promise(EquipmentStateDTO piece) =>
        Outfit.Of(Heroes.RowOf(Career), DataOf(piece).EquipmentRarity, piece.GetTotalEquipmentLevel(Catalogue)).Health
        * Growth.Rarity(DataOf(piece).EquipmentRarity);

    EquipmentData DataOf(EquipmentStateDTO piece) => Catalogue.Require<EquipmentData>(piece.EquipmentId);

    static Dictionary<int, EquipmentStateDTO> Copy(Dictionary<int, EquipmentStateDTO> states) =>
        states.ToDictionary(entry => entry.Key, entry => EquipmentStateDTO.CreateCopyOf(entry.Value));
}

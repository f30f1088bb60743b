using Brimvale.Content.Game;
using BV.ProgressiveEquipment;
using Scripts.InAppPurchase.ClientServerShared;

namespace Brimvale.Dev.Balance;

/// <summary>What a player can do between two raids to be stronger in the next.</summary>
public abstract record Improvement
{
    public sealed record Wear(int Piece) : Improvement;
    public sealed record LevelUp(EquipmentUpgradeParams Price) : Improvement;
    public sealed record RankUp(int Piece) : Improvement;
    public sealed record Train(int Spell) : Improvement;
}

/// <summary>
/// The habits of a sensible player, whoever he is to the caller: he wears the most promising pieces of his career, and spends all he has
/// on the piece and the spell that lag behind.
/// </summary>
public sealed record Upkeep(BVModels.Character Hero, Wardrobe Wardrobe)
{
    /// <summary>The gold that his next spell can spare.</summary>
    public long SpareGold => Hero.Inventory.SoftCurrency - (NextTraining?.Price.requiredSoftCurrency ?? 0);

    GameTables Tables => Wardrobe.Data;
    CareerType Career => Hero.CurrentActiveCareerType;

    /// <summary>By their places on the body.</summary>
    IEnumerable<IGrouping<EquipmentType, EquipmentStateDTO>> Pieces => Wardrobe.States.StateList.Values
        .Where(piece => DataOf(piece).careerType == Career).GroupBy(piece => DataOf(piece).EquipmentType);

    /// <summary>In each place the one he wears, until that is as good as it gets; then a finer one that may succeed it.</summary>
    IEnumerable<EquipmentStateDTO> PiecesToImprove => Pieces
        .Select(pieces =>
        {
            var best = pieces.MaxBy(Promise)!;
            if (!IsDone(best)) return best;
            return pieces.Where(piece => DataOf(piece).EquipmentRarity > DataOf(best).EquipmentRarity).MaxBy(Promise) ?? best;
        })
        .OrderBy(LevelOf);

    /// <summary>The spells of his deck come first. Null: he has mastered all that he knows.</summary>
    (int Spell, SpellUpgradeCost Price)? NextTraining =>
    (
        from spell in Tables.Parameters.spellBook?.GetSpellsOfHero(Career) ?? []
        where Hero.CareerThatUnlocked(spell, Tables) == Career
        let rank = Hero.SafeSpellCurrentRank(spell)
        let prices = Tables.SpellUpgrades.GetUpgradesForSpellID(spell)?.spellUpgradesCosts ?? []
        where rank < prices.Length
        orderby Hero.ReadOnlyCareers[Career].SpellsDeck.Contains(spell) descending, rank
        select ((int, SpellUpgradeCost)?)(spell, prices[rank])
    ).FirstOrDefault();

    /// <returns>Null: he has done all that he can pay for.</returns>
    public Improvement? Next()
    {
        var worn = Wardrobe.WornBy(Career).ConvertAll(piece => piece.EquipmentId);
        if (Pieces.Select(pieces => pieces.MaxBy(Promise)!).FirstOrDefault(best => !worn.Contains(best.EquipmentId)) is { } find)
            return new Improvement.Wear(find.EquipmentId);
        if (PiecesToImprove.Select(Improve).FirstOrDefault(step => step is not null) is { } step) return step;
        var spell = NextTraining?.Spell ?? 0;
        return Hero.AffordableUpgrade(spell, Tables) is not null ? new Improvement.Train(spell) : null;
    }

    /// <summary>Whether it is for his career, and for what he wears.</summary>
    public bool HasUseFor(OfferBase offer) => offer switch
    {
        ResourceOffer lot => Tables.Parameters.careerResourcesData?.GetResourcesOfCareer(Career).Contains(lot.ResourceId) == true,
        ShardOffer shards => Wardrobe.WornBy(Career).Exists(piece => DataOf(piece).EquipmentSetID == shards.EquipmentSetID),
        _ => false,
    };

    public int LevelOf(EquipmentStateDTO piece) => piece.GetTotalEquipmentLevel(Tables.Catalogue);

    public EquipmentData DataOf(EquipmentStateDTO piece) => Tables.Catalogue.Require<EquipmentData>(piece.EquipmentId);

    /// <summary>A finer piece is worth changing to while it is still a few levels behind.</summary>
    double Promise(EquipmentStateDTO piece)
    {
        var rarity = DataOf(piece).EquipmentRarity;
        return Outfit.Of(Heroes.RowOf(Career), rarity, LevelOf(piece)).Health * Growth.Rarity(rarity);
    }

    bool IsAtTopOfRank(EquipmentStateDTO piece) => piece.IsAtMaxLevelOfItsRank(Tables.Catalogue);
    bool IsDone(EquipmentStateDTO piece) => IsAtTopOfRank(piece) && piece.IsAtMaxRank(Tables.Catalogue);

    Improvement? Improve(EquipmentStateDTO piece)
    {
        if (IsAtTopOfRank(piece))
            return Wardrobe.RefuseRankUp(piece.EquipmentId, out _) is null ? new Improvement.RankUp(piece.EquipmentId) : null;

        var due = DataOf(piece).GetRequiredXPToPassLevel(piece.Rank, piece.Level) - piece.EquipmentXP;
        List<ResourceAmountData> price = [];
        // The plainest first.
        foreach (var material in DataOf(piece).GetUsableResourceIDsToLevelUpAtRank(piece.Rank).Select(id => Tables.Resources[id])
            .OrderBy(material => material.EquipmentXPValue))
        {
            var enough = (int)Math.Ceiling((double)due / material.EquipmentXPValue);
            var amount = Math.Min(enough, Hero.Inventory.SafeGetResourceAmount(material.ResourceID));
            if (amount <= 0) continue;
            price.Add(new(material.ResourceID, amount));
            due -= amount * material.EquipmentXPValue;
        }
        return due <= 0 ? new Improvement.LevelUp(new(piece.EquipmentId, price, shards: 0)) : null;
    }
}

/*
 * Checks what players gain, wear and buy: drop chances, chests, equipment, experience thresholds,
 * offers and reward ladders. Run calls Chances, Equipment, Levels and Shop, which do not depend on
 * each other's results. Each reports through Require on the asset that has to be changed.
 */
using BV.Gameplay;
using BVModels;

namespace Brimvale.Content.Checks;

static partial class ContentChecks
{
    /// <summary>
    /// A chest's chances are floating-point numbers, whose sum can miss 1 by rounding, so a small
    /// difference is let through.
    /// </summary>
    const float ChanceTolerance = 0.0001f;

    static void Chances(AssetIndex index)
    {
        foreach (var table in index.Assets<DropChanceTableScriptable>()) SumsUp(table, table.dropChances);
        // The base, above and below chances form one distribution and must reach 1 together, not
        // each group by itself.
        foreach (var table in index.Assets<LevelDropChanceTableScriptable>())
            SumsUp(table, [table.baseLevelChance, .. table.aboveLevelChances, .. table.belowLevelChances]);

        foreach (var chest in index.Assets<ChestDataScriptable>().Where(chest => chest.dropEquipments))
        {
            var sum = chest.dropChancesRarities.Sum();
            chest.Require(MathF.Abs(sum - 1) < ChanceTolerance, $"Its chances add up to {sum:P1}.", "make them 100 %.");
            // A piece without a rarity of its own takes the base rarity of its set, so a set can
            // cover several rarities.
            var held = chest.equipmentsSetScriptables
                .SelectMany(set => set.equipmentScriptables,
                    (set, piece) => piece.equipmentRarity ?? set.equipmentSetBaseRarity).ToHashSet();
            // A roll of exactly 0 is common whatever its chance.
            foreach (var (rarity, _) in chest.dropChancesRarities.Index().Where(entry => entry.Item > 0 || entry.Index == 0))
                chest.Require(held.Contains((EquipmentRarity)rarity),
                    $"It can roll {(EquipmentRarity)rarity} but holds no such piece.", "add a set of that rarity.");
        }

        // Fractions are compared without a tolerance, unlike the chests' sums. An empty table adds
        // up to 0 and is reported.
        static void SumsUp(DataAsset table, Rational[] chances)
        {
            var sum = chances.Aggregate(Rational.zero, (total, chance) => total + chance);
            table.Require(sum == Rational.one, $"Its chances add up to {sum}.", "make them 1.");
        }
    }

    static void Equipment(AssetIndex index)
    {
        foreach (var charm in index.Assets<CharmScriptable>())
        {
            charm.Require(Statistic.Of(charm.attributeName) is not null, $"Characters have no attribute \"{charm.attributeName}\".",
                "take one from Statistic.All, in World/Gameplay/Equipment/Statistic.cs, or give it a row there.");
        }
        foreach (var piece in index.Assets<EquipmentScriptable>())
        {
            // A piece with 10 levels may drop at 0 to 9. One without ranks gets the largest int as
            // its limit, which leaves this check nothing to object to.
            var levels = piece.Ranks?.TotalLevels ?? int.MaxValue;
            piece.Require(piece.minimumTotalLevelOnDrop < levels, "It drops at a level that it does not have.", $"keep it below {levels}.");
            piece.Require(piece.equipmentColorsDropChances.dropChances.Length == piece.equipmentColors.colors.Length,
                "Its colours and their chances differ in number.", "give each colour one chance.");
        }
        var profile = index.Game.StartingProfile;
        // Careers and starting data are paired by position, so the profile's entries must keep the
        // order of Careers.All.
        foreach (var (career, start) in Careers.All.Zip(profile.careerInitializationDataScriptables))
        {
            // A piece made for another career is not counted, so its place is treated as bare.
            var dressed = start.initialWornEquipments.Where(piece => piece.careerType == career).Select(piece => piece.equipmentType);
            profile.Require(!Enum.GetValues<EquipmentType>().Except(dressed).Any(),
                $"The {career} starts with a bare place.", "wear six pieces of that career.");
        }
    }

    static void Levels(PlayerLevelsScriptable table)
    {
        foreach (var levels in (PlayerLevelScriptable[][])[table.globalLevels, table.careerLevels])
        {
            foreach (var (at, entry) in levels.Index())
            {
                table.Require(entry.level == at, $"Level {entry.level} stands at place {at}.", "number the levels from 0 without holes.");
                // Thresholds are totals and not steps: 100, 250, 250 is reported at level 2. Level
                // 0 is compared with 0, so its own must be positive.
                table.Require(entry.requiredXPforNextLevel > (at == 0 ? 0 : levels[at - 1].requiredXPforNextLevel),
                    $"Level {at} needs no more experience than the one before.", "thresholds count from level 0, so they must rise.");
            }
        }
    }

    static void Shop(AssetIndex index)
    {
        foreach (var offer in index.Assets<ChestOfferScriptable>())
        {
            // An offer without rows passes; once it has rows, one of them must start at level 0.
            offer.Require(offer.ChestPerLevel.Length == 0 || offer.ChestPerLevel.Any(row => row.HeroLevelRequired == 0),
                "A new hero would get no chest from it.", "add a row for level 0.");
        }
        // Offers that share a name give one report together, on the last of them.
        foreach (var offers in index.Assets<OfferBaseScriptable>().GroupBy(offer => offer.name))
            offers.Last().Require(offers.Count() == 1, "Two offers have this name, which hides a shared short code.", "rename one.");

        // If any setting on this path is null the list is empty, and each ladder is then reported.
        var inShop = index.Game.Metagame.ShopSettingsScriptable?.LadderRewardsSettingsScriptable?.RewardLadders ?? [];
        foreach (var ladder in index.Assets<RewardLadderScriptable>())
            ladder.Require(inShop.Contains(ladder), "The shop does not know its rewards.",
                "list it in the shop's LadderRewardsSettingsScriptable.");
    }
}

namespace BVModels;

/// <summary>How a hero grows. The client shows a change before the server has answered, so both follow these rules.</summary>
public static class Progression
{
    public const int DeckSize = 5;

    extension(Character hero)
    {
        /// <summary>At the highest level the experience is lost.</summary>
        public void GainGlobalXP(long xp, PlayerLevels levels)
        {
            if (hero.GlobalLevel >= levels.GetGlobalLevelMax()) return;
            hero.GlobalXP += xp;
            hero.GlobalLevel = levels.GetGlobalLevelForExperience(hero.GlobalXP);
        }

        public void GainCareerXP(CareerType type, long xp, GameTables data)
        {
            if (hero.GetCareerRank(type) >= data.Levels.GetCareerLevelMax()) return;
            hero.ReachCareerRank(type, data.Levels.GetCareerLevelForExperience(hero.AddCareerXP(type, xp)), data);
        }

        /// <summary>The spells that are learnt by then go into the deck while it has room.</summary>
        public void ReachCareerRank(CareerType type, int rank, GameTables data)
        {
            var career = hero.ReadOnlyCareers[type];
            if (career.Rank == rank) return;
            career.Rank = rank;
            career.SpellsDeck.AddRange(hero.SpellsToFillDeck(type, data));
        }

        /// <summary>
        /// The learnt spells that the career's deck lacks, the newest first, as many as there is room for. A friend's harder raid can bring
        /// several ranks at once.
        /// </summary>
        public List<int> SpellsToFillDeck(CareerType type, GameTables data)
        {
            var career = hero.ReadOnlyCareers[type];
            return
            [
                .. (data.Parameters.spellBook?.GetSpellsOfHero(type) ?? []).Except(career.SpellsDeck)
                    .Where(id => RankOf(id) <= career.Rank).OrderByDescending(RankOf)
                    .Take(DeckSize - career.SpellsDeck.Count),
            ];

            int RankOf(int spellID) => data.Catalogue.Require<Spell>(spellID).RequiredRankToUnlock;
        }

        /// <returns>The career in which the hero may use the spell; null for one that is locked, or no career's.</returns>
        public CareerType? CareerThatUnlocked(int spellID, GameTables data) =>
            data.Parameters.spellBook?.GetCareerOfSpell(spellID) is >= 0 and var career
            && hero.GetCareerRank((CareerType)career) >= data.Catalogue.Require<Spell>(spellID).RequiredRankToUnlock
                ? (CareerType)career
                : null;

        /// <returns>The price of the spell's next rank; null if there is none or the hero cannot pay it.</returns>
        public SpellUpgradeCost? AffordableUpgrade(int spellID, GameTables data)
        {
            var costs = data.SpellUpgrades.GetUpgradesForSpellID(spellID)?.spellUpgradesCosts ?? [];
            var rank = hero.SafeSpellCurrentRank(spellID);
            if (rank >= costs.Length) return null;
            var cost = costs[rank];
            var inventory = hero.Inventory;
            if (inventory.SoftCurrency < cost.requiredSoftCurrency) return null;
            cost.requiredResources ??= [];
            return cost.requiredResources.TrueForAll(due => inventory.SafeGetResourceAmount(due.resourceID) >= due.amount) ? cost : null;
        }
    }
}

namespace BV;

/// <summary>How the player stands with a spell, between raids.</summary>
public static class SpellExtension
{
    static GameTables Tables => OnlineServicesInterface.Instance.GameAssetsService.Tables;

    public static Spell? GetSpell(this GPSpellData spellData) => SingletonBVAPI.API.GetMappedObject<Spell>(spellData.spellID);

    public static bool IsUnlocked(this Spell? spell) =>
        spell is not null && BVCharacterController.Hero.CareerThatUnlocked(spell.spellID, Tables) is not null;

    extension(Spell spell)
    {
        public int GetCurrentMetaGameRank() => BVCharacterController.Instance.GetSpellCurrentRank(spell.spellID);

        /// <summary>In milliseconds.</summary>
        public int GetCastDurationAtCurrentRankInMetaGame() => spell.GetCastDurationAtRank(spell.GetCurrentMetaGameRank());

        /// <summary>Of the active career.</summary>
        public bool IsInDeck()
        {
            var deck = BVCharacterController.Instance.CareerController?.SpellDeckController;
            if (deck is null) EngineLog.Error("IsInDeck.!!");
            return deck?.IsInDeck(spell.spellID) ?? false;
        }

        /// <summary>Null for a spell that no career learns: a potion, a monster's.</summary>
        public CareerType? GetCareer() =>
            Tables.Parameters.spellBook?.GetCareerOfSpell(spell.spellID) is >= 0 and var career ? (CareerType)career : null;

        /// <summary>What it does at a rank, in the figures that the hero's next fight will use.</summary>
        /// <param name="compareRank">Adds how each would change.</param>
        public string GetMetaGameDescription(int rank, int compareRank = SpellDescriptions.NoComparison) =>
            spell.GetDescription(rank, compareRank, spell.WithHerosPower());

        /// <summary>What it does at the hero's own rank, and what each figure has gained since the one before.</summary>
        public string GetMetaGameDescriptionOfNewRank() =>
            spell.GetDescriptionOfNewRank(spell.GetCurrentMetaGameRank(), spell.WithHerosPower());

        /// <summary>What it does in a line, at the hero's own rank.</summary>
        public string GetMetaGameShortDescription() =>
            spell.GetShortDescription(spell.GetCurrentMetaGameRank(), spell.WithHerosPower());

        /// <summary>Whether it has a further rank, be it locked or too dear.</summary>
        public bool HasAvailableUpgrade() =>
            spell.GetCurrentMetaGameRank() < Tables.SpellUpgrades.GetUpgradesForSpellID(spell.spellID)?.GetNbOfUpgrades()
            && spell.GetCareer() is not null;

        public bool IsUpgradable() => spell.IsUnlocked() && BVCharacterController.Hero.AffordableUpgrade(spell.spellID, Tables) is not null;

        /// <summary>Null for a potion, whose figures are shares.</summary>
        private Func<int, int>? WithHerosPower()
        {
            if (spell.GetCareer() is not { } career) return null;
            var power = BVCharacterController.Instance.StaticStats.GetAttributes(career).Power;
            return value => Tables.Parameters.RaisedByPower(value, power);
        }
    }
}

/*
 * Gives typed access to a spell's standard values by reading them from ISpellData under the key
 * constants of Spell. Nothing is cached here, so each read asks the spell again. The properties
 * take no rank, while costs and durations are evaluated for the rank passed in.
 */
namespace BV.Gameplay;

/// <summary>The standard keys by name. They stand beside the record so that its JSON holds nothing but its maps.</summary>
public static class SpellQueries
{
    extension(ISpellData spell)
    {
        public int RequiredRankToUnlock => spell.GetIntValue(Spell.RequiredRankToUnlockKey);
        public string? IconPathForRaidDeck => spell.GetStringValue(Spell.IconRaidDeckKey);
        public string? IconPathForMetaGame => spell.GetStringValue(Spell.IconMetaGameKey);
        public string? IconPathForQTE => spell.GetStringValue(Spell.IconForQTEKey);
        public string? IconPathForSpellEffect => spell.GetStringValue(Spell.EffectIconKey);
        public string? RawDescription => spell.GetStringValue(Spell.DescriptionKey);
        public string? RawShortSpellDescription => spell.GetStringValue(Spell.ShortDescriptionKey);

        // The stored integer is cast unchecked. A number that the enum does not define passes
        // through, and both cast type tests below are then false.
        public Spell.CastType castType => (Spell.CastType)spell.GetIntValue(Spell.CastTypeKey);
        public CharacterBaseStats.TargetType targetType => (CharacterBaseStats.TargetType)spell.GetIntValue(Spell.TargetTypeKey);
        // Flag and range are read independently: MinimumCastRange returns its number whether or
        // not this is set. The maximum pair works alike.
        public bool OverrideMinimumRange => spell.GetBoolValue(Spell.OverrideMinimumRangeKey);
        public int MinimumCastRange => spell.GetIntValue(Spell.MinimumCastRangeKey);
        public bool OverrideMaximumRange => spell.GetBoolValue(Spell.OverrideMaximumRangeKey);
        public int MaximumCastRange => spell.GetIntValue(Spell.MaximumCastRangeKey);
        public int WhenNotDraggedTargetPositionForwardOffset => spell.GetIntValue(Spell.WhenNotDraggedTargetPositionForwardOffsetKey);

        public bool CastTypeIsSelf() => spell.castType == Spell.CastType.Self;
        public bool CastTypeIsGround() => spell.castType == Spell.CastType.Ground;
        // Uses the same evaluation as the description tokens, so text and cost agree for a key
        // before power and scale.
        public int GetManaCostAtRank(int level) => spell.GetEvaluatedValue(Spell.ManaCostKey, level);
        public int GetCastDurationAtRank(int level) => spell.GetEvaluatedValue(Spell.CastDurationKey, level);
        public int GetCoolDownDurationAtRank(int level) => spell.GetEvaluatedValue(Spell.CoolDownDurationKey, level);
    }
}

namespace HUD;

/// <summary>What the HUD reads into a character and its effects.</summary>
static class HudTheme
{
    /// <summary>A hero's career; red is the monsters' alone.</summary>
    public static Ramp ColorOf(Character? character) => character switch
    {
        { IsTeamHero: true, characterRole: >= 0 and var role } when role < Theme.Careers.Length => Theme.Careers[role],
        { isBoss: true } => Theme.Danger,
        { isElite: true } => Theme.Rarity[3],
        _ => Theme.Monster,
    };

    /// <summary>Null for a character without a view.</summary>
    public static Picture? PortraitOf(Character character) =>
        CharacterBehaviour.FindCharacterBehaviourFromCharacter(character) is { } view
            ? Portraits.Get(view.characterIcon, ColorOf(character))
            : null;

    extension(ActiveSpell spell)
    {
        /// <summary>The last stun that it holds; one that a character chose for itself is a buff, and does not count.</summary>
        public TemporaryEffect? Stun =>
            spell.temporaryEffects.FindLast(static effect =>
                effect is { effectType: SpellEffect.EffectType.Debuff, state: SpellEffect.StateList.Stun });
    }
}

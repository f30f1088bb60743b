namespace BV;

/// <summary>The picture of each of the game's objects. What else views ask of them is in <see cref="BVViewExtensions"/>.</summary>
public static class Sprites
{
    public static Picture? GetSpriteForRaidDeck(this Spell spell) => IconAt(spell.IconPathForRaidDeck);
    public static Picture? GetSpriteForMetaGame(this Spell spell) => IconAt(spell.IconPathForMetaGame);
    public static Picture? GetSpriteForQTE(this Spell spell) => IconAt(spell.IconPathForQTE);
    public static Picture? GetSpellEffectSprite(this Spell spell) => IconAt(spell.IconPathForSpellEffect);
    public static Picture GetCastTypeSprite(this Spell spell) => Icons.Get(spell.CastTypeIsGround() ? "target-area" : "target-single");

    static Picture? IconAt(string? path) => string.IsNullOrEmpty(path) ? null : Icons.Get(path);
}

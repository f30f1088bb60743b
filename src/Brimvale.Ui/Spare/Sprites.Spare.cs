namespace BV;

public static partial class Sprites
{
    public static Picture? GetSpriteForMetaGame(this Spell spell) => IconAt(spell.IconPathForMetaGame);
}

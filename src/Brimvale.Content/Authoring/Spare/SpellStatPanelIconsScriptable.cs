/*
 * Pairs single icons with arrays that four lookup methods index by the number of an enumeration
 * member. An icon that was not set and a number outside its array both come back as null, so a
 * caller has to expect null from each lookup.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>Icons for a panel of spell statistics. The arrays go by the value of an enumeration; a value beyond one has no icon.</summary>
public sealed record SpellStatPanelIconsScriptable
{
    public Picture? defaultStatPanelSprite { get; init; }
    public Picture? castTimeSprite { get; init; }
    public Picture? durationSprite { get; init; }
    public Picture? radiusSprite { get; init; }
    public Picture? magicalDamagesSprite { get; init; }
    public Picture? physicalDamagesSprite { get; init; }
    public Picture? healSprite { get; init; }
    public Picture? provokeSprite { get; init; }
    /// <summary>
    /// A slot's place is the member's number, so renumbering the enumeration moves the icons. Three
    /// slots serve the values 0 to 2.
    /// </summary>
    public Picture?[] castTypeSprites { get; init; } = new Picture?[3];
    public Picture?[] controlSprites { get; init; } = new Picture?[11];
    public Picture?[] buffSprites { get; init; } = new Picture?[10];
    public Picture?[] debuffSprites { get; init; } = new Picture?[10];

    /// <summary>
    /// ElementAtOrDefault gives null for a negative number too, where an indexer would throw.
    /// </summary>
    public Picture? GetSpriteForCastType(Spell.CastType castType) => castTypeSprites.ElementAtOrDefault((int)castType);
    public Picture? GetSpriteForControl(SpellEffect.StateList state) => controlSprites.ElementAtOrDefault((int)state);
    /// <summary>
    /// Buffs and debuffs share an enumeration but not an array, so one statistic can have two
    /// icons.
    /// </summary>
    public Picture? GetSpriteForBuff(SpellEffect.StatisticList statistic) => buffSprites.ElementAtOrDefault((int)statistic);
    public Picture? GetSpriteForDebuff(SpellEffect.StatisticList statistic) => debuffSprites.ElementAtOrDefault((int)statistic);
}

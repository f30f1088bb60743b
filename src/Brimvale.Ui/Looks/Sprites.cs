using Scripts.InAppPurchase.ClientServerShared;

namespace BV;

/// <summary>The picture of each of the game's objects. What else views ask of them is in <see cref="BVViewExtensions"/>.</summary>
public static partial class Sprites
{
    public static Picture? GetSpriteForRaidDeck(this Spell spell) => IconAt(spell.IconPathForRaidDeck);
    public static Picture? GetSpriteForQTE(this Spell spell) => IconAt(spell.IconPathForQTE);
    public static Picture? GetSpellEffectSprite(this Spell spell) => IconAt(spell.IconPathForSpellEffect);
    public static Picture GetCastTypeSprite(this Spell spell) => Icons.Get(spell.CastTypeIsGround() ? "target-area" : "target-single");

    public static Picture? GetSprite(this OfferImage image) => IconAt(image.ResourcesPath);
    public static Picture? GetSprite(this Presentation presentation) => presentation.Image?.GetSprite();
    public static Picture? GetSprite(this ChestData chest) => IconAt(chest.illustrationPath);
    public static Picture? GetSprite(this Resource resource) => IconAt(resource.Illustration);

    public static Picture? GetSprite(this EquipmentData definition) => IconAt(definition.IconPath);
    public static Picture? GetSprite(this EquipmentInstance piece) => piece.GetEquipmentData().GetSprite();
    public static Picture? GetSprite(this EquipmentSetData set) => IconAt(set.EquipmentSetIconPath);
    public static Picture? GetSprite(this EquipmentShard shard) => IconAt(shard.ShardIconPath);
    public static Picture? GetSprite(this CharmData charm) => IconAt(charm.IconPath);
    public static Picture? GetSprite(this CharmInstance charm) => charm.charmData.GetSprite();

    public static Picture? GetSprite(this RaidRegion region) => IconAt(region.regionIconPath);
    public static Picture? GetSprite(this RaidCounter counter) => IconAt(counter.iconPath);
    public static Picture? GetSprite(this RaidGate gate) => IconAt(gate.raidGateIconPath);

    static Picture? IconAt(string? path) => string.IsNullOrEmpty(path) ? null : Icons.Get(path);
}

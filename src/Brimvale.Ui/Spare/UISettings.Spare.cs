namespace BV.UI;

public readonly record struct ResourceRaritySettings(ResourceRarity rarity, Color color, Picture? sprite);
public readonly record struct EquipmentRaritySettings(EquipmentRarity rarity, Color color, Picture? sprite);

public sealed partial class UISettings
{
    public ResourceRaritySettings[] resourceRaritySettings { get; init; } =
        [.. Enum.GetValues<ResourceRarity>().Select(rarity => new ResourceRaritySettings(rarity, rarity.Ramp.Base, rarity.Tile))];

    public EquipmentRaritySettings[] equipmentRaritySettings { get; init; } =
        [.. Enum.GetValues<EquipmentRarity>().Select(rarity => new EquipmentRaritySettings(rarity, rarity.Ramp.Base, rarity.Tile))];

    public Picture? GetCareerBigSprite(CareerType careerType) => GetCharacterPrefab(careerType).bigImage;
    public Picture? GetCareerLevelSprite(CareerType careerType) => GetCharacterPrefab(careerType).levelSprite;

    public void GetRarityPizza(Resource resource, out Color color, out Picture? sprite) => (_, color, sprite) =
        resourceRaritySettings.FirstOrDefault(entry => entry.rarity == resource.Rarity, new(resource.Rarity, Color.White, null));
}

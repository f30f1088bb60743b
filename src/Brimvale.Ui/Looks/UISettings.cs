namespace BV.UI;

/// <summary>How a career is pictured. The slots' icons are its first set; show them grey in an empty slot.</summary>
public readonly record struct CharacterPrefab(
    CareerType career, string? DisplayName, Picture? smallImage, Picture? rankImage, Picture? bigImage, Picture? emblazonment,
    Picture? idleBackground, Picture? levelSprite, Picture? headGearIcon, Picture? chestIcon, Picture? glovesIcon, Picture? greavesIcon,
    Picture? weaponIcon, Picture? accessoryIcon);

public readonly record struct ResourceIllustrationSettings(string ResourceName, Picture? sprite);

/// <summary>The pictures that all screens share. In every table the first match counts.</summary>
public sealed partial class UISettings : ScriptableObjectSingleton<UISettings>
{
    const string NoIllustration = "InventoryItems/trash";

    readonly Dictionary<string, Picture?> loadedSprites = [];

    public CharacterPrefab[] characterPrefabs { get; init; } =
        [Prefab(CareerType.Knight, "squire"), Prefab(CareerType.Wizard, "apprentice"), Prefab(CareerType.Cook, "kitchen")];

    /// <summary>The first stands in for any name that is not here.</summary>
    public ResourceIllustrationSettings[] resourceIllustrationSettings { get; init; } =
    [
        new("UI_Spell_TargetIcon_Simple", Icons.Get("target-single")), new("UI_Spell_TargetIcon_Multiple", Icons.Get("target-area")),
        new("SoftCurrency", Icons.Get("coin")), new("HardCurrency", Icons.Get("crystal")),
    ];

    /// <summary>An empty one for a career without an entry.</summary>
    public CharacterPrefab GetCharacterPrefab(CareerType career) => Array.Find(characterPrefabs, prefab => prefab.career == career);

    public Picture? GetCareerSmallSprite(CareerType careerType) => GetCharacterPrefab(careerType).smallImage;
    public Picture? GetCareerRankSprite(CareerType careerType) => GetCharacterPrefab(careerType).rankImage;

    public Picture? GetCareerHeadGearSprite(CareerType careerType) => GetCharacterPrefab(careerType).headGearIcon;
    public Picture? GetCareerChestSprite(CareerType careerType) => GetCharacterPrefab(careerType).chestIcon;
    public Picture? GetCareerGlovesSprite(CareerType careerType) => GetCharacterPrefab(careerType).glovesIcon;
    public Picture? GetCareerGreavesSprite(CareerType careerType) => GetCharacterPrefab(careerType).greavesIcon;
    public Picture? GetCareerWeaponSprite(CareerType careerType) => GetCharacterPrefab(careerType).weaponIcon;
    public Picture? GetCareerAccessorySprite(CareerType careerType) => GetCharacterPrefab(careerType).accessoryIcon;

    public Picture? GetCareerEquipmentSprite(CareerType careerType, EquipmentType equipmentType) => equipmentType switch
    {
        EquipmentType.Chest => GetCareerChestSprite(careerType),
        EquipmentType.Greaves => GetCareerGreavesSprite(careerType),
        EquipmentType.Gloves => GetCareerGlovesSprite(careerType),
        EquipmentType.HeadGear => GetCareerHeadGearSprite(careerType),
        EquipmentType.Weapon => GetCareerWeaponSprite(careerType),
        EquipmentType.Accessory => GetCareerAccessorySprite(careerType),
        _ => null,
    };

    public Picture? GetResourceIllustration(string name) =>
        resourceIllustrationSettings.FirstOrDefault(entry => entry.ResourceName == name, resourceIllustrationSettings[0]).sprite;

    /// <param name="illustration">A path that ends in an icon's name, or "path#index" for one of an asset's pictures.</param>
    public Picture? GetSprite(string? illustration)
    {
        if (string.IsNullOrEmpty(illustration)) illustration = NoIllustration;
        if (loadedSprites.TryGetValue(illustration, out var known)) return known;
        return loadedSprites[illustration] = illustration.Split('#') is [var sheet, var index, ..]
            ? Assets.Load<Picture[]>(sheet)?.Where((_, i) => $"{i}" == index).FirstOrDefault()
            : Icons.Find(Path.GetFileName(illustration));
    }

    static CharacterPrefab Prefab(CareerType career, string firstSet)
    {
        var name = $"{career}".ToLowerInvariant();
        return new(
            career, $"{career}", Icons.Get($"hero-{name}"), Icons.Get($"medal-{name}"), career.Portrait,
            Icons.Get($"emblem-{name}"), Backdrops.Valley, Mounts.LevelBadge,
            Slot("head"), Slot("chest"), Slot("gloves"), Slot("boots"), Slot("weapon"), Slot("offhand"));

        Picture Slot(string part) => Icons.Get($"{name}-{firstSet}-{part}");
    }
}

using Brimvale.Content.Authoring;
using Picture = Brimvale.Engine.Ui.Picture;

namespace BV.UI;

/// <summary>What careers and rarities wear: hand their <c>Ramp</c> to the kit.</summary>
public static class DisplayAssets
{
    public static void Define()
    {
        Assets.Define(() => new UISettings());
        Assets.Define(() => new UIColorSets());
    }

    extension(CareerType career)
    {
        public Ramp Ramp => Theme.Careers[(int)career];
        public Picture Portrait => Portraits.Get($"hero-{career}".ToLowerInvariant(), career.Ramp);
    }

    extension(EquipmentRarity rarity)
    {
        public Ramp Ramp => Theme.Rarity[(int)rarity];
        public Picture Tile => Mounts.Tile(rarity.Ramp);
    }

    extension(ResourceRarity rarity)
    {
        /// <summary>The three take every other colour of the equipment's five.</summary>
        public Ramp Ramp => Theme.Rarity[2 * (int)rarity];
        public Picture Tile => Mounts.Tile(rarity.Ramp);
    }
}

public static class ResourceRarityExtensions
{
    public static ResourceRarityData GetRarityData(this ResourceRarity rarity) =>
        GameParametersScriptable.Instance!.allResourcesRarityScriptable.GetRarityData(rarity);
}

public static class EquipmentRarityExtensions
{
    public static EquipmentRarityData GetRarityData(this EquipmentRarity rarity) =>
        GameParametersScriptable.Instance!.allEquipmentsRarityScriptable.GetRarityData(rarity);
}

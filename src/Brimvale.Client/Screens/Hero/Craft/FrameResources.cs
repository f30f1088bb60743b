using Brimvale.Content.Game;

namespace BV.UI;

/// <summary>Every resource that the player has or could find by now: medals on the top shelf, the rest below, by rarity.</summary>
public sealed class FrameResources : Column
{
    const int OnShelf = 3, MinimumResourceButtons = 9;

    static readonly int[] MedalResources = [.. Career.AllTypes.Select(career => Resources.MedalOf(career).resourceID)];

    readonly Shelves<ResourceButton> medals = new(OnShelf, () => new()), resources = new(OnShelf, () => new());

    public FrameResources() : base(Gap.Group)
    {
        this.With(medals, resources);
        var events = SingletonBVAPI.Events;
        this.Follow(Refresh, events.characterLoaded, events.resourceInventoryChanged, events.careerLevelChanged);
        this.Listen(events.inspectResourceRequest, held => PopupManager.PopWindow<Popup_Resource>()?.Fill(held));
    }

    public static bool IsResourceMedal(int resourceID) => MedalResources.Contains(resourceID);

    public static List<ResourceAmountData> SortResourcesByRarity(IEnumerable<ResourceAmountData> resourceAmountDatas) =>
        [.. resourceAmountDatas.OrderBy(held => held.GetRarity())];

    public void Refresh()
    {
        var inventory = BVCharacterController.Hero.Inventory;
        var shown = Career.AllTypes
            .SelectMany(SingletonBVAPI.API.gameParameters.careerResourcesData!.GetResourceAmountDatasOfCareer)
            // The game data may list one that they do not describe.
            .Where(resource => resource.ToResource() is not null)
            .Where(resource => resource.IsUnlocked() || inventory.GetResourceIndex(resource.resourceID) >= 0)
            .Select(resource => new ResourceAmountData(resource.resourceID, inventory.SafeGetResourceAmount(resource.resourceID)))
            .ToLookup(resource => IsResourceMedal(resource.resourceID));
        RefreshButtonsPanel(medals, [.. shown[true]], MedalResources.Length);
        RefreshButtonsPanel(resources, SortResourcesByRarity(shown[false]), MinimumResourceButtons);
    }

    static void RefreshButtonsPanel(Shelves<ResourceButton> shelves, List<ResourceAmountData> held, int atLeast) =>
        shelves.Show(held, atLeast, (button, resource) => button.Initialize(resource), button => button.InitializeAsMystery());
}

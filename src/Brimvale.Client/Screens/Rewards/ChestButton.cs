using KYR.Online;

namespace BV.UI;

/// <summary>One of the player's chest slots. A tap shows what the chest in it can hold.</summary>
public sealed class ChestButton : RectNode
{
    readonly int inventoryChestIndex;
    readonly Button chestButton;
    readonly Image chestIconImage = new();
    readonly Glow glow = new(Mounts.Glow) { Additive = true, Tint = Theme.Sun, glowIntensity = 0.8f };
    readonly Label chestLevel = new("", Texts.Number), chestName = new("", Texts.Heading);
    readonly RectNode emptyButton = new Image(Fittings.Socket)
        .With(Kit.Paragraph("Win a raid to\nfind a chest", Texts.Label.Colored(Theme.Muted)));

    public ChestButton(int inventoryChestIndex)
    {
        this.inventoryChestIndex = inventoryChestIndex;
        chestButton = new Button(Fittings.Card(Theme.Plain), OnButtonClicked) { Name = $"Chest {inventoryChestIndex + 1}" };
        this.With(emptyButton, chestButton.With(
            glow.Centered(Point.Center, 0, 30, 420, 420),
            chestIconImage.Centered(Point.Center, 0, 34, 250, 250),
            Kit.Chip(chestLevel).Fitted(Point.Top, 0, -Gap.Tight),
            chestName.Strip(Point.Bottom, 60, Gap.Usual, Gap.Usual)));
        this.Follow(UpdateChestButton, SingletonBVAPI.Events.inventoryChestChanged, SingletonBVAPI.Events.characterLoaded);
    }

    static Inventory Inventory => BVCharacterController.Hero.Inventory;

    public void UpdateChestButton()
    {
        var chest = Inventory.GetChest(inventoryChestIndex);
        var data = chest is null ? null : OnlineServicesInterface.Instance.GameAssetsService.GetChestData(chest.chestDataID);
        if (chest is not null && data is null)
        {
            EngineLog.Error(
                $"ChestInstance {chest} from inventory [{inventoryChestIndex}] does not have a valid ChestDataID ({chest.chestDataID})");
            Inventory.RemoveChest(inventoryChestIndex);
        }
        chestButton.Active = data is not null;
        emptyButton.Active = data is null;
        glow.SetGlow(data is not null);
        if (data is null) return;
        chestIconImage.Picture = data.GetSprite();
        chestLevel.Text = $"Level {data.chestLevel + 1}";
        chestName.Text = data.displayName;
    }

    void OnButtonClicked()
    {
        if (Inventory.GetChest(inventoryChestIndex) is { } chest)
            PopupManager.PopWindow(() => new Popup_Chest(chest, inventoryChestIndex));
        else EngineLog.Error($"Tried to inspect empty chest slot {inventoryChestIndex}");
    }
}

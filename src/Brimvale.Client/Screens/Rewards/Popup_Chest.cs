using KYR.Online;

namespace BV.UI;

/// <summary>What a chest of the player's can hold, and the button that opens it.</summary>
public sealed class Popup_Chest : BaseBrimvalePopup
{
    const string UnknownOrigin = "Hexbark Forest";

    readonly int inventoryChestIndex;

    public Popup_Chest(ChestInstance chest, int inventoryChestIndex)
    {
        if ((this.inventoryChestIndex = inventoryChestIndex) < 0)
            EngineLog.Warning("Showing a Popup_Chest that is not bound to the player's inventory.");
        var myChestData = OnlineServicesInterface.Instance.GameAssetsService.GetChestData(chest.chestDataID)!;
        Screen_ChestOpening.Prepare(myChestData);
        var frame = Frame(myChestData.displayName, wide: true);
        frame.Body.Add(Kit.Showcase(
            myChestData.illustrationPath, Theme.Play, 0,
            new Label($"Level {myChestData.chestLevel + 1}", Texts.Title, Align.Left),
            new StatRow("globe", "Found in", OriginOf(chest)),
            new StatRow("helmet", "Pieces of equipment", PossibleLoot.DrawCount(myChestData))));
        PossibleLoot.AddTo(frame.Body, myChestData, PossibleLoot.SmallIconSize, equipmentFirst: true);
        frame.AddButtons(Kit.Button("Open", Theme.Go, OnOpenButtonClicked, size: ButtonSize.Large));
    }

    static string OriginOf(ChestInstance chest) =>
        SingletonBVAPI.API.objectMapper.SafeGet(chest.fromRegionID) is RaidRegion { raidRegionID: not 0, regionName: { } name }
            ? name
            : UnknownOrigin;

    void OnOpenButtonClicked()
    {
        if (inventoryChestIndex < 0)
        {
            EngineLog.Error("Tried to open a Chest that is not bound to the player's inventory.");
            return;
        }
        ChestOpener.RequestInventoryChestOpening(inventoryChestIndex);
        Close();
    }
}

namespace BV.UI;

/// <summary>One piece of the player's equipment on its tile. It follows the piece by itself; an empty socket until it is filled.</summary>
public sealed partial class UI_EquipmentSlot : RectNode
{
    /// <summary>In milliseconds of game time.</summary>
    const int EquipAnimDelay = 500;

    public UI_EquipmentSlot(float side = Side.Usual) : base("Slot")
    {
        Build(side);
        var events = SingletonBVAPI.Events;
        this.Listen(events.equipmentInstanceWorn, worn =>
        {
            if (canPlayEquipFX && IsAbout(worn.EquipmentDataID)) PlayEquipFX();
        });
        this.Listen(events.equipmentIDInspected, id =>
        {
            if (IsAbout(id)) SetEquipmentAsNew(false);
        });
        this.Listen(events.equipmentStateChanged, state =>
        {
            if (IsAbout(state.EquipmentId)) Refresh();
        });
        this.Listen(events.resourceInventoryChanged, Refresh);
        this.Listen(events.equipmentSetShardsChanged, Refresh);
    }

    public EquipmentInstance? equipmentInstance { get; private set; }
    public bool canPlayEquipFX { get; private set; }

    /// <summary>A tap opens the equipment pop-up.</summary>
    public UI_EquipmentSlot Fill(EquipmentInstance? equipmentInstance) => Fill(equipmentInstance, ShowEquipmentInstancePopup);

    public UI_EquipmentSlot Fill(EquipmentInstance? equipmentInstance, Action? OnClickedAction)
    {
        if (equipmentInstance is null)
        {
            EngineLog.Error("Tried to fill UI_EquipmentSlot with null equipment instance!");
            return this;
        }
        this.equipmentInstance = equipmentInstance;
        canPlayEquipFX = true;
        myButton.RemoveAllListeners();
        myButton.Clicked += () => BVCharacterController.Instance.RemoveFromNewEquipmentsOfSession(equipmentInstance.EquipmentDataID);
        myButton.Clicked += OnClickedAction;
        Refresh();
        return this;
    }

    /// <summary>Back to an empty socket.</summary>
    public void Clear()
    {
        equipmentInstance = null;
        myButton.RemoveAllListeners();
        face.Active = false;
        myButton.Name = Name;
        myButton.Picture = Fittings.Socket;
    }

    public void ShowEquipmentInstancePopup()
    {
        if (equipmentInstance is { } piece) SingletonBVAPI.Events.showEquipmentInstancePopup.Invoke(piece);
    }

    public void SetCanPlayEquipFX(bool canPlayEquipFX) => this.canPlayEquipFX = canPlayEquipFX;

    bool IsAbout(int equipmentID) => equipmentInstance?.EquipmentDataID == equipmentID;
}

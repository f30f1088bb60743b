using BV.ProgressiveEquipment;

namespace BV.UI;

/// <summary>What the active career owns, a tab for each kind of piece, and above it the piece that is looked at.</summary>
public sealed partial class InventoryPanel : Column
{
    const int SlotsInRow = 5, LeastRows = 2;

    /// <summary>In the order of the tabs.</summary>
    static readonly EquipmentType[] Categories =
    [
        EquipmentType.HeadGear, EquipmentType.Chest, EquipmentType.Weapon, EquipmentType.Accessory, EquipmentType.Gloves,
        EquipmentType.Greaves,
    ];

    EquipmentInstance? shownPiece;
    UI_EquipmentSlot? shownSlot;
    float deafUntil;

    public InventoryPanel() : base(Gap.Tight)
    {
        Build();
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshTabIcons, events.characterLoaded, events.careerChanged);
        this.Listen(events.careerChanged, ShrinkEquipmentDetail);
        this.Follow(RefreshInventoryEquipments, events.characterLoaded, events.careerChanged, events.equipmentInventoryChanged);
        this.Follow(RefreshButtonRibbons,
            events.characterLoaded, events.careerChanged, events.equipmentInventoryChanged, events.equipmentIDInspected);
        this.Follow(RefreshShownEquipmentDetail,
            events.equipmentInstanceWorn, events.equipmentStateChanged, events.resourceInventoryChanged, events.equipmentSetShardsChanged);
        categoryTabs.Changed += _ => OnCategoryChanged();
    }

    /// <summary>Another piece is looked at, or none.</summary>
    public event Action<EquipmentInstance?>? PieceShown;

    static CareerType CurrentCareer => BVCharacterController.CurrentCareerType;
    static UpgradableEquipmentController Owned => BVCharacterController.Instance.EquipmentController;

    static IEnumerable<EquipmentInstance> OwnPieces =>
        Owned.GetCareerUnlockedEquipments(CurrentCareer).Select(state => state.ToEquipmentInstance());

    public static bool HasNews => OwnPieces.Any(piece => piece.IsEquipmentNew());

    /// <summary>Whoever comes for a new piece need not look for its tab.</summary>
    public void TurnToNews()
    {
        var ribbon = Array.FindIndex(categoryRibbons, ribbon => ribbon.Active);
        if (ribbon >= 0 && !categoryRibbons[categoryTabs.Current].Active) categoryTabs.Current = ribbon;
    }

    public void SetInventoryCategoryByType(EquipmentType equipmentType) => categoryTabs.Current = Array.IndexOf(Categories, equipmentType);

    public void ShrinkEquipmentDetail()
    {
        if (shownPiece is not null) ShowPiece(null, null);
    }

    protected override void Step(float realSeconds) => detailFrame.Interactable = Time.RealNow >= deafUntil;

    void OnCategoryChanged()
    {
        ShrinkEquipmentDetail();
        RefreshInventoryEquipments();
        inventoryView.Offset = 0;
    }

    /// <summary>The common first. Only the chosen tab has slots, and empty ones fill up its last row.</summary>
    void RefreshInventoryEquipments()
    {
        var type = Categories[categoryTabs.Current];
        List<EquipmentInstance?> cells =
            [.. OwnPieces.Where(piece => piece.GetEquipmentType() == type).OrderBy(piece => piece.GetEquipmentRarity())];
        var rows = Math.Max(LeastRows, (cells.Count + SlotsInRow - 1) / SlotsInRow);
        inventory.Show([.. cells, .. new EquipmentInstance?[rows * SlotsInRow - cells.Count]], Cell, empty: "");
    }

    RectNode Cell(EquipmentInstance? piece)
    {
        if (piece is null) return new Image(Fittings.Socket);
        var slot = new UI_EquipmentSlot();
        slot.Fill(piece, () => SetEquipmentDetail(piece, slot)).SetCanPlayEquipFX(false);
        slot.ShowEquipedRibbon(piece.IsWorn());
        if (IsShown(piece)) Select(slot);
        return slot;
    }

    /// <summary>A second tap on the same piece puts it away.</summary>
    void SetEquipmentDetail(EquipmentInstance piece, UI_EquipmentSlot slot)
    {
        if (IsShown(piece)) ShrinkEquipmentDetail();
        else ShowPiece(piece, slot);
    }

    bool IsShown(EquipmentInstance piece) => piece.EquipmentDataID == shownPiece?.EquipmentDataID;

    void ShowPiece(EquipmentInstance? piece, UI_EquipmentSlot? slot)
    {
        Select(slot);
        // The detail opens under the pointer, and the second half of a double click must not put the piece on.
        if (shownPiece is null) deafUntil = Time.RealNow + ItemList.DeafSeconds;
        shownPiece = piece;
        RefreshShownEquipmentDetail();
        PieceShown?.Invoke(piece);
    }

    void Select(UI_EquipmentSlot? slot)
    {
        if (shownSlot.Exists()) shownSlot.SetSelected(false);
        shownSlot = slot;
        slot?.SetSelected(true);
    }

    void RefreshButtonRibbons()
    {
        var news = OwnPieces.Where(piece => piece.IsEquipmentNew()).Select(piece => piece.GetEquipmentType()).ToHashSet();
        foreach (var (type, ribbon) in Categories.Zip(categoryRibbons)) ribbon.Active = news.Contains(type);
    }

    void Equip()
    {
        if (shownPiece?.CreateCopy() is not { } piece || !piece.CanBeEquiped()) return;
        // The second half of a double click finds it shut.
        equipButton.Dimmed();
        Popup_Equipment.RequestEquip(piece);
    }

    void ShowInfos()
    {
        if (shownPiece?.CreateCopy() is { } piece) SingletonBVAPI.Events.showEquipmentInstancePopup.Invoke(piece);
    }
}

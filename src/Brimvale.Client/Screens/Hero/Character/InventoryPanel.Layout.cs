namespace BV.UI;

public sealed partial class InventoryPanel
{
    const float DetailButtonWidth = 300, CharmSide = 60;

    readonly TabBar categoryTabs = new();
    readonly Image[] categoryIcons = Array.ConvertAll(Categories, _ => new Image());
    readonly EquipmentRibbonNew[] categoryRibbons = Array.ConvertAll(Categories, _ => new EquipmentRibbonNew { Scale = new(0.8f) });
    readonly ItemList inventory = new("armor", Kit.Columns(SlotsInRow, Side.Usual, Gap.Group));
    readonly Row detailFrame = new Row(Gap.Usual) { Padding = new(Gap.Usual + Gap.Tight, Gap.Tight) }.On(Frames.Plate).Hidden();
    readonly UI_EquipmentSlot detailSlot = new();
    readonly Label detailName = new("", Texts.Heading, Align.Left), detailSet = new("", Texts.Label.Colored(Theme.Muted), Align.Left);
    readonly Row detailCharms = new(Gap.Tight) { Alignment = Point.Left };
    ScrollView inventoryView = null!;
    Button equipButton = null!, infosButton = null!;

    void Build()
    {
        foreach (var (type, (icon, ribbon)) in Categories.Zip(categoryIcons.Zip(categoryRibbons)))
            categoryTabs.AddTab($"{type}", icon).Add(ribbon.Centered(Point.Top, 0, 0, ribbon.SizeDelta.X, ribbon.SizeDelta.Y));
        equipButton = Kit.Button("Equip", Theme.Go, Equip, size: ButtonSize.Small).Sized(DetailButtonWidth, (int)ButtonSize.Small);
        infosButton = Kit.Button("Info", Theme.Plain, ShowInfos, icon: "info", size: ButtonSize.Small)
            .Sized(DetailButtonWidth, (int)ButtonSize.Small);
        detailFrame.With(
            detailSlot,
            new Column(Gap.Tight).Stretched().With(detailName, detailSet, detailCharms.Sized(0, CharmSide)),
            new Column(Gap.Tight).With(infosButton, equipButton));
        var list = inventory.Scrolling();
        inventoryView = list.GetBelow<ScrollView>()!;
        this.With(categoryTabs, detailFrame, list);
    }

    void RefreshTabIcons()
    {
        foreach (var (type, icon) in Categories.Zip(categoryIcons))
            icon.Picture = UISettings.Instance!.GetCareerEquipmentSprite(CurrentCareer, type);
    }

    void RefreshShownEquipmentDetail()
    {
        detailFrame.Active = shownPiece is not null;
        if (shownPiece is not { } piece) return;
        detailSlot.Fill(piece);
        detailName.Text = piece.GetEquipmentData().EquipmentName;
        detailSet.Text = piece.GetParentEquipmentSetData().EquipmentSetName;
        equipButton.Dimmed(!piece.CanBeEquiped());
        // Only one button at a time leads on.
        infosButton.Picture = Frames.Button(piece.IsUpgradable() && !piece.CanBeEquiped() ? Theme.Go : Theme.Plain);
        detailCharms.DestroyChildren();
        foreach (var charm in piece.GetAllCharmInstancesForCurrentLevel())
            if (charm.GetSprite() is { } icon) detailCharms.Add(new Image(icon).Sized(CharmSide, CharmSide));
    }
}

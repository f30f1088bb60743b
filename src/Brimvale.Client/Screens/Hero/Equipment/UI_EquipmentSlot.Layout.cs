namespace BV.UI;

public sealed partial class UI_EquipmentSlot
{
    const int MostStars = 5;

    readonly Button myButton = new(Fittings.Socket);
    readonly RectNode face = new RectNode().Hidden();
    readonly Glow equipmentIconMainGlow = new(Mounts.Glow) { Additive = true };
    readonly Image equipmentIconImage = new();
    readonly Image equipmentIconSelectedOutline = new Image(Mounts.SquareSelector).Fill(-10).Hidden();
    readonly Label equipmentLevel = new("", Texts.Label);
    readonly Image[] stars = [.. Enumerable.Range(0, MostStars).Select(_ => Widgets.Icon("star", 46))];
    readonly Image equippedMark = new Image(Mounts.Medallion(Theme.Go)).Centered(Point.BottomRight, -8, 12, 56, 56).Hidden();
    readonly EquipmentRibbonNew ribbon = new EquipmentRibbonNew().Hidden();
    readonly Image upgradeArrow = Widgets.Icon("upgrade", 60).Centered(Point.TopRight, -10, -14, 60, 60).Bob(6).Hidden();

    public void Refresh()
    {
        if (equipmentInstance is not { } piece) return;
        var rarity = piece.GetEquipmentRarity();
        face.Active = true;
        myButton.Name = piece.GetEquipmentData().EquipmentName;
        myButton.Picture = rarity.Tile;
        equipmentIconImage.Picture = piece.GetSprite();
        equipmentIconMainGlow.Tint = Color.Lerp(Color.White, rarity.GetRarityData().textColor, 0.5f).WithAlpha(0);
        equipmentLevel.Text = $"{piece.GetTotalEquipmentLevel() + 1}";
        foreach (var (i, star) in stars.Index()) star.Active = i < piece.GetEquipmentRank();
        SetEquipmentAsNew(piece.IsEquipmentNew());
        SetEquipmentAsUpgradable(piece.IsUpgradable());
    }

    public void SetSelected(bool selected)
    {
        equipmentIconSelectedOutline.Active = selected;
        equipmentIconMainGlow.SetGlow(selected);
    }

    /// <summary>The mark of a piece that is worn.</summary>
    public void ShowEquipedRibbon(bool showRibbon) => equippedMark.Active = showRibbon;

    public void SetEquipmentAsNew(bool isNew) => ribbon.Active = isNew;

    public void SetEquipmentAsUpgradable(bool upgradable) => upgradeArrow.Active = upgradable;

    void Build(float side)
    {
        const float Drawn = Side.Usual;
        this.Sized(side, side);
        // Drawn at its usual size and scaled, so that its marks keep their proportions.
        Add(new RectNode { Scale = new(side / Drawn) }.Sized(Drawn, Drawn)).With(myButton.With(face.With(
            equipmentIconSelectedOutline,
            equipmentIconMainGlow.Fill(10),
            equipmentIconImage.Sized(131, 131),
            new Image(Mounts.LevelBadge).Centered(Point.TopLeft, 14, -16, 54, 57).With(equipmentLevel.Fill(0, 0, 0, 3)),
            new Row(-6).Strip(Point.Bottom, 46, -14).With(stars),
            equippedMark.With(new Image(Icons.Get("check")).Fill(10)),
            ribbon.Centered(Point.Center, 0, 34, 130, 48),
            upgradeArrow)));
    }

    /// <summary>The piece drops into its place.</summary>
    void PlayEquipFX() =>
        Tween.Run(equipmentIconImage, nameof(PlayEquipFX), 0.45f, t => equipmentIconImage.Scale = new(float.Lerp(1.9f, 1, t)))
            .Eased(Ease.OutBack).After(EquipAnimDelay / 1000f);
}

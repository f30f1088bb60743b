namespace BV.UI;

/// <summary>An equipment set: its artwork, the shards held for it, and which of its six pieces the player owns.</summary>
public sealed class UI_EquipmentSet : Image
{
    /// <param name="equipmentTypesUnlocked">By <see cref="EquipmentType"/>.</param>
    public sealed record EquipmentSetData(
        string equipmentSetName, Picture? equipmentSetArtwork, Picture? shardsIcon, int shardsCount, List<bool> equipmentTypesUnlocked);

    public const float Height = 222;

    const float ArtworkSide = 180, PartSide = 104, FaintOpacity = 0.25f;

    /// <summary>From head to toe, and what is held.</summary>
    static readonly EquipmentType[] Order =
    [
        EquipmentType.HeadGear, EquipmentType.Chest, EquipmentType.Gloves, EquipmentType.Greaves, EquipmentType.Weapon,
        EquipmentType.Accessory,
    ];

    readonly Label equipmentName = new("", Texts.Heading, Align.Left), shardsCount = new("", Texts.LargeNumber);
    readonly Image equipmentArtwork = new(), shardsIcon = new();
    readonly EquipmentPart[] parts = Array.ConvertAll(Order, _ => new EquipmentPart(new(), Widgets.Icon("check", 44)));

    public UI_EquipmentSet(Ramp color) : base(Fittings.Card(color))
    {
        var icons = new Row(Gap.Tight) { Alignment = Point.Left }.Sized(0, PartSide);
        foreach (var part in parts)
            icons.Add(new Image(Fittings.Chip) { Tint = Theme.Ink.WithAlpha(0.5f) }.Sized(PartSide, PartSide))
                .With(part.equipmentIcon.Fill(10), part.tip.Centered(Point.BottomRight, -12, 14, 44, 44));
        this.Sized(0, Height).Add(new Row(Gap.Usual) { Padding = new(Gap.Group, Gap.Usual) }.Fill()).With(
            equipmentArtwork.Sized(ArtworkSide, ArtworkSide),
            new Column(Gap.Tight).Stretched().With(
                new Row(Gap.Tight).Sized(0, 64).With(equipmentName.Stretched(), shardsIcon.Sized(64, 64), shardsCount),
                icons));
    }

    public void InitEquipmentSet(EquipmentSetData data)
    {
        var career = BVCharacterController.Hero.CurrentActiveCareerType;
        equipmentName.Text = data.equipmentSetName;
        equipmentArtwork.Picture = data.equipmentSetArtwork;
        shardsIcon.Picture = data.shardsIcon;
        shardsCount.Text = $"x{data.shardsCount}";
        foreach (var (index, type) in Order.Index())
        {
            parts[index].equipmentIcon.Picture = UISettings.Instance!.GetCareerEquipmentSprite(career, type);
            DisplayEquipmentPart(parts[index] with { unlocked = data.equipmentTypesUnlocked[(int)type] });
        }
    }

    static void DisplayEquipmentPart(EquipmentPart part)
    {
        part.equipmentIcon.Opacity = part.unlocked ? 1 : FaintOpacity;
        part.tip.Active = part.unlocked;
    }

    readonly record struct EquipmentPart(Image equipmentIcon, Image tip, bool unlocked = false);
}

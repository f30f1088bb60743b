using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Sketches;

namespace BV.UI;

/// <summary>A piece of equipment as a card. It is large and full of facts when the player has never had it.</summary>
public class Equipment_ChestOpening : Loot_ChestOpening
{
    protected const float TextsAfter = 0.5f;

    const float DisplayedAfter = 0.9f, IconSide = 460;

    readonly RectNode? facts, ribbon, details;
    readonly EquipmentInstance equipmentInstance;

    /// <param name="fullDetail">With its name, rarity, career and level.</param>
    public Equipment_ChestOpening(EquipmentInstance equipmentInstance, bool fullDetail = true) : this(
        equipmentInstance, fullDetail, Mounts.Tile(equipmentInstance.GetEquipmentRarity().Ramp), equipmentInstance.GetSprite(), "")
    {
    }

    protected Equipment_ChestOpening(EquipmentInstance equipmentInstance, bool fullDetail, Picture ground, Picture? icon, string amount) :
        base(ground, icon, amount)
    {
        var piece = equipmentInstance.GetEquipmentData();
        var rarity = equipmentInstance.GetEquipmentRarity();
        this.equipmentInstance = equipmentInstance;
        Color = rarity.Ramp;
        stage.With(
            new Image(Mounts.Glow) { Additive = true, Tint = Color.Base }.Sized(1260, 1460),
            equipmentCard.Sized(600, fullDetail ? 800 : 600).With(new Image(Fittings.Card(Color))));
        if (rarity >= EquipmentRarity.Rare) equipmentCard.Add(new Image(Fittings.Gilding));
        equipmentCard.With(
            new Image(Mounts.Glow) { Additive = true, Opacity = 0.6f }.Centered(Point.Top, 0, -280, 560, 560),
            equipmentImage.Centered(Point.Top, 0, -282, IconSide, IconSide),
            new Image(Mounts.Gem(Color)).Centered(Point.Top, 0, 6, 78, 87));
        if (!fullDetail) return;

        var data = rarity.GetRarityData();
        var level = equipmentInstance.GetTotalEquipmentLevel() + 1;
        details = Kit.IconButton("info", Theme.Play, OnButtonDetailsClicked, size: ButtonSize.Small);
        facts = new Row { Padding = new(Gap.Margin, Gap.Group, Gap.Usual, 0) }.Fill(30, 560, 30, 30)
            .On(Fittings.Chip, Theme.Ink.WithAlpha(0.72f)).With(
                new Column().Stretched().With(
                    new Label($"Rarity: {data.displayName.InColor(data.textColor)}", Texts.Heading, Align.Left),
                    new Label($"{piece.careerType}", Texts.Number, Align.Left),
                    new Label($"{piece.EquipmentType.Title()} level {level}", Texts.Number.Colored(Theme.Muted), Align.Left)),
                details);
        ribbon = new Image(Frames.Ribbon(Theme.Danger)).Centered(Point.Top, 0, -540, 800, 116)
            .With(new Label(piece.EquipmentName, Texts.Display).Fill(116, 0, 116, 8));
        equipmentCard.With(facts, ribbon, Kit.Level(level, 104).Centered(Point.TopLeft, 22, -26, 104, 110));
    }

    public override Ramp Color { get; }

    protected override SoundPlan Sound => equipmentInstance.GetEquipmentRarity() switch
    {
        EquipmentRarity.Legendary => LootSounds.LegendaryPiece,
        EquipmentRarity.Epic => LootSounds.EpicPiece,
        EquipmentRarity.Rare => LootSounds.RarePiece,
        _ => LootSounds.CommonPiece,
    };

    protected RectNode equipmentCard { get; } = new();
    protected Image equipmentImage { get; } = new();

    public override void Spawn()
    {
        equipmentImage.Picture = equipmentInstance.GetSprite();
        base.Spawn();
    }

    public override void GoToLayout(CustomGridLayoutGroup layout)
    {
        base.GoToLayout(layout);
        details?.Interactable = false;
    }

    protected override void Reveal(float seconds)
    {
        base.Reveal(seconds);
        // It turns its face to the player on its way up.
        equipmentCard.Scale = new(MathF.Abs(MathF.Cos(MathF.PI * 1.5f * (1 - Ease.OutCubic.Apply(Math.Min(1, seconds / TextsAfter))))), 1);
        if (ribbon is null) return;
        PopIn(ribbon, seconds, TextsAfter);
        PopIn(facts!, seconds, TextsAfter + 0.1f);
        isDisplayed |= seconds > DisplayedAfter;
    }

    /// <summary>Only to look at: it stays marked as new until the player finds it among his things.</summary>
    void OnButtonDetailsClicked() =>
        PopupManager.PopWindow(() => new Popup_Equipment_Old(equipmentInstance, forceNotEquipable: true))
            ?.EnableButtons(sellButtonEnabled: true, equipButtonEnabled: false);
}

/// <summary>A piece that the player has already: its card bursts into shards of its set.</summary>
public sealed class Equipment_ChestOpening_ToShards : Equipment_ChestOpening
{
    const float BurstsAfter = 0.75f, DisplayedAfter = 1.15f;

    readonly RectNode shards = new() { Opacity = 0 };
    readonly Picture? shardIcon;
    readonly int shardCount;
    bool burst;

    public Equipment_ChestOpening_ToShards(EquipmentInstance equipmentInstance, Picture? shardIcon, int shardCount) : base(
        equipmentInstance, fullDetail: false, Mounts.Tile(equipmentInstance.GetEquipmentRarity().Ramp), shardIcon, $"x{shardCount}")
    {
        this.shardIcon = shardIcon;
        this.shardCount = shardCount;
        stage.Add(shards).With(
            new Column(Gap.Tight).Centered(Point.Center, 0, Side.Large / 2 + 124, 900, 200).With(
                new Label(equipmentInstance.GetEquipmentData().EquipmentName, Texts.Title),
                Kit.Paragraph("You have it already. Its shards raise the ranks of its set.", Texts.Number)),
            new Image(shardIcon).Sized(Side.Large, Side.Large),
            new Label($"+{shardCount} <size=80%>shards", Texts.Headline).Centered(Point.Center, 0, -Side.Large / 2 - 60, 900, 140));
    }

    /// <summary>Nothing new: it sounds when it bursts.</summary>
    protected override SoundPlan Sound => LootSounds.CommonPiece;

    protected override void Reveal(float seconds)
    {
        base.Reveal(seconds);
        if (seconds < BurstsAfter) return;
        var t = Math.Min(1, (seconds - BurstsAfter) / 0.2f);
        equipmentCard.Opacity = 1 - t;
        equipmentCard.Scale = new(1 + 0.35f * t);
        PopIn(shards, seconds, BurstsAfter);
        isDisplayed |= seconds > DisplayedAfter;
        if (burst || shardIcon is null) return;
        burst = true;
        GameAudio.Play(LootSounds.Crystal);
        stage.Add(new UI_ItemBurst()).SetBurst(shardIcon, shardCount);
    }
}

using Brimvale.Art.Sounds;

namespace BV.UI;

// It reads downwards: the thing, what it gives, what it can be fed, the deed.
public sealed partial class Popup_Equipment
{
    const float EffectHeight = 84;

    readonly PopupFrame frame;
    Progress progress = null!;
    Grid equipmentBonuses = null!;
    Button equipButton = null!;

    public void RefreshAll()
    {
        RefreshLevelGaugeData();
        upgradeComponentsList.Clear();
        frame.Body.DestroyChildren();
        frame.Body.With(
            Head(),
            Kit.Paragraph($"<i>{myEquipmentInstance.GetEquipmentDescriptionAtCurrentRank()}", Texts.Paper),
            equipmentBonuses = Kit.Columns(2, EffectHeight, Gap.Tight)
                .With([.. Charms.Select(charm => new UI_EquipmentEffect(onPaper: true).Explained(charm.charmData))]),
            SetBonuses());
        if (myEquipmentInstance.IsUnlocked()) AddWhatComesNext();
        RefreshEquipmentProgression();
    }

    public void RefreshEquipmentProgression()
    {
        progress.Show(levelData);
        AddButtons();
        ShowEffects(equipmentBonuses, Charms, NextCharms(), charm => charm.charmData.CharmName);
    }

    static void ShowEffects(
        RectNode place, List<CharmInstance> effects, List<CharmInstance>? next, Func<CharmInstance, string> describe)
    {
        while (place.Children.Count < effects.Count) place.Add(new UI_EquipmentEffect(onPaper: true));
        foreach (var (i, effect) in effects.Index())
        {
            var gain = next is null ? 0 : Rational.Floor(next[i].charmValue - effect.charmValue);
            ((UI_EquipmentEffect)place.Children[i]).SetFullStatInfo(
                effect.GetSprite(), describe(effect), effect.GetShownValue(), UI_Stat.Difference(effect.charmData.AttributeName, gain),
                Math.Sign(gain));
        }
    }

    Row Head()
    {
        var career = definition.careerType;
        var type = definition.EquipmentType;
        var set = definition.GetParentEquipmentSetData();
        progress = new(set.GetEquipmentShard()?.GetSprite(), myEquipmentInstance.IsAtMaxRank() ? null : ShardsOwned);
        return Kit.Showcase(
            definition.IconPath, definition.EquipmentRarity.Ramp, myEquipmentInstance.IsAtMaxRank() ? 0 : Rank + 1,
            new Row(Gap.Usual).With(
                Tag(UISettings.Instance!.GetCareerSmallSprite(career), $"{career}"),
                Tag(UISettings.Instance.GetCareerEquipmentSprite(career, type), type.Title())),
            progress);
    }

    Column SetBonuses()
    {
        var set = definition.GetParentEquipmentSetData();
        var effects = set.GetEquipmentSetBonusEffectsForCurrentRank();
        var rank = set.GetEquipmentSetRank();
        var rows = new Column(Gap.Tight) { Active = effects.Count > 0 };
        ShowEffects(rows, effects, RankUpRaisesSet() ? set.GetEquipmentSetBonusEffectsForRank(rank + 1) : null,
            effect => $"<b>{effect.charmData.CharmName}</b>\n{effect.charmData.GetMeaning()}");
        rows.Add(new Row(Gap.Tight).With(
            new Image(set.GetSprite()).Sized(64, 64),
            new Label($"Bonuses from set <b>{set.EquipmentSetName}", Texts.PaperSmall, Align.Left).Stretched(),
            new Label("for each piece worn", Texts.PaperSmall))).SiblingIndex = 0;
        return rows;
    }

    void AddWhatComesNext()
    {
        if (!levelData.isBaseLevelAtMax) frame.Body.Add(UpgradeComponents());
        else if (!myEquipmentInstance.IsAtMaxRank())
            frame.Body.Add(Note("star", "Top level of its rank", ShardsOwned < ShardsToRankUp
                ? "Find pieces of its set that you already have: they turn into shards."
                : "One more star lets it grow further."));
        else frame.Body.Add(Note("crown", "As fine as it gets", "It has its last rank and its last level."));
    }

    Column UpgradeComponents()
    {
        var shard = definition.GetParentEquipmentSetData().GetEquipmentShard();
        foreach (var resource in definition.GetUsableResourcesToLevelUpAtRank(Rank))
        {
            Offer(new(
                resource.ResourceID, resource.GetSprite(), resource.Rarity, resource.Name, resource.EquipmentXPValue,
                BVCharacterController.Hero.Inventory.SafeGetResourceAmount(resource.ResourceID), isShard: false));
        }
        if (shard is not null)
            Offer(new(0, shard.GetSprite(), default, shard.ShardName, shard.EquipmentXPValue, ShardsOwned, isShard: true));
        return new Column(Gap.Tight) { Padding = new(Gap.Tight) }.On(Frames.Field).With([.. upgradeComponentsList]);

        void Offer(UI_UpgradeComponent.ResourceData data) => upgradeComponentsList.Add(new(data, this));
    }

    void AddButtons()
    {
        equipButton = Kit.Button("Equip", Theme.Plain, OnEquipButtonClicked, size: ButtonSize.Large)
            .Dimmed(!myEquipmentInstance.CanBeEquiped());
        if (Deed() is { } deed) frame.ClearButtons().AddButtons(equipButton, deed);
        else frame.ClearButtons().AddButtons(equipButton);
    }

    Button? Deed()
    {
        if (!myEquipmentInstance.IsUnlocked()) return null;
        if (levelData.isPreviewLevelingUp) return Kit.Button("Level up", Theme.Go, ConsumeComponents, "upgrade", ButtonSize.Large);
        if (!levelData.isBaseLevelAtMax)
            return Kit.Button("Feed", Theme.Go, ConsumeComponents, size: ButtonSize.Large).Dimmed(levelData.previewUpgradeXP == 0);
        if (myEquipmentInstance.IsAtMaxRank()) return null;
        var price = new Price($"{ShardsToRankUp}", definition.GetParentEquipmentSetData().GetEquipmentShard()?.ShardIconPath);
        return Kit.Button("Rank up", Theme.Go, UpgradeRank, size: ButtonSize.Large, cost: price).Dimmed(ShardsOwned < ShardsToRankUp);
    }

    void Celebrate(string text)
    {
        GameAudio.Play(LootSounds.LevelUp);
        progress.levelText.PunchScale(0.35f, 0.4f, elasticity: 0).InRealTime();
        // Over what can be fed next it hides nothing that has changed.
        frame.Body.Children[^1].EnsureExists<UI_TextHelper>().SetText(text);
    }

    static Row Tag(Picture? icon, string text) =>
        new Row(8).With(new Image(icon).Sized(52, 52), new Label(text, Texts.Number).Sized(0, 52));

    static Row Note(string icon, string title, string text) =>
        Kit.Caption(Widgets.Icon(icon, Side.Small), title, text).On(Fittings.Chip, Theme.Paper.Light);

    /// <summary>Level and experience: what the piece has, and in green what the chosen components would make of it.</summary>
    sealed class Progress : Column
    {
        public readonly Label levelText = new("", Texts.Display);
        readonly Label maxText = new("", Texts.Number), experienceText = new("", Texts.Label);
        readonly Image previewGauge, baseGauge;

        /// <param name="shards">Null: there is no rank left that they could buy.</param>
        public Progress(Picture? shard, int? shards) : base(6)
        {
            var track = new Image(Frames.Track).Sized(0, 52);
            previewGauge = track.AddBar(Theme.Go);
            baseGauge = track.AddBar(Theme.Experience);
            this.With(levelText, maxText, track.With(experienceText));
            Add(shards is not null ? Tag(shard, $"{shards}") : Tag(Icons.Get("crown"), "Highest rank"));
        }

        public void Show(LevelData data)
        {
            var atMax = data.isPreviewLevelAtMax;
            var leveling = data.isPreviewLevelingUp;
            var shown = leveling ? data.previewUpgradeXP : data.baseXP + data.previewUpgradeXP;
            levelText.Text = $"Level {data.previewLevel + 1}";
            levelText.Style = leveling || atMax ? Texts.Display.Colored(Theme.Good) : Texts.Display;
            maxText.Text = atMax ? "(Max)" : $"(Max {data.levelMax + 1})";
            experienceText.Text = atMax ? "<color=green>MAX"
                : $"<color={(leveling || data.previewUpgradeXP > 0 ? "green" : "white")}>{shown}<color=white> / {data.previewNextLevelXP}";
            baseGauge.Active = !leveling && !atMax;
            baseGauge.FillAmount = data.baseXP / (float)data.previewNextLevelXP;
            previewGauge.FillAmount = atMax ? 1 : shown / (float)data.previewNextLevelXP;
        }

        /// <summary>What the piece has been fed runs in, over the green that promised it.</summary>
        public void RunUp(float from)
        {
            var share = baseGauge.FillAmount;
            baseGauge.FillAmount = from;
            baseGauge.FillTo(share, 0.5f).InRealTime();
        }
    }
}

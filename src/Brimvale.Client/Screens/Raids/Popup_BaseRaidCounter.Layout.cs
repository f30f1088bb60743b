namespace BV.UI;

public sealed partial class Popup_BaseRaidCounter
{
    /// <param name="image">Shown behind the chosen one.</param>
    sealed record DifficultyButton(Button button, Image image, Label text);

    const float LootIconSize = 100, ChestSide = 210;

    readonly List<DifficultyButton> difficultyButtons = [];
    readonly Row difficultiesPanel = new(Gap.Usual);
    readonly Image rewardChestImage = new Image().Sized(ChestSide, ChestSide), careerExperienceIcon = new Image().Sized(64, 64);
    readonly Label globalExperienceText = new("", Texts.LargeNumber), careerExperienceText = new("", Texts.LargeNumber),
        drawChancesText = new("", Texts.LargeNumber);
    readonly Column equipmentRarities = new(), nsrLoot = new();
    Row equipmentTitlePanel = null!;

    void Build()
    {
        equipmentTitlePanel = new Row(Gap.Usual).With(Kit.Tag("helmet", drawChancesText, Texts.LargeNumber), equipmentRarities);
        var facts = new Column(Gap.Tight).Stretched().With(
            new Row(Gap.Group).With(
                Kit.Tag("star", globalExperienceText, Texts.LargeNumber),
                new Row(Gap.Tight).With(careerExperienceIcon, careerExperienceText)),
            equipmentTitlePanel);
        var light = new RectNode { Clips = true, IgnoresLayout = true }.Fill(14);
        light.Add(Kit.Halo(Theme.Sun, 480, .4f).Centered(Point.Left, ChestSide / 2 + Gap.Tight, 0, 480, 480));
        frame.Body.With(
            Head(330),
            difficultiesPanel,
            GateTexts(),
            new Row(Gap.Usual) { Padding = new(Gap.Usual, Gap.Tight) }.On(Fittings.Card(Theme.Night))
                .With(light, new RectNode().Sized(ChestSide, ChestSide).With(rewardChestImage.Bob(5, 3)), facts),
            nsrLoot);
    }

    void RefreshDifficulties()
    {
        difficultiesPanel.DestroyChildren();
        difficultyButtons.Clear();
        difficultiesPanel.Active = nbUnlockedGates > 1;
        for (int i = 0; i < nbUnlockedGates; i++)
        {
            var (index, gate) = (i, currentRaidCounter.raidGates[i]);
            var (light, level) = (new Image(Frames.Button(Theme.Play)), new Label($"{gate.requiredGlobalLevel + 1}", Texts.Title));
            var button = new Button(Frames.Button(Theme.Plain), () => OnDifficultyButtonClicked(index)) { Name = $"Gate {i + 1}" };
            difficultyButtons.Add(new(button, light, level));
            difficultiesPanel.Add(button.Sized(1, 116).Stretched()).With(
                light, new Row(Gap.Tight).Fill(0, 0, 0, 12).With(new Image(gate.GetSprite()).Sized(84, 84), level));
        }
        SelectCurrentGateButton();
    }

    void SelectCurrentGateButton()
    {
        foreach (var (index, gate) in difficultyButtons.Index()) gate.image.Active = index == GateIndex;
    }

    void DisplayLootContent(CareerType careerType, ChestData lootChestData)
    {
        rewardChestImage.Picture = lootChestData.GetSprite();
        careerExperienceIcon.Picture = UISettings.Instance!.GetCareerRankSprite(careerType);
        globalExperienceText.Text = $"{currentRaidGate.rewardedGlobalXP}<size=75%>XP";
        careerExperienceText.Text = $"{currentRaidGate.rewardedJobXP}<size=75%>XP";

        drawChancesText.Text = ChestContent.DrawCount(lootChestData);
        equipmentTitlePanel.Active = lootChestData.GetAllEquipmentsDropped().Count > 0;
        equipmentRarities.DestroyChildren();
        equipmentRarities.Add(ChestContent.Chances(lootChestData, Texts.Number));
        nsrLoot.DestroyChildren();
        nsrLoot.Add(Kit.LootStrip([.. ChestContent.Loot(lootChestData, LootIconSize, equipmentFirst: true)]));
    }
}

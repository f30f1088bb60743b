using KYR.Online;

namespace BV.UI;

/// <summary>What a gate gives: experience, and all that can be in its chest for the career that the hero follows.</summary>
public sealed class GateRewards : Column
{
    const float ChestSide = 210;

    readonly Image rewardChestImage = new Image().Sized(ChestSide, ChestSide), careerExperienceIcon = new Image().Sized(64, 64);
    readonly Label globalExperienceText = new("", Texts.LargeNumber), careerExperienceText = new("", Texts.LargeNumber),
        drawChancesText = new("", Texts.LargeNumber);
    readonly Column equipmentRarities = new(), nsrLoot = new();
    readonly Row drawCount;

    public GateRewards() : base(Gap.Usual)
    {
        drawCount = Kit.Tag("helmet", drawChancesText, Texts.LargeNumber);
        var facts = new Column(Gap.Tight).Stretched().With(
            new Row(Gap.Group).With(
                Kit.Tag("star", globalExperienceText, Texts.LargeNumber),
                new Row(Gap.Tight).With(careerExperienceIcon, careerExperienceText),
                drawCount),
            equipmentRarities);
        var light = new RectNode { Clips = true, IgnoresLayout = true }.Fill(14);
        light.Add(Kit.Halo(Theme.Sun, 480, 0.4f).Centered(Point.Left, ChestSide / 2 + Gap.Tight, 0, 480, 480));
        this.With(
            new Row(Gap.Usual) { Padding = new(Gap.Usual, Gap.Tight) }.On(Fittings.Card(Theme.Night))
                .With(light, new RectNode().Sized(ChestSide, ChestSide).With(rewardChestImage.Bob(5, 3)), facts),
            nsrLoot);
    }

    /// <summary>False: how many pieces are drawn, and how good they are, is not told.</summary>
    public bool ShowsDrawChances { get; init; } = true;

    public void DisplayLootContent(RaidGate gate)
    {
        var careerType = BVCharacterController.CurrentCareerType;
        careerExperienceIcon.Picture = Icons.Get(GameParametersScriptable.Instance!.careerXPSprites[(int)careerType]);
        var hero = BVCharacterController.Hero;
        var levels = OnlineServicesInterface.Instance.GameAssetsService.GetPlayerLevels();
        globalExperienceText.Text = Experience(gate.rewardedGlobalXP, isLost: hero.GlobalLevel >= levels.GetGlobalLevelMax());
        careerExperienceText.Text = Experience(gate.rewardedJobXP, isLost: hero.GetCareerRank(careerType) >= levels.GetCareerLevelMax());

        var lootChestData = gate.GetChestDataforCareer(careerType);
        rewardChestImage.Picture = lootChestData?.GetSprite();
        drawCount.Active = equipmentRarities.Active = ShowsDrawChances && lootChestData?.GetAllEquipmentsDropped().Count > 0;
        equipmentRarities.DestroyChildren();
        nsrLoot.DestroyChildren();
        if (lootChestData is null) return;
        drawChancesText.Text = PossibleLoot.DrawCount(lootChestData);
        equipmentRarities.Add(PossibleLoot.Chances(lootChestData, Texts.Number));
        nsrLoot.Add(Kit.LootStrip([.. PossibleLoot.Loot(lootChestData, PossibleLoot.SmallIconSize, equipmentFirst: true)]));

        static string Experience(int xp, bool isLost) => isLost ? "Max" : $"{Counter.Grouped(xp)}<size=75%>XP";
    }
}

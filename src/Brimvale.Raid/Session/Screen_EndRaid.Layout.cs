using KYR.Online;

namespace BV.UI;

public sealed partial class Screen_EndRaid
{
    const float RibbonY = -300, ValueWidth = 320, ValueHeight = 200, PrizeWidth = 340, FootY = 300;

    readonly BumpValue globalXPBump = new(Texts.SmallHit) { Tint = Theme.Sun }, jobXPBump = new(Texts.SmallHit) { Tint = Theme.Sun };
    readonly List<RectNode> values = [];
    readonly Row foot = new(20);

    /// <summary>Between the two values, for what is larger than both.</summary>
    readonly RectNode prizePlace = new RectNode { Active = false }.Sized(PrizeWidth, ValueHeight);

    RectNode? prize;
    LevelProgress? globalProgress, jobProgress;
    Button skipButton = null!, nextButton = null!;

    static StartGameVariables Raid => SingletonBVAPI.API.gameScheduler.startGameVariables;

    void SetupScreen(string headline, bool victory)
    {
        var canvas = (Canvas)Node;
        skipButton = Kit.Button("Skip", Theme.Plain, SkipScreen, size: ButtonSize.Small).Sized(240, 96);
        nextButton = new Button(Frames.Button(Theme.Go), CloseScreen) { Name = "Next", Active = false }
            .With(new Label("Next", Texts.Display).Fill(28, 0, 28, 14));
        canvas.Opacity = 0;
        canvas.With(
            // On the podium the badges beside the heroes can still be tapped.
            new Image(Picture.Solid) { Tint = Theme.Ink.WithAlpha(0.55f), BlocksTouches = true, Active = !victory }.FillWindow(),
            new RectNode().FillWindow().With(new Image(HudPictures.Shade).Strip(Point.Bottom, 620, y: -4, margin: -8)),
            new Motes(victory ? 26 : 0, Theme.Sun),
            Headline(headline, victory),
            foot.At(Point.Bottom, 0, FootY, 1020, ValueHeight),
            skipButton.At(Point.Bottom, 0, 74, 240, 96),
            nextButton.At(Point.Bottom, 0, 44, 620, 160));
        if (!victory) AddHint();
        canvas.FadeTo(1, 0.3f);
        StartRoutine(WaitForCalmHands());
    }

    static RectNode Headline(string text, bool victory)
    {
        var counter = SingletonBVAPI.API.objectMapper.SafeGet(Raid.raidCounterID) as RaidCounter;
        var icon = victory ? counter?.iconPath ?? "swords" : "skull";
        var emblem = new Image(Mounts.Medallion(victory ? Theme.Plain : Theme.Off)) { Grey = !victory, Scale = default };
        var place = counter is null ? "" : $"{counter.counterName}: {counter.SafeGetRaidGate(Raid.raidGateIndex).raidGateFullName}";
        var ribbon = new RectNode { Scale = new(0.4f) }.Centered(Point.Top, 0, RibbonY, 1000, 180).With(
            Kit.Halo(Theme.Sun, 1200, victory ? 0.8f : 0).Centered(Point.Top, 0, 40, 1200, 1200),
            emblem.Centered(Point.Top, 0, 88, 220, 220).With(new Image(Icons.Get(icon)).Fill(34)),
            new Image(Frames.Plate).Centered(Point.Bottom, 0, -38, 740, 104).With(new Label(place, Texts.Heading).Fill(26, 24, 26, 6)),
            new Image(Frames.Ribbon(victory ? Theme.Danger : Theme.Night))
                .With(new Label(text, victory ? Texts.Display : Texts.Display.Colored(Theme.Cream)).Fill(146, 0, 146, 14)));
        ribbon.ScaleTo(1, 0.5f).Eased(Ease.OutBack);
        emblem.ScaleTo(1, 0.45f).Eased(Ease.OutBack).After(0.25f);
        return ribbon;
    }

    void AddValues(RectNode left, RectNode right)
    {
        values.AddRange([left, right]);
        foot.With(left, prizePlace, right);
    }

    static Image Value(Picture? icon, string caption, Counter figure) =>
        new Image(Frames.Plate) { Scale = default }.Sized(ValueWidth, ValueHeight).With(
            new Image(icon) { Active = icon is not null }.Centered(Point.Top, 0, 10, 110, 110),
            new Label(caption, Texts.Label.Colored(Theme.Muted)).Strip(Point.Top, 44, -58),
            figure.Fill(16, 84, 16, 28));

    static Counter Score(int waves)
    {
        var figure = new Counter(Texts.SmallHit) { Tint = Theme.Sun };
        figure.Set(waves);
        return figure;
    }

    /// <summary>Below each value, how far it brings the hero. Who plays without a profile has no levels.</summary>
    void AddExperience(CareerType career)
    {
        if (!BVCharacterController.Exists || BVCharacterController.Instance.character is not { } hero) return;
        var levels = OnlineServicesInterface.Instance.GameAssetsService.GetPlayerLevels();
        var job = hero.GetCareer(career)!;
        globalProgress = new(values[0], Theme.Go, hero.GlobalXP, hero.GlobalLevel, levels.GetRequiredExperienceToPassGlobalLevel);
        jobProgress = new(values[1], career.Ramp, job.Xp, job.Rank, levels.GetRequiredExperienceToPassCareerLevel);
        // At the highest level experience is lost.
        if (hero.GlobalLevel >= levels.GetGlobalLevelMax()) globalXP = 0;
        if (job.Rank >= levels.GetCareerLevelMax()) jobXP = 0;
    }

    void AddChest(ChestData chest, bool isLost)
    {
        var remark = isLost ? "All your chest slots are full!" : "Chest available in your workshop!";
        AddPrize(Theme.Sun, new Image(UISettings.Instance!.GetSprite(chest.illustrationPath)) { Grey = isLost }.Fill(), remark);
    }

    /// <summary>The rewards wait in the raid's pop-up, and only until the day ends. Alone and with friends one has a ladder each.</summary>
    void AddWave(int wave) => AddPrize(
        Theme.Sun, new Image(Mounts.Medallion(Theme.Plain)).With(new Label($"{wave}", Texts.Headline)),
        "Any new treats wait on the map!");

    void AddPrize(Color light, RectNode thing, string remark)
    {
        prizePlace.Active = true;
        prize = prizePlace.Add(new RectNode { Scale = default }.Centered(Point.Center, 0, 50, PrizeWidth, PrizeWidth));
        prize.With(
            Kit.Halo(light, 780).Centered(Point.Center, 0, 0, 780, 780), thing,
            Kit.Chip(new Label(remark, Texts.Label)).Fitted(Point.Bottom, 0, -64));
    }

    /// <summary>What the gate's own text says about winning it.</summary>
    void AddHint()
    {
        if (Raid.Gate(SingletonBVAPI.API.objectMapper).raidGateInfos is { Length: > 0 } hint)
            foot.Add(new Image(Frames.Plate).Sized(1000, ValueHeight))
                .With(Kit.Paragraph(hint, Texts.Body).Fill(Gap.Group, 16, Gap.Group, 16));
    }

    /// <summary>The bar of one level. The profile still stands as before the raid.</summary>
    sealed class LevelProgress
    {
        readonly GaugeBar bar;
        readonly long before, low, high;

        public LevelProgress(RectNode value, Ramp color, long experience, int level, Func<int, long> toPass)
        {
            before = experience;
            low = level == 0 ? 0 : toPass(level - 1);
            high = toPass(level);
            bar = value.Add(new GaugeBar(color).Strip(Point.Bottom, 52, -30, 10));
            Show(gained: 0);
        }

        public void Show(int gained)
        {
            var now = before + gained;
            if (high < 1) bar.Show(1, "Level Max");
            else if (now >= high) bar.Show(1, "Level up!");
            else bar.Show((now - low) / (float)Math.Max(1, high - low), $"{Counter.Grouped(now)}/{Counter.Grouped(high)}");
        }
    }

    static void Appear(RectNode node)
    {
        node.Scale = default;
        node.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }
}

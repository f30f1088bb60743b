using KYR.Online;

namespace BV.UI;

/// <summary>Who the player is and what he holds, along the top of the main window.</summary>
public sealed partial class Topbar : RectNode
{
    const float SlideSeconds = 0.3f;

    public Topbar() : base(nameof(Topbar))
    {
        Build();
        var events = SingletonBVAPI.Events;
        this.Follow(RefreshName, events.characterLoaded);
        this.Follow(RefreshCareerData,
            events.characterLoaded, events.careerChanged, events.careerExperienceChanged, events.careerLevelChanged);
        this.Follow(RefreshCharacterLevel, events.characterLoaded, events.playerGlobalExperienceChanged, events.playerGlobalLevelChanged);
        this.Follow(RefreshCurrencies, events.characterLoaded);
        this.Listen(events.softCurrencyChanged, change => softCurrency.Set(FormatCurrency(change.New)));
        this.Listen(events.hardCurrencyChanged, change => hardCurrency.Set(FormatCurrency(change.New)));
    }

    /// <summary>Null outside the menu.</summary>
    public static Topbar? Instance => field.Exists() ? field : field = Find.First<Topbar>();

    /// <summary>It changes when a slide begins.</summary>
    public bool topBarVisible { get; private set; } = true;

    static BVModels.Character Hero => BVCharacterController.Hero;
    static PlayerLevels Levels => OnlineServicesInterface.Instance.GameAssetsService.GetPlayerLevels();

    public static string FormatCurrency(long currency) => Counter.Grouped(currency);

    public static void WriteNextKey(Counter text, TimeSpan left)
    {
        var hours = (int)left.TotalHours;
        if (hours >= 1 && left.Minutes >= 1) text.Set($"{hours}h{left.Minutes}");
        else if (hours >= 1) text.Set($"{hours}h");
        else if (left.Minutes >= 1) text.Set($"{left.Minutes + 1}m");
        else text.Set($"{Math.Max(0, left.Seconds)}s");
    }

    public static void ShowExperience(GaugeBar bar, Career career) =>
        ShowExperience(bar, career.Xp, career.Rank, Levels.GetRequiredExperienceToPassCareerLevel);

    public void ShowTopBar(bool quickShow) => PlayTopBarAnim(true, quickShow);
    public void HideTopBar(bool quickHide) => PlayTopBarAnim(false, quickHide);

    protected override void Step(float realSeconds)
    {
        if (!OnlineServicesInterface.Exists) return;
        var generators = OnlineServicesInterface.Instance.Generators;
        var (held, capacity) = generators.GetAccAndCapacity(TokenGeneratorType.BossRaidKey);
        keyCount.Set($"{held}/{capacity}");
        nextKey.Active = held < capacity;
        if (nextKey.Active) WriteNextKey(keyNextIn, generators.NextTokenInDate(TokenGeneratorType.BossRaidKey));
    }

    static void ShowExperience(GaugeBar bar, long experience, int level, Func<int, long> toPass)
    {
        var (low, high) = (level == 0 ? 0 : toPass(level - 1), toPass(level));
        if (high < 1) bar.Show(1, "Level Max");
        else bar.Show(
            Math.Clamp((experience - low) / (float)Math.Max(1, high - low), 0, 1),
            $"{Counter.Grouped(experience)}/{Counter.Grouped(high)}");
    }

    void PlayTopBarAnim(bool visibility, bool quickAnim)
    {
        if (topBarVisible == visibility) return;
        topBarVisible = visibility;
        var slide = this.SlideTo(new(0, visibility ? 0 : Kit.TopBar * 1.1f), SlideSeconds).Eased(Ease.OutCubic);
        if (quickAnim) slide.Complete();
    }

    void RefreshName()
    {
        playerNameText.Text = BVCharacterController.GetTextColoredName();
        playerTitleText.Text = RichText.Neutralise(Hero.Title);
    }

    void RefreshCurrencies()
    {
        softCurrency.Set(FormatCurrency(Hero.Inventory.SoftCurrency));
        hardCurrency.Set(FormatCurrency(Hero.Inventory.HardCurrency));
    }

    void RefreshCharacterLevel()
    {
        characterLevel.Text = $"{Hero.GlobalLevel + 1}";
        ShowExperience(xpGlobal, Hero.GlobalXP, Hero.GlobalLevel, Levels.GetRequiredExperienceToPassGlobalLevel);
    }

    void RefreshCareerData()
    {
        var career = Hero.ActiveCareer!;
        avatar.Picture = career.Type.Portrait;
        xpCareer.Recolor(career.Type.Ramp);
        careerLevelText.Text = $"{career.Rank + 1}";
        ShowExperience(xpCareer, career);
    }
}

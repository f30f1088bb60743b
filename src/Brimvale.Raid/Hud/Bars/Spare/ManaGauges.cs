namespace HUD;

/// <summary>The hero's mana: what he has, below it what has refilled of the next point, above it what a spell will take.</summary>
public abstract class ManaGauges : HudWidget
{
    protected readonly Image grayFrame = new(Frames.Track);
    readonly Image gaugeRefill = new(Frames.Bar(Theme.Ward)), gauge = new(Frames.Bar(Theme.Mana)),
        gaugeCrunch = new(Frames.Bar(Theme.Gold)) { Opacity = 0.85f };
    readonly Counter manaCount = new(Texts.Number);
    Routine? manaUpCoroutine;
    int previousMana, crunch;

    /// <summary>How a gained point fills.</summary>
    public AnimationCurve manaUpCurve { get; init; } = AnimationCurve.Linear(0, 0, 1, 1);

    protected virtual void OnGameInitialization()
    {
        SetGauge();
        SetRefillGauge();
        SetGaugeCrunch(0);
    }

    public void SetGauge()
    {
        ShowMana(Hero!.mana);
        UpdateManaCount();
    }

    public void SetRefillGauge() => Stretch(gaugeRefill, 0, Hero!.mana + Hero.currentManaRefillPercentage);

    /// <summary>With 0 the marked piece is bitten off.</summary>
    public void SetGaugeCrunch(int crunch)
    {
        this.crunch = crunch;
        ShowMana(Hero!.mana);
        if (crunch == 0) grayFrame.Punch(new(-12, 0), 0.2f);
    }

    public void UpdateManaCount() => manaCount.Set($"{Hero!.mana}/{Hero.maxMana}");

    public virtual void ManaUp()
    {
        this.StopAndStartCoroutine(ref manaUpCoroutine, CoManaUp());
        UpdateManaCount();
    }

    public void CancelManaUp()
    {
        this.DestroyCoroutine(ref manaUpCoroutine);
        SetGauge();
    }

    public void ManaChanged() => CancelManaUp();

    protected override void OnCreate()
    {
        rectTransform.Add(grayFrame).With(new RectNode("Gauges").Fill(4).With(gaugeRefill, gauge, gaugeCrunch), manaCount);
        ShowMana(0);
    }

    protected override void OnEnable() => this.Listen(Events.gameInitialization, OnGameInitialization);

    protected override void Step()
    {
        if (!Scheduler.GameInitialized || Hero is not { } hero) return;
        if (previousMana < hero.mana) ManaUp();
        else if (hero.mana < previousMana) SetGauge();
        previousMana = hero.mana;
        SetRefillGauge();
    }

    IEnumerator CoManaUp()
    {
        for (float t = 0, end = manaUpCurve.GetDuration(); t < end;)
        {
            t += Time.Delta;
            ShowMana(Hero!.mana - 1 + manaUpCurve.Evaluate(t));
            yield return Wait.EndOfFrame;
        }
        manaUpCoroutine = null;
    }

    void ShowMana(float mana)
    {
        Stretch(gauge, 0, mana);
        Stretch(gaugeCrunch, mana - crunch, mana);
    }

    static void Stretch(RectNode bar, float from, float to)
    {
        float most = Math.Max(1, Hero?.maxMana ?? 1);
        (bar.AnchorMin, bar.AnchorMax) = (new(MathF.Max(0, from) / most, 0), new(MathF.Max(0, to) / most, 1));
    }
}

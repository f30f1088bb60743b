namespace HUD;

/// <summary>What a held spell or potion tells about itself.</summary>
public sealed class UI_SpellInfoBalloon : HudWidget
{
    const float OpeningDuration = 0.25f, ClosingDuration = 0.5f, StartScale = 0.5f, Width = 720, Margin = 16, AdviceDuration = 2.5f;

    readonly Label titleText = new("", Texts.SmallTitle.Colored(Theme.Sun));
    readonly Label descriptionText = new("", Texts.Body with { Bold = false }) { Wrap = true };
    readonly Column body = new(6) { Padding = new(40, 28, 40, 36), Fit = Fit.Height };
    Func<string> describe = () => "";
    bool keepsInside;
    Routine? adviceCoroutine;

    /// <param name="above">From the top of the button to the balloon's tip.</param>
    public static UI_SpellInfoBalloon AddTo(RectNode button, float above)
    {
        var canvas = button.Add(
            new Canvas("Balloon") { Order = RaidHud.BalloonOrder, Touchable = false }.Centered(Point.Top, 0, above, 0, 0));
        var balloon = canvas.Attach<UI_SpellInfoBalloon>();
        canvas.Active = false;
        return balloon;
    }

    public void Initialize(CharacterDeck deck, Spell spell, bool overridePosition)
    {
        titleText.Text = spell.spellName;
        keepsInside = overridePosition;
        var rank = deck.GetSpellRank(deck.GetSpellIndexByID(spell.spellID));
        describe = () => spell.GetShortDescription(rank, Hero is { } hero ? hero.GenerateAttackValue : null);
    }

    /// <param name="advice">Stands in for the description, and goes by itself.</param>
    public void Open(string? advice = null)
    {
        // Now, because the hero's power changes in a fight.
        descriptionText.Text = advice ?? describe();
        // Without it, the advice leaves the friends' portraits free.
        titleText.Active = advice is null;
        Node.Active = true;
        if (advice is null) this.DestroyCoroutine(ref adviceCoroutine);
        else this.StopAndStartCoroutine(ref adviceCoroutine, CloseAfterReading());
        rectTransform.Scale = new(1);
        if (keepsInside) SetPosition();
        rectTransform.Opacity = 0;
        rectTransform.Scale = new(StartScale);
        rectTransform.FadeTo(1, OpeningDuration);
        rectTransform.ScaleTo(1, OpeningDuration).Eased(Ease.OutBack);
    }

    public void Close()
    {
        rectTransform.Opacity = 1;
        rectTransform.Scale = new(1);
        rectTransform.FadeTo(0, ClosingDuration).Eased(Ease.OutCubic);
        rectTransform.ScaleTo(StartScale, ClosingDuration).Eased(Ease.InQuad);
    }

    IEnumerator CloseAfterReading()
    {
        yield return Wait.Seconds(AdviceDuration);
        Close();
    }

    /// <summary>Slides the body, not its tip, so that it stays in the window.</summary>
    public void SetPosition()
    {
        float left = rectTransform.ToLocal(default).X + Margin, right = rectTransform.ToLocal(Screen.Size).X - Margin;
        body.AnchoredPosition = body.AnchoredPosition with { X = MathF.Max(left + Width / 2, MathF.Min(0, right - Width / 2)) };
    }

    protected override void OnCreate()
    {
        body.Centered(Point.Center, 0, 24, Width, 0).Pivot = Point.Bottom;
        rectTransform.With(
            body.With(new Image(Frames.BottomBar) { IgnoresLayout = true }, titleText, descriptionText),
            new Image(Mounts.Pointer) { Rotation = 180 }.Centered(Point.Center, 0, 13, 56, 28));
    }
}

/// <summary>A press that opens a balloon when it lasts, and is then no tap.</summary>
sealed class LongPress(float holdingTime)
{
    bool holding, infoOpened;
    float timer;

    public UI_SpellInfoBalloon? Balloon { get; set; }

    /// <summary>The last press opened the balloon.</summary>
    public bool WasLong { get; private set; }

    public void Begin()
    {
        holding = true;
        timer = 0;
    }

    public void Step(float seconds)
    {
        if (!holding || infoOpened || (timer += seconds) <= holdingTime) return;
        infoOpened = true;
        Balloon?.Open();
    }

    public void End()
    {
        WasLong = infoOpened;
        holding = infoOpened = false;
        if (WasLong) Balloon?.Close();
    }
}

namespace HUD;

/// <summary>A marker that asks to be tapped before its ring has run out.</summary>
public sealed class UI_QTEButton(QTEParams requestParams) : HudWidget
{
    public const float Side = 132;

    static readonly SavedBool MarkersAreKnown = new("MarkersAreKnown", shared: true);

    /// <summary>Oldest first. Only the first says what to do with it: of several words on one spot none can be read.</summary>
    static readonly List<UI_QTEButton> Shown = [];

    /// <summary>It lasts as long as the cast, and a click ends both. To that nobody is urged.</summary>
    readonly bool endsCast = requestParams.originSpell.GetCastDurationAtRank(0) == requestParams.duration;
    readonly Label caption = new Label("Click!", Texts.Heading).At(Point.Bottom, 0, -22, Side, 44);
    readonly Image fillImage = new(HudPictures.Ring) { FillMode = FillMode.RadialBack, Tint = Theme.Sun };
    Countdown countdown;
    bool hasExplained;

    static UI_QTEButton() => FrameLoop.Resetting += Shown.Clear;

    public int QTEID => requestParams.QTEID;
    public int EndTick => requestParams.endTick;

    /// <summary>Whoever has clicked one needs no more explanations.</summary>
    public void Learn() => MarkersAreKnown.Value |= !endsCast;

    protected override void OnCreate()
    {
        // A tap that the server would get too late is not offered.
        countdown = new(ViewTime, requestParams.duration / 1000f - ActionDelay);
        var halo = new Image(HudPictures.Halo) { Additive = true, Tint = Theme.Sun };
        rectTransform.With(
            halo, new Image(HudPictures.Token(HudTheme.ColorOf(requestParams.caster))), fillImage.Fill(4),
            new Image((requestParams.originSpell as Spell)?.GetSpriteForQTE()).Fill(24),
            caption);
        if (endsCast) caption.Text = "Stop";
        halo.ScaleTo(1.2f, 0.35f).Eased(Ease.InOutSine).Looped(LoopKind.YoYo);
        rectTransform.Scale = new(0.3f);
        rectTransform.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
    }

    protected override void OnEnable() => Shown.Add(this);

    protected override void OnDisable() => Shown.Remove(this);

    protected override void Step()
    {
        fillImage.FillAmount = countdown.ShareLeft(ViewTime);
        caption.Active = Shown[0] == this;
        if (hasExplained || endsCast || !caption.Active || MarkersAreKnown) return;
        hasExplained = true;
        MarkerHint.AddTo(rectTransform);
    }
}

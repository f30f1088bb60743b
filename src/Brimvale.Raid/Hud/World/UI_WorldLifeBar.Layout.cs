namespace HUD;

public sealed partial class UI_WorldLifeBar
{
    const float EffectSide = 60, WarningSide = 68, BadgeSide = 44, ArrowSide = 52;

    readonly Label characterNameText = new Label("", Texts.Body).Centered(Point.Center, 0, 76, 300, 54).Hidden();
    readonly Image focusArrow = new(Icons.Get("arrow-down"));
    readonly RectNode focusMark = new RectNode("Focus") { Scale = default };
    RectNode? badge, warning;
    Counter? levelNumberText;
    UI_WorldLifeBarFriend? worldLifeBarFriend;
    float normalWidth, focusWidth;

    /// <summary>Builds the bar of the kind that suits the character: the hero's own, an ally's, a monster's or a boss's.</summary>
    public static UI_WorldLifeBar AddTo(RectNode parent, Character character)
    {
        var (normal, focused, height) = character switch
        {
            { isPlayer: true } => (132, 150, 30),
            { isBoss: true } => (200, 240, 36),
            { IsTeamEnemy: true } => (96, 150, 28),
            _ => (92, 132, 26),
        };
        var canvas = parent.Add(new Canvas("Life bar") { Order = 0, Opacity = 0 }.Centered(Point.BottomLeft, 0, 0, normal, height));

        // The heroes' effects are on their frames, the monsters' here.
        var effects = character.IsTeamEnemy ? canvas.Add(new Row(2).Centered(Point.Top, 0, EffectSide / 2, 0, EffectSide)) : null;
        var bar = canvas.Attach(new UI_WorldLifeBar
        {
            EffectRows = effects is null ? null : new(effects, effects, EffectSide), normalWidth = normal, focusWidth = focused,
        });
        bar.AddParts(character);
        return bar;
    }

    void AddParts(Character character)
    {
        focusMark.Centered(Point.Top, 0, ArrowSide / 2, ArrowSide, ArrowSide).With(focusArrow);
        rectTransform.With(characterNameText, focusMark);
        rectTransform.Add(new RectNode("Ready").Centered(Point.Top, 0, 44, 72, 72)).Attach(new ReadyIcon(character));
        if (character.IsTeamEnemy)
        {
            warning = rectTransform.Add(new RectNode("Warning").At(Point.BottomRight, WarningSide, 0, WarningSide, WarningSide));
            warning.Attach(new CastWarning(character));
            if (character.isBoss || character.isElite)
                levelNumberText = AddBadge(HudPictures.Token(HudTheme.ColorOf(character))).Add(new Counter(Texts.Small).Fill(3));
        }
        else
        {
            // A bright rim and a shield of the career's colour, where a monster's bar is dark and bare.
            gauge.Picture = HudPictures.BrightTrack(character.isPlayer ? Theme.Mana : Theme.Ward);
            AddBadge(HudPictures.Crest(HudTheme.ColorOf(character)));
            if (!character.isPlayer)
                worldLifeBarFriend = rectTransform.Add(new RectNode("Friend").Centered(Point.Top, 0, 140, 96, 96))
                    .Attach<UI_WorldLifeBarFriend>();
        }
    }

    RectNode AddBadge(Picture picture) =>
        badge = gauge.Add(new Image(picture).Centered(Point.Left, -BadgeSide / 4, 0, BadgeSide, BadgeSide));

    /// <summary>The gauge, with whatever stands round it just now.</summary>
    Rect Footprint()
    {
        var (least, most) = (rectTransform.Rect.Min, rectTransform.Rect.Max);
        if (badge is not null)
        {
            least = new(least.X - BadgeSide * 0.75f, -BadgeSide / 2);
            most.Y = BadgeSide / 2;
        }
        if (warning is { Opacity: > 0 }) most = new(most.X + WarningSide, least.Y + WarningSide);
        int effects = isFocus ? 0 : EffectRows?.Debuffs.Children.Count ?? 0;
        most.Y = Math.Max(most.Y, rectTransform.Rect.Max.Y + (isFocus ? ArrowSide : effects > 0 ? EffectSide : 0));
        return Rect.Between(least with { X = Math.Min(least.X, -effects * EffectSide / 2) }, most with
        {
            X = Math.Max(most.X, effects * EffectSide / 2),
        });
    }
}

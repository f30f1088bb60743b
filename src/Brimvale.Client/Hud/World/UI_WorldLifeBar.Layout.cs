namespace HUD;

public sealed partial class UI_WorldLifeBar
{
    readonly Label characterNameText = new Label("", Texts.Body).Centered(Point.Top, 0, 30, 300, 54).Hidden();
    readonly Image focusArrow = new(Icons.Get("arrow-down"));
    readonly RectNode focusMark = new RectNode("Focus") { Scale = default }.Sized(52, 52);
    readonly Image preparationPhaseReadyIcon = new Image(Icons.Get("check")) { Scale = default }.Centered(Point.Top, 0, 44, 72, 72);
    readonly RectNode hitNumbers = new RectNode("Hit numbers").Centered(Point.Center, 0, 0, 0, 0);
    Counter? levelNumberText;
    UI_WorldLifeBarFriend? worldLifeBarFriend;
    UI_WorldFrameQTE worldFrameQTE = null!;
    float normalWidth, focusWidth;

    /// <summary>Builds the bar of the kind that suits the character: the hero's own, an ally's, a monster's or a boss's.</summary>
    public static UI_WorldLifeBar AddTo(RectNode parent, Character character)
    {
        var (normal, focused, height) = character switch
        {
            { isPlayer: true } => (140, 160, 32),
            { isBoss: true } => (230, 280, 38),
            { IsTeamEnemy: true } => (116, 170, 32),
            _ => (120, 156, 30),
        };
        var canvas = parent.Add(new Canvas("Life bar") { Order = 0, Opacity = 0 }.Centered(Point.BottomLeft, 0, 0, normal, height));

        // The heroes' effects are on their frames, the monsters' here.
        var effects = character.IsTeamEnemy ? canvas.Add(new Row(2).Centered(Point.Bottom, 0, -22, 0, 40)) : null;
        var bar = canvas.Attach(new UI_WorldLifeBar
        {
            EffectRows = effects == null ? null : new(effects, effects, 40), normalWidth = normal, focusWidth = focused,
        });
        bar.AddParts(character);
        return bar;
    }

    void AddParts(Character character)
    {
        rectTransform.With(characterNameText, focusMark.Centered(Point.Top, 0, 32, 52, 52).With(focusArrow), preparationPhaseReadyIcon);
        if (character.IsTeamEnemy)
        {
            rectTransform.Add(new RectNode("Warning").Centered(Point.Right, 38, 14, 76, 76)).Attach(new CastWarning(character));
            if (character.isBoss || character.isElite)
                levelNumberText = gauge.Add(new Image(HudPictures.Token(HudTheme.ColorOf(character))).Centered(Point.Left, -16, 0, 44, 44))
                    .Add(new Counter(Texts.Small).Fill(3));
        }
        else if (!character.isPlayer)
        {
            worldLifeBarFriend = rectTransform.Add(new RectNode("Friend").Centered(Point.Top, 0, 110, 96, 96))
                .Attach<UI_WorldLifeBarFriend>();
        }
        rectTransform.Add(hitNumbers);
        worldFrameQTE = UI_WorldFrameQTE.AddTo(rectTransform, Point.Top, above: 130);
    }
}

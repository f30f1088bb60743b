namespace HUD;

// The foes stand along the top, over the target's plate; the group stands over the spells. Everything between belongs to the fight.
public sealed partial class UI_PlayerPanel
{
    const float DeckWidth = 1040, DeckHeight = UI_Spell.Side, DeckBottom = 34, Gap = 20, EffectsRoom = 160;
    const float PlayerRow = DeckBottom + DeckHeight + Gap, AllyRow = PlayerRow + FrameTemplates.PlayerHeight + Gap;

    readonly RectNode panelRect = new("Sliding part");
    readonly Row enemyEntityGroup = new(10);
    readonly Grid allyEntityGroup = new(new(FrameTemplates.AllyWidth, FrameTemplates.AllyHeight), default)
    {
        Columns = 2, Alignment = Point.Bottom,
    };
    readonly RectNode deck = new("Deck"), stun = new("Stun"), castingPosition = new("Casting position") { Scale = new(0.74f) };
    readonly RectNode targetPlates = new("Target plates");
    readonly Image selector = new Image(Mounts.Selector).Sized(SelectorSide, SelectorSide).Hidden();
    readonly Image shade = new(HudPictures.Shade);
    UI_PlayerFrame playerEntityFrame = null!;

    protected override void OnCreate()
    {
        var edges = rectTransform.Add(new RectNode("Edges"));
        var stunned = stun.Attach<UI_DisableEffect>();
        // Its band is wider than the spells, and must not lie over anybody's frame.
        rectTransform.With(shade, panelRect.With(deck, stun.Hidden(), targetPlates, selector, enemyEntityGroup, allyEntityGroup));
        playerEntityFrame = FrameTemplates.Player(panelRect, edges, stunned);
        panelRect.With(castingPosition);
        deck.Attach(new UI_SpellDeck(this, castingPosition));
        Node.Attach(new WindowShape(Arrange));
        ForceOpenClose(false);
    }

    /// <summary>How far the foes' frames and the target's plate reach down from the window's upper edge.</summary>
    internal static float TopHeight(bool wide) => (wide ? 40 : 108) + FrameTemplates.EnemyHeight + Gap + TargetPlate.Height;

    /// <summary>How far the spells and the group's frames reach up from the window's lower edge.</summary>
    internal static float BottomHeight(bool wide) => wide ? PlayerRow : AllyRow + FrameTemplates.AllyHeight;

    /// <summary>Whether a place shows the fight: over the spells and the group's frames, or in the window beside them.</summary>
    internal static bool LeavesFree(Vector2 place)
    {
        bool wide = WindowShape.IsWide;
        float width = wide ? DeckWidth + 2 * (FrameTemplates.PlayerWidth + 2 * EffectsRoom) : DeckWidth + 2 * Gap;
        return place.Y > BottomHeight(wide) || (place.Y > 0 && MathF.Abs(place.X - UI_MainCanvas.screenSize.X / 2) > width / 2);
    }

    void Arrange(bool wide)
    {
        const float PlayerWidth = FrameTemplates.PlayerWidth, PlayerHeight = FrameTemplates.PlayerHeight;
        float plateTop = TargetPlate.Height - TopHeight(wide);
        targetPlates.At(Point.Top, 0, plateTop, TargetPlate.Width, TargetPlate.Height);
        enemyEntityGroup.At(Point.Top, 0, plateTop + Gap + FrameTemplates.EnemyHeight, RowWidth, FrameTemplates.EnemyHeight);
        deck.At(Point.Bottom, 0, DeckBottom, DeckWidth, DeckHeight);
        stun.At(Point.Bottom, 0, DeckBottom + 30, DeckWidth, DeckHeight - 60);
        shade.Strip(Point.Bottom, wide ? 280 : 400, y: -4, margin: -8);
        if (wide)
        {
            const float Row = DeckBottom + 36;
            playerEntityFrame.rectTransform.At(Point.Bottom, -(DeckWidth + PlayerWidth) / 2 - EffectsRoom, Row, PlayerWidth, PlayerHeight);
            allyEntityGroup.At(Point.Bottom, DeckWidth / 2 + FrameTemplates.AllyWidth + 4 * Gap, Row, 0, 0).Spacing = new(2 * Gap, 60);
            castingPosition.Centered(Point.Bottom, 0, 350, 0, 0);
        }
        else
        {
            // A spell is cast in the gap between the two allies.
            playerEntityFrame.rectTransform.At(Point.Bottom, 0, PlayerRow, PlayerWidth, PlayerHeight);
            allyEntityGroup.At(Point.Bottom, 0, AllyRow, 0, 0).Spacing = new(DeckWidth + 12 - 2 * FrameTemplates.AllyWidth, 60);
            castingPosition.Centered(Point.Bottom, 0, AllyRow + 90, 0, 0);
        }
    }
}

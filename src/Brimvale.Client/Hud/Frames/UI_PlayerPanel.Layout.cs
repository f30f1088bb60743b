/*
 * Builds the hero's part of the raid HUD and places it for wide and narrow windows. OnCreate
 * assembles the tree, attaches the stun effect and the spell deck, and passes Arrange to a
 * WindowShape, which tells it whether the window is wide. Arrange alone decides positions, and it
 * reads playerEntityFrame, so that frame has to exist before the WindowShape is attached.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;

namespace HUD;

// The foes stand along the top and the group along the bottom, in one row around the hero; everything between belongs to the fight.
public sealed partial class UI_PlayerPanel
{
    const float DeckHeight = 190, DeckBottom = 26, GroupBottom = 240, Gap = 14;

    readonly RectNode panelRect = new("Sliding part");
    readonly Row enemyEntityGroup = new(10);
    readonly Grid allyEntityGroup = new(new(FrameTemplates.AllyWidth, FrameTemplates.Height), default) { Columns = 2, Alignment = Point.Bottom };
    readonly RectNode deck = new("Deck"), stun = new("Stun"), castingPosition = new("Casting position") { Scale = new(.62f) };
    readonly Image selector = new Image(Mounts.Selector).Sized(SelectorSide, SelectorSide).Hidden();
    readonly Image shade = new(HudPictures.Shade);
    UI_PlayerFrame playerEntityFrame = null!;

    protected override void OnCreate()
    {
        // Hangs beside panelRect, not in it, so the hero's vignettes don't slide with the panel.
        var edges = rectTransform.Add(new RectNode("Edges"));
        rectTransform.With(shade, panelRect.With(enemyEntityGroup, allyEntityGroup));
        playerEntityFrame = FrameTemplates.Player(panelRect, edges, stun.Attach<UI_DisableEffect>());
        panelRect.With(selector, deck, stun.Hidden(), castingPosition);
        deck.Attach(new UI_SpellDeck(this, castingPosition));
        Node.Attach(new WindowShape(Arrange));
        ForceOpenClose(false);
    }

    void Arrange(bool wide)
    {
        const float DeckWidth = 1040, Beside = DeckWidth / 2 + 30, Row = DeckBottom + 30;
        var player = playerEntityFrame.rectTransform;
        deck.At(Point.Bottom, 0, DeckBottom, DeckWidth, DeckHeight);
        stun.At(Point.Bottom, 0, DeckBottom + 30, DeckWidth, DeckHeight - 60);
        shade.Strip(Point.Bottom, wide ? 300 : 420, y: -4, margin: -8);
        enemyEntityGroup.At(Point.Top, 0, wide ? -16 : -118, RowWidth, FrameTemplates.EnemyHeight);
        if (wide)
        {
            // Beside is 1040 / 2 + 30 = 550, so the hero's frame spans -1000 to -550 and keeps 30
            // clear of the deck.
            player.At(Point.Bottom, -Beside - FrameTemplates.PlayerWidth / 2, Row, FrameTemplates.PlayerWidth, FrameTemplates.Height);
            // Two columns of 286 with 28 between them make 600; centred on 850, they run from 550
            // to 1150.
            allyEntityGroup.At(Point.Bottom, Beside + FrameTemplates.AllyWidth + Gap, Row, 0, 0).Spacing = new(2 * Gap, 50);
        }
        else
        {
            player.At(Point.Bottom, 0, GroupBottom, FrameTemplates.PlayerWidth, FrameTemplates.Height);
            // The column spacing of 450 + 28 leaves the hero's frame room in the middle, with 14
            // on either side.
            allyEntityGroup.At(Point.Bottom, 0, GroupBottom, 0, 0).Spacing = new(FrameTemplates.PlayerWidth + 2 * Gap, 50);
        }
        castingPosition.Centered(Point.Bottom, 0, wide ? 320 : GroupBottom + 230, 0, 0);
    }
}

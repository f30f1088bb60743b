/*
 * Builds the panel in which the group picks potions and declares itself ready. OnCreate makes the
 * potion slots, the timer, the ready button and the group's portraits, lets a WindowShape place
 * them for wide or narrow windows, and hides the panel at the end.
 */
using Brimvale.Art.Interface;
using Brimvale.Engine.Ui;

namespace HUD;

public sealed partial class UI_PreparationPhasePanel
{
    const int PotionSlots = 5;

    readonly RectNode content = new("Sliding part"), header = new("Header"), frameButtonReady = new("Ready");
    readonly Row bottomLayout = new(24);
    readonly List<UI_PreparationPhasePanel_PotionButton> potionButtons = [];
    /// <summary>
    /// Like buttonReady, null until OnCreate has run.
    /// </summary>
    UI_PreparationPhasePanel_Timer timer = null!;
    Button buttonReady = null!;

    protected override void OnCreate()
    {
        rectTransform.With(new Image(HudPictures.Shade).Strip(Point.Bottom, 480, y: -4, margin: -8), content);
        for (int index = 0; index < PotionSlots; index++)
        {
            var slot = bottomLayout.Add(new RectNode("Potion").Sized(UI_PreparationPhasePanel_PotionButton.Side, UI_PreparationPhasePanel_PotionButton.Side));
            // Each button learns its index, which equals its place in potionButtons.
            potionButtons.Add(slot.Attach(new UI_PreparationPhasePanel_PotionButton(this, index)));
        }
        var caption = header.Add(new Row(16)).With(new Label("Time for a potion:", Texts.Heading));
        timer = caption.Add(new RectNode("Timer").Sized(96, 60)).Attach<UI_PreparationPhasePanel_Timer>();
        buttonReady = frameButtonReady.Add(Widgets.TextButton("Ready!", Theme.Go, OnPlayerReadyClicked).Sized(440, 140));
        var group = new RectNode("Group");
        content.With(header, bottomLayout, group, frameButtonReady);
        group.Attach<UI_PreparationGroupReady>();

        Node.Attach(new WindowShape(wide =>
        {
            // In a narrow window the button and the group end at 36 + 140 = 176, below the potions
            // at 214. In a wide one the potions end at -60 and the button begins at 40, so all
            // share one row.
            float potions = wide ? -560 : 0, row = wide ? 44 : 214;
            header.At(Point.Bottom, potions, row + 172, 900, 60);
            bottomLayout.At(Point.Bottom, potions, row, 1000, 160);
            frameButtonReady.At(Point.Bottom, wide ? 260 : 240, wide ? 54 : 36, 440, 140);
            group.At(Point.Bottom, wide ? 800 : -240, wide ? 54 : 36, 440, 140);
        }));
        HidePanelInstant();
    }
}

namespace HUD;

// One tray. Its lower half, where a finger may still be drumming on the spells of the last fight, only shows who is ready.
public sealed partial class UI_PreparationPhasePanel
{
    const float TrayWidth = 1056, TrayHeight = 510, ShelfLeft = 30, ShelfWidth = 570, ShelfBottom = 250;

    readonly RectNode content = new("Sliding part"), header = new("Header"), frameButtonReady = new("Ready");
    readonly Row bottomLayout = new(20);
    readonly List<UI_PreparationPhasePanel_PotionButton> potionButtons = [];
    UI_PreparationPhasePanel_Timer timer = null!;
    Button buttonReady = null!;

    /// <summary>0: somebody else puts the potions on the shelf.</summary>
    public int PotionSlots { get; init; } = 5;

    protected override void OnCreate()
    {
        for (int index = 0; index < PotionSlots; index++)
        {
            const float Side = UI_PreparationPhasePanel_PotionButton.Side;
            var slot = bottomLayout.Add(new RectNode("Potion").Sized(Side, Side));
            potionButtons.Add(slot.Attach(new UI_PreparationPhasePanel_PotionButton(this, index)));
        }
        var caption = header.Add(new Row(16)).With(new Label("Time for a potion:", Texts.Heading));
        timer = caption.Add(new RectNode("Timer").Sized(96, 60)).Attach<UI_PreparationPhasePanel_Timer>();
        buttonReady = frameButtonReady.Add(new Button(Frames.Button(Theme.Go), OnPlayerReadyClicked))
            .With(new Label("Ready!", Texts.Display).Fill(24, 0, 24, 14));

        var tray = new Image(Frames.BottomBar) { BlocksTouches = true }.At(Point.Bottom, 0, 14, TrayWidth, TrayHeight).With(
            header.At(Point.TopLeft, ShelfLeft, -24, ShelfWidth, 60),
            bottomLayout,
            frameButtonReady.At(Point.BottomRight, -40, ShelfBottom + 16, 400, 190));
        rectTransform.With(content.With(tray));
        tray.Add(new RectNode("Group").At(Point.Bottom, 0, 26, TrayWidth, 180)).Attach<UI_PreparationGroupReady>();
        HidePanelInstant();
    }

    /// <summary>Many kinds of potion shrink to the room beside the button. Where there is no button, they stand in the middle.</summary>
    void ArrangePotions()
    {
        bottomLayout.Scale = new(ShelfWidth / MathF.Max(ShelfWidth, bottomLayout.Measure(Axis.Horizontal).Preferred));
        var left = InOnBoarding ? (TrayWidth - ShelfWidth) / 2 : ShelfLeft;
        bottomLayout.At(Point.BottomLeft, left, ShelfBottom, ShelfWidth, UI_PreparationPhasePanel_PotionButton.Side);
    }
}

namespace BV.UI;

/// <summary>A gate on the way through a region. One that is locked does not answer.</summary>
public sealed class RaidGateButton : RaidListButton
{
    public const float Width = 196;

    const float SelectedFrameSize = 1.12f, IconSide = 136;

    readonly RectNode medal = new();
    readonly Image gateIcon = new(), selectedFrameImage = new(Mounts.SquareSelector), globalXpImage = new(Mounts.LevelBadge);
    readonly Label text = Kit.Paragraph("", Texts.PaperSmall), globalXp = new("", Texts.Label);

    public RaidGateButton() => this.Sized(Width, 256).With(
        medal.Centered(Point.Top, 0, -IconSide / 2 - Gap.Usual, IconSide, IconSide).With(
            new Image(Mounts.Tile(Theme.Night)), selectedFrameImage.Fill(-10), gateIcon.Fill(16),
            new RectNode().Centered(Point.TopLeft, 8, -8, 58, 61).With(globalXpImage, globalXp.Fill(0, 0, 0, 4)),
            ribbon.Centered(Point.Bottom, 0, 10, 176, 52)),
        text.Strip(Point.Bottom, 76, 6));

    public void Initialize(RaidGate gate)
    {
        SetButtonLocked(!gate.IsUnlocked());
        Name = gate.raidGateFullName ?? "";
        text.Text = buttonIsLocked ? "???" : gate.raidGateFullName ?? "";
        (gateIcon.Picture, gateIcon.Opacity) = buttonIsLocked ? (Icons.Get("lock"), 0.5f) : (gate.GetSprite(), 1);
        globalXp.Text = $"{gate.requiredGlobalLevel + 1}";
        SetRibbonText(gate.requiredGlobalLevel, gate.requiredJobRank);
        SetSelected(false);
    }

    public override void SetSelected(bool selected)
    {
        selectedFrameImage.Active = selected;
        medal.Scale = new(selected ? SelectedFrameSize : 1);
    }

    protected override void SetButtonLocked(bool locked)
    {
        base.SetButtonLocked(locked);
        Interactable = !locked;
        globalXpImage.Active = !locked;
        text.Opacity = locked ? 0.5f : 1;
        globalXp.Style = Texts.Label.Colored(locked ? Theme.Bad : Color.White);
    }
}

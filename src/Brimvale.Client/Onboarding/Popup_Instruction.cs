using BV.UI;
using HUD;

namespace Brimvale.Client.Onboarding;

/// <summary>
/// A hero tells the player what to do next. It lies where it hides neither the fight nor the control that it speaks of. Without an answer
/// it stays until the lesson closes it.
/// </summary>
public sealed class Popup_Instruction : BaseBrimvalePopup
{
    const float Width = 1000, Face = 250, BelowProgress = 130, OwnPanel = 390;

    public Popup_Instruction(Instruction instruction, bool aboveFight = false)
    {
        var (speaker, title, text, answer) = instruction;
        closeOnBackButton = answer is not null;
        var words = new Column(Gap.Tight) { Alignment = Point.Left }.Stretched().With(
            new Label(title, Texts.SmallTitle.Colored(Theme.Sun), Align.Left).Sized(0, 58), Kit.Paragraph(text, Texts.Body, Align.Left));
        if (answer is not null) words.Add(AnswerButton = Kit.Button(answer, Theme.Go, Close).Sized(420, (int)ButtonSize.Usual));

        var plate = new Row(Gap.Usual) { Padding = new(Gap.Usual, Gap.Group), BlocksTouches = true, Fit = Fit.Height };
        plate.On(Frames.Plate).With(
            new Image(speaker.Portrait).Sized(Face, Face), words);
        var edge = aboveFight ? Point.Top : Point.Bottom;
        plate.AnchorMin = edge;
        plate.AnchorMax = edge;
        plate.Pivot = edge;
        plate.SizeDelta = new(Width, 0);
        plate.AnchoredPosition = new(0, aboveFight ? -BelowProgress : Gap.Group);
        // Over the player's own bars and spells it covers them whole, so that no half of one peeps out.
        if (answer is null && !aboveFight)
        {
            plate.MinSize = new(0, WindowShape.IsWide ? 0 : OwnPanel);
            plate.AnchoredPosition = new(0, Gap.Tight / 2);
        }
        mainFrame = myCanvas.Add(plate);
    }

    public Button? AnswerButton { get; }
}

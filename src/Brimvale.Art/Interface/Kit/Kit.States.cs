using Brimvale.Art.Figures;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

// Waiting, failed, empty, asked.
public static partial class Kit
{
    /// <summary>Stands where a list is empty or has failed: a picture and one sentence.</summary>
    public static Column Nothing(string icon, string sentence) => new Column(Gap.Tight) { Padding = new(Gap.Group) }.With(
        new RectNode().Sized(260, 260).With(new Image(Mounts.Glow) { Tint = Theme.Ink }.Fill(-70), Widgets.Icon(icon, 260)),
        Paragraph(sentence, Texts.Heading));

    /// <summary>The one sign of waiting: the three careers hop in turn.</summary>
    public static Row Marchers(float side)
    {
        const float Seconds = 1.1f;
        var row = new Row(side / 4);
        foreach (var (i, career) in HeroShelf.Careers.Index())
        {
            var face = row.Add(new Image(Portraits.Get($"hero-{career}", Theme.Careers[i])).Sized(side, side));
            float Height(float t) => side / 5 * MathF.Max(0, MathF.Sin(MathF.Tau * (t - i / 5f)));
            Tween.Run(face, "hop", Seconds, t => face.AnchoredPosition = new(0, Height(t))).Eased(Ease.Linear).Looped().InRealTime();
        }
        return row;
    }

    /// <summary>A plate that says what is being waited for.</summary>
    public static Column Waiting(string sentence) =>
        new Column(Gap.Usual) { Padding = new(Gap.Group, Gap.Group + Gap.Usual, Gap.Group, Gap.Group), Fit = Fit.Height }
            .Sized(860, 0).On(Frames.Plate).With(Marchers(130), Paragraph(sentence, Texts.SmallTitle.Colored(Theme.Cream)));

    /// <summary>A question, or the news of a failed deed. The button that does the deed comes last.</summary>
    public static PopupFrame Prompt(string icon, string title, string text, params ReadOnlySpan<Button> buttons)
    {
        var frame = new PopupFrame(title);
        frame.Body.With(Widgets.Icon(icon, Side.Usual), Paragraph(text, Texts.PaperBody));
        return frame.AddButtons(buttons);
    }
}

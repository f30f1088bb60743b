namespace Brimvale.Client.Onboarding;

/// <summary>Covers the end of the fights, with a few words, until the next phase lifts it.</summary>
public sealed class BlackScreen : Canvas
{
    const float FallSeconds = 1, WordsSeconds = 0.6f;

    readonly Image cloth = new Image(Picture.Solid) { Tint = Color.Black, BlocksTouches = true }.FillWindow();
    readonly Label words = new Label("", Texts.LargeTitle).Strip(Point.Center, 120, margin: Gap.Group);

    public BlackScreen() : base(nameof(BlackScreen))
    {
        SortingLayer = CanvasLayer.Popups;
        Active = false;
        this.With(cloth, words);
    }

    public IEnumerator Fall(string text)
    {
        Active = true;
        cloth.Opacity = 0;
        words.Opacity = 0;
        words.Text = text;
        yield return cloth.FadeTo(1, FallSeconds);
        yield return words.FadeTo(1, WordsSeconds);
    }

    public IEnumerator ForgetWords()
    {
        yield return words.FadeTo(0, WordsSeconds);
    }

    public IEnumerator Lift(float seconds)
    {
        Active = true;
        cloth.Opacity = 1;
        words.Opacity = 0;
        // The first frame of what is behind it is a long one.
        yield return null;
        yield return cloth.FadeTo(0, seconds);
        Active = false;
    }
}

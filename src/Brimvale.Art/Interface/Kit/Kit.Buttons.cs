using Brimvale.Art.Sounds;
using Brimvale.Engine.Sound.Sketches;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <param name="Currency">Its icon; null for what is free or costs real money.</param>
public readonly record struct Price(string Text, string? Currency = null)
{
    public static readonly Price Free = new("Free");
}

// A button is named by its caption, or else by its icon: that is how a test taps it.
public static partial class Kit
{
    /// <param name="icon">Before the caption.</param>
    /// <param name="cost">After the caption: what the deed takes, such as a raid's keys.</param>
    /// <param name="aside">After both: something that changes, which the caller keeps.</param>
    public static Button Button(
        string caption, Ramp color, Action? clicked = null, string? icon = null, ButtonSize size = ButtonSize.Usual, Price? cost = null,
        RectNode? aside = null)
    {
        var face = new Row(Gap.Usual).With(Face(icon, caption, size == ButtonSize.Small ? Texts.SmallTitle : Texts.Title));
        if (cost is { } price) face.Add(Chip(Face(price.Currency, price.Text, Texts.LargeNumber)));
        if (aside is not null) face.Add(aside);
        return new KeyButton(caption, color, clicked, size, face);
    }

    /// <summary>A price is always a button, and its currency stands before it.</summary>
    public static Button PriceButton(Price price, Ramp color, Action? clicked = null, ButtonSize size = ButtonSize.Small) =>
        new KeyButton(price.Text, color, clicked, size, Figures(price, size));

    /// <summary>A price as such a button shows it.</summary>
    public static RectNode Figures(Price price, ButtonSize size) =>
        Face(price.Currency, price.Text, size == ButtonSize.Small ? Texts.LargeNumber : Texts.Number.Sized(56));

    /// <summary>A square button; its caption overlaps the lower edge.</summary>
    public static Button IconButton(
        string icon, Ramp color, Action? clicked = null, string caption = "", ButtonSize size = ButtonSize.Usual)
    {
        float side = (int)size;
        var button = new Button(Frames.Button(color), clicked)
        {
            Name = caption == "" ? icon : caption, Sound = SoundOf(color) ?? MenuSounds.Open,
        };
        return button.Sized(side, side).With(
            new Image(Icons.Get(icon)).Centered(Point.Center, 0, side * 0.055f, side * 0.6f, side * 0.6f),
            new Label(caption, Texts.Small).At(Point.Bottom, 0, -14, side + 30, 36));
    }

    /// <summary>Minus, a slider and plus in one line, as wide as its place.</summary>
    /// <param name="isFull">Whether no more can be taken, though the slider has room.</param>
    public static Row Stepper(Slider slider, Func<bool>? isFull = null) => new Row().Sized(0, Widgets.TouchSize).With(
        new StepButton("minus", slider, -1, () => slider.Value == slider.Min), slider,
        new StepButton("plus", slider, 1, () => slider.Value == slider.Max || isFull?.Invoke() == true));

    /// <summary>A button that cannot act stays in its place, faint and deaf.</summary>
    public static T Dimmed<T>(this T node, bool dimmed = true) where T : RectNode
    {
        node.Opacity = dimmed ? 0.5f : 1;
        node.Interactable = !dimmed;
        return node;
    }

    static RectNode Face(string? icon, string text, TextStyle style) => icon is null ? new Label(text, style) : Tag(icon, text, style);

    /// <summary>A colour says yes or no, to the ear as well.</summary>
    static SoundPlan? SoundOf(Ramp color) => color == Theme.Go ? MenuSounds.Confirm : color == Theme.Danger ? MenuSounds.Close : null;

    /// <summary>Never narrower than its face needs, unless it is given a width.</summary>
    public class KeyButton : Button
    {
        const float Rim = 28, UsualWidth = 240;

        readonly RectNode face;

        public KeyButton(string name, Ramp color, Action? clicked, ButtonSize size, RectNode face) : base(Frames.Button(color), clicked)
        {
            Name = name;
            Sound = SoundOf(color);
            Fit = Fit.Width;
            this.face = this.Sized(0, (int)size).Add(face.Fill(Rim, 0, Rim, (int)size * 0.09f));
        }

        protected override LayoutSize MeasureContent(Axis axis)
        {
            if (SizeDelta.X > 0) return new(SizeDelta.X, SizeDelta.X);
            float needed = MathF.Max(SizeDelta.Y, face.Measure(axis).Preferred + 2 * Rim);
            return new(needed, SizeDelta.Y > Widgets.TouchSize ? MathF.Max(needed, UsualWidth) : needed);
        }
    }

    /// <summary>It looks smaller than it is to the finger, and is dimmed at its end.</summary>
    sealed class StepButton : Button
    {
        readonly Func<bool> isAtEnd;

        public StepButton(string icon, Slider slider, int by, Func<bool> isAtEnd) : base(null, () => slider.Value += by)
        {
            this.isAtEnd = isAtEnd;
            Name = icon;
            Repeat = new();
            this.Sized(Widgets.TouchSize, Widgets.TouchSize).Add(new Image(Frames.Button(Theme.Plain)).Sized(76, 76))
                .Add(new Image(Icons.Get(icon)).Centered(Point.Center, 0, 3, 42, 42));
        }

        protected override void Step(float realSeconds)
        {
            this.Dimmed(isAtEnd());
            base.Step(realSeconds);
        }
    }
}

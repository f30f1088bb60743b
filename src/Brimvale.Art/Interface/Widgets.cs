using Brimvale.Art.Sounds;
using Brimvale.Engine;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;
using KYR.Core;

namespace Brimvale.Art.Interface;

/// <summary>The toolkit's controls in the game's look, each at its usual size. Place the result like any other node.</summary>
public static class Widgets
{
    /// <summary>No target for a finger is smaller.</summary>
    public const float TouchSize = 96;

    /// <summary>How far a crowded row may shrink a slider or a field.</summary>
    static readonly Vector2 Narrowest = new(240, 0);

    public static Image Icon(string name, float side) => new Image(Icons.Get(name, side)).Sized(side, side);

    /// <summary>Fills a <see cref="Frames.Track"/>: change the fill amount of the result.</summary>
    public static Image AddBar(this RectNode track, Ramp color, float amount = 1) =>
        track.Add(new Image(Frames.Bar(color)) { FillAmount = amount }.Fill(4));

    /// <summary>
    /// Fills the node with a hollow that holds an amount, its icon over the left end and, if there
    /// is more to be had, a "+" over the right.
    /// </summary>
    public static Counter AddAmount(this RectNode holder, string icon, Action? more = null)
    {
        holder.Add(new Image(Frames.Hollow));
        var counter = holder.Add(new Counter(Texts.Number).Fill(52, 0, more is null ? 20 : 54, 0));
        holder.Add(new Image(Icons.Get(icon)).Centered(Point.Left, 18, 2, 76, 76));
        if (more is not null)
        {
            var plus = new Image(Frames.Button(Theme.Go)).Sized(62, 62)
                .With(new Image(Icons.Get("plus")).Centered(Point.Center, 0, 3, 34, 34));
            holder.Add(new Button(null, more).Centered(Point.Right, -22, 0, TouchSize, TouchSize).With(plus));
        }
        return counter;
    }

    /// <summary>The red mark in a corner that says that something waits.</summary>
    public static Image AddPellet(this RectNode node, string text) =>
        node.Add(new Image(Mounts.Pellet) { IgnoresLayout = true }.Centered(Point.TopRight, -6, -6, 46, 46))
            .With(new Label(text, Texts.Label));

    /// <summary>Darkens the whole window behind a pop-up, and catches the taps beside it.</summary>
    public static Button Dimmer(Action? tapped = null) => new Button(Picture.Solid, tapped)
    {
        Tint = Theme.Ink.WithAlpha(0.5f), PressedScale = 1, Sound = MenuSounds.Close, Cursor = CursorShape.Arrow,
    }.FillWindow();

    public static Toggle CheckBox(bool isOn = false)
    {
        var toggle = new Toggle { IsOn = isOn }.Sized(TouchSize, TouchSize).With(new Image(Frames.Track).Fill(12));
        toggle.Mark = toggle.Add(new Image(Icons.Get("check")).Centered(Point.Center, 6, 6, 80, 80));
        return toggle;
    }

    /// <summary>One of a row of tabs: lit while it is on.</summary>
    public static Toggle Tab(string caption, ToggleGroup group)
    {
        var toggle = new Toggle(Frames.Button(Theme.Off)) { Group = group }.Sized(260, TouchSize);
        toggle.Mark = toggle.Add(new Image(Frames.Button(Theme.Plain)));
        return toggle.With(new Label(caption, Texts.Heading).Fill(20, 0, 20, 8));
    }

    public static Slider Slider(float min, float max, bool wholeNumbers = false)
    {
        const float Knob = 76;
        var slider = new Slider(min, max) { WholeNumbers = wholeNumbers, MinSize = Narrowest, Flexible = Vector2.UnitX }
            .Sized(560, TouchSize);
        var track = slider.Add(new Image(Frames.Track).Strip(Point.Center, 42, margin: Knob / 2));
        slider.Bar = track.AddBar(Theme.Experience);
        slider.Handle = track.Add(new Image(Mounts.Medallion(Theme.Plain)).Sized(Knob, Knob));
        return slider;
    }

    public static TextField TextField(string placeholder, int characterLimit) =>
        new TextField(Frames.Field, Texts.PaperBody, placeholder) { CharacterLimit = characterLimit, MinSize = Narrowest }.Sized(700, 104);

    /// <summary>A slim bar along the right edge of a vertical view, which shows where in the list one is.</summary>
    public static T WithScrollBar<T>(this T view) where T : ScrollView => view.With(new ScrollBar(view));

    sealed class ScrollBar(ScrollView view) : Image(Frames.Bar(Theme.Wood))
    {
        const float Width = 12;

        protected override void Step(float realSeconds)
        {
            float share = view.VisibleShare, bottom = Math.Clamp(view.NormalizedPosition, 0, 1) * (1 - share);
            AnchorMin = new(1, bottom);
            AnchorMax = new(1, bottom + share);
            Pivot = Point.Right;
            SizeDelta = new(Width, 0);
            Opacity = share < 1 ? 1 : 0;
        }
    }
}

/// <summary>A toggle whose knob slides between off and on.</summary>
public sealed class Switch : Toggle
{
    const float Travel = 38, Seconds = 0.18f;

    readonly Image lit, knob;

    public Switch(bool isOn = false)
    {
        this.Sized(168, Widgets.TouchSize);
        lit = Add(new Image(Frames.Track).Fill(12, 20, 12, 20)).AddBar(Theme.Go);
        knob = Add(new Image(Frames.Button(Theme.Paper)).Centered(Point.Center, isOn ? Travel : -Travel, 0, 80, 80));
        lit.Tint = Color.White.WithAlpha(isOn ? 1 : 0);
        SetWithoutNotice(isOn);
    }

    protected override void OnChanged()
    {
        knob.SlideTo(new(IsOn ? Travel : -Travel, 0), Seconds).Eased(Ease.OutBack).InRealTime();
        lit.TintTo(Color.White.WithAlpha(IsOn ? 1 : 0), Seconds).InRealTime();
    }
}

namespace Brimvale.Client.Developer;

public sealed partial class ImmediateGui
{
    /// <returns>Whether it is on now.</returns>
    public bool Toggle(string text, Vector2 size, bool value)
    {
        var check = Next(static () => new Check());
        check.Name = text;
        check.SizeDelta = size;
        check.Caption.Text = text;
        if (value != check.Told) check.Box.SetWithoutNotice(value);
        return check.Told = check.Box.IsOn;
    }

    public float Slider(Vector2 size, float value, float min, float max)
    {
        var gauge = Next(static () => new Gauge());
        gauge.SizeDelta = size;
        gauge.Slider.SetLimits(min, max);
        if (value != gauge.Told) gauge.Slider.SetWithoutNotice(value);
        return gauge.Told = gauge.Slider.Value;
    }

    /// <summary>Places a control in the root, where that lays nothing out.</summary>
    /// <param name="corner">From the root's upper left one, downwards.</param>
    public void Area(Vector2 corner, Vector2 size, Action contents) =>
        Group(static () => new Place(), contents).At(Point.TopLeft, corner.X, -corner.Y, size.X, size.Y);

    sealed class Place : Column;

    sealed class Check : Row
    {
        public Check() : base(Gap.Tight)
        {
            Alignment = Point.Left;
            Box = Add(Widgets.CheckBox());
            Caption = Add(new Label("", Texts.Label, Align.Left).Stretched());
        }

        public Toggle Box { get; }
        public Label Caption { get; }

        /// <summary>What the caller knows.</summary>
        public bool Told { get; set; }
    }

    sealed class Gauge : RectNode
    {
        public Gauge() => Slider = Add(Widgets.Slider(0, 1).Fill());

        public Slider Slider { get; }

        /// <summary>What the caller knows; nothing yet.</summary>
        public float Told { get; set; } = float.NaN;
    }
}

namespace Brimvale.Client.Developer;

/// <summary>
/// Controls for tools: each frame's code asks for them anew, and a button's call tells whether it was clicked. Behind them stand the usual
/// widgets, found again by their order; what is no longer asked for goes.
/// </summary>
public sealed class ImmediateGui(RectNode root)
{
    readonly RectNode root = root;
    RectNode group = root;
    int next;

    public void Draw(Action contents)
    {
        group = root;
        next = 0;
        try
        {
            contents();
        }
        finally
        {
            Trim();
        }
    }

    public void Row(Action contents) => Group(static () => new Row(Gap.Tight / 2) { Alignment = Point.TopLeft, Fit = Fit.Both }, contents);

    public void Column(Action contents) =>
        Group(static () => new Column(Gap.Tight / 2) { Alignment = Point.TopLeft, Fit = Fit.Both }, contents);

    public bool Button(string text, Vector2 size, Ramp color)
    {
        var button = Next(static () => new Key());
        button.Name = text;
        button.SizeDelta = size;
        button.Picture = Frames.Plaque(color);
        button.Caption.Text = text;
        return button.TakeClick();
    }

    /// <param name="width">Where its lines break.</param>
    public void Label(string text, float width)
    {
        var label = Next(static () => new Note());
        label.SizeDelta = new(width, 0);
        label.Text = text;
    }

    /// <summary>It always has the keys.</summary>
    /// <returns>Whether Enter was pressed.</returns>
    public bool TextField(ref string text, Vector2 size)
    {
        var field = Next(static () => new Field());
        field.SizeDelta = size;
        if (text != field.Told) field.Text = text;
        text = field.Told = field.Text;
        var submitted = field.TakeSubmission();
        field.BeginEditing();
        return submitted;
    }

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

    T Group<T>(Func<T> make, Action contents) where T : LayoutGroup
    {
        var inner = Next(make);
        var outer = (group, next);
        group = inner;
        next = 0;
        try
        {
            contents();
        }
        finally
        {
            Trim();
            (group, next) = outer;
        }
        return inner;
    }

    T Next<T>(Func<T> make) where T : RectNode
    {
        if (next < group.Children.Count && group.Children[next] is not T) Trim();
        return next < group.Children.Count ? (T)group.Children[next++] : Made();

        T Made()
        {
            next++;
            return group.Add(make());
        }
    }

    void Trim()
    {
        while (group.Exists() && group.Children.Count > next) group.Children[^1].Destroy();
    }

    sealed class Key : Button
    {
        bool clicked;

        public Key()
        {
            PressedScale = .97f;
            Caption = Add(new Label("", Texts.Body).Fill(Gap.Tight, 0, Gap.Tight, 0));
            Clicked += () => clicked = true;
        }

        public Label Caption { get; }

        public bool TakeClick()
        {
            var taken = clicked;
            clicked = false;
            return taken;
        }
    }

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

    sealed class Note() : Label("", Texts.Label, Align.Left)
    {
        protected override void OnParentChanged()
        {
            Wrap = true;
            Fit = Fit.Height;
        }
    }

    sealed class Field : TextField
    {
        bool submitted;

        public Field() : base(Frames.Field, Texts.PaperBody) => Submitted += _ => submitted = true;

        /// <summary>What the caller knows.</summary>
        public string Told { get; set; } = "";

        public bool TakeSubmission()
        {
            var taken = submitted;
            submitted = false;
            return taken;
        }
    }
}

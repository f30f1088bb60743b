namespace Brimvale.Client.Developer;

/// <summary>
/// Controls for tools: each frame's code asks for them anew, and a button's call tells whether it was clicked. Behind them stand the usual
/// widgets, found again by their order; what is no longer asked for goes.
/// </summary>
public sealed partial class ImmediateGui(RectNode root)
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
            PressedScale = 0.97f;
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

namespace Brimvale.Engine.Ui;

/// <summary>Gives the canvases their turns: touches, steps, layout and drawing. Only the last needs a window.</summary>
public sealed class UiSystem : FrameSystem
{
    /// <summary>While somebody drags the window's edge, the old pictures are stretched.</summary>
    const float RepaintDelay = 0.2f;

    /// <summary>Enough for a changed text or a new icon to be there in the very frame that asks for it.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(4);

    readonly List<Canvas> canvases = [], onScreen = [];
    readonly PointerRouter router = new();
    readonly QuadRenderer renderer = new();
    readonly DrawList list;
    float seenFactor = UiScale.Factor, seenSince;

    public UiSystem()
    {
        list = new DrawList(Atlas);
        Rehearsal = new DrawList(Atlas) { IsRehearsal = true };
    }

    public static UiSystem Current => FrameLoop.Use<UiSystem>();

    public override SystemOrder Order => SystemOrder.Interface;
    public override bool IsPreparing => Atlas.Shop.IsBusy;

    /// <summary>Off: the whole interface is deaf.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Something that is not of the interface reads the keys, such as the developers' menu. No screen acts on them.</summary>
    public bool KeysAreTaken { get; set; }

    /// <summary>For photographs: no frame is drawn before all its pictures are painted.</summary>
    public bool WaitsForPictures { get; set; }

    /// <summary>The text field that the keys go to; while there is one, they are no short cuts.</summary>
    public TextField? Focus { get; internal set; }

    internal Atlas Atlas { get; } = new() { Scale = UiScale.Factor };
    internal DrawList Rehearsal { get; }

    /// <summary>The node that would catch a touch at this pixel; null: it goes through to the scene.</summary>
    public RectNode? NodeAt(Vector2 pixel)
    {
        SortCanvases();
        for (int i = onScreen.Count - 1; i >= 0; i--)
            if (onScreen[i].HitApart(pixel) is { } hit) return hit;
        return null;
    }

    /// <summary>What the mouse promises at this pixel.</summary>
    public CursorShape CursorAt(Vector2 pixel) =>
        TakesInput && PointerRouter.TargetOf(NodeAt(pixel)) is { IsInteractable: true } and IPressable target
            ? target.Cursor
            : CursorShape.Arrow;

    /// <summary>For a window that is shown only after the next frame: till then a double click would reach what it will cover.</summary>
    public void IgnoreNextFramesPress() => router.DeafFrame = Time.FrameCount + 1;

    internal void Register(Canvas canvas) => canvases.Add(canvas);

    /// <summary>The quads of this frame.</summary>
    internal ReadOnlySpan<Quad> Compose(IAtlasTextures textures)
    {
        Atlas.Frame++;
        FollowWindow();
        SortCanvases();
        Atlas.Collect(textures);
        Record();
        if (WaitsForPictures)
        {
            while (list.Missing > 0)
            {
                Atlas.Shop.WaitForAll();
                Atlas.Collect(textures);
                Record();
            }
        }
        else if (Atlas.LastUrgentFrame == Atlas.Frame)
        {
            Atlas.Shop.WaitForUrgent(Patience);
            Atlas.Collect(textures);
            Record();
        }
        return list.Quads;
    }

    protected internal override void HandleInput() => router.Route(this);

    protected internal override void Layout()
    {
        canvases.RemoveAll(static canvas => !canvas.Exists());
        for (int i = 0; i < canvases.Count; i++)
        {
            if (canvases[i] is not { ParentRect: null, IsOnScreen: true } root) continue;
            EngineLog.Guard(root, static canvas => canvas.StepTree(Time.RealDelta));
            root.RebuildLayout();
        }
    }

    protected internal override void Draw()
    {
        var quads = Compose(renderer);
        Window.Enter();
        renderer.Show(quads, UiScale.Pixels);
        Window.ShowCursor(CursorAt(Input.Pointer));
    }

    protected internal override void Shutdown()
    {
        Atlas.Clear();
        renderer.Free();
    }

    void FollowWindow()
    {
        if (seenFactor != UiScale.Factor)
        {
            seenFactor = UiScale.Factor;
            seenSince = Time.RealNow;
        }
        if (WaitsForPictures || Atlas.Frame == 1 || Time.RealNow - seenSince > RepaintDelay) Atlas.Scale = seenFactor;
    }

    void Record()
    {
        list.Truncate(0);
        list.Missing = 0;
        foreach (var canvas in onScreen) canvas.DrawApart(list);
    }

    /// <summary>By insertion: it keeps equals in their order and needs no memory.</summary>
    void SortCanvases()
    {
        onScreen.Clear();
        foreach (var canvas in canvases)
        {
            if (!canvas.StandsApart || !canvas.IsOnScreen) continue;
            int at = onScreen.Count;
            while (at > 0 && onScreen[at - 1].Rank.CompareTo(canvas.Rank) > 0) at--;
            onScreen.Insert(at, canvas);
        }
    }
}

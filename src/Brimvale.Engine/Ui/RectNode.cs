namespace Brimvale.Engine.Ui;

/// <summary>
/// A rectangle of the interface, in units with y upwards. The anchors are points of the parent (0 to 1), the size is their distance plus
/// <see cref="SizeDelta"/>, and the pivot lies <see cref="AnchoredPosition"/> away from its place between them. A new one fills its parent;
/// <see cref="Placement"/> says the rest in one call. Everything that it tells is true at once; only layouts wait for their pass.
/// </summary>
public partial class RectNode(string? name = null) : Node(name)
{
    public Vector2 AnchorMin { get; set; }
    public Vector2 AnchorMax { get; set; } = Vector2.One;
    public Vector2 Pivot { get; set; } = Point.Center;

    /// <summary>In a row, column or grid: the distance from the place that it is given there.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>In a row or column: the size that it asks for; 0 asks for the size of its content.</summary>
    public Vector2 SizeDelta { get; set; }
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>How much finer the pictures and texts below it are painted: for what stays enlarged by its <see cref="Scale"/>.</summary>
    public float Detail { get; set; } = 1;

    /// <summary>Clockwise, in degrees.</summary>
    public float Rotation { get; set; }

    /// <summary>Multiplied into everything below.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>False: touches pass through it and everything below.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>False: the controls at and below it still catch touches, but do nothing.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Keeps touches from what lies behind, as controls do; pictures and texts let them through.</summary>
    public bool BlocksTouches { get; set; }

    /// <summary>What lies below is cut off at its edge.</summary>
    public bool Clips { get; set; }

    /// <summary>
    /// Anchored to the whole window in place of its parent: for backdrops and dimming, which must reach the sides of a wide one.
    /// </summary>
    public bool AnchorsToWindow { get; set; }

    /// <summary>Anchored to its parent, but as if that were as wide as the window: for what slides with it.</summary>
    public bool AnchorsToSides { get; set; }

    public RectNode? ParentRect => Parent as RectNode;
    public bool IsInteractable => Interactable && ParentRect?.IsInteractable != false;

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - Pivot * SizeDelta;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + (Vector2.One - Pivot) * SizeDelta;
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size => SizeIn(Frame);

    /// <summary>The own rectangle, with the pivot at (0, 0).</summary>
    public Rect Rect => RectOf(Size);

    /// <summary>The pivot in the parent's space.</summary>
    public Vector2 LocalPosition
    {
        get => PositionIn(Frame);
        set => AnchoredPosition += value - LocalPosition;
    }

    /// <summary>The pivot on the screen, in pixels from the lower left corner.</summary>
    public Vector2 Position
    {
        get => World.Translation;
        set => LocalPosition = Invert(ParentWorld, value) ?? LocalPosition;
    }

    /// <summary>From own units to pixels.</summary>
    public Matrix3x2 World => LocalIn(Frame) * ParentWorld;

    /// <summary>The pixels between its lower left and upper right corner.</summary>
    public Rect ScreenRect => Rect.Transform(World);

    /// <summary>What a root is anchored to, in units around the middle of the window.</summary>
    private protected virtual Rect RootFrame => UiScale.Portrait;

    Matrix3x2 ParentWorld => ParentRect?.World ?? UiScale.ToPixels;

    Rect Frame => AnchorsToWindow ? WindowFrame : Widened(ParentRect?.Rect ?? RootFrame);

    Rect WindowFrame => Matrix3x2.Invert(ParentWorld, out var inverse) ? UiScale.Pixels.Transform(inverse) : default;

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>A node scaled to nothing has only its origin.</summary>
    public Vector2 ToLocal(Vector2 pixel) => Invert(World, pixel) ?? Vector2.Zero;

    public bool Contains(Vector2 pixel) => Invert(World, pixel) is { } local && Rect.Contains(local);

    public override void SetParent(Node? parent, bool keepWorldPlace = false)
    {
        var (world, size) = keepWorldPlace ? (World, Size) : default;
        base.SetParent(parent);
        ForgetLayout();
        if (!keepWorldPlace) return;

        SizeDelta += size - Size;
        Position = world.Translation;
        var inherited = ScaleOf(ParentWorld);
        if (inherited.X * inherited.Y != 0) Scale = ScaleOf(world) / inherited;

        static Vector2 ScaleOf(Matrix3x2 matrix) => new(float.Hypot(matrix.M11, matrix.M12), float.Hypot(matrix.M21, matrix.M22));
    }

    /// <summary>
    /// Once a frame while it is shown, before the layout pass. Controls run on real time, so that they work in a paused game.
    /// </summary>
    protected virtual void Step(float realSeconds) { }

    static Vector2? Invert(in Matrix3x2 matrix, Vector2 point) => Matrix3x2.Invert(matrix, out var inverse)
        ? Vector2.Transform(point, inverse)
        : null;

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + Pivot * SizeDelta;
    }

    Rect Widened(Rect frame)
    {
        if (!AnchorsToSides) return frame;
        var width = MathF.Max(frame.Width, UiScale.Window.Width);
        return new(new(frame.Center.X - width / 2, frame.Min.Y), new(width, frame.Height));
    }

    Rect RectOf(Vector2 size) => new(-Pivot * size, size);

    Vector2 SizeIn(Rect frame)
    {
        var anchored = frame.Size * (AnchorMax - AnchorMin) + SizeDelta;
        return new(givenWidth ?? anchored.X, givenHeight ?? anchored.Y);
    }

    Vector2 PositionIn(Rect frame)
    {
        if (givenCorner is not { } corner) return frame.At(AnchorMin + (AnchorMax - AnchorMin) * Pivot) + AnchoredPosition;
        var size = SizeIn(frame);
        return frame.At(Point.TopLeft) + new Vector2(corner.X, -corner.Y - size.Y) + Pivot * size + AnchoredPosition;
    }

    Matrix3x2 LocalIn(Rect frame)
    {
        var local = Matrix3x2.CreateScale(Scale);
        if (Rotation != 0) local *= Matrix3x2.CreateRotation(-float.DegreesToRadians(Rotation));
        local.Translation = PositionIn(frame);
        return local;
    }
}

using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Ui;

/// <summary>Later layers lie on top, whatever the orders within them.</summary>
public enum CanvasLayer { Background, Default, AboveScreen, Popups, Loading, Overlay }

/// <summary>
/// The root of a window: only what lies below a canvas is shown. A root canvas covers the portrait area. One inside another is part of
/// its parent's picture until it is given an <see cref="Order"/>. A canvas that appears is held back until its pictures are painted.
/// </summary>
public class Canvas : RectNode
{
    /// <summary>A text that changes in every frame must not hold its window back for ever.</summary>
    const float LongestHoldBack = 1;

    long lastDrawn = long.MinValue;
    float appearedAt;
    bool revealed;

    public Canvas(string? name = null) : base(name) => FrameLoop.Use<UiSystem>().Register(this);

    /// <summary>Off: neither drawn nor touched, while its nodes stay active and their components run.</summary>
    public bool Enabled { get; set; } = true;
    public CanvasLayer SortingLayer { get; set; } = CanvasLayer.Default;

    /// <summary>Higher lies on top; among equals, the younger canvas.</summary>
    public int? Order { get; set; }

    /// <summary>A root canvas that takes in the sides of a wide window, as one must that follows things in the scene.</summary>
    public bool CoversWindow { get; set; }

    /// <summary>
    /// Bound to a camera, it is shown only while that runs, and lies below the canvases of deeper cameras and below all that are not bound.
    /// </summary>
    public Camera? Camera { get; set; }

    internal override bool StandsApart => Order is not null || ParentRect is null;
    internal override bool IsShown => Active && Enabled && Camera is not { IsRunning: false };

    /// <summary>The camera comes down from the root; layer and order are each canvas's own.</summary>
    internal (float Depth, int Layer, int Order) Rank => (Binding?.Depth ?? float.MaxValue, (int)SortingLayer, Order ?? 0);

    Camera? Binding => Camera ?? ParentRect?.GetAbove<Canvas>()?.Binding;

    internal bool IsOnScreen
    {
        get
        {
            RectNode top = this;
            while (top.IsShown && top.ParentRect is { } above) top = above;
            return ActiveInTree && top is Canvas { IsShown: true };
        }
    }

    private protected override Rect RootFrame => CoversWindow ? UiScale.Window : UiScale.Portrait;

    private protected override void DrawTree(DrawList list, Rect frame, in Matrix3x2 parentWorld, float opacity)
    {
        bool appears = lastDrawn < list.Atlas.Frame - 1;
        bool neverDrawn = lastDrawn == long.MinValue;
        if (appears)
        {
            revealed = false;
            appearedAt = Time.RealNow;
        }
        lastDrawn = list.Atlas.Frame;

        var quads = list.Quads.Length;
        var missing = list.Missing;
        base.DrawTree(list, frame, parentWorld, opacity);
        if (neverDrawn) Rehearse(FrameLoop.Use<UiSystem>().Rehearsal);
        if (revealed) return;
        if (list.Missing > missing && Time.RealNow - appearedAt < LongestHoldBack) list.Truncate(quads);
        else revealed = list.Quads.Length > quads;
    }
}

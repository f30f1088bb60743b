using Brimvale.Engine.Tweens;

namespace Brimvale.Engine.Ui;

/// <summary>
/// Pages side by side, each as large as the view. A drag settles on the nearest; a swipe away from that goes one page on.
/// In a view that reaches the window's sides, each is a column in the middle, and its grounds fill the rest.
/// </summary>
public class Pager : ScrollView
{
    const float SwipeSpeed = 700, MoveSeconds = 0.35f;

    Tween? move;

    public Pager() : base(Axis.Horizontal, new RectNode("Pages"))
    {
        DragBegan += () => move?.Kill();
        Dragged += () => PagePosition = Offset / ViewLength;
        DragEnded += Settle;
    }

    /// <summary>Another page has become the current one; the move there has only begun.</summary>
    public event Action<int>? PageChanged;

    public int Current { get; private set; }
    public int Count => Content.Children.Count;

    /// <summary>The place between the pages, for a bar that follows the finger. It stays when the window gets a new width.</summary>
    public float PagePosition
    {
        get;
        private set => Offset = (field = value) * ViewLength;
    }

    public T AddPage<T>(T page) where T : RectNode
    {
        Content.Add(new RectNode { Clips = true }).Add(page);
        return AnchorsToSides ? page.FillColumn() : page.Fill();
    }

    public void GoTo(int page, bool animated = true)
    {
        page = Math.Clamp(page, 0, Math.Max(0, Count - 1));
        bool changed = page != Current;
        float from = PagePosition;
        Current = page;
        // One that merely slides by would else get the second half of a double click.
        for (int i = 0; i < Count; i++) ((RectNode)Content.Children[i]).Interactable = i == page;
        move = Tween.Run(this, nameof(PagePosition), MoveSeconds, t => PagePosition = float.Lerp(from, page, t))
            .Eased(Ease.OutCubic).InRealTime().Then(() => OnArrivedAt(page));
        OnLeavingFor(page);
        if (!animated) move.Complete();
        if (changed) PageChanged?.Invoke(page);
    }

    public override bool TakesWheel(Vector2 notches) => false;

    /// <summary>A move begins, be it back to the page that a drag began on.</summary>
    protected virtual void OnLeavingFor(int page) { }

    /// <summary>Not for a move that a drag or another move has cut short.</summary>
    protected virtual void OnArrivedAt(int page) { }

    protected override void Step(float realSeconds)
    {
        // The window may have a new width.
        if (!IsDragged && move is not { IsRunning: true }) PagePosition = Current;
    }

    protected override void PlaceChildren(Axis axis)
    {
        Content.SizeDelta = new(Count * ViewLength, 0);
        for (int i = 0; i < Count; i++)
            if (Content.Children[i] is RectNode place)
                (place.AnchorMin, place.AnchorMax) = (new((float)i / Count, 0), new((i + 1f) / Count, 1));
    }

    void Settle()
    {
        int nearest = (int)MathF.Round(PagePosition);
        bool swipedAway = MathF.Abs(Velocity) > SwipeSpeed && (PagePosition - nearest) * Velocity < 0;
        GoTo(swipedAway ? nearest - MathF.Sign(Velocity) : nearest);
        Velocity = 0;
    }
}

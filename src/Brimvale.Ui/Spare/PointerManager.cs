using Brimvale.Engine.Rendering;

namespace KYR;

/// <summary>Tells the one <see cref="Pointable"/> of the world's x-y plane that is under the pointer what the pointer does.</summary>
public class PointerManager(Camera myCamera) : Singleton<PointerManager>
{
    [Flags]
    public enum eBlockedBy { None = 0, BaseGesture = 1, Blocker_UI = 2, Pause_Menu = 4 }

    static readonly List<Pointable> Registry = new(100);

    Pointable? pointed, pressed;
    Canvas? blockList;

    public static int PointableCount => Registry.Count;

    public bool enableMultiTouch { get; init; }

    /// <summary>While there is a cause, everything stays as it is.</summary>
    public eBlockedBy BlockedBy { get; private set; }

    public static void AddPointableObject(Pointable pointable)
    {
        if (Registry.Contains(pointable)) throw new InvalidOperationException($"Already in pointable list : {pointable.HierarchyPath()}");
        Registry.Add(pointable);
    }

    public static void RemovePointableObject(Pointable pointable)
    {
        Registry.Remove(pointable);
        if (Exists && Instance!.pointed == pointable) Instance.pointed = null;
    }

    /// <summary>Says what blocks the pointer, and goes on saying it in a corner until it is called again.</summary>
    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void PointableStatus()
    {
        var manager = Exists ? Instance : null;
        CheatMessages.Display($"Blocking :{(manager?.IsBlocked() == true ? manager.GetBlockerList() : " Nothing")}");
        CheatMessages.Display($"Pointable count : {PointableCount}");
        manager?.ToggleBlockList();
    }

    public static void ClearPointableList() => Registry.Clear();

    public static void Block(eBlockedBy cause, bool block)
    {
        if (Exists) Instance!.SetBlockTo(cause, block);
    }

    public void SetBlockTo(eBlockedBy blocker, bool value) => BlockedBy = value ? BlockedBy | blocker : BlockedBy & ~blocker;
    public void BlockFor(eBlockedBy blocker) => SetBlockTo(blocker, true);
    public void UnblockFor(eBlockedBy blocker) => SetBlockTo(blocker, false);
    public void UnBlockAll() => BlockedBy = eBlockedBy.None;

    public bool IsBlocked() => BlockedBy != eBlockedBy.None;
    public bool IsBlockedBy(eBlockedBy blocker) => (BlockedBy & blocker) != 0;

    public virtual string GetBlockerList() => string.Concat(Enum.GetValues<eBlockedBy>().Where(IsBlockedBy).Select(cause => $" {cause}"));

    protected override void OnCreate()
    {
        base.OnCreate();
        Input.MultiTouch = enableMultiTouch;
    }

    protected override void OnDestroy() => ClearPointableList();

    protected override void Step()
    {
        var pixel = Input.Pointer;
        if (IsBlocked() || Vector2.Clamp(pixel, Vector2.Zero, Screen.Size) != pixel) return;

        var before = pointed;
        var now = HitTest(myCamera.ScreenPointToRay(pixel).OnWall);
        if (before != now)
        {
            pointed = now;
            before?.TriggerOnPointerExit();
            now?.TriggerOnPointerEnter();
        }
        if (Input.PointerPressed) (pressed = pointed)?.TriggerOnPressed();
        if (Input.Touches is not [{ Phase: TouchPhase.Ended }, ..]) return;

        var began = pressed;
        pressed = null;
        pointed?.TriggerOnReleased();
        began?.SetPointableIsPressed(false);
        if (began == pointed) began?.TriggerOnClicked();
    }

    void ToggleBlockList()
    {
        if (blockList.Exists())
        {
            blockList.Destroy();
            return;
        }
        var label = new Label("", Texts.Label);
        label.Attach(new BlockList(label, this));
        blockList = new Canvas(nameof(BlockList)) { SortingLayer = CanvasLayer.Overlay, CoversWindow = true }
            .With(new Row().Fitted(Point.TopLeft).On(Picture.Solid, Color.Black.WithAlpha(0.25f)).With(label));
        Node.Add(blockList);
    }

    /// <summary>The highest priority, or else the nearest; among equals the one that came last.</summary>
    static Pointable? HitTest(Vector2 point)
    {
        Pointable? highest = null, nearest = null;
        for (int i = Registry.Count - 1; i >= 0; i--)
        {
            var each = Registry[i];
            if (!each.HitboxesContainPoint(point)) continue;
            if (each.overridePriority && each.priority > (highest?.priority ?? int.MinValue)) highest = each;
            else if (each.Place.Position.Z < (nearest?.Place.Position.Z ?? float.MaxValue)) nearest = each;
        }
        return highest ?? nearest;
    }

    sealed class BlockList(Label label, PointerManager manager) : Component
    {
        protected override void Step() => label.Text = manager.GetBlockerList();
    }
}

using Brimvale.Engine;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Interface;

/// <summary>
/// Shows items, a node for each, or says that there are none. Show them again whenever the model changes: the view that it scrolls in
/// stays where it is, and only the first items make an entrance.
/// </summary>
public sealed class ItemList : Column
{
    /// <summary>When the things have moved, the second half of a double click must not land on the one that moved up.</summary>
    public const float DeafSeconds = 0.4f;

    readonly LayoutGroup places;
    readonly string emptyIcon;
    RectNode? nothing;
    Action? heldBack;
    float deafUntil;
    int count;
    bool entered;

    /// <param name="places">Null: one below the other. Otherwise <see cref="Kit.Columns"/>, or any row, column or grid.</param>
    public ItemList(string emptyIcon, LayoutGroup? places = null)
    {
        this.emptyIcon = emptyIcon;
        this.places = Add(places ?? new Column(Gap.Usual));
    }

    /// <summary>A node that is replaced between a press and its release would swallow the tap.</summary>
    bool IsHeld => Input.PointerHeld && UiSystem.Current.NodeAt(Input.Pointer)?.IsInside(places) == true;

    /// <param name="empty">The sentence that stands in place of no items.</param>
    public void Show<T>(IEnumerable<T> items, Func<T, RectNode> make, string empty)
    {
        List<T> shown = [.. items];
        heldBack = () => Fill(shown.ConvertAll(item => make(item)), empty);
        CatchUp();
    }

    protected override void Step(float realSeconds)
    {
        CatchUp();
        places.Touchable = Time.RealNow >= deafUntil;
    }

    void CatchUp()
    {
        if (heldBack is not { } fill || IsHeld) return;
        heldBack = null;
        fill();
    }

    void Fill(List<RectNode> things, string empty)
    {
        foreach (var old in places.Children.OfType<RectNode>().Where(child => !child.IgnoresLayout).ToList()) old.Destroy();
        nothing?.Destroy();
        nothing = things.Count == 0 ? Add(Kit.Nothing(emptyIcon, empty)) : null;
        places.With([.. things]).Active = things.Count > 0;
        if (!entered) places.Staggered();
        else if (things.Count != count) deafUntil = Time.RealNow + DeafSeconds;
        count = things.Count;
        entered = entered || things.Count > 0;
    }
}

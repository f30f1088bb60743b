namespace BV.UI;

/// <summary>
/// Places side by side on wooden shelves. They stay as long as their number does, so a tap is not lost when what stands there changes.
/// </summary>
sealed class Shelves<TPlace>(int onShelf, Func<TPlace> make) : Column(Gap.Group) where TPlace : RectNode
{
    const float BoardHeight = 56;

    readonly List<TPlace> places = [];

    /// <param name="atLeast">More places than things: the rest are shown as mysteries.</param>
    public void Show<T>(IReadOnlyList<T> things, int atLeast, Action<TPlace, T> initialize, Action<TPlace> asMystery)
    {
        var wanted = Math.Max(atLeast, things.Count);
        if (wanted != places.Count) Build(wanted);
        foreach (var (i, place) in places.Index())
        {
            if (i < things.Count) initialize(place, things[i]);
            else asMystery(place);
        }
    }

    void Build(int count)
    {
        DestroyChildren();
        places.Clear();
        places.AddRange(Enumerable.Range(0, count).Select(_ => make()));
        foreach (var shelf in places.Chunk(onShelf))
            Add(new Row(Gap.Group) { Padding = new(0, 0, 0, BoardHeight / 2) }).With(
                new Image(Fittings.Board(Theme.Wood)) { IgnoresLayout = true }.Strip(Point.Bottom, BoardHeight, margin: 8)).With(shelf);
    }
}

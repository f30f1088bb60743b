using Brimvale.Art.Dioramas;

namespace BV.UI;

/// <summary>
/// Takes the still pictures of the world map's regions and keeps them through raids. Each costs a software renderer a third of a second:
/// the first is taken while the menu is made, the others one by one while the map lies still.
/// </summary>
public sealed partial class MapStudio : AutoSingleton<MapStudio>
{
    const float Pause = 0.5f, FadeSeconds = 0.3f;

    readonly Canvas unseen = new(nameof(MapStudio)) { Opacity = 0 };
    readonly Dictionary<RegionMap, CameraView> taken = [];
    readonly List<RegionMap> wanted = [];
    readonly List<(RegionMap Map, Graphic Place)> empty = [];
    RegionMap? hurried;
    float nextAt;

    /// <summary>For a place of 1080 × 1920 units. It stays empty until the picture is taken.</summary>
    public Graphic Picture(RegionMap map)
    {
        var place = CameraView.Repeating(() => taken.GetValueOrDefault(map));
        if (taken.ContainsKey(map)) return place;
        if (!wanted.Contains(map)) wanted.Add(map);
        place.Opacity = 0;
        // A whole menu hangs on each, and many a menu goes without the map being looked at.
        empty.RemoveAll(static entry => !entry.Place.Exists());
        empty.Add((map, place));
        return place;
    }

    /// <summary>It is looked at, so it is taken as soon as it is sculpted.</summary>
    public void Hurry(RegionMap map)
    {
        if (!wanted.Remove(map)) return;
        wanted.Insert(0, hurried = map);
    }

    /// <summary>Called in every frame in which nothing moves that could stutter.</summary>
    public void TakeNext()
    {
        if (Time.RealNow >= nextAt) Take();
    }

    protected override void OnEnable() => Node.Add(unseen);

    protected override void Step()
    {
        if (hurried is not null) Take();
    }

    /// <summary>Apart from the taking, whose closures would cost every frame something.</summary>
    void Take()
    {
        if (wanted is [var next, ..] && next.Sculpt().IsCompleted) Take(next);
    }

    void Take(RegionMap next)
    {
        wanted.RemoveAt(0);
        taken[next] = unseen.Add(next.View().Sized(1080, 1920));
        hurried = null;
        nextAt = Time.RealNow + Pause;
        foreach (var (_, place) in empty.Where(entry => entry.Map == next)) place.FadeTo(1, FadeSeconds).InRealTime();
        empty.RemoveAll(entry => entry.Map == next || !entry.Place.Exists());
        if (wanted is [var after, ..]) after.Sculpt();
    }
}

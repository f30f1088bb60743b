using Brimvale.Art.Dioramas;

namespace BV.UI;

/// <summary>
/// Takes the still pictures of the world map's regions, one after another, and keeps them through raids. Each costs a software renderer
/// a good part of a second, so the one that the map will open on is taken while the menu is made.
/// </summary>
public sealed class MapStudio : AutoSingleton<MapStudio>
{
    /// <summary>In real seconds: the player must not feel that the others are being taken.</summary>
    const float Pause = 1.5f;

    readonly Canvas unseen = new(nameof(MapStudio)) { Opacity = 0 };
    readonly Dictionary<RegionMap, CameraView> taken = [];
    readonly List<RegionMap> wanted = [];
    float nextAt;

    /// <summary>For a place of 1080 × 1920 units. It stays empty until the picture is taken.</summary>
    public Graphic Picture(RegionMap map) => CameraView.Repeating(() => taken.GetValueOrDefault(map));

    /// <summary>Nothing is left to be taken.</summary>
    public bool IsIdle => wanted.Count == 0;

    /// <summary>Before all others that are still to be taken, and without a pause.</summary>
    public void Hurry(RegionMap map)
    {
        Want(map);
        if (wanted.Remove(map)) wanted.Insert(0, map);
        nextAt = 0;
    }

    public void Want(RegionMap map)
    {
        if (taken.ContainsKey(map) || wanted.Contains(map)) return;
        wanted.Add(map);
        if (wanted.Count == 1) map.Sculpt();
    }

    protected override void OnEnable() => Node.Add(unseen);

    protected override void Step()
    {
        if (wanted is not [var next, ..] || Time.RealNow < nextAt || !next.Sculpt().IsCompleted) return;
        wanted.RemoveAt(0);
        taken[next] = unseen.Add(next.View().Sized(1080, 1920));
        nextAt = Time.RealNow + Pause;
        if (wanted is [var after, ..]) after.Sculpt();
    }
}

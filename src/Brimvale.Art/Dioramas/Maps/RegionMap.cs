using Brimvale.Art.Arenas;
using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Figures;
using Brimvale.Art.Interface;
using Brimvale.Engine;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;
using KYR.Core;
using SkiaSharp;

namespace Brimvale.Art.Dioramas;

/// <param name="At">In the map's metres.</param>
readonly record struct MapFoe(string Monster, Vector3 At, float Yaw, float Scale);

/// <summary>A region's page of the world map: isles in the sky, and on each a raid's landmark and foes. They climb to the boss.</summary>
public sealed class RegionMap
{
    /// <summary>Where the tops of a region's three isles lie, in the order of its raids.</summary>
    internal static readonly Vector3[] Isles = [new(-4.6f, 0, -11.4f), new(6.3f, 3.6f, -0.4f), new(-5.6f, 6.8f, 8.8f)];

    static readonly Dictionary<string, RegionMap> Known = new()
    {
        ["tanglewood"] = TanglewoodMap.Map, ["shiverpeak"] = ShiverpeakMap.Map, ["emberdeep"] = EmberdeepMap.Map,
        ["picnic"] = PicnicMap.Map,
    };

    readonly Lazy<Task<Scenery>> scenery;
    readonly MapFoe[] foes;

    internal RegionMap(Ramp cloth, uint[] sky, Action<Site> sculpt, params MapFoe[] foes)
    {
        Cloth = cloth;
        this.foes = foes;
        Sky = new("map's sky", (canvas, size) =>
        {
            using var all = Brush.Rounded(SKRect.Create(size.Width, size.Height), 0);
            canvas.FillDown(all, [.. sky.Select(color => Color.Hex(color))]);
        });
        scenery = new(() => Workers.Run(() =>
        {
            foreach (var foe in foes) MonsterShelf.Kind(foe.Monster);
            return Site.Build(RenderProfile.Full, sculpt);
        }));
    }

    /// <summary>The colour of the region's ribbon.</summary>
    public Ramp Cloth { get; }

    public Picture Sky { get; }

    /// <summary>What the sun's rays and the clouds are tinted with.</summary>
    public Color Light { get; internal init; } = Color.Hex(0xFFE9A8);
    public Color Clouds { get; internal init; } = Color.White;

    /// <summary>The middle of what stands on each raid's isle, in units from that of the picture.</summary>
    public Vector2[] Places { get; internal init; } = [new(-190, -340), new(282, 45), new(-240, 350)];

    /// <summary>What of an isle and its sign can be pressed, about its place.</summary>
    public Rect Reach { get; internal init; } = new(-260, -341, 520, 556);

    /// <summary>The one who rules there, and whose portrait shows the way.</summary>
    public required string Boss { get; init; }

    /// <summary>Null for a region that this build does not know.</summary>
    public static RegionMap? Of(string region) => Known.GetValueOrDefault(region);

    /// <summary>In the background, and once.</summary>
    public Task Sculpt() => scenery.Value;

    /// <summary>A still picture of the isles, for a place of 1080 × 1920 units. They are sculpted here if they are not yet.</summary>
    public CameraView View()
    {
        var map = new Diorama(new(0, 2.6f, 0), 49, pitch: 27, lens: 24).With(scenery.Value.Result);
        foreach (var foe in foes) map.Stand(Figure.Create(MonsterShelf.Kind(foe.Monster)), foe.At, foe.Yaw, foe.Scale);
        var view = map.Still().Inked();
        view.Add(map.Stage);
        return view;
    }
}

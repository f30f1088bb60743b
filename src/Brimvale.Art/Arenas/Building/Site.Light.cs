using System.Runtime.InteropServices;
using Brimvale.Art.Effects;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas.Building;

// Light that is baked into the vertices, life in the air, and the finishing of the whole.
sealed partial class Site
{
    const float ShadeReach = 1.5f, ShadeStrength = 0.68f;
    const int ShadeRays = 12, PieceTriangles = 500;

    readonly List<Func<Vector3, Vector3, Vector3>> lights = [];
    Action<EffectBatch>? air;

    /// <summary>Multiplies the colour of all paving, across the joints.</summary>
    public Func<Vector3, Vector3> Stain { get; set; } = _ => Vector3.One;

    float Scale => Vector3.TransformNormal(Vector3.UnitY, state.Frame).Length();

    public static Scenery Build(RenderProfile profile, Action<Site> sculpt)
    {
        var site = new Site(profile);
        sculpt(site);
        site.Bake();
        var pieces = site.layers.Select(layer => Workers.Run(() => MeshCutter.Cut(layer.Value, site.Count(PieceTriangles))
            .Select(mesh => new SceneryPiece(mesh, layer.Key.Material, layer.Key.Opacity, layer.Key.Obstacle, layer.Key.Axle)).ToList()));
        return new([.. pieces.ToList().SelectMany(layer => layer.Result)], site.air);
    }

    /// <summary>Light of any shape: it gets a place and the way that the surface there faces.</summary>
    public Site Light(Func<Vector3, Vector3, Vector3> light)
    {
        lights.Add(light);
        return this;
    }

    /// <summary>Lights the scenery round it, through walls too.</summary>
    public Site Lamp(Paint paint, Xyz at, double reach, double strength = 1)
    {
        var middle = InWorld(at);
        var far = (float)reach * Scale;
        var light = paint.Color * paint.Color * (float)strength;
        return Light((place, normal) =>
        {
            float distance = Vector3.Distance(place, middle) + 1e-3f, near = 1 - distance / far;
            return near <= 0
                ? default
                : light * (near * near * Math.Max(0, 0.35f + 0.65f * Vector3.Dot(normal, middle - place) / distance));
        });
    }

    public Site Air(Action<EffectBatch> draw)
    {
        air += draw;
        return this;
    }

    /// <summary>Draws something in the air at a place; it gets that place in the world, and the scale there.</summary>
    public Site Air(Xyz at, Action<EffectBatch, Vector3, float> draw)
    {
        var place = InWorld(at);
        var scale = Scale;
        var obstacle = state.Layer.Obstacle;
        return Air(batch =>
        {
            if (obstacle?.Blocks(batch.Eye) != true) draw(batch, place, scale);
        });
    }

    public Site Halo(Paint paint, Xyz at, double size, double strength = 0.5) => Air(at, (batch, place, scale) =>
        batch.Billboard(Stamps.Glow, place, (float)size * scale,
            new(paint.Color, (float)strength * Ambience.Pulse(place) * Ambience.Clearance(batch, place))));

    public Site Flame(Xyz at, double size) =>
        Lamp(0xFF9A40, at.Metres + Vector3.UnitY * (float)size, size * 9, 2.2)
            .Air(at, (batch, place, scale) => Ambience.Fire(batch, place, (float)size * scale));

    void Bake()
    {
        var vertices = new List<Vertex>();
        var indices = new List<int>();
        foreach (var (layer, mesh) in layers)
        {
            layer.Obstacle?.Include(mesh);
            if (layer.Flat || layer.Opacity < 1 || layer.Material == Material.Liquid || layer.Material == Material.Foliage) continue;
            indices.AddRange(mesh.Indices.Select(index => index + vertices.Count));
            vertices.AddRange(mesh.Vertices);
        }
        var solids = new TriangleTree(vertices, indices);
        Workers.ForEach(layers.Where(pair => pair.Key.Material != Material.Liquid), pair =>
        {
            if (pair.Key.Material != Material.Foliage) AmbientBaker.Bake(pair.Value, ShadeReach, Count(ShadeRays), ShadeStrength, solids);
            foreach (ref var vertex in CollectionsMarshal.AsSpan(pair.Value.Vertices))
            {
                foreach (var light in lights) vertex.Lamplight += light(vertex.Position, vertex.Normal);
                if (pair.Key.Flat) vertex.Albedo *= Stain(vertex.Position);
            }
        });
    }
}

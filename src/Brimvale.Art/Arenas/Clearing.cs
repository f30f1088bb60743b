using System.Numerics;
using System.Runtime.InteropServices;
using Brimvale.Art.Colors;
using Brimvale.Art.Effects;
using Brimvale.Engine;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Arenas;

/// <summary>
/// The jungle clearing: a sunny round place to fight in, darker and denser towards the rim, with a temple gate as its landmark.
/// It is modelled from the gate's point of view, with the gate at -z, and turned round when it is finished.
/// </summary>
public sealed class Clearing
{
    public static readonly Arena Arena = new("jungle-clearing", lush => new Clearing(lush).Build())
    {
        Lighting = new()
        {
            SunDirection = new(-0.62f, 0.88f, -0.22f), Dapples = 0.75f, Earth = Earth,
            Fog = Hex(0xA9D8C4), FogTowardsSun = Hex(0xFFE9B0), Sky = new(Hex(0x5CBECD), new(White, 0.6f)),
        },
    };

    static readonly Matrix4x4 HalfTurn = Matrix4x4.CreateRotationY(MathF.PI);

    readonly List<Vector3> fires = [];
    readonly MeshBuilder ground = new(), paving = new(), temple = new(), stone = new(), wood = new(), outerWood = new(), farWood = new() { Quality = 0.5f }, leaves = new(), undergrowth = new();
    readonly Random random = new(21);
    readonly float lush;

    Clearing(float lush) => this.lush = leaves.Quality = undergrowth.Quality = lush;

    Scenery Build()
    {
        Floor();
        Ruins();
        Trees();
        Bushes();
        Ivy();
        Meadow();
        Shade();
        return new Scenery { Frame = HalfTurn, Air = DrawAir }
            .Add(Material.Ground, ground)
            .Add(Material.Backdrop, paving, temple, outerWood)
            .Add(Material.Scenery, stone, wood)
            .Add(Material.Foliage, farWood, leaves, undergrowth);
    }

    void DrawAir(EffectBatch batch)
    {
        Ambience.Shafts(batch, Arena.Lighting.SunDirection, Time.Now);
        for (int side = -1; side <= 1; side += 2) batch.Billboard(Stamps.Glow, new(0.74f * side, 7.4f, 13.3f), 0.9f, new(Hex(0xFFB43A), 0.7f));
        foreach (var fire in fires) Ambience.Fire(batch, Vector3.Transform(fire, HalfTurn), 0.55f, Time.Now + fire.X);
        Ambience.Motes(batch, Vector3.Zero, Time.Now);
    }

    /// <summary>The heroes' way from the camp, and the camera's behind them.</summary>
    static bool OnTheWayIn(float x, float z, float margin) => z > 0 && MathF.Abs(x) < 3 + margin;

    /// <summary>Flat where the fight is, rising towards the trees.</summary>
    static float HeightAt(float x, float z)
    {
        float r = MathF.Sqrt(x * x + z * z), rise = MathF.Max(0, r - 8.5f);
        float path = MathF.Min(1, 1.6f * MathF.Exp(-x * x / 20));
        return rise * 0.16f * (1 - path) + 0.05f * MathF.Sin(x * 0.9f + 1) * MathF.Sin(z * 0.7f) * MathF.Min(1, rise) * (1 - path);
    }

    /// <summary>A place on the ground between two radii, but not on the path to the gate.</summary>
    bool Spot(float near, float far, float pathWidth, out float x, out float z)
    {
        float a = random.NextSingle() * MathF.Tau, r = near + (far - near) * MathF.Sqrt(random.NextSingle());
        (x, z) = (MathF.Sin(a) * r, MathF.Cos(a) * r);
        return MathF.Abs(x) > pathWidth;
    }

    /// <summary>Rings that get wider outwards: fine shade where the fight is, few triangles far away.</summary>
    void Floor()
    {
        float[] radii = [0.001f, 0.5f, 1.2f, 1.9f, 2.6f, 3.3f, 4f, 4.7f, 5.4f, 6.1f, 6.8f, 7.5f, 8.2f, 9f, 10f, 11.2f, 12.6f, 14.5f, 17f, 20f, 23f, 26f, 30f, 35f, 42f];
        ground.Grid(72, radii.Length - 1, (u, v) =>
        {
            float r = radii[(int)MathF.Round(v * (radii.Length - 1))], a = -u * MathF.Tau, x = MathF.Sin(a) * r, z = MathF.Cos(a) * r;
            return new(x, HeightAt(x, z), z);
        }, 180, closed: false);
        foreach (ref var v in CollectionsMarshal.AsSpan(ground.Vertices))
        {
            float x = v.Position.X, z = v.Position.Z, r = MathF.Sqrt(x * x + z * z);
            float patch = 0.5f + 0.5f * MathF.Sin(x * 0.8f + 2 * MathF.Sin(z * 0.5f)) * MathF.Sin(z * 0.9f + 1.3f);
            float path = MathF.Exp(-MathF.Pow(x + 0.6f * MathF.Sin(z * 0.5f), 2) / 3.2f) * (MathF.Abs(z) > 3 ? 1 : 0.45f);
            // on the ground, brush means the share of grass
            v.Brush = Math.Clamp(0.30f + 0.55f * patch + 0.35f * Math.Clamp((r - 6) / 4, 0, 1) - 0.75f * path - 0.25f * MathF.Exp(-r * r / 20), 0, 1);
            v.Albedo = GrassDark.Mix(Hex(0x8FBF40), 0.35f + 0.5f * patch).Mix(Hex(0x2F6E4A), Math.Clamp((r - 8) / 8, 0, 0.8f));
        }
    }

    void Ruins()
    {
        Masonry.Plaza(paving, 5.6f);
        Masonry.Gate(temple, -14.5f);
        Masonry.Pillar(stone, -4.6f, -8.6f, 3.9f, 0.52f, 1);
        Masonry.Pillar(stone, 4.7f, -9.2f, 5.2f, 0.52f, 2, broken: false);
        Masonry.Pillar(stone, -6.4f, -3.2f, 1.7f, 0.48f, 3);
        Masonry.Pillar(stone, 6.3f, -3.6f, 2.6f, 0.48f, 4);
        Masonry.Pillar(stone, 5.4f, 3.0f, 1.2f, 0.46f, 6);
        fires.Add(Masonry.Brazier(stone, -3.7f, -6.6f));
        fires.Add(Masonry.Brazier(stone, 3.9f, -7.0f));
        for (int i = 0; i < 34; i++)
            if (Spot(7.2f, 12.2f, 2.5f, out float x, out float z)) Masonry.Rubble(temple, x, z, 0.16f + 0.55f * MathF.Pow(random.NextSingle(), 3), 100 + i);
    }

    void Trees()
    {
        foreach (var (x, z, height, girth) in ((float, float, float, float)[])
            [(-8.2f, -9.5f, 8.5f, 0.75f), (8.6f, -11f, 9.5f, 0.85f), (-11.5f, -2.5f, 9f, 0.8f), (11.8f, -4f, 9.5f, 0.75f), (-6.5f, -17f, 10f, 0.8f), (6.8f, -18f, 10.5f, 0.8f), (-10.5f, 6f, 9f, 0.75f), (10.5f, 6.5f, 9f, 0.75f), (-6.5f, 13.5f, 9.5f, 0.8f), (6.5f, 14f, 9.5f, 0.8f)])
            Plants.Tree(x * x + z * z < 170 ? wood : outerWood, leaves, x, z, height, girth, (int)(x * 7 + z * 3 + 500));
        // the forest all round: cheap trees, the fog does the rest
        leaves.Quality = lush * 0.5f;
        for (int i = 0; i < 44; i++)
        {
            float a = i * MathF.Tau / 44 + 0.1f * random.NextSingle(), r = 19 + 4 * (i % 3) + 5 * random.NextSingle();
            float x = MathF.Sin(a) * r, z = MathF.Cos(a) * r;
            if (OnTheWayIn(x, z, 2)) continue;
            Plants.Tree(farWood, leaves, x, z, HeightAt(x, z) + 9 + random.NextSingle() * 5, 0.62f + 0.4f * random.NextSingle(), 700 + i, lush < 0.5f ? 2 : 3);
        }
        leaves.Quality = lush;
    }

    void Bushes()
    {
        // thicket that hides where the far trunks meet the ground
        leaves.Quality = lush * 0.5f;
        for (int i = 0; i < 42; i++)
        {
            float a = i * MathF.Tau / 42, r = 17.2f + 2 * random.NextSingle(), x = MathF.Sin(a) * r, z = MathF.Cos(a) * r, size = 2.0f + 1.3f * random.NextSingle();
            if (OnTheWayIn(x, z, size)) continue;
            Plants.Clump(leaves, new(x, HeightAt(x, z) + size * 0.35f, z), size, 800 + i, 40, 0.5f);
        }
        leaves.Quality = lush;
        // a hedge closes the rim
        for (int i = 0; i < 26; i++)
        {
            float a = (i + 0.5f) * MathF.Tau / 26, r = 10.2f + random.NextSingle() * 2.2f, x = MathF.Sin(a) * r, z = MathF.Cos(a) * r, size = 0.75f + random.NextSingle() * 0.75f;
            if (MathF.Abs(x) > 4.5f) Plants.Clump(leaves, new(x, HeightAt(x, z) + size * 0.45f, z), size, 300 + i, 34, 0.4f);
        }
    }

    void Ivy()
    {
        (float X, float Z, float Top, float Wide, float Fall)[] walls = [(-2.15f, -13.75f, 6.2f, 0.62f, 3.2f), (2.15f, -13.75f, 6.6f, 0.62f, 3.2f), (4.7f, -8.6f, 5.6f, 0.42f, 3.2f), (-4.6f, -8.02f, 3.3f, 0.42f, 3.2f), (0, -13.45f, 8.3f, 1.6f, 0.5f)];
        for (int i = 0; i < 60 + 90 * lush; i++)
        {
            var wall = walls[i % walls.Length];
            float u = random.NextSingle() * 2 - 1, fall = MathF.Pow(random.NextSingle(), 1.6f) * wall.Fall * (1 - 0.5f * MathF.Abs(u));
            Plants.Leaf(leaves, new(wall.X + u * wall.Wide, wall.Top - fall, wall.Z - 0.1f * u * u), new(u * 0.4f, -0.6f, 0.75f), 0.34f + 0.16f * random.NextSingle(), 0.13f, Hex(0x2A7A48), Hex(0x9CCF4E), 0.25f, 2);
        }
        Plants.Creeper(leaves, new(-7.8f, 8.2f, -9f), new(-1.4f, 7.9f, -13.8f), 1.3f, 1);
        Plants.Creeper(leaves, new(8.2f, 8.8f, -10.4f), new(1.5f, 8.0f, -13.8f), 1.6f, 2);
    }

    void Meadow()
    {
        for (int i = 0; i < 24 + 20 * lush; i++)
            if (Spot(7.6f, 11, 2.2f, out float x, out float z)) Plants.BroadPlant(undergrowth, x, z, 0.65f + random.NextSingle() * 0.7f, 400 + i, 7, i % 5 == 0 ? Hex(0xE8506A) : null);
        for (int i = 0; i < 900 * lush; i++)
        {
            Spot(2.5f, 11, 0, out float x, out float z);
            if (x * x + z * z < 29 && random.NextSingle() < 0.72f) continue;
            var at = new Vector3(x, HeightAt(x, z), z);
            Plants.Tuft(undergrowth, at, 0.10f + 0.14f * random.NextSingle(), i, GrassDark.Mix(Grass, 0.55f), Hex(0xA6CF4C).Mix(Hex(0xE6E46A), random.NextSingle() * 0.5f));
            if (i % 6 == 0) Plants.Flower(undergrowth, at + new Vector3(0.12f, 0.17f, 0), 0.075f, i % 18 == 0 ? Hex(0xFF6FA0) : i % 12 == 0 ? Hex(0xFFF2D8) : Hex(0xFFA63A), i);
        }
    }

    /// <summary>Everything darkens everything near it; only the paving, which lies on the ground, must not blacken the ground.</summary>
    void Shade()
    {
        var all = new MeshBuilder();
        foreach (var part in (MeshBuilder[])[ground, temple, stone, wood, outerWood, farWood, leaves])
        {
            int first = all.Vertices.Count;
            all.Vertices.AddRange(part.Vertices);
            all.Indices.AddRange(part.Indices.Select(i => i + first));
        }
        var tree = new TriangleTree(all.Vertices, all.Indices);
        AmbientBaker.Bake(ground, 1.6f, 48, 0.95f, tree);
        AmbientBaker.Bake(temple, 1.2f, 48, 0.9f, tree);
        AmbientBaker.Bake(stone, 1.2f, 48, 0.9f, tree);
        AmbientBaker.Bake(wood, 1.4f, 32, 0.9f, tree);
        AmbientBaker.Bake(outerWood, 1.4f, 32, 0.9f, tree);
        AmbientBaker.Bake(farWood, 1.4f, 16, 0.9f, tree);
        AmbientBaker.Bake(leaves, 1.2f, 24, 0.75f, tree);
        AmbientBaker.Bake(paving, 0.5f, 32, 0.8f);
        // dark joints between the slabs
        foreach (ref var v in CollectionsMarshal.AsSpan(ground.Vertices)) v.Occlusion *= 0.45f + 0.55f * Math.Clamp((v.Position.Length() - 4.3f) / 1.4f, 0, 1);
    }
}

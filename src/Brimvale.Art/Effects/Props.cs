using Brimvale.Engine.Geometry;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Effects;

/// <summary>
/// The solid things in effects. What is thrown has a radius of about 1; what encloses a body stands on the ground, 1 wide and 1 high.
/// </summary>
public static partial class Props
{
    static readonly Vector3 China = Hex(0xFFF6E6), Crust = Hex(0xC8702A), Copper = Hex(0xF08C46);

    public static readonly Model Bowl = Sculpt(m =>
    {
        m.Color(Cook, China, -0.5f, 0.1f).Surface(0.4f).Lathe([new(0.45f, -0.55f), new(0.85f, -0.2f), new(1, 0.3f), new(0.86f, 0.32f)], 12);
        m.Color(Hex(0xFFB02E)).Blob(0, 0.3f, 0, 0.84f, 0.14f, 0.84f, 5);
        m.Color(Grass).Blob(0.2f, 0.44f, 0.1f, 0.26f, 0.07f, 0.18f, 4);
    });

    public static readonly Model Roast = Sculpt(m =>
    {
        m.Color(China).Surface(0.4f).Lathe([new(0.6f, -0.45f), new(1.15f, -0.28f), new(0.8f, -0.3f)], 14);
        m.Color(Crust.Dim(0.75f), Hex(0xF0A040), -0.3f, 0.5f).Blob(0, 0.1f, 0, 0.72f, 0.5f, 0.56f, 6);
        foreach (float side in (float[])[-1, 1])
        {
            m.Color(Crust).Blob(0.35f, 0.2f, side * 0.48f, 0.36f, 0.28f, 0.24f, 4);
            m.Color(China).Tube([new(0.55f, 0.3f, side * 0.48f), new(0.8f, 0.52f, side * 0.48f), new(0.95f, 0.66f, side * 0.48f)],
                [0.08f, 0.07f, 0.15f], 5, 1);
        }
    });

    public static readonly Model Pancake = Sculpt(m =>
    {
        m.Paint = p => Hex(0xE0923A).Mix(Hex(0xFFE2A0), p.X * p.X + p.Z * p.Z);
        m.Lathe([new(0.5f, -0.14f), new(0.9f, -0.13f), new(1, 0), new(0.9f, 0.13f), new(0.5f, 0.14f)], 12);
        m.Color(Hex(0xFFF070)).Box(new(0, 0.22f, 0), new(0.45f, 0.2f, 0.45f));
    });

    public static readonly Model Lid = Sculpt(m =>
    {
        m.Color(Copper.Dim(0.8f), Copper, 0, 0.4f).Surface(0.8f)
            .Lathe([new(1, -0.04f), new(1, 0.05f), new(0.86f, 0.08f), new(0.6f, 0.34f), new(0.15f, 0.46f)]);
        m.Color(Gold).Blob(0, 0.6f, 0, 0.2f, 0.17f, 0.2f, 4);
    });

    public static readonly Model Potato = Sculpt(m =>
    {
        m.Color(Hex(0xA8682E), Hex(0xE6B068), -0.6f, 0.6f)
            .Blob(default, new(1, 0.7f, 0.72f), 6, warp: p => p * (1 + 0.08f * MathF.Sin(p.X * 5 + p.Y * 3)));
        m.Color(Ink).Tube([new(0, 0.6f, 0), new(0.1f, 1, 0), new(0, 1.3f, 0)], [0.09f, 0.08f, 0.08f], 5, 1);
    });

    public static readonly Model Scroll = Sculpt(m =>
    {
        m.Color(Ivory.Dim(0.85f), China, -0.8f, 0.8f).Box(default, new(1.2f, 1.6f, 0.06f));
        foreach (float end in (float[])[-1, 1]) m.Tube([new(-0.66f, end * 0.85f, 0), new(0.66f, end * 0.85f, 0)], [0.17f, 0.17f], 6, 1);
        for (int line = 0; line < 3; line++) m.Color(Leather).Box(new(0, 0.45f - line * 0.22f, 0), new(0.8f, 0.07f, 0.09f), 0.01f);
        m.Color(Hue.Wine.Deep).Blob(0.2f, -0.38f, 0, 0.24f, 0.24f, 0.1f, 4);
    });

    public static readonly Model Pineapple = Sculpt(m =>
    {
        m.Color(Hex(0xB05818), Hex(0xF8B830), -1, 0.8f).Rock(default, new(0.8f, 1, 0.8f), 3, cuts: 22, detail: 6)
            .Color(GrassDark, Grass, 0.8f, 1.7f);
        for (int i = 0; i < 5; i++) m.Tube([Vector3.UnitY * 0.7f, Round(i, 5) * 0.55f + Vector3.UnitY * 1.7f], [0.26f, 0.02f], 4, 1);
    });

    public static readonly Model PepperMill = Sculpt(m =>
    {
        m.Color(Bark, Hex(0xD88C48), -1, 0.6f).Surface(0.5f)
            .Lathe([new(0.42f, -1), new(0.44f, -0.7f), new(0.25f, -0.1f), new(0.38f, 0.4f)], 10);
        m.Blob(0, 0.72f, 0, 0.42f, 0.32f, 0.42f, 5).Color(Gold).Lathe([new(0.46f, -1.05f), new(0.47f, -0.82f)], 10);
        m.Tube([new(0, 1, 0), new(0, 1.18f, 0), new(0.6f, 1.18f, 0), new(0.6f, 1.45f, 0)], [0.06f, 0.06f, 0.06f, 0.12f], 5, 1);
    });

    public static readonly Model IceLump =
        Sculpt(m => m.Color(Hue.Ice.Deep, White, -1, 1).Surface(0.7f).Rock(default, new(1.1f), 5, detail: 5));

    /// <summary>Black plates with a glowing heart that shows between them.</summary>
    public static readonly Model Coal = Sculpt(m =>
    {
        m.Color(Hue.Fire.Deep).Surface(-0.7f).Blob(default, new(0.84f), 5).Color(Hex(0x382834), Hex(0x705058), -1, 1).Surface();
        for (int plate = 0; plate < 6; plate++)
            m.Rock(Vector3.Zero.WithElement(plate / 2, plate % 2 - 0.5f), new(0.6f), plate, cuts: 8, detail: 4);
    });

    public static readonly Model JellyMould = Sculpt(m => m.Color(Hex(0xF02888), Hue.Rose.Deep, 0, 1).Surface(-0.12f).Lathe(
        [new(1, 0), new(1.02f, 0.2f), new(0.94f, 0.45f), new(0.8f, 0.52f), new(0.78f, 0.78f), new(0.6f, 0.96f), new(0.2f, 1)],
        24, crease: 80,
        warp: p => (p * (1 + 0.07f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 8))) with { Y = p.Y }));

    public static readonly Model Cherry = Sculpt(m =>
    {
        m.Color(China).Blob(0, 0, 0, 1.5f, 0.6f, 1.5f, 5);
        m.Color(Hue.Wine.Deep).Surface(0.9f).Blob(0, 1, 0, 0.8f, 0.75f, 0.8f, 5);
    });

    public static readonly Model Crystals = Sculpt(m =>
    {
        Vector2[] shard = [new(0.6f, 0), new(1, 0.72f), new(0.01f, 1)];
        m.Color(Hex(0x2C9CF0), Hex(0x8CE0FF), 0, 1).Surface(-0.3f).Lathe(shard, 6, crease: 5, warp: p => p * new Vector3(0.72f, 1, 0.72f));
        for (int i = 0; i < 7; i++)
        {
            var outwards = Round(i, 7);
            var tall = 0.34f + 0.11f * (i * 2 % 3);
            m.Lathe(shard, 5, crease: 5, warp: p => p * new Vector3(0.26f, tall, 0.26f) + outwards * (0.6f + p.Y * tall));
        }
    });

    public static readonly Model Cage = Sculpt(m =>
    {
        m.Color(Hex(0x2A1C44), Hue.Shadow.Bright, 0, 1).Surface(0.5f);
        for (int i = 0; i < 8; i++)
            m.Tube([Round(i, 8) * 0.85f, Round(i, 8) + Vector3.UnitY * 0.5f, Round(i, 8) * 0.72f + Vector3.UnitY],
                [0.1f, 0.08f, 0.015f], 5, 2);
        m.Lathe([new(0.93f, 0.36f), new(1.08f, 0.4f), new(0.93f, 0.46f)], 8, ring: true);
    });

    /// <summary>In metres.</summary>
    public static readonly Model Banner = Sculpt(m =>
    {
        m.Color(Wood).Tube([default, new(0, 2.9f, 0)], [0.05f, 0.04f], 6, 1)
            .Tube([new(-0.5f, 2.65f, 0), new(0.5f, 2.65f, 0)], [0.04f, 0.04f], 5, 1);
        m.Color(Knight.Dim(0.75f), Knight, 1.6f, 2.6f)
            .Plate([new(-0.42f, 2.62f), new(-0.42f, 1.7f), new(0, 1.45f), new(0.42f, 1.7f), new(0.42f, 2.62f)], 0.11f);
        m.Color(Gold).Surface(0.7f).Blob(0, 3, 0, 0.09f, 0.17f, 0.09f, 4);
        m.Plate([new(-0.2f, 2.38f), new(-0.2f, 2.08f), new(0, 1.86f), new(0.2f, 2.08f), new(0.2f, 2.38f)], 0.16f);
    });

    static Vector3 Round(int index, int count) => Strokes.Outwards(index * MathF.Tau / count);

    static Model Sculpt(Action<MeshBuilder> sculpt)
    {
        var mesh = new MeshBuilder();
        sculpt(mesh);
        return new(new(mesh));
    }
}

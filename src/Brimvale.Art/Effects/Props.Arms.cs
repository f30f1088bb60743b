using Brimvale.Engine.Geometry;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Effects;

// The knight's giant arms, which shine by themselves, and what comes out of the ground.
public static partial class Props
{
    /// <summary>It stands on the end of its handle, and the middle of its head is 1 above that.</summary>
    public static readonly Model Hammer = Sculpt(m =>
    {
        m.Color(Gold).Surface(-0.12f).Tube([default, new(0, 1.24f, 0)], [0.045f, 0.04f], 6, 1).Blob(default, new(0.08f), 4);
        foreach (float side in (float[])[-1, 1]) m.Box(new(side * 0.27f, 1, 0), new(0.12f, 0.44f, 0.44f));
        m.Color(Knight, Hue.Knightly.Bright, 0.8f, 1.3f).Box(Vector3.UnitY, new(0.5f, 0.36f, 0.36f));
    });

    /// <summary>It lies level and points ahead, with its broad side to the side.</summary>
    public static readonly Model Sword = Sculpt(m =>
    {
        m.At(Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateRotationZ(1))
            .Color(Hue.Steel.Deep, White, -0.6f, 0.8f).Surface(-0.3f)
            .Plate([new(-0.15f, -0.5f), new(-0.19f, 0.6f), new(0, 1), new(0.19f, 0.6f), new(0.15f, -0.5f)], 0.08f, 0.03f);
        m.Color(Gold).Box(new(0, -0.52f, 0), new(0.7f, 0.13f, 0.15f)).Tube([new(0, -0.5f, 0), new(0, -1, 0)], [0.06f, 0.08f], 5, 1);
    });

    public static readonly Model Shield = Sculpt(m =>
    {
        Vector2[] outline = [new(0, 1), new(0.78f, 0.75f), new(0.7f, -0.3f), new(0, -1), new(-0.7f, -0.3f), new(-0.78f, 0.75f)];
        m.Color(Gold).Surface(-0.12f).Plate(outline, 0.1f);
        m.Color(Knight, Hue.Knightly.Bright, -1, 1).Plate([.. outline.Select(corner => corner * 0.8f)], 0.18f);
    });

    /// <summary>Slabs of the floor, heaved up in a ring.</summary>
    public static readonly Model Slabs = Sculpt(m =>
    {
        m.Color(Hex(0x403848), Hex(0xA89888), 0, 0.9f);
        Ring(m, count: 13, thick: 0.15f, lean: 0.16f, sides: 4, shoulder: 0.75f);
    });

    public static readonly Model Briars = Spikes(0x1C1428, 0xF03C8C), Icicles = Spikes(0x1C1850, 0xA8A0FF),
        Obsidian = Spikes(0x180C18, 0xFF4818);

    /// <summary>Black at the root, as all that monsters make, and in its family's colour at the tips.</summary>
    static Model Spikes(int root, int tip) => Sculpt(m =>
    {
        m.Color(Hex(root), Hex(tip), 0.3f, 1).Surface(-0.2f);
        Ring(m, count: 9, thick: 0.2f, lean: 0.45f, sides: 5, shoulder: 0.4f);
    });

    static void Ring(MeshBuilder m, int count, float thick, float lean, int sides, float shoulder)
    {
        for (int i = 0; i < count; i++)
        {
            float tall = 0.5f + 0.5f * Strokes.Scatter(i * 2 + 1);
            var outwards = Strokes.Outwards((i + 0.5f * Strokes.Scatter(i)) * MathF.Tau / count);
            m.Lathe([new(1, -0.1f), new(0.7f, shoulder), new(0.01f, 1)], sides, crease: 5,
                warp: p => p * new Vector3(thick, tall, thick) + outwards * (1 - lean + p.Y * tall * lean));
        }
    }
}

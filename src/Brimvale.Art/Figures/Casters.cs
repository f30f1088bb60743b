using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.HeroParts;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Figures;

/// <summary>The monsters that do magic: a shaman behind a mask as big as himself, a druid grown together with the forest.</summary>
public static class Casters
{
    const float Tau = MathF.Tau;
    static readonly int[] Sides = [1, -1];
    static readonly Vector3 Ivory = Palette.Ivory;

    public static FigureKind MakeShaman() => FigureBuilder.Make("Shaman", new(
        hips: 0.40f, waist: 0.48f, chest: 0.60f, neck: 0.80f, shoulder: new(0.20f, 0.76f), upperArm: 0.18f, forearm: 0.18f,
        hipWidth: 0.10f, knee: 0.23f, ankle: 0.075f, trail: new(0, 0.80f + 0.50f, 0.02f), Bone.Head, lean: 0.05f), SculptShaman, ClipLibrary.Caster, new()
        {
            [Socket.Grip] = (Bone.HandR, new(0, -0.07f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.07f, 0.85f)),
            [Socket.Crown] = (Bone.Head, new(0, 1.0f, 0)), [Socket.Heart] = (Bone.Chest, default),
        }, 1.6f);

    public static FigureKind MakeDruid() => FigureBuilder.Make("Druid", new(
        hips: 0.62f, waist: 0.74f, chest: 0.92f, neck: 1.18f, shoulder: new(0.23f, 1.10f), upperArm: 0.25f, forearm: 0.23f,
        hipWidth: 0.11f, knee: 0.35f, ankle: 0.10f, trail: new(0, 1.08f, -0.16f), Bone.Chest, lean: 0.06f), SculptDruid, ClipLibrary.Caster, new()
        {
            [Socket.Grip] = (Bone.HandR, new(0, -0.07f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.07f, 1.15f)),
            [Socket.Crown] = (Bone.Head, new(0, 0.95f, 0)), [Socket.Heart] = (Bone.Chest, default),
        }, 2.0f);

    static void SculptShaman(FigureBuilder f)
    {
        Vector3 skin = Hex(0x5C7FD0), dark = Hex(0x33408F), straw = Hex(0xE8C060), strawDark = Hex(0xA8702C), wood = Hex(0xB06A3A), red = Hex(0xE23B30), teal = Hex(0x1FB5A8), glow = Hex(0xFF5AD8);
        foreach (var (leg, shin, foot) in ((Bone, Bone, Bone)[])[(Bone.LegL, Bone.ShinL, Bone.FootL), (Bone.LegR, Bone.ShinR, Bone.FootR)])
        {
            f.Chain(leg, shin, 0.03f).Surface().Color(dark, skin, -0.3f, 0).Tube([new(0, 0, 0), new(0, -0.15f, 0.02f), new(0, -0.30f, 0)], [0.080f, 0.062f, 0.050f], 8, 2);
            f.On(foot).Color(dark, skin, -0.07f, 0.04f).Blob(0, -0.022f, 0.055f, 0.078f, 0.055f, 0.125f, 7, 2.3f);
            f.On(shin).Color(red).Lathe([new(0.05f, -0.10f), new(0.070f, -0.095f), new(0.070f, -0.05f), new(0.05f, -0.045f)], 9);
        }
        f.On(Bone.Chest).Color(dark, skin, -0.15f, 0.15f).Blob(0, 0.0f, 0, 0.195f, 0.20f, 0.16f, 8, 2.2f);
        // skirt of straw in two layers
        for (int layer = 0; layer < 2; layer++)
            for (int i = 0; i < 15; i++)
            {
                float a = (i + layer * 0.5f) * Tau / 15, length = 0.24f - 0.06f * layer;
                var d = new Vector3(MathF.Sin(a), 0, MathF.Cos(a));
                f.Skirt(0.02f, -0.2f, 0.5f).Color(strawDark, layer == 0 ? straw.Dim(0.85f) : straw, -length, 0.05f).Tube([d * 0.15f + new Vector3(0, 0.07f, 0), d * (0.21f + 0.01f * layer) + new Vector3(0, -0.05f, 0), d * (0.26f + 0.02f * layer) + new Vector3(0, 0.05f - length, 0)], [0.040f, 0.048f, 0.014f], 6, 1, 0.6f);
            }
        f.On(Bone.Hips).Color(red).Lathe([new(0.14f, 0.055f), new(0.188f, 0.06f), new(0.188f, 0.11f), new(0.14f, 0.115f)], 14, 0.95f);
        // necklace of teeth
        for (int i = -3; i <= 3; i++)
            f.On(Bone.Chest).Color(Ivory).Tube([new(0.052f * i, 0.085f - 0.012f * (9 - i * i) * 0.6f, 0.175f - 0.006f * i * i), new(0.056f * i, 0.02f - 0.012f * (9 - i * i) * 0.6f, 0.205f - 0.007f * i * i)], [0.020f, 0.004f], 5, 1);
        foreach (bool left in (bool[])[true, false])
        {
            var (arm, fore, hand) = left ? (Bone.ArmL, Bone.ForearmL, Bone.HandL) : (Bone.ArmR, Bone.ForearmR, Bone.HandR);
            float s = left ? 1 : -1;
            f.Chain(arm, fore, 0.035f).Color(dark, skin, -0.36f, 0).Tube([new(-0.02f * s, 0.01f, 0), new(0, -0.17f, 0), new(0, -0.34f, 0)], [0.066f, 0.050f, 0.052f], 8, 2);
            f.On(arm).Color(red).Lathe([new(0.05f, -0.12f), new(0.073f, -0.115f), new(0.073f, -0.08f), new(0.05f, -0.075f)], 9);
            f.On(fore).Color(Gold).Lathe([new(0.05f, -0.15f), new(0.070f, -0.145f), new(0.070f, -0.09f), new(0.05f, -0.085f)], 9);
            f.On(hand).Color(skin).Blob(0, -0.05f, 0.005f, 0.062f, 0.070f, 0.068f, 7, 2.3f);
            f.Mesh.Tube([new(-0.03f * s, -0.03f, 0.042f), new(-0.05f * s, -0.06f, 0.07f)], [0.025f, 0.021f], 5, 1);
        }

        f.On(Bone.Head).Color(dark, skin, 0, 0.4f).Blob(0, 0.24f, -0.03f, 0.24f, 0.24f, 0.22f, 9);
        // the mask
        int first = f.Mesh.Indices.Count;
        static Vector3 Bow(Vector3 p) => new(p.X, p.Y + 0.30f, p.Z + 0.25f - p.X * p.X * 1.1f - p.Y * p.Y * 0.28f);
        Vector2[] shield = Curves.Loop([new(-0.25f, 0.34f), new(0, 0.40f), new(0.25f, 0.34f), new(0.33f, 0.10f), new(0.24f, -0.20f), new(0, -0.36f), new(-0.24f, -0.20f), new(-0.33f, 0.10f)], 3);
        f.On(Bone.Head).Surface(0, 0.3f).Color(wood.Dim(0.7f), wood, -0.3f, 0.3f).Plate(shield, 0.07f, 0.02f, 0.03f, 35, Bow);
        var face = new Face(f.Mesh, first) { Lift = 0.003f };
        f.Mesh.Surface();
        face.Draw(Ivory, 0, 0.47f, [new(-0.19f, 0.11f), new(0, 0.16f), new(0.19f, 0.11f), new(0.13f, -0.01f), new(0, -0.05f), new(-0.13f, -0.01f)]);
        face.Draw(red, 0, 0.52f, Curves.Ellipse(0.05f, 0.05f, 12));
        foreach (int s in Sides)
        {
            face.Draw(Ink, 0.135f * s, 0.335f, Curves.Ellipse(0.092f, 0.062f, 14), 0.30f * s);
            face.Draw(glow, 0.135f * s, 0.33f, Curves.Ellipse(0.060f, 0.036f, 12), 0.30f * s, 0.9f);
            face.Draw(White, 0.135f * s, 0.33f, Curves.Ellipse(0.020f, 0.018f, 8), 0.30f * s, 0.9f);
            face.Draw(teal, 0.215f * s, 0.20f, [new(-0.05f, 0.045f), new(0.05f, 0.03f), new(0.045f, 0.0f), new(-0.05f, 0.01f)]);
            face.Draw(teal, 0.195f * s, 0.14f, [new(-0.045f, 0.04f), new(0.045f, 0.025f), new(0.04f, -0.005f), new(-0.045f, 0.01f)], lift: false);
        }
        face.Band(Hex(0x4A1030), 0, 0.10f, [new(-0.16f, 0.03f), new(0, 0.045f), new(0.16f, 0.03f)], [new(-0.13f, -0.045f), new(0, -0.075f), new(0.13f, -0.045f)], 3);
        for (int i = -2; i <= 2; i++)
        {
            face.Draw(Ivory, 0.054f * i, 0.118f, [new(-0.024f, 0.022f), new(0.024f, 0.022f), new(0, -0.025f)], lift: i == -2);
            if (i != 2) face.Draw(Ivory, 0.054f * i + 0.027f, 0.052f, [new(-0.022f, -0.014f), new(0.022f, -0.014f), new(0, 0.026f)], lift: false);
        }
        f.On(Bone.Head).Color(red.Dim(0.85f)).Box(new(0, 0.255f, 0.295f), new(0.075f, 0.17f, 0.09f), 0.03f);
        foreach (int s in Sides) f.Mesh.Color(Ivory).Tube([new(0.28f * s, 0.12f, 0.17f), new(0.40f * s, 0.12f, 0.20f), new(0.46f * s, 0.26f, 0.22f)], [0.045f, 0.036f, 0.006f], 7, 2);
        // fan of feathers
        for (int i = 0; i < 9; i++)
        {
            float a = (i - 4) * 0.29f, length = 0.48f - 0.018f * (i - 4) * (i - 4);
            var colors = (i % 3) switch { 0 => (red.Dim(0.7f), red), 1 => (Hex(0xE08A1A), Hex(0xFFD84A)), _ => (teal.Dim(0.6f), teal) };
            f.On(Bone.Trail, Matrix4x4.CreateRotationZ(-a) * Matrix4x4.CreateTranslation(0.24f * MathF.Sin(a), 0.10f * MathF.Cos(a) - 0.08f, (i % 2) * 0.025f)).Color(colors.Item1, colors.Item2, 0, length)
                .Sheet(2, 4, (x, t) => new(x * (0.078f * MathF.Sin(MathF.PI * MathF.Pow(t, 1.4f)) + 0.016f), length * t, -0.10f * t * t - 0.02f * x * x), 0.018f, 40);
        }

        // staff with a horned skull
        f.On(Bone.HandR, InHand).Surface(0, 0.3f).Color(Wood.Dim(0.6f), Wood, -0.5f, 0.7f).Tube([new(0, -0.50f, 0), new(0.012f, 0, 0), new(-0.01f, 0.40f, 0), new(0, 0.68f, 0)], [0.022f, 0.026f, 0.026f, 0.030f], 7, 2);
        f.Mesh.Surface().Color(Ivory.Dim(0.85f), White, 0.65f, 0.9f).Blob(0, 0.80f, 0.02f, 0.105f, 0.10f, 0.11f, 8, 2.2f, p => p with { X = p.X * (p.Y < 0 ? 0.78f : 1) });
        foreach (int s in Sides)
        {
            f.Mesh.Surface(-0.9f).Color(glow).Blob(0.042f * s, 0.795f, 0.115f, 0.026f, 0.030f, 0.018f, 6);
            f.Mesh.Surface().Color(Ivory).Tube([new(0.08f * s, 0.85f, 0), new(0.19f * s, 0.89f, 0), new(0.21f * s, 1.02f, 0)], [0.034f, 0.028f, 0.005f], 6, 2);
            f.Mesh.Color(red).Tube([new(0.03f * s, 0.66f, 0.01f), new(0.075f * s, 0.56f, 0.02f), new(0.07f * s, 0.45f, 0.02f)], [0.012f, 0.030f, 0.008f], 6, 1, 0.4f);
        }
    }

    static void SculptDruid(FigureBuilder f)
    {
        Vector3 bark = Hex(0x6B4A38), barkLight = Hex(0xA87C52), moss = Hex(0x3E7A4A), leaf = Hex(0x9CC64A), night = Hex(0x23413C), amber = Hex(0xFFB02E), autumn = Hex(0xE8742E);
        f.Legs(bark.Dim(0.7f), bark, barkLight);
        f.Skirt(0.0f, -0.52f, 0.6f).Surface(0, 0.4f).Color(night.Dim(0.8f), night, -0.5f, 0.1f).Lathe([new(0.15f, -0.50f), new(0.315f, -0.52f), new(0.245f, -0.25f), new(0.185f, 0.02f), new(0.17f, 0.16f)], 16, 0.92f, 50, 2, p => p.Y < -0.45f ? p with { Y = p.Y + 0.05f * MathF.Sin(7 * MathF.Atan2(p.X, p.Z)) } : p);
        f.On(Bone.Chest).Color(night, moss, -0.15f, 0.15f).Lathe([new(0.16f, -0.20f), new(0.205f, 0.0f), new(0.21f, 0.11f), new(0.10f, 0.24f)], 14, 0.86f, 60, 2);
        f.On(Bone.Spine).Surface().Color(barkLight).Tube([.. Enumerable.Range(0, 13).Select(i => new Vector3(MathF.Sin(i * Tau / 12) * 0.195f, 0.015f * (i % 2), MathF.Cos(i * Tau / 12) * 0.175f))], [.. Enumerable.Repeat(0.024f, 13)], 6, 1, round: false);

        // mantle: three tiers of leaves; the lowest swings
        for (int tier = 2; tier >= 0; tier--)
        {
            int n = 11 + tier * 2;
            for (int i = 0; i < n; i++)
            {
                float a = (i + 0.5f * (tier % 2)) * Tau / n, front = MathF.Max(0, MathF.Cos(a)), length = (0.26f + 0.07f * tier) * (1 - 0.35f * front);
                if (tier == 2 && front > 0.75f) continue;
                var turn = Matrix4x4.CreateRotationY(a) * Matrix4x4.CreateTranslation(f.Skeleton[Bone.Chest] + new Vector3(0, 0.21f - 0.10f * tier, 0.02f));
                var swing = tier == 2 ? Bone.Trail : Bone.Chest;
                f.Mesh.Skin = _ => ((byte)Bone.Chest, (byte)swing, tier == 2 ? 0.6f : 0);
                f.Mesh.Frame = turn;
                f.Mesh.Color(tier == 0 ? leaf : moss.Mix(leaf, 0.5f - 0.2f * tier), (i * 5 + tier) % 7 == 0 ? autumn : moss.Mix(night, 0.25f * tier), -length, 0).Sheet(2, 4, (x, t) =>
                {
                    float w = 0.088f * MathF.Sin(MathF.PI * MathF.Pow(t, 0.65f)) + 0.012f, r = 0.12f + 0.055f * tier + 0.15f * MathF.Sqrt(t) + 0.05f * t;
                    return new(x * w, 0.02f - length * t * (0.4f + 0.75f * t), r * (1 - 0.14f * MathF.Abs(MathF.Cos(a))));
                }, 0.016f, 35);
            }
        }
        foreach (bool left in (bool[])[true, false])
        {
            var (fore, hand) = left ? (Bone.ForearmL, Bone.HandL) : (Bone.ForearmR, Bone.HandR);
            float s = left ? 1 : -1;
            f.Chain(fore - 1, fore, 0.045f).Surface(0, 0.4f).Color(bark, barkLight, -0.5f, 0).Tube([new(-0.02f * s, 0.01f, 0), new(0, -0.24f, 0), new(0, -0.46f, 0)], [0.072f, 0.056f, 0.046f], 8, 2);
            f.On(fore).Color(night, moss, -0.2f, 0).Lathe([new(0.05f, -0.17f), new(0.118f, -0.20f), new(0.085f, -0.08f), new(0.06f, 0.02f)], 11);
            f.On(hand).Surface().Color(barkLight).Blob(0, -0.05f, 0.005f, 0.060f, 0.070f, 0.066f, 7, 2.3f);
            for (int i = -1; i <= 1; i++) f.Mesh.Tube([new(0.028f * i, -0.08f, 0.03f), new(0.034f * i, -0.13f, 0.055f)], [0.020f, 0.007f], 5, 1);
        }

        // face of bark deep in a hood of moss
        int first = f.Mesh.Indices.Count;
        f.On(Bone.Head).Surface(0, 0.5f).Color(bark, barkLight, 0, 0.35f).Blob(0, 0.24f, 0.02f, 0.225f, 0.255f, 0.215f, 11, 2.3f, p => p with { X = p.X * (1 - 0.35f * MathF.Pow(Math.Clamp(-p.Y / 0.25f, 0, 1), 2)) });
        var face = new Face(f.Mesh, first) { Lift = 0.003f };
        f.Mesh.Surface();
        foreach (int s in Sides)
        {
            face.Draw(Hex(0x2A1A20), 0.09f * s, 0.265f, Curves.Ellipse(0.068f, 0.060f, 14), 0.25f * s);
            face.Draw(amber, 0.09f * s, 0.262f, Curves.Ellipse(0.046f, 0.036f, 12), 0.25f * s, 0.9f);
            face.Draw(White, 0.086f * s, 0.264f, Curves.Ellipse(0.016f, 0.016f, 8), 0, 0.9f);
        }
        face.Band(Hex(0x2A1A20), 0, 0.12f, [new(-0.085f, -0.01f), new(-0.03f, 0.022f), new(0.03f, 0.022f), new(0.085f, -0.01f)], [new(-0.085f, -0.02f), new(-0.03f, -0.004f), new(0.03f, -0.004f), new(0.085f, -0.02f)], 2);
        f.On(Bone.Head).Surface(0, 0.4f).Color(barkLight).Tube([new(0, 0.27f, 0.215f), new(0, 0.19f, 0.265f), new(0, 0.17f, 0.235f)], [0.028f, 0.040f, 0.022f], 7, 2);
        foreach (int s in Sides) f.Mesh.Surface().Color(moss, leaf, 0.3f, 0.4f).Tube([new(0.02f * s, 0.32f, 0.225f), new(0.09f * s, 0.345f, 0.22f), new(0.17f * s, 0.385f, 0.16f)], [0.026f, 0.034f, 0.012f], 7, 2);
        static float Hood(float a) => 0.98f + 1.25f * Step((MathF.Abs(a) - 0.62f) / 0.5f);
        f.On(Bone.Head).Surface(0, 0.3f).Color(night, moss, -0.02f, 0.55f).Shell(new(0, 0.25f, -0.01f), new(0.285f, 0.305f, 0.285f), Hood, 0.045f, 24, 6, p => p with { Z = p.Z - 0.10f * Math.Clamp(p.Y / 0.3f, 0, 1) });
        // beard of moss
        for (int i = -2; i <= 2; i++)
            f.Mesh.Surface().Color(moss, leaf, -0.28f, 0.1f).Tube([new(0.052f * i, 0.09f, 0.175f - 0.012f * i * i), new(0.058f * i, -0.04f, 0.215f - 0.012f * i * i), new(0.05f * i, -0.20f + 0.035f * Math.Abs(i), 0.225f - 0.012f * i * i)], [0.046f, 0.050f, 0.010f], 7, 2);
        // antlers, with the last leaves of autumn
        foreach (int s in Sides)
        {
            f.Mesh.Surface(0, 0.3f).Color(barkLight, Ivory, 0.45f, 1.0f).Tube([new(0.13f * s, 0.46f, 0), new(0.27f * s, 0.60f, -0.02f), new(0.30f * s, 0.78f, 0), new(0.24f * s, 0.95f, 0.02f)], [0.040f, 0.036f, 0.028f, 0.007f], 7, 2);
            f.Mesh.Tube([new(0.25f * s, 0.58f, -0.02f), new(0.40f * s, 0.63f, 0.03f), new(0.46f * s, 0.76f, 0.05f)], [0.030f, 0.026f, 0.006f], 6, 2);
            f.Mesh.Tube([new(0.30f * s, 0.75f, 0), new(0.40f * s, 0.83f, -0.03f), new(0.42f * s, 0.93f, -0.04f)], [0.024f, 0.020f, 0.005f], 6, 2);
            f.Mesh.Surface();
            foreach (var (x, y) in ((float, float)[])[(0.44f, 0.74f), (0.26f, 0.90f), (0.35f, 0.61f)])
                f.Mesh.Color(autumn, amber, 0.5f, 1).Plate([new(x * s, y + 0.075f), new(x * s - 0.045f, y), new(x * s, y - 0.06f), new(x * s + 0.045f, y)], 0.022f, 0.006f, 0.004f, 25, p => p + new Vector3(0, 0, 0.05f));
        }

        // living staff round an amber heart
        f.On(Bone.HandR, InHand).Surface(0, 0.5f).Color(bark, barkLight, -0.7f, 1.0f).Tube([new(0.01f, -0.78f, 0), new(-0.015f, -0.3f, 0), new(0.014f, 0.2f, 0), new(0, 0.80f, 0)], [0.022f, 0.028f, 0.030f, 0.042f], 8, 2);
        foreach (int s in Sides) f.Mesh.Tube([new(0, 0.76f, 0), new(0.13f * s, 0.92f, 0.01f), new(0.11f * s, 1.10f, 0), new(0.02f * s, 1.22f, 0)], [0.034f, 0.034f, 0.026f, 0.007f], 7, 2);
        f.Mesh.Surface(-0.8f).Color(autumn, Hex(0xFFE08A), 0.92f, 1.12f).Blob(0, 1.00f, 0, 0.072f, 0.092f, 0.072f, 8);
        f.Mesh.Surface();
        foreach (var (x, y, t) in ((float, float, float)[])[(0.15f, 0.95f, 0.9f), (-0.15f, 1.05f, -0.9f), (0.03f, 0.55f, 1.2f)])
            f.Mesh.Color(moss, leaf, y - 0.06f, y + 0.08f).Plate([new(x, y + 0.07f), new(x - 0.035f, y), new(x, y - 0.05f), new(x + 0.035f, y)], 0.02f, 0.005f, 0.004f, 25);
    }
}

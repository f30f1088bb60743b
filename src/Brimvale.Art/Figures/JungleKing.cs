/*
 * Builds the boss figure: Make hands its proportions, sockets and ape clips to FigureBuilder
 * together with Sculpt, which models the body from legs to loincloth. Sculpt works on one shared
 * mesh builder whose bone, frame, surface and colour stay in force until they are set again, so a
 * bare f.Mesh call depends on the statements before it and reordering them can recolour or
 * misplace parts. Tufts adds rings and rows of fur in the frame its caller has chosen. Left and
 * right parts are mirrored by a sign on x, 1 for left and -1 for right.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.HeroParts;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Figures;

/// <summary>The boss: an ape twice as tall as the heroes, with a leafy mane and a crown of gold.</summary>
public static class JungleKing
{
    static readonly int[] Sides = [1, -1];

    /// <summary>
    /// Some sockets repeat positions from Sculpt: Eyes has the height of the drawn eyes, 0.40, and
    /// Crown sits near the tip of the crown's tall front point. Move them along with the model.
    /// </summary>
    public static FigureKind Make() => FigureBuilder.Make("Jungle king", new(
        hips: 1.00f, waist: 1.20f, chest: 1.72f, neck: 2.18f, shoulder: new(0.80f, 2.10f), upperArm: 0.74f, forearm: 0.74f,
        hipWidth: 0.34f, knee: 0.56f, ankle: 0.17f, trail: new(0, 2.20f, -0.25f), Bone.Chest, lean: 0.42f), Sculpt, ClipLibrary.Ape, new()
        {
            [Socket.Grip] = (Bone.HandR, new(0, -0.2f, 0.05f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.3f, 0.1f)),
            [Socket.Crown] = (Bone.Head, new(0, 1.15f, 0)), [Socket.Heart] = (Bone.Chest, new(0, 0, 0.3f)), [Socket.Eyes] = (Bone.Head, new(0, 0.40f, 0.52f)),
        }, 3.3f, 1.2f);

    /// <summary>Rows of fat tufts that point along the fall: fur without a texture.</summary>
    static void Tufts(MeshBuilder b, int count, Func<float, (Vector3 Root, Vector3 Fall)> place, float size)
    {
        // The flag ends up false whatever it was before, so calling this within a longer
        // Shadowless stretch would cut that stretch short.
        b.Shadowless = true;
        for (int i = 0; i < count; i++)
        {
            // Uses the middle of each step: four tufts get 0.125, 0.375, 0.625 and 0.875. As 0 and
            // 1 are never passed, a full ring does not put two tufts in one place.
            var (root, fall) = place((i + 0.5f) / count);
            // Starting a quarter of the fall behind the root buries the tuft's thick end in the
            // body.
            b.Tube([root - fall * 0.25f, root + fall * 0.45f, root + fall], [size * 0.7f, size, size * 0.12f], 6, 1);
        }
        b.Shadowless = false;
    }

    static void Sculpt(FigureBuilder f)
    {
        f.Mesh.SmallestShade = 0.5f;
        Vector3 fur = Hex(0x4A3A86), dark = Hex(0x2A2358), tip = Hex(0x7E66C8), hide = Hex(0xE8764A), hideLight = Hex(0xFFB27A), paint = Hex(0xFFF3D0), leaf = Hex(0x6FBF3F), leafDark = Hex(0x2C7A4A), jewel = Hex(0x35E0A0);

        foreach (var (leg, shin, foot, s) in ((Bone, Bone, Bone, float)[])[(Bone.LegL, Bone.ShinL, Bone.FootL, 1), (Bone.LegR, Bone.ShinR, Bone.FootR, -1)])
        {
            f.Chain(leg, shin, 0.12f).Surface(0, 0.3f).Color(dark, fur, -0.7f, 0).Tube([new(0, 0.05f, 0), new(0.03f * s, -0.42f, 0.05f), new(0, -0.75f, 0)], [0.34f, 0.26f, 0.20f], 11, 2);
            f.On(foot).Surface().Color(hide.Dim(0.75f), hide, -0.15f, 0.1f).Blob(0, -0.03f, 0.12f, 0.25f, 0.14f, 0.32f, 9, 2.4f);
            // Three toes 0.15 apart; the square sets the outer two back, at 0.39 against 0.42 for
            // the middle one.
            for (int i = -1; i <= 1; i++) f.Mesh.Blob(0.15f * i, -0.07f, 0.42f - 0.03f * i * i, 0.088f, 0.078f, 0.10f, 6);
        }

        // trunk: a wedge, shoulders twice as wide as the hips
        f.On(Bone.Hips).Surface(0, 0.3f).Color(dark, fur, -0.3f, 0.3f).Blob(0, 0.05f, 0.02f, 0.56f, 0.42f, 0.46f, 12, 2.3f);
        // The trunk spans two bones, so its weight is set by height: fully spine at 1.25, fully
        // chest at 1.65. This has to come before the Blob it is meant for. The heights are those
        // of the whole figure, unlike the warp below, which sees the blob's own coordinates.
        f.Mesh.Skin = p => ((byte)Bone.Spine, (byte)Bone.Chest, Step((p.Y - 1.25f) / 0.4f));
        f.Mesh.Frame = Matrix4x4.CreateTranslation(0, 1.66f, 0.16f);
        // The warp makes the wedge: at the top, 0.66 above the centre, x grows by 16 percent and z
        // moves 0.145 forward; at the bottom both go the other way.
        f.Mesh.Color(dark, fur, -0.6f, 0.4f).Blob(0, 0, 0, 0.80f, 0.66f, 0.56f, 16, 2.3f, p => new(p.X * (1 + 0.16f * p.Y / 0.66f), p.Y, p.Z + p.Y * 0.22f));
        // bare chest with war paint
        f.On(Bone.Chest).Surface(0.1f).Color(hide.Dim(0.85f), hideLight, -0.5f, 0.35f);
        foreach (int s in Sides) f.Mesh.Blob(0.25f * s, 0.10f, 0.50f, 0.29f, 0.23f, 0.17f, 10, 2.4f);
        f.Mesh.Blob(0, -0.30f, 0.38f, 0.38f, 0.33f, 0.20f, 10, 2.3f);

        foreach (bool left in (bool[])[true, false])
        {
            var (arm, fore, hand) = left ? (Bone.ArmL, Bone.ForearmL, Bone.HandL) : (Bone.ArmR, Bone.ForearmR, Bone.HandR);
            float s = left ? 1 : -1;
            // The knot at -0.74 is the elbow, matching the upperArm given in Make, and the last at
            // -1.44 stops just short of the wrist at -1.48. Changing the arm's proportions there
            // means moving these knots.
            f.Chain(arm, fore, 0.14f).Surface(0, 0.3f).Color(dark, fur, -1.4f, 0).Tube([new(-0.12f * s, 0.02f, 0), new(0.05f * s, -0.25f, 0), new(0, -0.74f, 0), new(0, -1.10f, 0.02f), new(0, -1.44f, 0)], [0.36f, 0.34f, 0.235f, 0.285f, 0.20f], 12, 2);
            f.On(arm).Color(fur, tip, -0.35f, 0.1f);
            // The angle covers about 88 degrees either way, so the cosine stays positive and s
            // turns the tufts to the outer side of each shoulder.
            Tufts(f.Mesh, 7, t => { float a = (t - 0.5f) * 3.6f; return (new(0.27f * s * MathF.Cos(a) + 0.02f * s, -0.18f, 0.30f * MathF.Sin(a)), new Vector3(0.10f * s * MathF.Cos(a), -0.30f, 0.09f * MathF.Sin(a))); }, 0.115f);
            f.On(fore).Color(fur, tip, -0.45f, -0.05f);
            // A full turn this time, so the ring needs no mirroring.
            Tufts(f.Mesh, 8, t => { float a = t * MathF.Tau; return (new(0.22f * MathF.Cos(a), -0.16f, 0.22f * MathF.Sin(a)), new Vector3(0.09f * MathF.Cos(a), -0.27f, 0.09f * MathF.Sin(a))); }, 0.10f);
            // bracer with a jewel
            f.On(fore).Surface(0.7f).Color(Gold.Dim(0.85f), Gold, -0.7f, -0.4f).Lathe([new(0.20f, -0.71f), new(0.292f, -0.70f), new(0.315f, -0.63f), new(0.292f, -0.56f), new(0.305f, -0.49f), new(0.22f, -0.48f)], 16, 1, 40);
            // Still in the forearm's frame; s puts the jewel on the outer side, at the widest part
            // of the bracer.
            f.Mesh.Surface(-0.5f).Color(jewel).Blob(0.29f * s, -0.595f, 0, 0.06f, 0.085f, 0.085f, 7);
            f.On(hand).Surface().Color(hide.Dim(0.8f), hide, -0.3f, 0).Blob(0, -0.15f, 0.02f, 0.25f, 0.235f, 0.25f, 10, 2.6f);
            // The fingers sit side by side from front to back, at z = 0.185, 0.07, -0.045 and
            // -0.16.
            for (int i = 0; i < 4; i++) f.Mesh.Blob(0.02f * s, -0.25f, 0.185f - 0.115f * i, 0.16f, 0.10f, 0.072f, 6, 2.4f);
            // The minus before s points the thumb inwards, towards the body.
            f.Mesh.Tube([new(-0.14f * s, -0.08f, 0.15f), new(-0.20f * s, -0.22f, 0.24f)], [0.095f, 0.08f], 7, 1);
        }

        // mane: two rings of big leaves and one of feathers round the neck
        var neck = new Vector3(0, 0.40f, 0.06f);
        f.Mesh.Shadowless = true;
        for (int ring = 0; ring < 2; ring++)
        {
            int n = ring == 0 ? 13 : 11;
            for (int i = 0; i < n; i++)
            {
                // Half a step of offset lets the second ring's leaves fill gaps in the first. The
                // remainder cycles through 0, 1, 2 and scales the lengths by 0.9, 1.0 and 1.1.
                // back is 0 in front and 1 behind the neck, where it raises the leaves.
                float a = (i + 0.5f * ring) * MathF.Tau / n, length = (ring == 0 ? 0.80f : 0.58f) * (0.9f + 0.2f * ((i * 7) % 3) / 2f), back = 0.5f - 0.5f * MathF.Cos(a);
                // Leaves within about 57 degrees of the front are cut to 72 percent, which leaves
                // more of the painted chest in view.
                if (MathF.Cos(a) > 0.55f) length *= 0.72f;
                // Turn first, then move: in the other order the neck's offset would be swung round
                // as well.
                var turn = Matrix4x4.CreateRotationY(a) * Matrix4x4.CreateTranslation(neck);
                f.On(Bone.Chest, turn).Surface(0.1f).Color(ring == 0 ? leafDark : leafDark.Mix(leaf, 0.4f), ring == 0 ? leaf : leaf.Mix(Hex(0xE8E060), 0.45f), 0.2f, -0.35f);
                float lift = ring * 0.09f + back * 0.05f;
                f.Mesh.Sheet(2, 4, (x, t) =>
                {
                    // The sine is 0 at both ends and largest about a third of the way along; the
                    // added 0.012 keeps root and tip from shrinking to nothing.
                    float w = 0.26f * MathF.Sin(MathF.PI * MathF.Pow(t, 0.62f)) * (1 - 0.25f * t) + 0.012f;
                    return new(x * w, lift + 0.16f + 0.20f * MathF.Sin(t * 2.4f) - length * t * t * 0.85f - 0.05f * MathF.Abs(x) * (1 - t), 0.30f + length * (0.80f * t) );
                }, 0.02f, 35);
            }
        }

        f.Mesh.Shadowless = false;

        // head: heavy brow, long jaw, tusks
        int first = f.Mesh.Indices.Count;
        f.On(Bone.Head).Surface(0, 0.2f).Color(dark, fur, 0, 0.6f).Blob(0, 0.34f, 0.05f, 0.43f, 0.43f, 0.41f, 13, 2.3f);
        f.Mesh.Surface().Color(hide, hideLight, 0.0f, 0.5f).Blob(0, 0.36f, 0.30f, 0.33f, 0.27f, 0.20f, 11, 2.5f);
        f.Mesh.Color(hide.Dim(0.85f), hideLight, -0.1f, 0.25f).Blob(0, 0.12f, 0.40f, 0.34f, 0.21f, 0.23f, 11, 2.4f, p => p with { X = p.X * (1 - 0.25f * MathF.Max(0, p.Y) / 0.2f) });
        // The index count in first was taken before the fur, mask and muzzle were added, so those
        // three shapes lie at or after it. A shape that the face should be drawn on belongs
        // between the two.
        var face = new Face(f.Mesh, first) { Lift = 0.005f };
        face.Band(Hex(0x4A1030), 0, 0.05f, [new(-0.27f, -0.05f), new(-0.16f, 0.035f), new(0, 0.055f), new(0.16f, 0.035f), new(0.27f, -0.05f)], [new(-0.27f, -0.06f), new(-0.16f, -0.085f), new(0, -0.095f), new(0.16f, -0.085f), new(0.27f, -0.06f)], 3);
        // Teeth are 0.054 wide and 0.066 apart, so they never overlap and only the first asks for
        // a lift. The square lowers the outer ones to follow the mouth: 0.082, 0.076, 0.058.
        for (int i = -2; i <= 2; i++) face.Draw(paint, 0.066f * i, 0.082f - 0.006f * i * i, [new(-0.027f, 0.014f), new(0.027f, 0.014f), new(0.018f, -0.050f), new(-0.018f, -0.050f)], lift: i == -2);
        face.Draw(Ink, 0.035f, 0.235f, Curves.Ellipse(0.024f, 0.03f, 8), 0.4f);
        face.Draw(Ink, -0.035f, 0.235f, Curves.Ellipse(0.024f, 0.03f, 8), -0.4f, lift: false);
        foreach (int s in Sides)
        {
            face.Draw(Hex(0xC8322A), 0.235f * s, 0.30f, [new(-0.07f, 0.035f), new(0.06f, 0.05f), new(0.05f, 0.015f), new(-0.06f, -0.005f)], 0.3f * s);
            face.Draw(Hex(0xC8322A), 0.245f * s, 0.235f, [new(-0.06f, 0.03f), new(0.05f, 0.045f), new(0.04f, 0.01f), new(-0.05f, -0.005f)], 0.3f * s, lift: false);
            // Each eye is layered from large to small, ink rim, yellow, red, pupil, and the order
            // matters because a later drawing covers an earlier one.
            face.Draw(Ink, 0.145f * s, 0.40f, Curves.Ellipse(0.092f, 0.070f, 14), 0.18f * s);
            face.Draw(Hex(0xFFE14A), 0.145f * s, 0.397f, Curves.Ellipse(0.074f, 0.054f, 14), 0.18f * s, 0.7f);
            face.Draw(Hex(0xC8322A), 0.132f * s, 0.395f, Curves.Ellipse(0.034f, 0.040f, 10), 0, 0.2f);
            face.Draw(Ink, 0.132f * s, 0.395f, Curves.Ellipse(0.016f, 0.028f, 8));
            // Back to solid shapes: On selects the head again for the brow, and the tusk, ear and
            // cheek tufts below rely on it.
            f.On(Bone.Head).Surface().Color(dark, fur, 0.4f, 0.55f).Tube([new(0.015f * s, 0.425f, 0.515f), new(0.15f * s, 0.485f, 0.505f), new(0.31f * s, 0.515f, 0.36f)], [0.062f, 0.080f, 0.045f], 8, 2);
            f.Mesh.Color(paint.Dim(0.85f), White, 0, 0.3f).Tube([new(0.215f * s, -0.02f, 0.53f), new(0.265f * s, 0.09f, 0.60f), new(0.255f * s, 0.235f, 0.61f)], [0.052f, 0.046f, 0.008f], 8, 2);
            f.Mesh.Color(hide).Blob(0.44f * s, 0.34f, 0.02f, 0.075f, 0.115f, 0.08f, 7);
            f.Mesh.Color(fur, tip, -0.15f, 0.2f);
            // The tufts run down the cheek from 0.255 to -0.015, moving slightly forward.
            Tufts(f.Mesh, 4, t => (new(0.39f * s, 0.30f - 0.36f * t, 0.20f + 0.10f * t), new Vector3(0.15f * s, -0.13f, 0.05f)), 0.095f);
        }

        // crown: heavy gold, pointed, with a fan of feathers behind
        var crown = Matrix4x4.CreateRotationX(-0.13f) * Matrix4x4.CreateTranslation(0, 0.66f, 0.02f);
        // Nine feathers fan out to 1.2 radians on either side. The middle one is 0.80 long and the
        // outermost 0.40.
        for (int i = 0; i < 9; i++)
        {
            float a = (i - 4) * 0.30f, length = 0.80f - 0.10f * MathF.Abs(i - 4);
            var colors = (i % 3) switch { 0 => (Hex(0xB3202A), Hex(0xFF5A3A)), 1 => (Hex(0xE0901A), Hex(0xFFD84A)), _ => (Hex(0x167A80), Hex(0x35D0C0)) };
            // Applied from left to right: fan out, lean back, then move to the root behind the
            // crown. The i % 2 term sets neighbours 0.03 apart in depth so that they don't share a
            // plane.
            f.On(Bone.Head, Matrix4x4.CreateRotationZ(-a) * Matrix4x4.CreateRotationX(-0.25f) * Matrix4x4.CreateTranslation(0.22f * MathF.Sin(a), 0.70f, -0.20f + (i % 2) * 0.03f)).Surface().Color(colors.Item1, colors.Item2, 0, length)
                .Sheet(2, 5, (x, t) => new(x * (0.115f * MathF.Sin(MathF.PI * MathF.Pow(t, 1.5f)) * 0.9f + 0.022f), length * t, -0.22f * t * t - 0.03f * x * x), 0.024f, 40);
        }
        f.On(Bone.Head, crown).Surface(0.75f).Color(Gold.Dim(0.8f), Gold.Mix(White, 0.15f), -0.05f, 0.25f).Lathe([new(0.30f, -0.05f), new(0.375f, -0.055f), new(0.385f, -0.01f), new(0.362f, 0.0f), new(0.375f, 0.13f), new(0.31f, 0.135f)], 20, 1, 40);
        for (int i = 0; i < 7; i++)
        {
            float a = i * MathF.Tau / 7;
            float h = i == 0 ? 0.34f : 0.23f;
            // Each point is pushed out to 0.352, close to the ring's radius, turned to its place
            // and only then tilted with the crown. The one at i = 0 faces forward and is the
            // tallest.
            f.On(Bone.Head, Matrix4x4.CreateTranslation(0, 0, 0.352f) * Matrix4x4.CreateRotationY(a) * crown).Surface(0.75f).Plate([new(-0.115f, 0.09f), new(0.115f, 0.09f), new(0.055f, 0.13f + h * 0.35f), new(0, 0.13f + h), new(-0.055f, 0.13f + h * 0.35f)], 0.06f, 0.016f, 0, 25, p => p with { Z = p.Z - p.X * p.X * 1.2f + p.Y * 0.12f });
            f.Mesh.Surface(-0.45f).Color(i % 2 == 0 ? jewel : Hex(0xFF4F5E)).Blob(0, 0.065f, 0.035f, 0.05f, 0.055f, 0.03f, 6);
            // Restores the gold, since the next Plate sets no colour and would otherwise take the
            // jewel's.
            f.Mesh.Color(Gold.Dim(0.8f), Gold.Mix(White, 0.15f), -0.05f, 0.25f);
        }

        // belt and loincloth
        f.On(Bone.Hips).Surface(0.5f).Color(Gold.Dim(0.9f)).Lathe([new(0.50f, 0.10f), new(0.60f, 0.11f), new(0.605f, 0.21f), new(0.52f, 0.22f)], 20, 0.84f, 50, 1, p => p with { Z = p.Z + 0.03f });
        // The squared x term curves the cloth back round the hips at its sides.
        f.Skirt(0.1f, -0.6f, 0.4f).Surface().Color(Hex(0x8E1F2C), Hex(0xD8402F), -0.5f, 0.1f).Sheet(4, 4, (x, t) => new(x * (0.25f + 0.04f * t), 0.14f - 0.66f * t + 0.06f * x * x * t, 0.52f + 0.05f * t - 0.12f * x * x), 0.03f);
        // A trim near the cloth's lower end. It uses the same -0.12 curve but lies about 0.02
        // further forward, which keeps it in front of the cloth; change both curves together.
        f.Skirt(0.1f, -0.6f, 0.4f).Surface(0.4f).Color(Gold).Sheet(4, 1, (x, t) => new(x * 0.295f, -0.42f - 0.08f * t + 0.06f * x * x, 0.583f - 0.12f * x * x), 0.045f);
        f.On(Bone.Hips).Surface().Color(Bone_, White, -0.1f, 0.3f).Blob(0, 0.18f, 0.56f, 0.13f, 0.125f, 0.10f, 9, 2.2f);
        // Eye sockets for the skull on the belt. They reach z = 0.665, barely past its front at
        // 0.66, so a larger skull would swallow them.
        foreach (int s in Sides) f.Mesh.Color(Ink).Blob(0.052f * s, 0.175f, 0.645f, 0.034f, 0.04f, 0.02f, 6);
    }

    /// <summary>
    /// The underscore keeps this colour apart from the type Bone, which a field of that name would
    /// hide inside this class.
    /// </summary>
    static readonly Vector3 Bone_ = Palette.Ivory;
}

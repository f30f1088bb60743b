/*
 * Sculpts body parts into the builder's one mesh, each in the space of its joint, with the bone
 * weights set before the shapes are emitted. Skin, frame and colour stay on the mesh between
 * calls, so every part sets its own first. Head also returns a Face bound to the skull, on which
 * eyes, brows and mouth are drawn afterwards.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Figures;

/// <summary>Parts that all people share: skull, arms, legs, cape.</summary>
public static class HeroParts
{
    /// <summary>Turns a thing modelled upright so that a hanging hand holds it pointing forward.</summary>
    public static readonly Matrix4x4 InHand = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, -0.07f, 0.02f);

    /// <summary>Head as tall as the trunk, big hands and feet. <paramref name="stout"/> widens shoulders and hips.</summary>
    public static Skeleton Skeleton(float stout = 1, Vector3? trail = null, Bone trailParent = Bone.Chest) => new(
        hips: 0.50f, waist: 0.59f, chest: 0.73f, neck: 0.955f, shoulder: new(0.225f * stout, 0.89f), upperArm: 0.19f, forearm: 0.17f,
        hipWidth: 0.112f * stout, knee: 0.28f, ankle: 0.09f, trail: trail ?? new(0, 0.90f, -0.15f), trailParent);

    /// <summary>
    /// Eases from 0 to 1 with no slope at either end, so blends show no crease; 0.25 gives 0.156,
    /// and input outside 0 to 1 is clamped.
    /// </summary>
    public static float Step(float t) { t = Math.Clamp(t, 0, 1); return t * t * (3 - 2 * t); }

    public static void Legs(this FigureBuilder f, Vector3 cloth, Vector3 boot, Vector3 trim, float shine = 0, float thick = 1)
    {
        foreach (var (leg, shin, foot) in ((Bone, Bone, Bone)[])[(Bone.LegL, Bone.ShinL, Bone.FootL), (Bone.LegR, Bone.ShinR, Bone.FootR)])
        {
            f.Chain(leg, shin).Surface().Color(cloth).Tube([new(0, 0, 0), new(0, -0.20f, 0.012f), new(0, -0.34f, 0)], [0.100f * thick, 0.088f * thick, 0.076f], 9, 2);
            f.On(shin).Surface(shine).Color(boot.Dim(0.78f), boot, -0.2f, 0).Lathe([new(0.074f, -0.18f), new(0.088f, -0.10f), new(0.108f, -0.02f), new(0.07f, -0.01f)], 11);
            f.On(shin).Surface().Color(trim).Lathe([new(0.10f, -0.045f), new(0.121f, -0.04f), new(0.123f, 0.0f), new(0.09f, 0.005f)], 11);
            // The lower limit on Y flattens the sole. Ahead of the joint the height shrinks
            // towards the toes: at Z 0.1 the factor is 0.84.
            f.On(foot).Surface(shine).Color(boot.Dim(0.7f), boot, -0.08f, 0.05f).Blob(0, -0.012f, 0.05f, 0.094f, 0.080f, 0.152f, 8, 2.5f, p => p with { Y = MathF.Max(p.Y, -0.070f) * (p.Z > 0 ? 1 - p.Z * 1.6f : 1) });
        }
    }

    public static void Arm(this FigureBuilder f, bool left, Vector3 sleeve, Vector3 hand, float thick = 1)
    {
        var (arm, forearm, palm) = left ? (Bone.ArmL, Bone.ForearmL, Bone.HandL) : (Bone.ArmR, Bone.ForearmR, Bone.HandR);
        // Left is +X, so s mirrors the offsets, and -s points towards the body.
        float s = left ? 1 : -1;
        f.Chain(arm, forearm, 0.045f).Surface().Color(sleeve).Tube([new(-0.02f * s, 0.01f, 0), new(0, -0.18f, 0), new(0, -0.34f, 0)], [0.078f * thick, 0.068f * thick, 0.058f * thick], 9, 2);
        f.On(palm).Color(hand).Blob(0, -0.055f, 0.005f, 0.068f, 0.080f, 0.076f, 7, 2.4f);
        f.On(palm).Tube([new(-0.03f * s, -0.03f, 0.05f), new(-0.05f * s, -0.065f, 0.078f)], [0.030f, 0.026f], 6, 1);
    }

    /// <summary>Skull with cheeks and a small chin, ears and nose. Returns the face to draw on.</summary>
    public static Face Head(this FigureBuilder f, Vector3 skin, float nose = 0.03f, float ears = 1)
    {
        // Taken before the skull is added, so that the Face casts onto the head and not onto parts
        // modelled earlier.
        int first = f.Mesh.Indices.Count;
        var b = f.On(Bone.Head).Surface();
        // cheeks are painted on the vertices: soft, and free
        b.Paint = p => skin.Mix(Blush, 0.62f * MathF.Exp(-((MathF.Abs(p.X) - 0.19f) * (MathF.Abs(p.X) - 0.19f) + (p.Y - 0.165f) * (p.Y - 0.165f)) / 0.0042f) * Step(p.Z * 8));
        b.Blob(0, 0.27f, 0.01f, 0.295f, 0.275f, 0.27f, 13, 2.25f, p =>
        {
            // 0 down to the middle of the skull, 1 at the chin. There the width falls to 0.78 and
            // the depth to 0.92, while the bulge round Y -0.09 makes the cheeks about 1.03 wide.
            float low = Math.Clamp(-p.Y / 0.27f, 0, 1);
            p.X *= 1 - 0.22f * low * low + 0.05f * MathF.Exp(-MathF.Pow((p.Y + 0.09f) / 0.07f, 2));
            p.Z *= 1 - 0.08f * low;
            return p;
        });
        // The Face keeps the mesh's current frame for all later drawing, so it must be made while
        // that is still the head's.
        var face = new Face(b, first);
        b.Color(skin.Mix(Blush, 0.25f)).Blob(0, 0.215f, 0.285f, nose * 1.1f, nose * 0.85f, nose, 6);
        if (ears > 0) foreach (int s in (int[])[1, -1]) b.Color(skin.Mix(Blush, 0.12f)).Blob(0.292f * s, 0.24f, -0.01f, 0.035f * ears, 0.062f * ears, 0.045f * ears, 6);
        return face;
    }

    /// <summary>Cape from the shoulders, swinging on the trail bone, with a hem and an emblem: players see its back all day.</summary>
    public static void Cape(this FigureBuilder f, Vector3 dark, Vector3 light, Vector3 trim, float length, Vector2[] emblem)
    {
        float top = f.Skeleton[Bone.Trail].Y;
        f.Mesh.Frame = Matrix4x4.CreateTranslation(0, top, 0);
        // Weights use heights in the figure's space, hence top is added back. The collar stays
        // with the chest from 0.02 above the trail joint, and 0.18 below it the cloth follows the
        // trail bone alone.
        f.Mesh.Skin = p => ((byte)Bone.Chest, (byte)Bone.Trail, Step((top + 0.02f - p.Y) / 0.2f));
        float Width(float t) => 0.215f + 0.15f * MathF.Sqrt(t);
        // Maps x from -1 to 1 across the back and t from 0 at the collar to 1 at the hem. Dividing
        // by 0.964, the sine of 1.3, puts the edges exactly at Width(t). Folds deepen with t, and
        // out_ pushes away from the back.
        Vector3 Shape(float x, float t, float out_)
        {
            float round = MathF.Cos(x * 1.45f), fold = MathF.Cos(x * 9.4f) * 0.024f * t;
            return new(MathF.Sin(x * 1.3f) / 0.964f * Width(t), 0.045f - length * t * (1 - 0.05f * x * x) - 0.05f * x * x * (1 - t), 0.03f - 0.22f * round - 0.10f * MathF.Pow(t, 1.4f) - fold - out_);
        }
        f.Mesh.Surface().Color(dark, light, -length, 0).Sheet(12, 6, (x, t) => Shape(x, t, 0), -0.016f);
        // Runs from t 0.90 to 1.005, just past the cloth's edge, and lies 0.007 further out so
        // that the two surfaces don't coincide.
        f.Mesh.Surface(0.3f).Color(trim).Sheet(12, 1, (x, t) => Shape(x, 0.90f + 0.105f * t, 0.007f), -0.028f);
        // X is negated because the emblem is seen from behind. Its origin sits at t 0.47, and
        // points must stay below 0.47 of the length, or t turns negative and Width takes the root
        // of a negative number.
        f.Mesh.Plate(emblem, 0.03f, 0.008f, 0.006f, 25, p => { float t = 0.47f - p.Y / length; return Shape(-p.X / Width(t) * 0.8f, t, 0.012f + p.Z); });
    }
}

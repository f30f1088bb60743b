/*
 * Builds two goblins as figures, a small one with a cleaver and a fat one with a club. The two
 * public methods hand FigureBuilder.Make the skeleton's measures, the clips, the sockets and a
 * sculpting method that puts the body on the bones. Sculpting works with state kept in the
 * builder: On, Chain and Skirt choose the bones, Color and Surface the look, and shapes added
 * through f.Mesh go on with what was last chosen. So the order of the lines matters, above all at
 * the head, which must be in the mesh before a face is drawn on it.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.HeroParts;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Figures;

/// <summary>The common monsters. Hot reds and yellows on them mean danger; no hero wears these.</summary>
public static class Monsters
{
    /// <summary>
    /// Factors for x: 1 gives the left side, as in the arm loops, and -1 mirrors it to the right.
    /// </summary>
    static readonly int[] Sides = [1, -1];
    static readonly Vector3 Red = Threat, Eye = Hex(0xFFE14A), Maw = Hex(0x5A1430);

    /// <summary>
    /// The heights climb from the ankle at 0.075 to the neck at 0.68, while SculptGoblin measures
    /// from the single bones, so a change here moves shapes there. The trail bone at 1.08 is 1.08 -
    /// 0.68 = 0.40 above the head bone, where the topknot's red tie sits.
    /// </summary>
    public static FigureKind MakeGoblin() => FigureBuilder.Make("Goblin", new(
        hips: 0.36f, waist: 0.42f, chest: 0.52f, neck: 0.68f, shoulder: new(0.185f, 0.64f), upperArm: 0.17f, forearm: 0.17f,
        hipWidth: 0.10f, knee: 0.21f, ankle: 0.075f, trail: new(0, 1.08f, 0.0f), Bone.Head, lean: 0.05f), SculptGoblin, ClipLibrary.Goblin, new()
        {
            [Socket.Grip] = (Bone.HandR, new(0, -0.07f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.07f, 0.5f)),
            [Socket.Crown] = (Bone.Head, new(0, 0.62f, 0)), [Socket.Heart] = (Bone.Chest, default),
        }, 1.25f, 0.35f);

    /// <summary>
    /// The weapon sockets follow the club in SculptFatGoblin: Grip is the point its frame is moved
    /// to, (0, -0.1, 0.02), and WeaponTip lies near its far end. Move or lengthen the club and
    /// these must change too.
    /// </summary>
    public static FigureKind MakeFatGoblin() => FigureBuilder.Make("Fat goblin", new(
        hips: 0.42f, waist: 0.60f, chest: 0.88f, neck: 1.16f, shoulder: new(0.40f, 1.08f), upperArm: 0.30f, forearm: 0.28f,
        hipWidth: 0.20f, knee: 0.24f, ankle: 0.09f, trail: new(0, 0.50f, -0.42f), Bone.Hips, lean: 0.10f), SculptFatGoblin, ClipLibrary.Brute, new()
        {
            [Socket.Grip] = (Bone.HandR, new(0, -0.1f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.1f, 0.95f)),
            [Socket.Crown] = (Bone.Head, new(0, 0.65f, 0)), [Socket.Heart] = (Bone.Chest, default),
        }, 1.75f, 0.6f);

    /// <summary>Long pointed ears with a rosy inside.</summary>
    static void Ears(MeshBuilder b, Vector3 skin, float x, float y, float length, float width, float rise)
    {
        foreach (int s in Sides)
        {
            // The ear runs from x to x + length and rise lifts its tip: the goblin's goes from
            // (0.235, 0.235) to (0.595, 0.345). A negative rise, like the fat goblin's -0.03,
            // makes it droop.
            b.Color(skin.Dim(0.9f), skin, y - 0.05f, y + 0.1f).Tube([new(x * s, y, 0), new((x + length * 0.45f) * s, y + rise * 0.4f, -0.02f), new((x + length) * s, y + rise, -0.07f)], [width * 0.62f, width, 0.012f], 8, 2, 0.38f, Vector3.UnitZ);
            // The rosy inside lies further forward, 0.022 at its root, or the ear would hide it.
            // It covers 10 to 78 percent of the length and is narrower, which leaves a rim of
            // skin.
            b.Color(skin.Mix(Hex(0xF07060), 0.6f)).Tube([new((x + length * 0.10f) * s, y + 0.005f, 0.022f), new((x + length * 0.42f) * s, y + rise * 0.38f, 0.018f), new((x + length * 0.78f) * s, y + rise * 0.74f, -0.028f)], [width * 0.35f, width * 0.62f, 0.01f], 7, 2, 0.25f, Vector3.UnitZ);
        }
    }

    /// <summary>
    /// The root is at y and the tip one size above it, or below it with down. The tip also leans
    /// outwards by 5 percent of x, so a mirrored pair spreads.
    /// </summary>
    static void Fang(MeshBuilder b, float x, float y, float z, float size, bool down = false)
        => b.Color(Bone_, White, y, y + size).Tube([new(x, y, z), new(x * 1.05f, y + (down ? -size : size), z + size * 0.15f)], [size * 0.32f, 0.004f], 6, 1);

    /// <summary>
    /// A field called plain Bone would hide the type Bone, which the sculpting methods name
    /// throughout.
    /// </summary>
    static readonly Vector3 Bone_ = Palette.Ivory;

    /// <summary>Slit pupils under a ridge that frowns.</summary>
    static void Glare(Face face, MeshBuilder b, Vector3 ridge, float apart, float y, float z, float w, float h, Vector3 eye, float slant = 0.35f)
    {
        foreach (int s in Sides)
        {
            // Four layers from back to front: an ink outline 18 percent larger than the eye, the
            // glowing eye, a dull red iris and the slit. In another order the larger ones would
            // cover the smaller.
            face.Draw(Ink, apart * s, y, Curves.Ellipse(w * 1.18f, h * 1.18f, 14));
            face.Draw(eye, apart * s, y, Curves.Ellipse(w, h, 14), glow: 0.45f);
            // Taking away s * w * 0.16 shifts the iris towards the nose on both sides, and the
            // slit moves with it. For the goblin that is 0.108 - 0.010 = 0.098 from the middle.
            face.Draw(Red.Dim(0.75f), apart * s - s * w * 0.16f, y - h * 0.06f, Curves.Ellipse(w * 0.42f, h * 0.5f, 10));
            face.Draw(Ink, apart * s - s * w * 0.16f, y - h * 0.06f, Curves.Ellipse(w * 0.2f, h * 0.42f, 8));
            // The slant lowers the inner end and raises the outer one, which makes the frown. At
            // 0.35 they lie 0.40 h and 1.30 h above the eye's middle, at the fat goblin's 0.2 only
            // 0.55 h and 1.15 h.
            b.Surface().Color(ridge).Tube([new((apart - w * 1.5f) * s, y + h * (0.75f - slant), z), new(apart * s, y + h * 0.98f, z + 0.004f), new((apart + w * 1.5f) * s, y + h * (0.95f + slant), z - w * 0.7f)], [w * 0.30f, w * 0.42f, w * 0.20f], 7, 2);
        }
    }

    static void SculptGoblin(FigureBuilder f)
    {
        Vector3 skin = Hex(0xB4DC46), dark = Hex(0x6FA336), hide = Hex(0x7A4A30);
        // The cast gives the list a type, which foreach needs, since a collection expression has
        // none of its own.
        foreach (var (leg, shin, foot) in ((Bone, Bone, Bone)[])[(Bone.LegL, Bone.ShinL, Bone.FootL), (Bone.LegR, Bone.ShinR, Bone.FootR)])
        {
            // One tube covers the whole leg. The knee is 0.36 - 0.21 = 0.15 below the hip and the
            // tube goes down to 0.27, so it needs Chain with both bones to bend there.
            f.Chain(leg, shin, 0.03f).Surface().Color(dark, skin, -0.3f, 0).Tube([new(0, 0, 0), new(0, -0.14f, 0.02f), new(0, -0.27f, 0)], [0.078f, 0.062f, 0.046f], 8, 2);
            f.On(foot).Color(dark, skin, -0.07f, 0.04f).Blob(0, -0.025f, 0.055f, 0.078f, 0.052f, 0.125f, 7, 2.3f);
            // The square of i sets the two outer toes back by 0.012, so the middle one stands out
            // furthest.
            for (int i = -1; i <= 1; i++) f.Mesh.Blob(0.048f * i, -0.042f, 0.165f - 0.012f * i * i, 0.030f, 0.028f, 0.036f, 5);
            f.On(shin).Color(Bone_.Dim(0.9f)).Lathe([new(0.05f, -0.11f), new(0.066f, -0.105f), new(0.066f, -0.065f), new(0.05f, -0.06f)], 9);
        }
        // Points lower than -0.1, which are those of the hem, go up and down by 0.028 in six waves
        // round the body. The waist stays level.
        f.Skirt(0.02f, -0.16f, 0.4f).Color(hide.Dim(0.7f), hide, -0.16f, 0.05f).Lathe([new(0.08f, -0.13f), new(0.185f, -0.14f), new(0.165f, -0.03f), new(0.14f, 0.07f)], 14, 0.9f, 50, 1, p => p with { Y = p.Y + (p.Y < -0.1f ? 0.028f * MathF.Sin(6 * MathF.Atan2(p.X, p.Z)) : 0) });
        f.On(Bone.Chest).Color(dark, skin, -0.15f, 0.1f).Blob(0, -0.01f, 0.0f, 0.185f, 0.165f, 0.15f, 8, 2.2f);
        // The strap goes from the right shoulder to the left side. Its middle is at z 0.158
        // because the chest bulges to 0.15 and would swallow it.
        f.On(Bone.Chest).Color(hide.Dim(0.8f), hide.Mix(Leather, 0.4f), -0.1f, 0.1f).Tube([new(-0.14f, 0.13f, 0.02f), new(0.0f, 0.02f, 0.158f), new(0.15f, -0.10f, 0.06f)], [0.032f, 0.036f, 0.032f], 6, 2, 0.5f, Vector3.UnitZ);
        // red scarf: the monsters' colour of danger
        f.On(Bone.Chest).Color(Red.Dim(0.7f), Red, 0.06f, 0.17f).Lathe([new(0.09f, 0.07f), new(0.185f, 0.095f), new(0.165f, 0.16f), new(0.08f, 0.18f)], 13, 0.95f, 60, 2);
        // The scarf's loose end, in the red still set from the line above.
        f.Mesh.Tube([new(0.05f, 0.11f, 0.15f), new(0.09f, 0.0f, 0.185f), new(0.075f, -0.10f, 0.18f)], [0.03f, 0.045f, 0.05f], 6, 2, 0.4f, Vector3.UnitZ);
        foreach (bool left in (bool[])[true, false])
        {
            var (arm, fore, hand) = left ? (Bone.ArmL, Bone.ForearmL, Bone.HandL) : (Bone.ArmR, Bone.ForearmR, Bone.HandR);
            // Mirrors x between the arms. Where it comes with a minus, as at the shoulder and the
            // thumb, the point lies on the side towards the body.
            float s = left ? 1 : -1;
            f.Chain(arm, fore, 0.035f).Color(dark, skin, -0.35f, 0).Tube([new(-0.02f * s, 0.01f, 0), new(0, -0.16f, 0), new(0, -0.32f, 0)], [0.062f, 0.048f, 0.052f], 8, 2);
            f.On(fore).Color(hide).Lathe([new(0.05f, -0.155f), new(0.072f, -0.15f), new(0.064f, -0.05f), new(0.05f, -0.045f)], 9);
            f.On(hand).Color(skin).Blob(0, -0.05f, 0.005f, 0.060f, 0.068f, 0.066f, 7, 2.3f);
            f.Mesh.Tube([new(-0.03f * s, -0.03f, 0.04f), new(-0.05f * s, -0.06f, 0.068f)], [0.024f, 0.020f], 5, 1);
        }

        // Marks where the head's triangles begin, for Face. It must be read before the Blob is
        // added, or it would point past them.
        int first = f.Mesh.Indices.Count;
        f.On(Bone.Head).Color(dark.Mix(skin, 0.4f), skin, 0.02f, 0.24f).Blob(0, 0.20f, 0.03f, 0.285f, 0.225f, 0.235f, 12, 2.2f, p =>
        {
            // Shapes the round head by height: at p.Y 0.22 it is 0.78 as wide and 0.90 as deep, at
            // -0.2 it is 1.05 as wide and the jaw comes 0.03 forward. The clamps keep the two
            // effects in their own halves.
            float low = Math.Clamp(-p.Y / 0.2f, 0, 1), high = Math.Clamp(p.Y / 0.22f, 0, 1);
            return new(p.X * (1 - 0.22f * high * high + 0.05f * low), p.Y, p.Z * (1 - 0.10f * high) + low * 0.03f);
        });
        var face = new Face(f.Mesh, first);
        // The first list is the upper edge of the mouth, the second the lower. The corners are
        // higher than the middle, so it grins, and they are just 0.01 apart, so it closes to a
        // point.
        face.Band(Maw, 0, 0.085f, [new(-0.18f, 0.055f), new(-0.10f, 0.005f), new(0, -0.012f), new(0.10f, 0.005f), new(0.18f, 0.055f)], [new(-0.18f, 0.045f), new(-0.11f, -0.045f), new(0, -0.07f), new(0.11f, -0.045f), new(0.18f, 0.045f)], 3);
        Glare(face, f.On(Bone.Head), dark, 0.108f, 0.225f, 0.245f, 0.062f, 0.058f, Eye);
        f.On(Bone.Head).Surface();
        // The outer fangs start at 0.045, inside the mouth, and reach 0.045 + 0.062 = 0.107, over
        // the upper lip. The inner ones end at 0.071 and stay within it.
        foreach (int s in Sides) { Fang(f.Mesh, 0.095f * s, 0.045f, 0.265f, 0.062f); Fang(f.Mesh, 0.035f * s, 0.035f, 0.275f, 0.036f); }
        f.Mesh.Color(skin.Mix(Hex(0xF08050), 0.35f)).Tube([new(0, 0.205f, 0.24f), new(0, 0.175f, 0.35f), new(0, 0.135f, 0.405f)], [0.042f, 0.046f, 0.022f], 8, 2);
        Ears(f.Mesh, skin, 0.235f, 0.235f, 0.36f, 0.098f, 0.11f);
        // A ring at the lower edge of the left ear. It isn't mirrored, and must move by hand if
        // the ear's numbers change.
        f.Mesh.Color(Gold).Tube([new(0.42f, 0.225f, 0.0f), new(0.445f, 0.19f, 0.02f), new(0.42f, 0.165f, 0.0f)], [0.012f, 0.012f, 0.012f], 5, 2);
        // topknot on the trail bone
        f.On(Bone.Head).Color(Red).Lathe([new(0.03f, 0.39f), new(0.058f, 0.40f), new(0.052f, 0.44f), new(0.03f, 0.445f)], 8);
        f.On(Bone.Trail).Color(Hex(0x3B2038), Hex(0x6A3558), 0, 0.2f);
        // All four locks share one root in the tie and fan out from it: x 0.045 becomes 0.117 at
        // the tip, and the -0.03 there sweeps them back.
        foreach (var (x, z, h) in ((float, float, float)[])[(0, 0, 0.20f), (0.045f, -0.03f, 0.15f), (-0.045f, -0.03f, 0.15f), (0, -0.07f, 0.14f)])
            f.Mesh.Tube([new(0, 0.01f, 0), new(x * 1.2f, h * 0.6f, z), new(x * 2.6f, h, z * 2.2f - 0.03f)], [0.03f, 0.042f, 0.008f], 6, 2);

        // notched cleaver
        f.On(Bone.HandR, InHand).Surface().Color(Wood.Dim(0.7f)).Lathe([new(0.022f, -0.10f), new(0.026f, 0.10f)], 7);
        // The blade begins at 0.08, inside a handle that ends at 0.10, so no gap shows. The point
        // (0.07, 0.235) steps back between its neighbours and makes the notch.
        f.Mesh.Surface(0.5f).Color(Hex(0x8C93A0), Hex(0xD9DEE4), 0.08f, 0.45f).Plate([new(-0.03f, 0.08f), new(0.06f, 0.08f), new(0.10f, 0.20f), new(0.07f, 0.235f), new(0.12f, 0.28f), new(0.13f, 0.44f), new(0.03f, 0.50f), new(-0.035f, 0.42f)], 0.03f, 0.012f, 0, 20);
    }

    static void SculptFatGoblin(FigureBuilder f)
    {
        Vector3 skin = Hex(0x8FBF5A), dark = Hex(0x4E8450), belly = Hex(0xD6DC8C), hide = Hex(0x6B3F2C), iron = Hex(0x59627A);
        foreach (var (leg, shin, foot) in ((Bone, Bone, Bone)[])[(Bone.LegL, Bone.ShinL, Bone.FootL), (Bone.LegR, Bone.ShinR, Bone.FootR)])
        {
            f.Chain(leg, shin).Surface().Color(Hex(0x5B3B64), Hex(0x7B4F84), -0.3f, 0).Tube([new(0, 0.02f, 0), new(0, -0.17f, 0.01f), new(0, -0.30f, 0)], [0.19f, 0.15f, 0.115f], 10, 2);
            // The sole is 0.02 + 0.075 = 0.095 below the ankle bone, which is 0.09 high, so the
            // foot meets the ground. A new ankle height needs a new foot.
            f.On(foot).Color(dark, skin, -0.08f, 0.05f).Blob(0, -0.02f, 0.06f, 0.125f, 0.075f, 0.165f, 8, 2.3f);
            for (int i = -1; i <= 1; i++) f.Mesh.Blob(0.075f * i, -0.048f, 0.205f - 0.015f * i * i, 0.046f, 0.040f, 0.05f, 5);
        }
        // the belly is the figure
        f.On(Bone.Spine);
        // Blends the belly from the spine to the chest bone, so that it bends without a seam. The
        // blend covers heights 0.72 to 1.02, whose middle, 0.87, is close to the chest joint at
        // 0.88.
        f.Mesh.Skin = p => ((byte)Bone.Spine, (byte)Bone.Chest, Step((p.Y - 0.72f) / 0.3f));
        // The two factors are multiplied, so the pale belly colour shows just where a point is
        // both far enough forward and low enough. Where either is 0, the skin colour stays.
        f.Mesh.Paint = p => Vector3.Lerp(skin.Dim(0.92f), belly, Step((p.Z - 0.22f) / 0.2f) * Step((0.42f - p.Y) / 0.2f));
        // Tapers the upper half to 0.78 of its width and 0.75 of its depth at the top. Below the
        // middle the clamp gives 0 and the belly keeps its full girth.
        f.Mesh.Blob(0, 0.10f, 0.07f, 0.50f, 0.46f, 0.46f, 14, 2.15f, p => new(p.X * (1 - 0.22f * Math.Clamp(p.Y / 0.46f, 0, 1)), p.Y, p.Z * (1 - 0.25f * Math.Clamp(p.Y / 0.46f, 0, 1))));
        f.On(Bone.Spine).Color(dark).Blob(0, -0.02f, 0.525f, 0.026f, 0.03f, 0.02f, 5);
        f.On(Bone.Hips).Color(Hex(0x5B3B64), Hex(0x7B4F84), -0.2f, 0.1f).Blob(0, 0.02f, 0.03f, 0.44f, 0.23f, 0.41f, 11, 2.4f);
        // The ring is moved 0.05 forward as the belly hangs in front of the hips.
        f.On(Bone.Hips).Color(hide).Lathe([new(0.40f, 0.10f), new(0.486f, 0.115f), new(0.492f, 0.185f), new(0.42f, 0.19f)], 20, 0.93f, 50, 1, p => p with { Z = p.Z + 0.05f });
        // The buckle is made flat at the origin and then moved to the belt's middle height, (0.115
        // + 0.185) / 2 = 0.15, and to its front.
        f.On(Bone.Hips).Surface(0.5f).Color(Gold).Plate(Curves.Ellipse(0.10f, 0.085f, 12, 3), 0.05f, 0.014f, 0, 25, p => p + new Vector3(0, 0.15f, 0.512f));
        f.On(Bone.Hips).Surface().Color(Bone_).Blob(0, 0.155f, 0.54f, 0.05f, 0.045f, 0.02f, 6);
        // one red brace across the chest
        f.On(Bone.Spine);
        // The same blend as the belly's, set again because other bones were chosen since. With
        // another one the belly would push through the braces when it bends.
        f.Mesh.Skin = p => ((byte)Bone.Spine, (byte)Bone.Chest, Step((p.Y - 0.72f) / 0.3f));
        // Runs for both sides, so there are two braces. They draw together as they rise, from 0.27
        // to 0.20, and bend back over the shoulders.
        foreach (int s in Sides)
            f.Mesh.Color(Red.Dim(0.8f), Red, -0.1f, 0.4f).Tube([new(0.27f * s, -0.02f, 0.475f), new(0.245f * s, 0.20f, 0.475f), new(0.22f * s, 0.40f, 0.355f), new(0.20f * s, 0.53f, 0.14f)], [0.05f, 0.05f, 0.05f, 0.05f], 6, 2, 0.35f, Vector3.UnitZ);

        foreach (bool left in (bool[])[true, false])
        {
            var (arm, fore, hand) = left ? (Bone.ArmL, Bone.ForearmL, Bone.HandL) : (Bone.ArmR, Bone.ForearmR, Bone.HandR);
            float s = left ? 1 : -1;
            f.Chain(arm, fore, 0.06f).Color(dark.Mix(skin, 0.5f), skin, -0.6f, 0).Tube([new(-0.05f * s, 0.02f, 0), new(0.01f * s, -0.12f, 0), new(0, -0.30f, 0), new(0, -0.56f, 0)], [0.17f, 0.155f, 0.115f, 0.105f], 10, 2);
            f.On(fore).Color(hide.Dim(0.8f), hide, -0.24f, -0.05f).Lathe([new(0.10f, -0.26f), new(0.145f, -0.25f), new(0.13f, -0.09f), new(0.10f, -0.085f)], 11);
            // Three spikes on the outer side, at -0.12, -0.175 and -0.23, all within the length of
            // the cuff.
            for (int i = 0; i < 3; i++) f.Mesh.Color(Bone_).Tube([new(0.13f * s, -0.12f - 0.055f * i, 0.03f), new(0.205f * s, -0.11f - 0.055f * i, 0.035f)], [0.026f, 0.004f], 6, 1);
            f.On(hand).Color(skin).Blob(0, -0.09f, 0.01f, 0.115f, 0.125f, 0.125f, 8, 2.4f);
            f.Mesh.Tube([new(-0.05f * s, -0.05f, 0.08f), new(-0.085f * s, -0.11f, 0.13f)], [0.048f, 0.040f], 6, 1);
        }

        int first = f.Mesh.Indices.Count;
        f.On(Bone.Head).Color(dark.Mix(skin, 0.5f), skin, -0.02f, 0.22f).Blob(0, 0.17f, 0.06f, 0.285f, 0.235f, 0.25f, 12, 2.3f, p =>
        {
            // Only the jaw is shaped: at p.Y -0.2 it is 1.20 as wide and 1.12 as deep, and the
            // upper half stays as it is.
            float low = Math.Clamp(-p.Y / 0.2f, 0, 1);
            return new(p.X * (1 + 0.20f * low), p.Y, p.Z * (1 + 0.12f * low));
        });
        var face = new Face(f.Mesh, first);
        // Here the upper lip is higher in the middle than at the corners, so this mouth scowls
        // where the small goblin's grins.
        face.Band(Maw, 0, 0.055f, [new(-0.19f, -0.02f), new(-0.09f, 0.03f), new(0.09f, 0.03f), new(0.19f, -0.02f)], [new(-0.19f, -0.035f), new(-0.10f, -0.04f), new(0.10f, -0.04f), new(0.19f, -0.035f)], 3);
        Glare(face, f.On(Bone.Head), dark, 0.105f, 0.205f, 0.292f, 0.046f, 0.042f, Eye, 0.2f);
        f.On(Bone.Head).Surface();
        foreach (int s in Sides) Fang(f.Mesh, 0.125f * s, 0.01f, 0.315f, 0.105f);
        f.Mesh.Color(skin.Mix(Hex(0xF08050), 0.4f)).Blob(0, 0.145f, 0.335f, 0.072f, 0.055f, 0.06f, 7);
        Ears(f.Mesh, skin, 0.25f, 0.17f, 0.24f, 0.075f, -0.03f);
        // a cooking pot for a helmet (the cook wants it back)
        var pot = Matrix4x4.CreateRotationZ(0.13f) * Matrix4x4.CreateRotationX(-0.12f) * Matrix4x4.CreateTranslation(0, 0.27f, 0.03f);
        // The matrices apply from left to right, so the pot tilts about the middle of its own rim
        // and is then lifted to 0.27. With the move first, it would swing about the head bone and
        // land askew.
        f.On(Bone.Head, pot).Surface(0.7f).Color(iron.Dim(0.75f), iron.Mix(Steel, 0.35f), -0.02f, 0.25f).Lathe([new(0.265f, 0.0f), new(0.312f, -0.012f), new(0.312f, 0.025f), new(0.285f, 0.035f), new(0.278f, 0.20f), new(0.235f, 0.255f), new(0.002f, 0.268f)], 18, 1, 45);
        // Still in the pot's frame, so the handles tilt with it. They leave the wall at z 0.05 and
        // come back to it at -0.07.
        foreach (int s in Sides) f.Mesh.Tube([new(0.275f * s, 0.15f, 0.05f), new(0.36f * s, 0.155f, 0.03f), new(0.36f * s, 0.155f, -0.05f), new(0.275f * s, 0.15f, -0.07f)], [0.019f, 0.021f, 0.021f, 0.019f], 6, 2);

        // club: half a tree with nails of bone
        f.On(Bone.HandR, Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, -0.10f, 0.02f)).Surface(0, 0.6f).Color(Wood.Dim(0.6f), Wood, -0.2f, 0.9f).Tube([new(0, -0.22f, 0), new(0, 0.2f, 0), new(0.01f, 0.6f, 0), new(0, 0.95f, 0)], [0.045f, 0.058f, 0.125f, 0.155f], 9, 2);
        // A wrap in the club's frame, a little wider than the wood at that height, or it would
        // vanish inside.
        f.Mesh.Surface().Color(hide).Lathe([new(0.06f, 0.26f), new(0.09f, 0.27f), new(0.10f, 0.34f), new(0.07f, 0.345f)], 9);
        for (int i = 0; i < 8; i++)
        {
            // A step of 2.4 radians is about 137.5 degrees, the golden angle, so no two of the
            // eight nails stand in line. Their heights go from 0.56 to 0.56 + 7 * 0.052 = 0.924,
            // short of the club's end at 0.95.
            float a = i * 2.4f, y = 0.56f + 0.052f * i;
            var d = new Vector3(MathF.Cos(a), 0.15f, MathF.Sin(a));
            // The root at 0.11 is inside the wood, and the tip at 0.245 stands well out of it.
            f.Mesh.Color(Bone_).Tube([new Vector3(0, y, 0) + d * 0.11f, new Vector3(0, y, 0) + d * 0.245f], [0.034f, 0.004f], 6, 1);
        }
    }
}

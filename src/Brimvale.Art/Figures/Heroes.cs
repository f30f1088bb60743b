/*
 * Builds the knight, wizard and cook figures from a skeleton, a sculpting method, a clip library
 * and a table of sockets. A Make method passes these to FigureBuilder.Make, with the matching
 * Sculpt method as a callback that adds the shapes. Sculpting relies on settings that last: On
 * picks a bone and perhaps a transform, Surface and Color set the material, and later shapes made
 * through f.Mesh use whatever was set before them. The order of statements therefore matters, as
 * moving one can change the bone, tilt or colour of the shapes that follow.
 */
using System.Numerics;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.HeroParts;
using static Brimvale.Art.Colors.Palette;

namespace Brimvale.Art.Figures;

/// <summary>The three careers: knight (blue), wizard (violet), cook (orange).</summary>
public static class Heroes
{
    const float Tau = MathF.Tau;
    /// <summary>
    /// The number is the side sign, 1 for left and -1 for right. Multiplying x offsets and z
    /// rotations by it mirrors a shape.
    /// </summary>
    static readonly (Bone, float)[] BothArms = [(Bone.ArmL, 1), (Bone.ArmR, -1)];

    /// <summary>
    /// Sockets are plain offsets from a bone and are not read from the mesh. A longer blade in
    /// SculptKnight needs a new WeaponTip here, which now lies 0.83 beyond the grip (0.85 - 0.02).
    /// Of the three figures, this one alone has a Shield socket.
    /// </summary>
    public static FigureKind MakeKnight() => FigureBuilder.Make("Knight", Skeleton(), SculptKnight, ClipLibrary.Swordfighter, new()
    {
        [Socket.Grip] = (Bone.HandR, new(0, -0.07f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.07f, 0.85f)),
        [Socket.Shield] = (Bone.ForearmL, new(0.1f, -0.1f, 0)), [Socket.Crown] = (Bone.Head, new(0, 0.8f, 0)), [Socket.Heart] = (Bone.Chest, default),
    });

    /// <summary>
    /// The point and Bone.Head place the trail bone that swings the tip of the hat. Its 0.66 is
    /// also the middle of the skin blend in SculptWizard, so move both together.
    /// </summary>
    public static FigureKind MakeWizard() => FigureBuilder.Make("Wizard", Skeleton(0.95f, new(0, 0.955f + 0.66f, -0.04f), Bone.Head), SculptWizard, ClipLibrary.Caster, new()
    {
        [Socket.Grip] = (Bone.HandR, new(0, -0.07f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.07f, 0.92f)),
        [Socket.Crown] = (Bone.Head, new(0, 1.0f, 0)), [Socket.Heart] = (Bone.Chest, default),
    });

    /// <summary>
    /// Here the trail bone hangs from the hips, behind the body at z -0.27, and carries the apron
    /// bow instead of a hat.
    /// </summary>
    public static FigureKind MakeCook() => FigureBuilder.Make("Cook", Skeleton(1.14f, new(0, 0.68f, -0.27f), Bone.Hips), SculptCook, ClipLibrary.Brawler, new()
    {
        [Socket.Grip] = (Bone.HandR, new(0, -0.07f, 0.02f)), [Socket.WeaponTip] = (Bone.HandR, new(0, -0.07f, 0.75f)),
        [Socket.Crown] = (Bone.Head, new(0, 0.95f, 0)), [Socket.Heart] = (Bone.Chest, default),
    });

    static void SculptKnight(FigureBuilder f)
    {
        Vector3 blue = Knight, deep = Hex(0x1C3C98), steel = Hex(0xA9B8CC), steelDark = Hex(0x5F6F8C);
        f.Legs(deep.Dim(0.75f), steel.Dim(0.92f), Gold, 0.8f);

        // tunic, breastplate, belt
        f.Skirt(0.05f, -0.2f, 0.5f).Surface().Color(deep, blue, -0.18f, 0.02f).Lathe([new(0.10f, -0.175f), new(0.268f, -0.175f), new(0.235f, -0.06f), new(0.19f, 0.06f), new(0.10f, 0.08f)], 16, 0.86f, 50, 2);
        // The hem takes the same Skirt arguments as the tunic so that both follow the legs alike.
        // Its profile, given as radius and height, wraps the tunic's lower edge: radius 0.25 to
        // 0.277 around 0.268, height -0.192 to -0.148 around -0.175.
        f.Skirt(0.05f, -0.2f, 0.5f).Surface(0.3f).Color(Gold).Lathe([new(0.25f, -0.192f), new(0.277f, -0.188f), new(0.272f, -0.152f), new(0.25f, -0.148f)], 16, 0.86f, ring: true);
        f.On(Bone.Chest).Surface(0.9f).Color(steelDark, steel, -0.12f, 0.18f).Lathe([new(0.175f, -0.13f), new(0.215f, -0.02f), new(0.238f, 0.08f), new(0.205f, 0.17f), new(0.11f, 0.225f)], 16, 0.82f, 60, 2);
        f.On(Bone.Chest).Surface(0.4f).Color(Gold).Lathe([new(0.10f, 0.19f), new(0.140f, 0.20f), new(0.135f, 0.235f), new(0.09f, 0.24f)], 14, 0.9f);
        f.On(Bone.Spine).Surface().Color(Leather).Lathe([new(0.18f, -0.03f), new(0.210f, -0.025f), new(0.210f, 0.025f), new(0.18f, 0.03f)], 16, 0.86f);
        // The belt's radius of 0.210 flattened by 0.86 gives a depth of about 0.181, so a buckle
        // centred at z 0.180 sits half sunk in its front.
        f.On(Bone.Spine).Surface(0.5f).Color(Gold).Box(new(0, 0, 0.180f), new(0.09f, 0.08f, 0.03f), 0.012f);
        // Numerics applies the left matrix first, so the star is tilted about its own centre and
        // then moved out to the breastplate. Swapping the factors would swing it around the chest
        // joint.
        f.On(Bone.Chest, Matrix4x4.CreateRotationX(-0.12f) * Matrix4x4.CreateTranslation(0, 0.06f, 0.194f)).Color(Gold).Plate(Curves.Star(4, 0.08f, 0.03f), 0.03f, 0.008f, 0.01f);

        f.Arm(true, deep, steelDark);
        f.Arm(false, deep, steelDark);
        foreach (var (arm, s) in BothArms)
        {
            var tilt = Matrix4x4.CreateRotationZ(-0.35f * s) * Matrix4x4.CreateTranslation(0.035f * s, 0.015f, 0);
            // The constant opening of 1.75 radians, about 100 degrees from the top, ends the cap a
            // little below its widest point. That edge lies near height -0.053, inside the gold
            // rim added next.
            f.On(arm, tilt).Surface(0.9f).Color(steelDark, steel, -0.08f, 0.06f).Shell(new(0, -0.03f, 0), new(0.140f, 0.130f, 0.140f), _ => 1.75f, 0.03f, 14, 4);
            f.On(arm, tilt).Surface(0.4f).Color(Gold).Lathe([new(0.122f, -0.078f), new(0.152f, -0.07f), new(0.152f, -0.038f), new(0.125f, -0.035f)], 14);
            // Adding one gives the next member of Bone, so this cuff depends on each forearm
            // directly following its upper arm in that enum.
            f.On(arm + 1).Surface(0.9f).Color(steel, steelDark, -0.16f, 0).Lathe([new(0.05f, -0.165f), new(0.068f, -0.165f), new(0.100f, -0.05f), new(0.06f, -0.04f)], 12);
        }

        // head, hair, helmet with an open face
        var face = f.Head(Skin, 0.03f, 0);
        face.Eyes(0.108f, 0.252f, 0.056f, 0.076f, Hex(0x3FA7E8), lid: 0.45f).Brows(Hex(0xA8682A), 0.108f, 0.35f, 0.05f, 0.018f, -0.1f).Smile(0.135f, 0.055f, 0.045f);
        f.On(Bone.Head).Surface().Color(Hex(0xE0902E), Hex(0xFFC45A), 0.34f, 0.44f);
        // Each pair is the root's x and a sideways drift. The lock bends by 0.4 of the drift
        // halfway and by the whole of it at its thin tip.
        foreach (var (x, t) in ((float, float)[])[(-0.13f, -0.04f), (-0.04f, 0.03f), (0.06f, 0.07f), (0.14f, 0.05f)])
            f.Mesh.Tube([new(x, 0.46f, 0.19f), new(x + t * 0.4f, 0.41f, 0.262f), new(x + t, 0.355f, 0.274f)], [0.05f, 0.044f, 0.012f], 7, 2);
        // Gives the angle from the crown down to the helmet's edge for a direction a around the
        // head, with 0 at the front. It is 1.14 where Step is 0 and 2.28 where Step is 1; Step's
        // argument reaches 0 at |a| = 0.66 and 1 at 1.26, which leaves the face free.
        static float Opening(float a) => 1.14f + 1.14f * Step((MathF.Abs(a) - 0.66f) / 0.6f);
        // Common centre of the shell, its gold rim, the ridge and the plume, so shifting it moves
        // them together.
        var middle = new Vector3(0, 0.27f, -0.005f);
        f.On(Bone.Head).Surface(0.9f).Color(steelDark, steel, 0.05f, 0.5f).Shell(middle, new(0.332f, 0.325f, 0.325f), Opening, 0.035f, 28, 7);
        // Traces the rim from the same Opening as the shell, at slightly larger radii so that it
        // lies on the edge. The 25 points make 24 steps, the last one meeting the first at the
        // back, and the radius list needs the same count.
        f.Mesh.Surface(0.4f).Color(Gold).Tube([.. Enumerable.Range(0, 25).Select(i =>
        {
            // For i = 12, a is 0 and t is 1.14, which puts the point over the brow at about y
            // 0.407, z 0.293.
            float a = i * Tau / 24 - MathF.PI, t = Opening(a);
            return middle + new Vector3(MathF.Sin(t) * MathF.Sin(a) * 0.336f, MathF.Cos(t) * 0.328f, MathF.Sin(t) * MathF.Cos(a) * 0.328f);
        })], [.. Enumerable.Repeat(0.021f, 25)], 6, 1, round: false);
        // The ridge runs over the crown in the middle plane. Its angle goes from -0.95, in front,
        // to 1.53, nearly level at the back. It takes no colour of its own and stays gold.
        f.Mesh.Tube([.. Enumerable.Range(0, 9).Select(i => middle + new Vector3(0, MathF.Cos(i * 0.31f - 0.95f), -MathF.Sin(i * 0.31f - 0.95f)) * 0.327f)], [.. Enumerable.Repeat(0.036f, 9)], 7, 1, 0.7f);
        foreach (int side in (int[])[1, -1])
            f.On(Bone.Head, Matrix4x4.CreateRotationZ(-MathF.PI / 2 * side) * Matrix4x4.CreateTranslation(0.318f * side, 0.30f, -0.04f)).Lathe([new(0.075f, -0.01f), new(0.075f, 0.012f), new(0.05f, 0.03f), new(0.002f, 0.036f)], 10);
        // Goes back to the plain head bone. Without it the feathers would inherit the sideways
        // turn and offset of the last ear boss.
        f.On(Bone.Head);
        // plume: one full crest of feathers that overlap
        for (int i = 0; i < 7; i++)
        {
            // Angles run from -0.30 in front of the crown to 1.32 behind it, while the length
            // falls with the square of i, from 0.27 to 0.126.
            float a = -0.30f + i * 0.27f, length = 0.27f - 0.004f * i * i;
            Vector3 outward = new(0, MathF.Cos(a), -MathF.Sin(a)), root = middle + outward * 0.325f;
            // The offsets added to the middle and end points bend the feather backwards, and the
            // end one also lets it droop.
            f.Mesh.Surface().Color(i % 2 == 0 ? blue : blue.Mix(deep, 0.35f)).Tube([root, root + outward * length * 0.55f + new Vector3(0, 0, -0.03f), root + outward * length + new Vector3(0, -0.03f, -0.15f)], [0.045f, 0.078f, 0.022f], 7, 2);
        }

        f.Cape(deep, blue, Gold, 0.66f, Curves.Star(4, 0.12f, 0.042f));

        // shield on the forearm, facing outwards
        var shield = Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(0.10f, -0.10f, 0.02f);
        Vector2[] heater = Curves.Loop([new(-0.25f, 0.23f), new(0, 0.28f), new(0.25f, 0.23f), new(0.245f, -0.03f), new(0, -0.36f), new(-0.245f, -0.03f)], 2);
        // The outline is listed clockwise as seen with y up. The sign of Area shows the winding,
        // and a negative one is reversed before Inset and Plate use the points.
        if (Curves.Area(heater) < 0) Array.Reverse(heater);
        // Bends a flat plate back by the square of the distance from its centre, more across than
        // along: 0.044 at x 0.25, but 0.036 at y -0.36. The three layers share it and so keep to
        // the same curve.
        static Vector3 Bow(Vector3 p) => p with { Z = p.Z - (p.X * p.X + p.Y * p.Y * 0.4f) * 0.7f };
        f.On(Bone.ForearmL, shield).Surface(0.8f).Color(steelDark, steel, -0.3f, 0.25f).Plate(heater, 0.045f, 0.014f, 0, 25, Bow);
        // The border is what Inset leaves uncovered. Thickness grows from 0.045 to 0.066 to 0.10,
        // so each layer stands out from the one beneath.
        f.Mesh.Surface(0.1f).Color(deep, blue, -0.25f, 0.2f).Plate(Curves.Inset(heater, 0.038f), 0.066f, 0.008f, 0, 25, Bow);
        f.Mesh.Surface(0.5f).Color(Gold).Plate(Curves.Star(4, 0.16f, 0.055f), 0.10f, 0.012f, 0.012f, 25, Bow);

        // sword: broad and short, readable from far away
        f.On(Bone.HandR, InHand).Surface().Color(Leather.Dim(0.7f)).Lathe([new(0.026f, -0.09f), new(0.028f, 0.09f)], 8);
        f.Mesh.Surface(0.5f).Color(Gold).Blob(0, -0.115f, 0, 0.042f, 0.042f, 0.042f, 6);
        f.Mesh.Tube([new(-0.15f, 0.13f, 0), new(0, 0.095f, 0), new(0.15f, 0.13f, 0)], [0.024f, 0.038f, 0.028f], 7, 2);
        f.Mesh.Surface(0.7f).Color(Hex(0xC4D4E6), White, 0.1f, 0.9f).Plate([new(-0.066f, 0.11f), new(0.066f, 0.11f), new(0.080f, 0.64f), new(0, 0.88f), new(-0.080f, 0.64f)], 0.036f, 0.018f, 0, 15, wear: 1.15f);
        // At 0.044 thick against the blade's 0.036, the inlay shows on the faces instead of being
        // buried in the steel.
        f.Mesh.Surface(-0.35f).Color(Hex(0x8FD4FF)).Plate([new(-0.015f, 0.14f), new(0.015f, 0.14f), new(0.013f, 0.6f), new(0, 0.68f), new(-0.013f, 0.6f)], 0.044f, 0.003f);
    }

    static void SculptWizard(FigureBuilder f)
    {
        Vector3 violet = Wizard, deep = Hex(0x4B2A9E), night = Hex(0x35206F), snow = Hex(0xF4F6FF), shade = Hex(0xB7BEE6);
        f.Legs(night, Leather.Dim(0.8f), Leather);

        // robe to the ground, gold hem, sash
        f.Skirt(0.0f, -0.42f, 0.62f).Surface().Color(deep, violet, -0.4f, 0).Lathe([new(0.15f, -0.40f), new(0.325f, -0.41f), new(0.27f, -0.22f), new(0.205f, 0.0f), new(0.18f, 0.12f)], 18, 0.92f, 50, 2);
        // Uses the robe's Skirt arguments again, because a hem with other weights would part from
        // the cloth when the legs move.
        f.Skirt(0.0f, -0.42f, 0.62f).Surface(0.3f).Color(Gold).Lathe([new(0.31f, -0.432f), new(0.338f, -0.428f), new(0.326f, -0.375f), new(0.30f, -0.37f)], 18, 0.92f, ring: true);
        f.On(Bone.Chest).Surface().Color(violet.Dim(0.85f), violet, -0.15f, 0.15f).Lathe([new(0.17f, -0.16f), new(0.20f, 0.0f), new(0.205f, 0.10f), new(0.10f, 0.22f)], 16, 0.86f, 60, 2);
        f.On(Bone.Spine).Color(Gold.Dim(0.95f)).Lathe([new(0.17f, -0.035f), new(0.212f, -0.03f), new(0.212f, 0.03f), new(0.17f, 0.035f)], 16, 0.9f);
        f.On(Bone.Spine).Color(Hex(0x5FE0D0)).Surface(-0.4f).Blob(0.17f, -0.07f, 0.13f, 0.045f, 0.05f, 0.045f, 6);
        // The neck starts at height -0.02, exactly the top of the flask's body: its centre at
        // -0.07 plus 0.05.
        f.On(Bone.Spine).Surface().Color(Leather).Tube([new(0.17f, -0.02f, 0.13f), new(0.17f, 0.01f, 0.13f)], [0.022f, 0.018f], 6, 1);

        // mantle over the shoulders with a moon on its back
        f.On(Bone.Chest).Surface().Color(night, deep, -0.1f, 0.18f).Lathe([new(0.24f, -0.04f), new(0.315f, -0.05f), new(0.26f, 0.10f), new(0.13f, 0.225f)], 18, 0.78f, 60, 2);
        f.On(Bone.Chest).Surface(0.3f).Color(Gold).Lathe([new(0.30f, -0.068f), new(0.327f, -0.062f), new(0.318f, -0.025f), new(0.29f, -0.02f)], 18, 0.78f);
        foreach (bool left in (bool[])[true, false])
        {
            f.Arm(left, violet, Skin, 0.95f);
            var forearm = left ? Bone.ForearmL : Bone.ForearmR;
            // The sleeve widens from 0.070 near the elbow to 0.130 at the wrist, and the gold ring
            // after it covers that open edge.
            f.On(forearm).Surface().Color(deep, violet, -0.16f, 0.02f).Lathe([new(0.05f, -0.15f), new(0.130f, -0.165f), new(0.092f, -0.06f), new(0.070f, 0.02f)], 12);
            f.On(forearm).Surface(0.3f).Color(Gold).Lathe([new(0.118f, -0.180f), new(0.140f, -0.176f), new(0.132f, -0.140f), new(0.11f, -0.14f)], 12, ring: true);
        }

        // face between beard and hat
        var face = f.Head(Skin.Mix(Blush, 0.06f), 0.052f);
        // No Brows or Smile call follows, unlike on the other two faces: the brows are modelled as
        // tubes just below, and the moustache and beard fill the area of the mouth.
        face.Eyes(0.105f, 0.262f, 0.047f, 0.062f, Hex(0x7C5CFF), lid: 0.4f);
        f.On(Bone.Head).Surface().Color(shade, snow, 0.30f, 0.38f);
        foreach (int s in (int[])[1, -1]) f.Mesh.Tube([new(0.045f * s, 0.345f, 0.272f), new(0.12f * s, 0.375f, 0.262f), new(0.20f * s, 0.345f, 0.222f)], [0.022f, 0.036f, 0.014f], 7, 2);
        // Widens the height range of the gradient for the beard. The moustache and the hair down
        // the neck keep this colour too.
        f.Mesh.Color(shade, snow, -0.35f, 0.15f);
        f.Mesh.Tube([new(0, 0.13f, 0.16f), new(0, 0.02f, 0.245f), new(0, -0.17f, 0.262f), new(0.01f, -0.36f, 0.235f)], [0.17f, 0.165f, 0.115f, 0.02f], 10, 2, 0.62f, Vector3.UnitZ);
        foreach (int s in (int[])[1, -1])
        {
            f.Mesh.Tube([new(0.20f * s, 0.25f, 0.10f), new(0.21f * s, 0.10f, 0.165f), new(0.15f * s, -0.06f, 0.23f), new(0.09f * s, -0.20f, 0.25f)], [0.045f, 0.085f, 0.072f, 0.015f], 8, 2);
            f.Mesh.Tube([new(0.01f * s, 0.165f, 0.288f), new(0.09f * s, 0.155f, 0.292f), new(0.19f * s, 0.10f, 0.255f), new(0.235f * s, 0.125f, 0.225f)], [0.030f, 0.046f, 0.032f, 0.010f], 7, 2);
        }
        // hair down the neck
        for (int i = -2; i <= 2; i++)
            f.Mesh.Tube([new(0.115f * i, 0.33f, -0.20f + 0.025f * i * i), new(0.12f * i, 0.12f, -0.275f + 0.03f * i * i), new(0.10f * i, -0.07f - 0.03f * (2 - Math.Abs(i)), -0.27f + 0.02f * i * i)], [0.09f, 0.088f, 0.018f], 8, 2);

        // hat: wide wavy brim on the head, the tip swings on the trail bone
        var joint = f.Skeleton[Bone.Head];
        // The last argument bends the brim by r squared, so the part near the head hardly moves.
        // At radius 0.5 the front rises by 0.095 (0.25 * 0.38) and the back drops by 0.045, while
        // the sine term makes the two sides uneven.
        f.On(Bone.Head).Color(night, violet, 0.34f, 0.46f).Lathe([new(0.20f, 0.395f), new(0.36f, 0.385f), new(0.50f, 0.358f), new(0.505f, 0.374f), new(0.37f, 0.425f), new(0.22f, 0.45f)], 24, 0.95f, 70, 1,
            p => { float r = new Vector2(p.X, p.Z).Length(), a = MathF.Atan2(p.X, p.Z); return p with { Y = p.Y + r * r * (0.10f * MathF.Cos(2 * a) + 0.28f * MathF.Cos(a) + 0.05f * MathF.Sin(3 * a)) }; });
        // Blends the cone from head to trail bone by height over the head joint. Step's argument
        // is 0 at 0.56 and 1 at 0.76, so the base stays with the head and the tip, near 0.83,
        // swings. It has to be set before the cone's tube is made.
        f.Mesh.Skin = p => ((byte)Bone.Head, (byte)Bone.Trail, Step((p.Y - joint.Y - 0.56f) / 0.2f));
        f.Mesh.Color(deep, violet.Mix(White, 0.08f), 0.4f, 1.05f).Tube([new(0, 0.38f, -0.01f), new(0, 0.52f, -0.015f), new(0.01f, 0.68f, -0.04f), new(0.04f, 0.84f, -0.12f), new(0.09f, 0.90f, -0.25f), new(0.12f, 0.83f, -0.35f)], [0.325f, 0.265f, 0.185f, 0.115f, 0.062f, 0.022f], 14, 2);
        // Chooses the head bone again after the blended cone. The band ends at 0.50, below the
        // height where the blend starts, so cone and band move as one there.
        f.On(Bone.Head).Surface(0.3f).Color(Gold).Lathe([new(0.28f, 0.42f), new(0.340f, 0.42f), new(0.318f, 0.495f), new(0.26f, 0.50f)], 18);
        f.On(Bone.Head, Matrix4x4.CreateRotationX(-0.3f) * Matrix4x4.CreateTranslation(0, 0.47f, 0.305f)).Color(Hex(0x66F0E0)).Surface(-0.5f).Plate(Curves.Star(5, 0.075f, 0.036f), 0.03f, 0.008f, 0.012f);
        foreach (var (a, y, size) in ((float, float, float)[])[(2.5f, 0.60f, 0.046f), (3.7f, 0.66f, 0.06f), (0.8f, 0.62f, 0.05f), (5.2f, 0.60f, 0.04f)])
        {
            // Straight-line fit to the cone's radius at height y: 0.66 gives about 0.179.
            // Reshaping the cone calls for a new fit, or the stars will float or sink.
            float r = 0.235f - (y - 0.57f) * 0.62f;
            // Tips the star back, turns it to face direction a, then moves it out to the cone. The
            // -0.025 follows the cone's backward lean.
            f.On(Bone.Head, Matrix4x4.CreateRotationX(-0.5f) * Matrix4x4.CreateRotationY(a) * Matrix4x4.CreateTranslation(MathF.Sin(a) * r, y, MathF.Cos(a) * r - 0.025f)).Color(Hex(0xFFE28A)).Surface(-0.25f).Plate(Curves.Star(5, size, size * 0.45f), 0.02f, 0.004f);
        }

        // staff: crooked wood that curls round a shining crystal
        f.On(Bone.HandR, InHand).Surface(0, 0.3f).Color(Wood.Dim(0.65f), Wood, -0.6f, 0.8f).Tube([new(0.01f, -0.62f, 0), new(-0.012f, -0.2f, 0), new(0.012f, 0.2f, 0.01f), new(0, 0.58f, 0), new(-0.10f, 0.72f, 0), new(-0.13f, 0.90f, 0), new(-0.02f, 1.02f, 0), new(0.10f, 0.96f, 0)], [0.024f, 0.027f, 0.030f, 0.036f, 0.042f, 0.038f, 0.032f, 0.014f], 8, 2);
        f.Mesh.Surface(0.4f).Color(Gold).Lathe([new(0.03f, 0.50f), new(0.052f, 0.51f), new(0.052f, 0.56f), new(0.03f, 0.57f)], 9);
        // Six sides make it a faceted crystal. It stands on the axis between heights 0.70 and
        // 0.97, in the hollow that the staff's bent end leaves.
        f.Mesh.Surface(-0.75f).Color(Hex(0x3FD8E8), Hex(0xC8FFF4), 0.7f, 0.95f).Lathe([new(0.002f, 0.70f), new(0.068f, 0.79f), new(0.068f, 0.86f), new(0.002f, 0.97f)], 6, 1, 15);
    }

    static void SculptCook(FigureBuilder f)
    {
        Vector3 orange = Cook, rust = Hex(0xC94A14), white = Hex(0xFFF8EA), shade = Hex(0xD9CDC4), hair = Hex(0xB5391E), iron = Hex(0x3F4658);
        f.Legs(Hex(0x2F5A66), Hex(0x7A3E22), Leather, 0, 1.12f);

        // round jacket, apron, neckerchief
        f.Skirt(0.05f, -0.2f, 0.4f).Surface().Color(shade, white, -0.2f, 0.05f).Lathe([new(0.14f, -0.165f), new(0.300f, -0.165f), new(0.298f, -0.04f), new(0.28f, 0.10f)], 16, 0.92f, 50, 2);
        f.On(Bone.Chest).Surface().Color(shade.Mix(white, 0.4f), white, -0.15f, 0.1f).Lathe([new(0.275f, -0.15f), new(0.282f, -0.05f), new(0.262f, 0.07f), new(0.19f, 0.18f), new(0.09f, 0.22f)], 16, 0.92f, 60, 2);
        // Front depth of the jacket at height y, which the apron follows. Up to y -0.02 it is
        // constant at about 0.269; above that it shrinks with the square of the height, to about
        // 0.203 at 0.16.
        static float Belly(float y) => 0.92f * (0.292f - 1.1f * MathF.Pow(MathF.Max(0, y + 0.02f), 2) * 2);
        // Height falls from 0.16 to -0.30 as t goes from 0 to 1. Dividing x * w by r turns a width
        // into an angle, so the cloth keeps its width where the belly is thicker. The gap to the
        // jacket starts at 0.014 and grows by 0.03 towards the hem.
        f.On(Bone.Spine).Color(rust, orange, -0.35f, 0.15f).Sheet(8, 7, (x, t) => { float y = 0.16f - 0.46f * t, w = 0.12f + 0.11f * Step(t * 2.2f); float r = Belly(y) + 0.014f + 0.03f * t; return new(MathF.Sin(x * w / r) * r * 1.06f, y, MathF.Cos(x * w / r) * r); }, 0.018f);
        // The apron lies at a depth of about 0.300 at this height, so 0.318 puts the pocket just
        // in front, and the x squared term curves it round the belly.
        f.On(Bone.Spine).Color(white).Plate(Curves.Ellipse(0.075f, 0.055f, 12, 3), 0.03f, 0.008f, 0, 25, p => p + new Vector3(0, -0.11f, 0.318f - p.X * p.X * 2));
        f.On(Bone.Chest).Color(orange).Lathe([new(0.10f, 0.15f), new(0.185f, 0.165f), new(0.165f, 0.225f), new(0.09f, 0.24f)], 14, 0.95f, 60, 2);
        foreach (int s in (int[])[1, -1]) f.Mesh.Tube([new(0, 0.16f, 0.175f), new(0.06f * s, 0.08f, 0.25f)], [0.03f, 0.042f], 6, 1, 0.6f);
        // the bow at her back: seen all day
        f.On(Bone.Spine).Color(rust, orange, -0.1f, 0.08f).Lathe([new(0.28f, -0.035f), new(0.302f, -0.03f), new(0.302f, 0.02f), new(0.28f, 0.025f)], 16, 0.93f);
        // From the knot on, the bow belongs to the trail bone and can swing, while the band it is
        // tied to stays on the spine.
        f.On(Bone.Trail).Color(rust, orange, -0.10f, 0.07f).Blob(0, 0, -0.01f, 0.045f, 0.05f, 0.04f, 6);
        foreach (int s in (int[])[1, -1])
        {
            f.Mesh.Tube([new(0.02f * s, 0, -0.015f), new(0.12f * s, 0.055f, -0.03f), new(0.205f * s, 0.03f, -0.005f)], [0.022f, 0.078f, 0.050f], 8, 2, 0.55f, Vector3.UnitZ);
            f.Mesh.Tube([new(0.02f * s, -0.02f, -0.01f), new(0.06f * s, -0.13f, -0.035f), new(0.09f * s, -0.24f, -0.02f)], [0.022f, 0.042f, 0.045f], 7, 2, 0.4f, Vector3.UnitZ);
        }

        foreach (bool left in (bool[])[true, false])
        {
            f.Arm(left, Skin, Skin, 1.0f);
            float s = left ? 1 : -1;
            f.On(left ? Bone.ArmL : Bone.ArmR).Surface().Color(shade.Mix(white, 0.5f), white, -0.15f, 0.05f).Blob(0.01f * s, -0.04f, 0, 0.105f, 0.115f, 0.105f, 8);
            // Still on the arm chosen for the puffed sleeve. The band covers heights -0.15 to
            // -0.10 and gathers the sleeve's lower end, which reaches -0.155.
            f.Mesh.Color(orange).Lathe([new(0.07f, -0.15f), new(0.094f, -0.145f), new(0.094f, -0.105f), new(0.07f, -0.10f)], 11);
        }

        // head, fringe, plaits, toque
        var face = f.Head(Skin, 0.034f);
        face.Eyes(0.108f, 0.250f, 0.055f, 0.076f, Hex(0x3FAF62), lashes: true).Brows(hair.Dim(0.8f), 0.11f, 0.352f, 0.048f, 0.016f, 0.12f).Smile(0.135f, 0.068f, 0.058f);
        // Works like the knight's Opening: 0.98 where Step is 0 and 2.08 where it is 1, with the
        // change between |a| = 0.75 and 1.25, so hair covers the sides and back but not the face.
        static float Hairline(float a) => 0.98f + 1.1f * Step((MathF.Abs(a) - 0.75f) / 0.5f);
        f.On(Bone.Head).Surface().Color(hair.Dim(0.75f), hair.Mix(orange, 0.25f), 0.05f, 0.5f).Shell(new(0, 0.28f, -0.012f), new(0.318f, 0.302f, 0.302f), Hairline, 0.04f, 24, 6);
        foreach (var (x, t) in ((float, float)[])[(-0.16f, -0.06f), (-0.07f, -0.05f), (0.03f, 0.06f), (0.13f, 0.08f)])
            f.Mesh.Tube([new(x, 0.48f, 0.18f), new(x + t * 0.5f, 0.43f, 0.265f), new(x + t, 0.365f, 0.262f)], [0.06f, 0.052f, 0.014f], 7, 2);
        // Five locks side by side. The i squared terms bring the outer ones forward to follow the
        // skull: the roots lie at z -0.275 in the middle and -0.195 at the ends.
        for (int i = -2; i <= 2; i++)
            f.Mesh.Color(hair.Dim(0.8f), hair.Mix(orange, 0.2f), 0.02f, 0.35f).Tube([new(0.105f * i, 0.40f, -0.275f + 0.020f * i * i), new(0.112f * i, 0.20f, -0.300f + 0.024f * i * i), new(0.095f * i, 0.055f, -0.255f + 0.018f * i * i)], [0.058f, 0.072f, 0.022f], 7, 2);
        foreach (int s in (int[])[1, -1])
        {
            // The beads drop by 0.085 at a time but are 0.12 high, so they overlap into one plait.
            // They move outwards and get thinner on the way down, with every other one tinted.
            for (int i = 0; i < 4; i++) f.Mesh.Color(hair.Mix(orange, i % 2 * 0.25f)).Blob((0.30f + 0.022f * i) * s, 0.15f - 0.085f * i, -0.06f + 0.012f * i, 0.066f - 0.006f * i, 0.060f, 0.066f - 0.006f * i, 6);
            f.Mesh.Color(orange).Blob(0.372f * s, -0.175f, -0.018f, 0.04f, 0.028f, 0.04f, 5);
            f.Mesh.Color(hair.Mix(orange, 0.2f)).Blob(0.376f * s, -0.215f, -0.016f, 0.036f, 0.045f, 0.036f, 5);
        }
        // The slight tilt of the toque is set here once. The shapes up to the pan go through
        // f.Mesh and inherit it, so a call to On among them would set part of the hat straight.
        f.On(Bone.Head, Matrix4x4.CreateRotationX(-0.10f) * Matrix4x4.CreateRotationZ(-0.06f)).Color(orange).Lathe([new(0.20f, 0.44f), new(0.272f, 0.445f), new(0.268f, 0.495f), new(0.20f, 0.50f)], 18);
        f.Mesh.Color(shade.Mix(white, 0.4f), white, 0.48f, 0.62f).Lathe([new(0.20f, 0.49f), new(0.262f, 0.49f), new(0.255f, 0.62f), new(0.20f, 0.64f)], 18);
        f.Mesh.Color(shade, white, 0.58f, 0.80f).Blob(0, 0.74f, 0, 0.24f, 0.15f, 0.24f, 9);
        // Neighbouring puffs are about 0.174 apart and 0.25 wide, so the seven close into a ring
        // without gaps.
        for (int i = 0; i < 7; i++) f.Mesh.Blob(0.20f * MathF.Sin(i * Tau / 7), 0.70f + 0.012f * (i % 2), 0.20f * MathF.Cos(i * Tau / 7), 0.125f, 0.115f, 0.125f, 7);

        // the pan, with breakfast in it
        f.On(Bone.HandR, InHand).Surface().Color(Wood.Dim(0.7f), Wood, -0.15f, 0.2f).Lathe([new(0.022f, -0.16f), new(0.036f, -0.14f), new(0.027f, 0.0f), new(0.032f, 0.20f)], 8, 1, 60, 2);
        f.Mesh.Surface(0.5f).Color(iron).Tube([new(0, 0.18f, 0), new(0, 0.40f, 0)], [0.024f, 0.030f], 6, 1);
        // Read from left to right: lay the pan's axis across the handle, move it 0.64 along the
        // handle, then put it in the hand. The floor's near edge comes to about 0.405, just past
        // the iron neck's end at 0.40.
        f.On(Bone.HandR, Matrix4x4.CreateRotationX(-MathF.PI / 2) * Matrix4x4.CreateTranslation(0, 0.64f, 0) * InHand).Surface(0.55f).Color(iron.Dim(0.8f), iron.Mix(Steel, 0.25f), -0.04f, 0.06f)
            .Lathe([new(0.002f, -0.035f), new(0.235f, -0.035f), new(0.292f, 0.045f), new(0.275f, 0.052f), new(0.225f, -0.008f), new(0.002f, -0.008f)], 20, 1, 40);
        // Drawn in the pan's own space, near the floor's upper side at -0.008. The sine swells and
        // shrinks the white by 16 percent three times around, which gives it a wavy edge.
        f.Mesh.Surface(0.1f).Color(White).Blob(0.02f, 0.0f, 0.01f, 0.15f, 0.022f, 0.13f, 7, 2, p => p * (1 + 0.16f * MathF.Sin(3 * MathF.Atan2(p.X, p.Z))));
        f.Mesh.Surface(0.3f).Color(Hex(0xFFB41F)).Blob(0.03f, 0.02f, 0.0f, 0.055f, 0.035f, 0.055f, 7);
    }
}

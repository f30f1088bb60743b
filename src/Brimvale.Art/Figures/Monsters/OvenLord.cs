/*
 * Defines the walking stove: a boxer's stance, a glowing grate and a crown of chimneys. Stately
 * copies Roles.Boss but gives Ready a whole new Posture, so nothing of the Boss's stance carries
 * over, while Tempo, Pace, Waddle and Holds do. Monster.Sculpt calls Body and then Head. In Body
 * the order matters, because Grate and Flue choose no bone and draw on the one that the helper
 * before them selected.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>An iron stove on legs, with a monocle, a grate for a belly and chimneys for a crown.</summary>
sealed class OvenLord() : Monster(
    new(Hips: 84, Neck: 236, Shoulder: (88, 208), Arm: 128, HipWidth: 44, Stoop: 6),
    Stately, height: 3.9f, radius: 1.15f)
{
    /// <summary>A prize-fighter's guard, of the old school.</summary>
    static readonly Manner Stately = Roles.Boss with
    {
        Ready = new()
        {
            Rise = -4, Bow = -4, Twist = -14, Nod = -2, Right = new(58, 30, 118), Left = new(78, 26, 84),
            LeftFoot = new(11, 4), RightFoot = new(-9, 5),
        },
        Blow = Blows.Stab,
        Habit = Airs.Spar,
        Death = Airs.BoilOver,
        Girth = 72,
    };
    static readonly Paint CastIron = Paint.Metal(0x403C58, 0.5f).To(0x7C7898), Pipe = Paint.Metal(0x8C90A8), Mitt = 0xE03C34;
    static readonly Paint Blaze = Paint.Glow(0xFFD850, 0.8f).To(0xFF4A14);
    static readonly Egg Boiler = new((0, 32, 0), (82, 80, 72), 2.5, 0.05);

    protected override Egg Skull { get; } = new((0, 30, 6), (50, 40, 44), 3.2);
    protected override float Palm => 26;

    protected override void Body(Sculptor s)
    {
        s.Legs(CastIron, 24, 13).Paws(Brass, CastIron, 24, 16.8).Arms(Pipe, 21, 18, 18).Both(() => Limbs(s));
        AshPan(s);
        // AshPan has just selected the spine, so boiler and grate both belong to it. Canvas is
        // evaluated as an argument, which puts the boiler there before the grate.
        Grate(s, s.Canvas(CastIron, Boiler));
        HotPlate(s);
        Flue(s);
    }

    static void Limbs(Sculptor s)
    {
        s.On(Bone.ShinL).Ball(Brass, (0, 0, 5), 21);
        s.On(Bone.ArmL).At((6, 4, 0), () => s.Lathe(Copper, [(38, -12), (34, 8), (20, 22), (0, 26)]).Ball(Brass, (0, 30, 0), 9), roll: -28);
        s.On(Bone.ForearmL).Ball(Brass, 0, 23).Lathe(Snow, [(28, -66), (34, -44), (20, -42)]);
        s.On(Bone.HandL).Fist(Mitt, 33).Hoop(Snow, 31, -26, 2.6, 1.1);
    }

    static void Grate(Sculptor s, Decals front)
    {
        const int Middle = 26, HalfWidth = 52, HalfHeight = 42;
        // Turns a point measured from the grate's middle into one on the boiler's front. Growing
        // the egg by 2 lifts the brass and the bars clear of the painted glow.
        Spot On(double x, double y) => Boiler.Grown(2).Front((float)x, (float)y + Middle);
        front.Oval(Blaze, (0, Middle), (HalfWidth, HalfHeight));
        // Fifteen points make fourteen steps: i = 14 comes to 360 degrees and repeats i = 0, which
        // closes the ring.
        s.Tube(Brass, [.. Enumerable.Range(0, 15).Select(i =>
            On(HalfWidth * Trig.Sin(i * 360.0 / 14), HalfHeight * Trig.Cos(i * 360.0 / 14)).Thick(6))]);
        // Four bars, at -33, -11, 11 and 33.
        for (int x = -33; x <= 33; x += 22)
        {
            // The cast matters: -33 / 52 is -0.63 as a double but 0 as an integer, which would
            // give the four bars the same length.
            double end = HalfHeight * Trig.Arch((double)x / HalfWidth);
            // The point at mid-height makes the bar follow the boiler's bulge, where a straight
            // line between its ends would cut through it.
            s.Tube(CastIron.Dark, [On(x, end).Thick(4.6), On(x, 0).Thick(4.6), On(x, -end).Thick(4.6)]);
        }
    }

    protected override void Head(Sculptor s)
    {
        Face(s);
        BrowsNoseAndMonocle(s);
        Moustache(s);
        Crown(s);
    }

    /// <summary>
    /// The shaft starts at 50 and ends at top - 10, so top must stay above 60. Rim, band and flame
    /// all follow it: at 104 the flame stands at 102 and is 43.7 in size.
    /// </summary>
    static void Chimney(Sculptor s, double top) =>
        s.Lathe(CastIron, [(12, 50), (12, top - 10), (17, top - 6)]).Band(Gold, 18, top - 3, 7).Flame((0, top - 2, 0), top * 0.42);

    static void AshPan(Sculptor s) =>
        s.On(Bone.Spine).Lathe(CastIron, [(58, -52), (76, -46), (76, -38), (62, -30)], 0.9).Hoop(Brass, 76, -36, 5, 0.9);

    static void HotPlate(Sculptor s) =>
        s.On(Bone.Chest).Lathe(CastIron, [(62, 44), (74, 52), (74, 60), (44, 68)], 0.86).Hoop(Brass, 74, 52, 5, 0.86);

    /// <summary>
    /// Chooses no bone, so the pipe hangs on the chest, which HotPlate selected.
    /// </summary>
    static void Flue(Sculptor s) =>
        s.Tube(Pipe, [(0, -20, -60, 17), (0, -8, -92, 17), (0, 30, -98, 17), (0, 84, -98, 17)])
            .At((0, 84, -98), () => s.Band(Brass, 22, 0, 10));

    void Face(Sculptor s)
    {
        var face = s.Canvas(CastIron, Skull).Glare(Blaze, Anatomy.Glint, (20, 42), 11);
        face.Strip(Blaze, (0, 12), 26, t => 3 * t * t, t => 3 * t * t - 11 * Trig.Arch(t)).Teeth(Ink, (0, 12), 22, t => 2.4 * t * t, 4, 6);
    }

    /// <summary>
    /// The monocle stays outside Both because one eye wears it, the one at x = -20. A Hoop lies
    /// level like a belt, and the pitch of 90 stands it up before the eye.
    /// </summary>
    void BrowsNoseAndMonocle(Sculptor s) =>
        s.Brows(Ink, Skull, (20, 44), 14, 0.45).Ball(Copper, (0, 29, 52), (9, 9, 8))
            .At((-20, 41, 50), () => s.Hoop(Gold, 15, 0, 2.2), pitch: 90, yaw: -8);

    /// <summary>
    /// The tube begins at x = 0, so that its mirrored half joins it under the nose.
    /// </summary>
    static void Moustache(Sculptor s) =>
        s.Both(() => s.Tube(Steel, [(0, 22, 52, 5), (17, 18, 53, 9), (38, 16, 48, 7.5), (56, 25, 44, 5), (55, 40, 44, 0)]));

    static void Crown(Sculptor s) => s.At((0, 66, 4), () =>
    {
        s.Band(Gold, 42, 2, 12, 0.9, 3).Around(7, _ => s.Gem(Threat, (0, 3, 41), (5, 6, 4)));
        // Going down 50 cancels the 50 at which a Chimney's shaft begins. The fan thus spreads
        // from a point deep in the head, and the shafts come out at the crown.
        s.At((0, -50, 0), () => s.Fan(3, 19, place => Chimney(s, 104 - 14 * place)));
    });
}

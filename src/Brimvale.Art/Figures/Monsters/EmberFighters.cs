/*
 * Builds two monsters out of simple solids: Imp, a light rusher, and Golem, a heavy boss. Each
 * type passes its proportions and a Manner to Monster's constructor, then overrides methods that
 * add shapes to the Sculptor they are given. The Sculptor keeps the bone last chosen with On, so a
 * statement that names no bone builds on the one before it and the order of statements matters.
 * Parts inside Both are written once, for the left side, and mirrored.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Horns, wings, a flame for hair and a marshmallow on his fork.</summary>
internal sealed class Imp() : Monster(new(34, 62, (15, 57), 30, 8.5f, 3), Roles.Rusher with { Blow = Blows.Stab, Flaps = 4 }, 1.15f, 0.4f)
{
    // The cast is needed because To is called on a Paint and a bare hex literal is an int; Limbs
    // and Soot convert implicitly.
    static readonly Paint Red = ((Paint)0xD02C3C).To(0xFF6448), Limbs = 0xF04840, Soot = 0x4A2440, Wing = ((Paint)0x6A2458).To(0xC04070);

    // Canvas, Grin and Brows all read this egg, so they follow a change of shape. Ears, flame and
    // horns use fixed coordinates and must be moved by hand.
    protected override Egg Skull { get; } = new((0, 20, 3), (24, 21, 21), 2.2, -0.08);
    protected override float Reach => 66;

    protected override void Body(Sculptor s)
    {
        s.Legs(Soot, 8.5, 4).Both(() => s.On(Bone.FootL).Ball(Ink, (0, -2, 2), (6, 5, 8), 3)).Arms(Limbs, 5, 3.8, 4.4).Hands(Limbs, 6);
        s.OnTrunk().Canvas(Red, new((0, 8, 1), (15, 17, 13), Taper: 0.12)).Oval(0xFFB070, (0, 6), (9, 10));
        s.On(Bone.Hips).Tube(Limbs, [(0, 0, -9, 3), (6, -8, -24, 2.4), (18, 0, -32, 2), (24, 14, -30, 1.6)]).Spike(Soot, (24, 12, -30), (28, 26, -28), 5.5);
        s.On(Bone.Trail).Both(() => s.At((3, -4, -3), () =>
        {
            s.Plate(Wing, [(0, 0), (22, 24), (48, 14), (38, 6), (38, -6), (27, -3), (20, -13), (12, -5)], 2.2);
            // Traces the leading edge of the membrane above: its first two knots are the plate's
            // first two points, and it ends at (49, 14), just past the corner at (48, 14). Change
            // both together.
            s.Tube(Soot, [(0, 0, 0, 2.4), (22, 24, 0, 2.4), (49, 14, 0, 0)]);
        }, yaw: 20));
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Red, Skull).Glare(Anatomy.YellowEye, Ink, (10, 23), 6.8, 0.6);
        new Decals(s, Skull).Grin(10.5, 13, 7, 4.5, 4);
        s.Brows(Soot, Skull, (10, 23), 6.4, 0.6).Ears(Limbs, (20, 20, 1), 19, 24).Flame((0, 32, 0), 33);
        s.Both(() => s.Tube(Soot.To(Ivory), [(13, 33, 8, 5), (22, 41, 10, 4), (21, 54, 9, 0)]));
    }

    protected override void Weapon(Sculptor s)
    {
        s.Shaft(Brass, -22, 46, 1.9).Both(() => s.Tube(Brass, [(0, 44, 0, 2.2), (10, 50, 0, 2.2), (11, 72, 0, 0)])).Spike(Brass, (0, 44, 0), (0, 80, 0), 2.4);
        // Threaded on the middle prong, which runs from 44 to 80; this covers 58 to 68 at a radius
        // of 5 to 6.
        s.Lathe(Snow.To(0xE8A050), [(5, 58), (6, 63), (5, 68)]);
    }
}

/// <summary>Boulders held together by lava.</summary>
internal sealed class Golem() : Monster(new(58, 158, (60, 146), 78, 25, 20), Lumbering, 2.1f, 0.7f)
{
    /// <summary>
    /// Static because it is an argument to Monster's constructor, where no instance member can be
    /// read yet. The copy leaves Roles.Boss itself untouched.
    /// </summary>
    static readonly Manner Lumbering = Roles.Boss with { Blow = Blows.Punch, Tempo = 0.72f, Girth = 42 };
    static readonly Paint Basalt = Paint.Rough(0x585070).To(0xA89CB8);

    protected override Egg Skull { get; } = new((0, 17, 16), (23, 19, 20), 3.2);
    protected override float Palm => 18;

    protected override void Body(Sculptor s)
    {
        s.Legs(Lava, 11, 9).Arms(Lava, 17, 12, 12).OnTrunk().Ball(Fire, (0, 30, 8), (45, 48, 38));
        s.On(Bone.Hips).Rock(Basalt, (0, 2, 2), (40, 19, 32), 1);
        // The chest is chosen again inside the lambda, since each pass ends on FootL. Rock's last
        // argument runs from 1 to 8 over this method, with no number used twice.
        s.On(Bone.Chest).Rock(Basalt, (0, 10, -16), (50, 46, 32), 2).Both(() =>
        {
            s.On(Bone.Chest).Rock(Basalt, (29, 16, 22), (25, 20, 22), 3).At((22, 42, -18), () => s.Crystal(Fire, 44, 10), -14, roll: -20);
            s.On(Bone.Spine).Rock(Basalt, (37, 12, 12), (15, 17, 27), 4);
            s.On(Bone.ArmL).Rock(Basalt, (10, 4, 0), (26, 24, 26), 5).On(Bone.ForearmL).Rock(Basalt, (0, -19, 0), (20, 15, 20), 6);
            s.On(Bone.HandL).Box(Iron, (0, -18, 2), (38, 32, 42), 6).Spike(Iron, (0, -22, 20), (0, -26, 48), 13);
            s.On(Bone.ShinL).Rock(Basalt, (0, 5, 0), (17, 12, 17), 7).On(Bone.FootL).Rock(Basalt, (0, -1, 6), (20, 12, 26), 8);
        });
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Basalt, Skull).Glare(Paint.Glow(0xFFD040, 0.9f), Anatomy.Glint, (10, 20), 6).Stroke(Lava, (0, 7), 12, 4.6, 2);
        s.Both(() => s.At((11, 29, 32), () => s.Box(Basalt.Dark, 0, (22, 7, 11), 2), roll: 16));
    }
}

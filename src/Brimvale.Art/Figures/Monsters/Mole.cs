/*
 * Models the small caster with the oil can: his proportions, a Caster manner with a larger Waddle
 * and Girth, and the shapes of body, head and staff. Monster.Sculpt runs Body, Head and Weapon in
 * that order, and puts the Sculptor on the head bone or in the hand before the last two. The calls
 * in Body must keep their order, for Stethoscope draws on the bone that DoctorsCoat leaves
 * selected. The helmet belongs to Head and not to Hat, so it isn't part of the elite's exchange of
 * hats.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>The mine's doctor. He oils what hurts.</summary>
sealed class Mole() : Monster(
    new(Hips: 28, Neck: 76, Shoulder: (27, 68), Arm: 32, HipWidth: 14, Stoop: 6),
    Roles.Caster with { Waddle = 9, Girth = 30 }, height: 1.4f, radius: 0.45f)
{
    static readonly Paint Velvet = Paint.Blend(0x5A5470, 0x948CA8), Pink = 0xFF9CA8, Coat = 0xF0F0E4;

    protected override Egg Skull { get; } = new((0, 17, 5), (28, 24, 26), 2.2, 0.12);
    protected override float Palm => 7;
    // Sets the tip socket 0.70 m from the grip, within the can, which spans 55 to 78 on the staff.
    protected override float Reach => 70;

    protected override void Body(Sculptor s)
    {
        s.Legs(Velvet, 10, 6).Paws(Pink, Ivory, 9, 5.6).Arms(Coat, 9, 8, 8).Hands(Pink, 9);
        Claws(s);
        DoctorsCoat(s);
        Stethoscope(s);
    }

    protected override void Head(Sculptor s)
    {
        Snout(s);
        GogglesTeethAndWhiskers(s);
        CandleHelmet(s);
    }

    protected override void Weapon(Sculptor s) => s.Shaft(Wood, -42, 56, 2.3).At((0, 55, 0), () =>
    {
        s.Lathe(Copper, [(12, 0), (11, 12), (4, 19), (4, 23)]).Band(Anatomy.Healing, 12.2, 6, 4);
        s.Tube(Copper, [(-8, 6, 0, 3.4), (-22, 20, 0, 2), (-31, 24, 0, 1.2)]);
        // The drop hangs 8 below the spout's end at (-31, 24, 0), so the two must move together.
        s.At((13, 10, 0), () => s.Hoop(Copper, 5.5, 0, 1.4), pitch: 90).Ball(Anatomy.Healing, (-32, 16, 0), (3.6, 5, 3.6), taper: 0.5);
    });

    // The spikes are built along +Y, but a hand hangs along -Y from its bone, so a roll of 180
    // points them past the fingers.
    static void Claws(Sculptor s) =>
        s.Both(() => s.On(Bone.HandL)
            .At((2, -8, 0), () => s.Fan(3, 26, _ => s.Spike(Ivory, (0, 5, 0), (0, 19, -3), 3.2)), yaw: 90, roll: 180));

    static void DoctorsCoat(Sculptor s)
    {
        var trunk = new Egg((0, 10, 0), (33, 34, 30), 2.2, 0.14);
        s.OnTrunk().Canvas(Coat, trunk).Oval(Velvet, (0, 12), (12, 27)).Cross((21, 12), 5.6);
        s.OnBackOf(trunk, back => back.Cross((0, 16), 12));
        s.On(Bone.Hips).Tube(Pink, [(0, -4, -26, 4), (0, -6, -38, 3), (0, 2, -45, 0)]);
    }

    // Chooses no bone, so these points count from Hips, the last one chosen in DoctorsCoat.
    static void Stethoscope(Sculptor s) =>
        s.Tube(Ink, [(-14, 36, 18, 1.4), (-9, 22, 28, 1.4), (0, 14, 31, 1.4)]).Ball(Steel, (0, 12, 31), (5, 5, 2));

    void Snout(Sculptor s) =>
        s.Ball(Velvet, Skull).Tube(Velvet.Pale, [(0, 11, 22, 13), (0, 12, 36, 8), (0, 14, 44, 4)])
            .Ball(Pink, (0, 15, 46), (7, 5.6, 5.6));

    static void GogglesTeethAndWhiskers(Sculptor s) => s.Goggles(Brass, Paint.Metal(0x2C2844), (11, 24, 27), 7.4, -8).Both(() =>
    {
        s.Box(White, (2.4, 2, 37), (4.4, 8, 2), 0.6);
        s.At((6, 12, 37), () => s.Fan(2, 24, _ => s.Spike(White, 0, (0, 24, 0), 0.9)), roll: -90);
    });

    static void CandleHelmet(Sculptor s) => s.At((0, 32, 2), () =>
    {
        s.Lathe(Paint.Metal(0xFFC428, 0.4f), [(30, -1), (29, 1.5), (24, 2), (20, 13), (0, 19)]);
        // The flame starts at 30, where the candle's profile ends. Its foot at 17 is hidden by the
        // dome, whose apex is at 19.
        s.Lathe(Ivory, [(7, 17), (4, 20), (4, 30)]).Flame((0, 30, 0), 16);
    }, pitch: -16);
}

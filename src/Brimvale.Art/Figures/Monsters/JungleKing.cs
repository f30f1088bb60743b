/*
 * Defines the ape boss: his proportions, his bearing and his shape. The constructor gives Monster
 * a Build in centimetres, the Brutish manner, and a height and radius in metres. Monster.Cast
 * makes the skeleton, sockets and clips from these, and Monster.Sculpt calls Body and then Head. A
 * single Sculptor passes through the helpers, and a bone chosen with On stays chosen until the
 * next choice, so each helper of Body begins by choosing its own. With no EliteColors here,
 * HasElite is false.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>An ape twice as tall as a hero, with a mane of leaves and a crown full of feathers.</summary>
sealed class JungleKing() : Monster(
    new(Hips: 98, Neck: 226, Shoulder: (84, 212), Arm: 140, HipWidth: 36, Stoop: 40),
    Brutish, height: 3.6f, radius: 1.1f)
{
    /// <summary>Legs wide and arms wider: as large as he can make himself.</summary>
    static readonly Manner Brutish = Roles.Boss with
    {
        Ready = Roles.Boss.Ready.Arms(new(48, 48, 84)).Feet(new(1, 11), new(-1, 11)) with { Rise = -6, Bow = 4 },
        Habit = Airs.Swagger,
        Death = Airs.Topple,
    };
    /// <summary>
    /// Static fields are set in textual order, so Fur must stand before Shag, and Hide before
    /// Breast, which are mixed from them.
    /// </summary>
    static readonly Paint Fur = 0x5A46A4, Shag = Fur.To(0x9A80E8), Hide = Paint.Blend(0xE8764A, 0xFFB27A),
        Jewel = Paint.Glow(0x35E0A0, 0.4f);
    // His head keeps the sun off his chest.
    static readonly Paint Breast = Hide with { Shine = -0.14f };
    static readonly Paint Banana = Paint.Blend(0xF0B020, 0xFFE860);
    static readonly Egg Torso = new((0, 48, 14), (78, 74, 56), 2.3, -0.18);
    static readonly Egg Face = new((0, 40, 30), (37, 28, 22), 2.5), Muzzle = new((0, 10, 42), (40, 26, 27), 2.5, 0.1);

    protected override Egg Skull { get; } = new((0, 36, 6), (46, 46, 42), 2.3, 0.1);
    /// <summary>
    /// Puts the grip socket 0.24 m below the wrist. Reach stays 0, so the weapon-tip socket falls
    /// on the same point.
    /// </summary>
    protected override float Palm => 24;

    protected override void Body(Sculptor s)
    {
        s.Legs(Fur, 35, 21).Paws(Hide, Ivory, 25, 19.6).Arms(Fur, 38, 25, 25).Both(() => Arm(s));
        Trunk(s);
        Mane(s);
        Belt(s);
        BananaSkirt(s);
    }

    static void Arm(Sculptor s)
    {
        s.On(Bone.ArmL).Tufts(Shag, 7, 34, -16, 40).On(Bone.ForearmL).Tufts(Shag, 7, 26, -8, 32);
        // The forearm is half of Arm, 140 / 2 = 70 long, so the cuff's lower edge at -70 lies at
        // the wrist. These heights must follow a change of Arm.
        s.Lathe(Gold, [(33, -70), (30, -64), (30, -50), (34, -44)]).Gem(Jewel, (0, -57, 30), (10, 10, 7)).GreatFist(Hide);
    }

    protected override void Head(Sculptor s)
    {
        s.Ball(Fur, Skull).Canvas(Hide, Face).Glare(Anatomy.YellowEye, Threat.Dark, (16, 43), 10);
        Jaws(s);
        BrowsTusksAndWhiskers(s);
        s.At((0, 72, 4), () => Crown(s), pitch: -10);
    }

    static void Crown(Sculptor s)
    {
        s.Band(Gold, 35, 3, 16, flare: 3).Band(Threat, 38, -5, 7);
        // Index 0 gets the tall plate, 38 against 27 for the rest. Even indices carry Jewel, odd
        // ones the red glow.
        s.Around(7, i => s.At((0, 9, 35), () =>
        {
            s.Plate(Gold, Outlines.Mirrored((15, 0), (6, 11), (0, i == 0 ? 38 : 27)), 6, bend: 40);
            s.Gem(i % 2 == 0 ? Jewel : Paint.Glow(0xFF4F5E, 0.4f), (0, -2, 3), (6, 7, 4));
        }, pitch: 10));
        // The place sets both colour and length: 0 gives Threat at 92, 1 Banana at 87, 2 the bare
        // colour at 82, and 3 comes round to Threat at 77.
        s.At((0, -6, -20), () => s.Fan(7, 19, place =>
            s.Leaf((place % 3) switch { 0 => Threat, 1 => Banana, _ => 0x25C8BC }, 92 - 5 * place, 16, -8)));
    }

    static void Trunk(Sculptor s)
    {
        s.OnTrunk().Ball(Fur, Torso);
        s.Ball(Breast, (0, 24, 48), (44, 40, 28)).Both(() => s.Ball(Breast, (28, 66, 58), (32, 24, 21), 2.6));
    }

    static void Mane(Sculptor s)
    {
        s.On(Bone.Chest).At((0, 0, 8), () => s.Fringe(Foliage, 11, 30, 62, (22, 66), 68, 16));
        // The fringe left the chest selected, but Torso was modelled from OnTrunk, so leaves laid
        // upon it need that frame again.
        s.OnTrunk();
        // The pairs are mirrored about 180 by hand: 162 and 198 both lie 18 away from it, 142 and
        // 218 both 38.
        foreach (var (around, down) in (Dot[])[(180, 84), (162, 60), (198, 60), (142, 40), (180, 38), (218, 40), (158, 20), (202, 20)])
            s.Upon(Torso, around, down, () => s.At((0, 2, 0), () => s.Leaf(Foliage, 60, 22, 12), pitch: 76));
    }

    static void Belt(Sculptor s)
    {
        s.On(Bone.Hips).Ball(Fur, (0, 2, 0), (54, 36, 44)).At((0, 0, 8), () => s.Band(Gold, 57, 12, 15, 0.92, 2));
        s.Ball(Gold, (0, 12, 61), (17, 15, 8)).Gem(Jewel, (0, 12, 68), (9, 10, 6));
    }

    static void BananaSkirt(Sculptor s)
    {
        s.On(Bone.Hips);
        // The fourth number of each Tube point is its thickness. A banana swells from 5 to 12 and
        // closes to a point at 0, while z grows from 50 to 72 to flare the row away from the hips.
        s.At((0, 0, 6),
            () => s.Around(10, _ => s.Tube(Banana, [(0, 8, 50, 5), (0, -12, 58, 12), (0, -32, 60, 10.5), (0, -46, 72, 0)]), 18));
    }

    static void Jaws(Sculptor s)
    {
        var muzzle = s.Canvas(Hide, Muzzle).Grin(11, 30, 19, -7, 6);
        muzzle.Both(() => muzzle.Oval(Ink, (6, 26), (4, 2.6), 25));
    }

    static void BrowsTusksAndWhiskers(Sculptor s) => s.Brows(Fur.Dark, Face, (16, 44), 15, 0.42).Both(() =>
    {
        s.Tube(Ivory, [(23, -2, 58, 6.5), (30, 10, 68, 5.6), (29, 30, 69, 0)]).Ball(Hide, (47, 40, 4), (9, 13, 7));
        s.At((32, 22, 20), () => s.Fan(3, 28, _ => s.Leaf(Shag, 38, 13)), roll: -112);
    });
}

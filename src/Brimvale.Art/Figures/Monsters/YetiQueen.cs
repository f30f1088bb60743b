using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>A mountain of white fur with braids, ram's horns and a crown of icicles.</summary>
sealed class YetiQueen() : Monster(
    new(Hips: 100, Neck: 232, Shoulder: (78, 216), Arm: 132, HipWidth: 36, Stoop: 22),
    Regal, height: 3.7f, radius: 1.1f)
{
    /// <summary>A diva's: one hand on her hip and the other raised to the gallery. She does not strike, she slaps.</summary>
    static readonly Manner Regal = Roles.Boss with
    {
        Ready = new()
        {
            Rise = -1, Sideways = 4, Bow = -6, Sway = 7, Nod = -4, Cock = -8, Right = new(150, 52, 48), Left = new(-18, 44, 88),
            LeftFoot = new(-2, 1), RightFoot = new(9, -2, 0, 20),
        },
        Blow = Blows.Swat,
        Habit = Airs.Preen,
        Death = Airs.Swoon,
    };
    static readonly Paint Fur = Paint.Blend(0xB0C4F0, White), Shag = Paint.Blend(0xD4E0FA, White), Blue = Paint.Blend(0x3870D0, 0x60A8F4);
    static readonly Paint Plaits = 0xF8C058, Velvet = Paint.Blend(0x7A2460, 0xC8407C), Horn = Paint.Blend(0x6A4C48, 0xE8C898);
    static readonly Egg Face = new((0, 30, 24), (39, 36, 29), 2.4, 0.1);

    protected override Egg Skull { get; } = new((0, 36, 4), (48, 46, 42), 2.3, 0.06);
    protected override float Palm => 24;

    protected override void Body(Sculptor s)
    {
        s.Legs(Fur, 34, 24).Paws(Blue, Ice, 25, 20).Arms(Fur, 32, 25, 25).Both(() => Arm(s));
        s.OnTrunk().Ball(Fur, (0, 42, 10), (72, 76, 58), 2.3, 0.02);
        FurSkirt(s);
        Ruff(s);
        Cloak(s);
    }

    /// <summary>A ram's horn, from its root at 0 to its tip at 1.</summary>
    static Knot Coil(double share)
    {
        double angle = 300 * share - 60, radius = 32 - 12 * share, wide = radius * Trig.Sin(angle);
        return (54 + 22 * share + wide * 0.8, 62 + radius * Trig.Cos(angle), 20 + 22 * share - wide * 0.6,
            19 * (1 - 0.5 * share) * Trig.Arch(share));
    }

    static void Arm(Sculptor s)
    {
        s.On(Bone.ArmL).Tufts(Shag, 7, 35, -4, 42)
            .At((10, 14, 0), () => s.Fan(3, 30, place => s.Crystal(Ice, 54 - 14 * place, 12)), roll: -48);
        s.On(Bone.ForearmL).Tufts(Shag, 8, 27, -24, 36).GreatFist(Blue);
    }

    protected override void Head(Sculptor s)
    {
        Visage(s);
        TusksBraidsAndHorns(s);
        Crown(s);
        s.Cap(Plaits, Skull.Grown(5), around => 30 + 100 * Trig.Ramp(Math.Abs(around), 40, 110), columns: 12);
    }

    static void FurSkirt(Sculptor s)
    {
        s.OnSkirt(50, 0.4f).At((0, 0, 6), () => s.Tufts(Shag, 13, 60, 4, 52).Band(Velvet, 67, 22, 18, 0.88, 3));
        s.On(Bone.Hips).At((0, 22, 68), () => s.Plate(Ice, Outlines.Star(6, 25, 12), 7, 6));
    }

    static void Ruff(Sculptor s) => s.On(Bone.Chest).At((0, 0, 6), () => s.Tufts(Shag, 11, 52, 46, 44));

    static void Cloak(Sculptor s)
    {
        static Spot Drape(double across, double down, double lift) =>
            (-across * (58 + 44 * down), 20 - 190 * down, (26 + 30 * down) * across * across - 18 - lift - 34 * down
                + 6 * down * Trig.Cos(across * 540));
        s.OnCloak(waist: 110, length: 190).Sheet(Velvet, 6, 5, (x, t) => Drape(x, t, 0), 4);
        s.Sheet(Snow, 6, 1, (x, t) => Drape(x, 0.9 + 0.11 * t, 4), 10).Star(Ice, Drape(0, 0.45, 3), 36, 6, yaw: 180, pitch: -9);
    }

    void Visage(Sculptor s)
    {
        var face = s.Ball(Fur, Skull).Canvas(Blue, Face);
        face.Both(() => face.Oval(0xB060D8, (16, 44), (12.5, 8), 24)).Glare(Paint.Glow(0xE0FFFF, 0.3f), 0x3A2C8C, (16, 39), 9.4);
        new Decals(s, Face).Oval(0xE0488C, (0, 12), (24, 10)).Grin(17, 21, 12, -4, 5);
    }

    static void TusksBraidsAndHorns(Sculptor s) => s.Ball(Blue.Dark, (0, 28, 53), (9, 5.5, 6))
        .Brows(White, Face, (16, 44), 12, 0.5).Both(() =>
    {
        s.Tube(Ivory, [(15, 6, 45, 4.4), (18, 14, 53, 4), (18, 26, 55, 0)]);
        s.Tube(Plaits, [(-2, 70, 36, 7), (24, 64, 36, 12), (42, 40, 26, 10), (44, 14, 28, 9)]);
        s.Tube(Horn, [.. Enumerable.Range(0, 10).Select(step => Coil(step / 9.0))]);
        // They rest on her bosom when the head turns.
        s.OnBoth(Bone.Head, Bone.Chest, 0, -50).Braid(Plaits, Velvet, (44, 6, 34), (42, -74, 62), 16);
    });

    static void Crown(Sculptor s) =>
        s.At((0, 76, 6), () => s.Band(Steel, 31, 2, 11, flare: 2).Gem(Paint.Glow(0xFF4F9E, 0.4f), (0, 5, 33), (9, 11, 6))
            .Around(8, i => s.At((0, 4, 26), () => s.Crystal(Ice, i == 0 ? 62 : i % 2 == 0 ? 48 : 34, 9), pitch: 12)), pitch: -6);
}

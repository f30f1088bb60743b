using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>An old salt in a barrel.</summary>
sealed class Walrus() : Monster(
    new(Hips: 38, Neck: 124, Shoulder: (47, 112), Arm: 54, HipWidth: 22, Stoop: 6),
    Roles.Tank with { Girth = 48 }, height: 1.9f, radius: 0.65f)
{
    static readonly Paint Hide = 0x9A6A62, Staves = Paint.Rough(0xE0A860), Whiskers = Paint.Blend(0xE0C8A8, 0xFFF4E0), Navy = 0x283C7A;

    protected override (Paint, Paint)[] EliteColors =>
        [(Hide, 0x8894B4), (Hide.Dark, 0x606888), (Staves, Navy), (Iron, Gold), (Ivory, Gold)];
    protected override Egg Skull { get; } = new((0, 20, 6), (33, 29, 29), 2.2, 0.14);
    protected override float Palm => 9;
    protected override float Reach => 85;

    protected override void Body(Sculptor s)
    {
        s.Legs(Hide, 18, 12).Webs(Hide.Dark, 36, 7.6).Arms(Hide, 16, 13, 10).Hands(Hide.Dark, 12);
        s.OnTrunk().Ball(Hide, (0, 50, 3), (44, 28, 38));
        Barrel(s);
        Lifebelt(s);
        Epaulettes(s);
        Tail(s);
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Hide, Skull).Glare(White, Ink, (12, 28), 5.4, 0.35);
        Muzzle(s);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Shaft(Iron, -16, 92, 4.4).At((0, -24, 0), () => s.Hoop(Iron, 8, 0, 2.6), pitch: 90).Tube(Wood, [(-17, 22, 0, 4), (17, 22, 0, 4)]);
        s.Both(() => s.Tube(Iron, [(0, 94, 0, 7), (18, 88, 0, 6), (30, 72, 0, 4.6)]).Spike(Steel, (29, 75, 0), (35, 52, 0), 9));
    }

    static void Barrel(Sculptor s)
    {
        s.On(Bone.Spine).Lathe(Staves, [(40, -28), (50, -8), (53, 10), (50, 28), (43, 46)], facets: 12);
        s.Lathe(Iron, [(45, -21), (49.5, -13)], facets: 12).Lathe(Iron, [(51.5, 30), (48.5, 38)], facets: 12);
    }

    static void Lifebelt(Sculptor s) =>
        s.At((0, 8, 52), () => s.Hoop(Threat, 12, 0, 4.4).Around(4, _ => s.Ball(White, (0, 0, 12), (4, 5.4, 5.4)), 45), pitch: 90);

    static void Epaulettes(Sculptor s) =>
        s.Both(() => s.On(Bone.ArmL).At((3, 11, 0), () => s.Lathe(Gold, [(16, -5), (15, 2), (0, 6)], waves: 6), roll: -25));

    void Muzzle(Sculptor s) => s.Brows(Whiskers, Skull, (12, 28.5), 7.5, 0.3).Ball(Ink, (0, 21, 38), (6.5, 4.4, 5)).Both(() =>
    {
        s.Ball(Whiskers, (11, 12, 33), (14, 10, 10)).Tube(Whiskers, [(16, 12, 33, 7), (29, 9, 29, 5), (38, 18, 26, 0)]);
        s.Tube(Ivory, [(12, 8, 35, 5), (14, -12, 46, 4.6), (13, -38, 50, 0)]);
    });

    protected override void Hat(Sculptor s) => s.At((0, 41, 3), () =>
    {
        Dot[] bicorne = Outlines.Mirrored((0, 27), (13, 23), (24, 11), (42, 2), (36, -2), (0, 0));
        s.Plate(Navy, bicorne.Scaled(0.94), 22).Plate(Gold, bicorne.Scaled(1.06), 8).Gem(Threat, (0, 12, 11), (6, 6, 3));
    }, pitch: -10, roll: 5);

    static void Tail(Sculptor s) =>
        s.On(Bone.Hips).At((0, -20, -30), () => s.Fan(2, 40, _ => s.Leaf(Hide, 44, 14, 6)), pitch: -104);

    /// <summary>A judge's wig under a lord's coronet.</summary>
    protected override void EliteHat(Sculptor s)
    {
        s.Ball(Snow, (0, 42, 0), (30, 14, 27)).At((0, 54, 2), () => s.Coronet(17, 24), pitch: -10);
        for (int curl = 0; curl < 3; curl++) s.Both(() => s.Ball(Snow, (33 + 2 * curl, 34 - 15 * curl, 2), (11, 9, 17)));
    }

    protected override void Finery(Sculptor s) => s.Pauldrons(20).Cape(Threat, Snow, 52, 92, back: 30);
}

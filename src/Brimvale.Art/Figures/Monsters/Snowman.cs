using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Three snowballs and a grudge.</summary>
sealed class Snowman() : Monster(
    new(Hips: 32, Neck: 98, Shoulder: (24, 86), Arm: 40, HipWidth: 15),
    Roles.Caster with { Waddle = 9, Girth = 34 }, height: 1.7f, radius: 0.45f)
{
    static readonly Paint Packed = Paint.Blend(0xB4CCF0, White), Twig = Wood.Dark, Bucket = Paint.Metal(0x6C7C9C);

    protected override (Paint, Paint)[] EliteColors =>
        [(Packed, Paint.Blend(0x4058A8, 0x98B8F0)), (Twig, Ice), (Threat, 0x402C78)];
    protected override Egg Skull { get; } = new((0, 21, 2), (27, 24, 25), 2.1);
    protected override float Reach => 80;

    protected override void Body(Sculptor s)
    {
        Snowballs(s);
        TwigArms(s);
        Scarf(s);
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Packed, Skull).Glare(Ink, Paint.Glow(0x50E0FF), (10.5, 25), 5.4);
        BrowsAndCarrot(s);
        CoalMouth(s);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Ice, [(0, -62, 0, 0), (0, -10, 0, 3), (0, 64, 0, 4.6)]);
        s.At((0, 80, 0), () => s.Plate(Ice, Outlines.Star(6, 22, 8), 4, 3).Gem(Paint.Glow(0x50E0FF), 0, 8));
    }

    static void Snowballs(Sculptor s)
    {
        s.Both(() => s.On(Bone.FootL).Ball(Packed, (0, 1, 8), (12, 8, 16)));
        s.On(Bone.Hips).Ball(Packed, (0, 6, 0), (38, 31, 36), 2.2, 0.08).Gem(Ink, (0, 14, 35), 5);
        s.On(Bone.Chest).Ball(Packed, (0, 8, 0), (28, 23, 26)).Gem(Ink, (0, 11, 26), 4.4).Gem(Ink, (0, -1, 25), 4.4);
    }

    static void TwigArms(Sculptor s) =>
        s.Arms(Twig, 3.2, 3, 2.6).Hands(Threat, 7).Both(() => s.On(Bone.ForearmL).Spike(Twig, 0, (9, -9, -3), 2).Band(Snow, 6, -19, 4));

    static void Scarf(Sculptor s)
    {
        s.On(Bone.Chest).Hoop(Threat, 19, 29, 6);
        for (int stripe = 0; stripe < 4; stripe++)
            s.Box(stripe % 2 == 0 ? Threat : Snow, (13 + stripe, 23 - 7 * stripe, 23 + 1.2 * stripe), (12, 7.4, 4));
    }

    void BrowsAndCarrot(Sculptor s) =>
        s.Brows(Ink, Skull, (10.5, 26), 7, 0.6).Tube(0xFF7A1F, [(0, 18, 24, 5), (0, 18, 36, 3.8), (1, 16, 52, 0)]);

    void CoalMouth(Sculptor s)
    {
        for (int coal = -2; coal <= 2; coal++) s.Gem(Ink, Skull.Front(coal * 5.8f, 10.5f - coal * coal * 0.9f), 2.4);
    }

    protected override void Hat(Sculptor s) =>
        s.At((2, 39, -1), () => s.Lathe(Bucket, [(24, -1), (24, 3), (21.5, 3), (16, 29)]).Ball(Packed, (0, 29, 0), (16, 6, 16)),
            pitch: -14, roll: -13);

    protected override void EliteHat(Sculptor s) => s.At((0, 36, 0), () =>
        s.Band(Gold, 22, 1, 7).Fan(5, 24, place => s.Crystal(Ice, 52 - 9 * place, 8)), pitch: -12)
        .At((0, 5, 20), () => s.Fan(3, 24, place => s.Crystal(Snow, 26 - 6 * place, 5)), pitch: 160);

    protected override void Finery(Sculptor s) => s.Pauldrons(13).Cape(0x402C78, Snow, 34, 74, back: 18);
}

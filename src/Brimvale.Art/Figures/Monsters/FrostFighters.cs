/*
 * Builds two cold-weather brawlers: a penguin that swings a frozen fish and a walrus in a barrel
 * with an anchor. Each type passes its proportions and a Manner derived from a shared role to
 * Monster, then adds its shapes in Body, Head and Weapon. A bone chosen with On stays chosen for
 * the statements after it, which the barrel relies on. Weapons name no bone at all and are laid
 * out along their own height axis, with the grip near zero.
 */
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Scowls under a horned helmet and swings a frozen fish.</summary>
internal sealed class Penguin() : Monster(new(24, 60, (25, 56), 30, 12), Waddler, 1.1f, 0.4f)
{
    static readonly Manner Waddler = Roles.Rusher with
    {
        Ready = Roles.Rusher.Ready with { Rise = -2, Bow = 5, Nod = -10, Left = new(5, 48, 12) }, Blow = Blows.Swat, Waddle = 13, Girth = 27,
    };
    static readonly Paint Coat = 0x34406E, Bill = 0xFF9A24, Scales = Paint.Metal(0x4A9AD8, 0.5f).To(0xB8ECFF);
    /// <summary>
    /// Only the coat and its white bib are drawn on this egg; tail, scarf and flippers have
    /// coordinates of their own.
    /// </summary>
    static readonly Egg Trunk = new((0, 7, 0), (30, 31, 27), 2.2, 0.1);

    protected override Egg Skull { get; } = new((0, 14, 2), (26, 23, 24), 2.2, 0.05);
    protected override float Palm => 1;
    protected override float Reach => 56;

    protected override void Body(Sculptor s)
    {
        s.Webs(Bill, 22, 4.8).Legs(Bill, 4, 3.4).OnTrunk().Canvas(Coat, Trunk).Oval(Snow, (0, 5), (21, 23));
        s.On(Bone.Hips).Tube(Coat, [(0, 0, -18, 11), (0, -6, -31, 8), (0, -3, -43, 0)]);
        s.On(Bone.Chest).Hoop(Threat, 23, 12, 4.2).At((12, 11, 23), () => s.Leaf(Threat, 18, 6), -14, roll: 200);
        // The flipper is one flattened tube in place of arm and hand, closed to a point by the
        // final 0.
        s.Both(() => s.OnLimb(Bone.ArmL).Tube(Coat, [(-3, 3, 0, 6), (0, -14, 0, 9.5), (0, -28, 0, 7.5), (0, -39, 0, 0)], 0.7, (1, 0, 0)));
    }

    protected override void Head(Sculptor s)
    {
        var face = s.Canvas(Coat, Skull);
        // The white cheeks go on before the eyes, which overlap them at (10.5, 17).
        face.Both(() => face.Oval(Snow, (9, 14), (11.5, 12))).Glare(Anatomy.YellowEye, Ink, (10.5, 17), 6, 0.6);
        s.Tube(Bill, [(0, 10, 22, 7.5), (0, 10, 32, 6), (0, 6, 42, 0)], 0.62, (0, 1, 0));
        s.Both(() => s.Tube(0xFFD040, [(3, 20, 26, 1.6), (14, 26, 22, 3), (30, 31, 15, 0)]));
        s.At((0, 27, 0), () =>
        {
            s.Lathe(Steel, [(22, 0), (18, 10), (0, 17)]).Band(Leather, 23.5, 1, 5).Spike(Gold, (0, 15, 0), (0, 25, 0), 3.5);
            s.Both(() => s.Tube(Ivory, [(17, 6, 0, 5.6), (30, 10, 0, 5), (34, 27, 2, 0)]));
        }, -14);
    }

    protected override void Weapon(Sculptor s)
    {
        // The body spans 7 to 65 in height, 36 give or take 29. The shaft below runs from -4 to 12
        // and so is sunk into it, with the tail fin under the grip: the fish is held by its tail.
        var fish = new Egg((0, 36, 0), (13, 29, 6.5), Taper: -0.2);
        s.Ball(Scales, fish).Shaft(Scales, -4, 12, 3).Plate(Scales, Outlines.Mirrored((0, 2), (11, -15), (0, -10)), 3);
        // One eye serves both sides, for it goes right through: the body is 6.5 deep each way, the
        // white 7 and the pupil 9.
        s.Plate(Scales, [(-10, 24), (-22, 26), (-12, 44)], 2.4).Ball(White, (-3, 53, 0), (4.4, 4.4, 7)).Gem(Ink, (-3, 53, 0), (3, 3, 9));
    }
}

/// <summary>An old salt in a barrel.</summary>
internal sealed class Walrus() : Monster(new(38, 124, (47, 112), 54, 22, 6), Roles.Tank with { Girth = 48 }, 1.9f, 0.65f)
{
    static readonly Paint Hide = 0x9A6A62, Staves = Paint.Rough(0xE0A860), Whiskers = ((Paint)0xE0C8A8).To(0xFFF4E0), Navy = 0x283C7A;

    protected override Egg Skull { get; } = new((0, 20, 6), (33, 29, 29), 2.2, 0.14);
    protected override float Palm => 9;
    protected override float Reach => 85;

    protected override void Body(Sculptor s)
    {
        s.Legs(Hide, 18, 12).Webs(Hide.Dark, 36, 7.6).Arms(Hide, 16, 13, 10).Hands(Hide.Dark, 12);
        // Ends by choosing the spine, with nothing built on it here, because barrel, hoops and
        // lifebelt follow in statements that name no bone.
        s.OnTrunk().Ball(Hide, (0, 50, 3), (44, 28, 38)).On(Bone.Spine);
        s.Lathe(Staves, [(40, -28), (50, -8), (53, 10), (50, 28), (43, 46)], facets: 12);
        // The hoops lie about 1.5 to 2.5 outside the staves. At height -21, for example, the
        // barrel's radius is 43.5 and the hoop's 45. They repeat the 12 facets so that flat faces
        // meet flat faces; a change to the staves needs new radii here.
        s.Lathe(Iron, [(45, -21), (49.5, -13)], facets: 12).Lathe(Iron, [(51.5, 30), (48.5, 38)], facets: 12);
        // The white blocks stand 12 from the centre, the same as the ring's radius, so they wrap
        // the ring itself.
        s.At((0, 8, 52), () => s.Hoop(Threat, 12, 0, 4.4).Around(4, _ => s.Box(White, (0, 0, 12), (6, 10, 10), 2), 45), 90);
        s.Both(() => s.On(Bone.ArmL).At((3, 11, 0), () => s.Lathe(Gold, [(16, -5), (15, 2), (0, 6)], waves: 6), roll: -25));
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Hide, Skull).Glare(White, Ink, (12, 28), 5.4, 0.35);
        s.Brows(Whiskers, Skull, (12, 28.5), 7.5, 0.3).Ball(Ink, (0, 21, 38), (6.5, 4.4, 5)).Both(() =>
        {
            s.Ball(Whiskers, (11, 12, 33), (14, 10, 10)).Tube(Whiskers, [(16, 12, 33, 7), (29, 9, 29, 5), (38, 18, 26, 0)]);
            s.Tube(Ivory, [(12, 8, 35, 5), (14, -12, 46, 4.6), (13, -38, 50, 0)]);
        });
        s.At((0, 41, 3), () =>
        {
            Dot[] bicorne = Outlines.Mirrored((0, 27), (13, 23), (24, 11), (42, 2), (36, -2), (0, 0));
            // The gold copy is larger but thinner, 8 against 22, so it shows only as trim around
            // the edge. The corner at 42 becomes about 39.5 in Navy and 44.5 in Gold.
            s.Plate(Navy, bicorne.Scaled(0.94), 22).Plate(Gold, bicorne.Scaled(1.06), 8).Gem(Threat, (0, 12, 11), (6, 6, 3));
        }, -10, roll: 5);
    }

    protected override void Weapon(Sculptor s)
    {
        // The ring's centre at -24 plus its radius of 8 gives -16, just where the shaft begins.
        s.Shaft(Iron, -16, 92, 4.4).At((0, -24, 0), () => s.Hoop(Iron, 8, 0, 2.6), 90).Tube(Wood, [(-17, 22, 0, 4), (17, 22, 0, 4)]);
        s.Both(() => s.Tube(Iron, [(0, 94, 0, 7), (18, 88, 0, 6), (30, 72, 0, 4.6)]).Spike(Steel, (29, 75, 0), (35, 52, 0), 9));
    }
}

/*
 * Builds two spell casters, a snowman with an ice staff and an owl with a lantern on a crook. Both
 * types give Monster their proportions and a variant of Roles.Caster, then override Body, Head and
 * Weapon to add shapes to a Sculptor. The chosen bone carries over from one statement to the next,
 * so scarf and shawl depend on the On before them. Canvas returns a surface that takes flat
 * details by two coordinates, and the owl keeps it in a variable to mirror them.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Three snowballs and a grudge.</summary>
internal sealed class Snowman() : Monster(new(32, 98, (24, 86), 40, 15), Roles.Caster with { Waddle = 9, Girth = 34 }, 1.7f, 0.45f)
{
    static readonly Paint Packed = ((Paint)0xB4CCF0).To(White), Twig = Wood.Dark, Bucket = Paint.Metal(0x6C7C9C);

    protected override Egg Skull { get; } = new((0, 21, 2), (27, 24, 25), 2.1);
    protected override float Reach => 80;

    protected override void Body(Sculptor s)
    {
        s.Both(() => s.On(Bone.FootL).Ball(Packed, (0, 1, 8), (12, 8, 16)));
        // The button sits at depth 35 on a ball 36 deep, so it is pressed into the snow and
        // doesn't float. The two on the chest follow the same rule, at 26 and 25 on a ball of 26.
        s.On(Bone.Hips).Ball(Packed, (0, 6, 0), (38, 31, 36), 2.2, 0.08).Gem(Ink, (0, 14, 35), 5);
        s.On(Bone.Chest).Ball(Packed, (0, 8, 0), (28, 23, 26)).Gem(Ink, (0, 11, 26), 4.4).Gem(Ink, (0, -1, 25), 4.4);
        s.Arms(Twig, 3.2, 3, 2.6).Hands(Threat, 7).Both(() => s.On(Bone.ForearmL).Spike(Twig, 0, (9, -9, -3), 2).Band(Snow, 6, -19, 4));
        s.On(Bone.Chest).Hoop(Threat, 19, 29, 6);
        // The hanging scarf end, still on the chest. Even stripes are Threat and odd ones Snow,
        // from (13, 23, 23) down to (16, 2, 26.6). Each is 7.4 tall but only 7 below the last, so
        // no gap opens between them.
        for (int stripe = 0; stripe < 4; stripe++) s.Box(stripe % 2 == 0 ? Threat : Snow, (13 + stripe, 23 - 7 * stripe, 23 + 1.2 * stripe), (12, 7.4, 4));
    }

    protected override void Head(Sculptor s)
    {
        s.Canvas(Packed, Skull).Glare(Ink, Paint.Glow(0x50E0FF), (10.5, 25), 5.4);
        s.Brows(Ink, Skull, (10.5, 26), 7, 0.6).Tube(0xFF7A1F, [(0, 18, 24, 5), (0, 18, 36, 3.8), (1, 16, 52, 0)]);
        // The square bends the mouth into a frown: the middle coal is at height 10.5, its
        // neighbours at 9.6 and the outer two at 6.9. Front finds the point on the skull, so the
        // coals follow its curve.
        for (int coal = -2; coal <= 2; coal++) s.Gem(Ink, Skull.Front(coal * 5.8f, 10.5f - coal * coal * 0.9f), 2.4);
        s.At((2, 39, -1), () => s.Lathe(Bucket, [(24, -1), (24, 3), (21.5, 3), (16, 29)]).Ball(Packed, (0, 29, 0), (16, 6, 16)), -14, roll: -13);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Ice, [(0, -62, 0, 0), (0, -10, 0, 3), (0, 64, 0, 4.6)]);
        s.At((0, 80, 0), () => s.Plate(Ice, Outlines.Star(6, 22, 8), 4, 3).Gem(Paint.Glow(0x50E0FF), 0, 8));
    }
}

/// <summary>A snowy owl on her rounds.</summary>
internal sealed class Owl() : Monster(new(32, 88, (29, 80), 40, 13), Roles.Caster with { Waddle = 8, Girth = 30 }, 1.6f, 0.45f)
{
    static readonly Paint Down = ((Paint)0xC4CCE8).To(White), Speckle = 0x7C86B0, Shawl = 0x20A89C, Horn = 0xF0B040;
    static readonly Egg Trunk = new((0, 10, 0), (34, 40, 30), 2.2, 0.12);

    protected override Egg Skull { get; } = new((0, 24, 2), (35, 28, 28), 2.4);
    protected override float Palm => 2;
    protected override float Reach => 72;

    protected override void Body(Sculptor s)
    {
        var breast = s.Webs(Horn, 19, 6.4).Legs(Horn, 4.5, 3.4).OnTrunk().Canvas(Down, Trunk);
        // Two speckles are mirrored, and the last, at x = 0, stays outside Both because it is its
        // own mirror image. That makes five.
        breast.Both(() => breast.Stroke(Speckle, (8, 8), 4.6, 3, -3).Stroke(Speckle, (16, -2), 4.6, 3, -3)).Stroke(Speckle, (0, -3), 4.6, 3, -3);
        s.On(Bone.Hips).At((0, 0, -20), () => s.Fan(3, 24, _ => s.Leaf(Down.To(Speckle), 32, 9)), -112);
        s.On(Bone.Chest).Lathe(Shawl, [(37, 6), (30, 19), (18, 28)], 0.9, waves: 7).Gem(Anatomy.Healing, (0, 15, 30), 5);
        s.Both(() =>
        {
            s.OnLimb(Bone.ArmL).Tube(Down, [(-3, 3, 0, 7), (0, -18, 0, 13), (0, -42, 0, 8)], 0.62);
            s.On(Bone.ForearmL).At((0, -6, -3), () => s.Fan(3, 24, _ => s.Leaf(Down.To(Speckle), 32, 8)), roll: 175);
        });
    }

    protected override void Head(Sculptor s)
    {
        var face = s.Canvas(Down, Skull);
        // The pale discs, the eyes and the spectacle rims below share the centre (14, 24). Move
        // all three together, and keep the discs before the eyes.
        face.Both(() => face.Oval(0x9CA8DC, (14, 24), (15, 16))).Glare(Paint.Glow(0xFFC030, 0.3f), Ink, (14, 24), 9.6, 0.08);
        s.Tube(Horn, [(0, 21, 28, 4.6), (0, 17, 35, 4), (0, 8, 34, 0)]).Both(() =>
        {
            s.At((14, 24, 30), () => s.Hoop(Threat, 12.4, 0, 1.3), 90, 14);
            s.At((22, 40, 6), () => s.Fan(2, 26, _ => s.Leaf(Down.To(Speckle), 27, 7)), roll: -42);
        });
        s.At((0, 49, 8), () =>
        {
            s.Plate(White, Outlines.Mirrored((13, 0), (18, 15), (0, 19)), 14, bend: 40);
            // Two bars with width and height swapped, on one centre, make a cross.
            s.Box(Shawl, (0, 10, 7), (11, 3.6, 2), 0.3).Box(Shawl, (0, 10, 7), (3.6, 11, 2), 0.3);
        }, -8);
    }

    protected override void Weapon(Sculptor s)
    {
        s.Tube(Wood, [(0, -56, 0, 2.2), (0, 84, 0, 2.8), (-7, 100, 0, 2.8), (-20, 101, 0, 2.6), (-25, 90, 0, 1.6)]);
        // Hangs from the crook: the cap's tip is at 62 + 29 = 91, where the staff's hook ends at
        // 90. The iron cap starts at 18, exactly where the glass stops.
        s.At((-24, 62, 0), () => s.Lathe(Anatomy.Healing, [(6.5, 0), (9, 18)], facets: 6).Lathe(Iron, [(12, 18), (0, 29)], facets: 6).Band(Iron, 8, -1, 3));
    }
}

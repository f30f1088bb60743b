/*
 * Sculpts the heroes' hair and lists the styles for men and women, each with its name, the room it
 * needs under head gear and the method that shapes it. Except for the mohawk, a style starts with
 * Scalp, Bob or a Cap of its own over HeroBody.Skull, then adds layers such as Nape, Bangs or
 * Parting, which return the Sculptor so that calls nest. Lock follows the skull in degrees, while
 * Tress and some tubes use positions measured from the head's joint. No method here chooses a
 * bone, so the Sculptor must already be on the head.
 */
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Figures.Heroes.HeroBody;
using static Brimvale.Art.Figures.Sculpting.Stuff;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>How much room hair takes up, and how much head gear leaves for it.</summary>
enum HairRoom { Close, Wide, Tall }

sealed record HairStyle(string Name, HairRoom Needs, Action<Sculptor> Sculpt);

/// <summary>
/// The hair styles, in the order of their stored ids. Places on the skull are degrees round from the front and down from the top.
/// </summary>
static class HairStyles
{
    static readonly Paint Ribbon = 0xFFD24A, Stubble = Hair.Dark;

    /// <summary>
    /// The place in the list is the stored id, so new styles belong at the end; inserting or moving
    /// one would change the hair of heroes already stored.
    /// </summary>
    public static readonly HairStyle[] Male =
    [
        new("short", HairRoom.Close, Short),
        new("bowl-fringe", HairRoom.Wide, Bowl),
        new("short-spikes", HairRoom.Tall, s => Spikes(s, 13)),
        new("long-spikes", HairRoom.Tall, s => Spikes(s, 25)),
        new("mohawk", HairRoom.Tall, Mohawk),
        new("afro", HairRoom.Tall, Afro),
        new("viking", HairRoom.Close, Viking),
        new("samurai-short", HairRoom.Tall, s => Topknot(s, [(0, 4, 0, 4), (0, 12, 2, 7.5), (0, 19, 7, 3)])),
        new("samurai-long", HairRoom.Tall,
            s => Topknot(s, [(0, 4, 0, 4), (0, 17, -5, 9), (0, 18, -20, 10), (0, 4, -36, 7), (0, -16, -46, 0)])),
        new("fringe-ponytail", HairRoom.Wide, FringePonytail),
    ];

    /// <summary>
    /// Numbered separately from the men's list. "short" occurs in both, so neither an id nor a name
    /// identifies a style without its list.
    /// </summary>
    public static readonly HairStyle[] Female =
    [
        new("short", HairRoom.Close, Pixie),
        new("fringe-twintails", HairRoom.Wide, Twintails),
        new("bobcut", HairRoom.Wide, s => Parting(Bob(s, 126, 4))),
        new("charleston", HairRoom.Wide, s => Waves(Bob(s, 114, 2.5))),
        new("fringe-charleston", HairRoom.Wide, s => KissCurls(Bangs(Bob(s, 114, 2.5)))),
        new("asymmetrical-cut", HairRoom.Wide, Asymmetrical),
        new("fringe-pigtail", HairRoom.Tall, Pigtail),
        new("twin-braids", HairRoom.Close, TwinBraids),
    ];

    static void Short(Sculptor s)
    {
        Nape(Scalp(s, Hair));
        Lock(s, (-22, 18), (-44, 74), 8);
        Lock(s, (-20, 14), (-6, 73), 9);
        Lock(s, (-8, 12), (22, 72), 9.5);
        Lock(s, (20, 14), (48, 76), 8.5);
        s.Both(() => Lock(s, (66, 50), (70, 108), 5.5));
    }

    static void Bowl(Sculptor s)
    {
        Scalp(s, Stubble);
        // Six tufts from -45 to 45 in steps of 18, so the middle of the forehead falls between the
        // two at -9 and 9.
        for (int around = -45; around <= 45; around += 18) s.Upon(Skull, around, 70, () => s.Ball(Hair, (0, 3.4, -3), (6, 3, 8)));
        // The rim hangs 73 degrees down in front and 103 at the back, with the change spread
        // between 40 and 150 degrees round.
        s.Cap(Hair, Skull.Grown(4.5), around => 73 + 30 * Ramp(Math.Abs(around), 40, 150), 5, 24, (_, down) => 1.5 * Ramp(down, 30, 80));
    }

    static void Spikes(Sculptor s, double length)
    {
        Nape(Scalp(s, Hair));
        // The root starts 2 below the surface so that it joins the scalp without a gap, and the
        // tip leans back by 0.3 of the length. For length 13 and share 1.15 the tip stands 17.95
        // out and 3.9 back.
        void Spike(double around, double down, double share) => s.Upon(Skull, around, down, () =>
            s.Tube(Hair, [(0, -2, 0, 10), (0, length * share * 0.5, -1, 7), (0, length * share + 3, -length * 0.3, 0)]));
        Spike(0, 8, 1.15);
        Spike(0, 44, 1);
        Spike(180, 40, 1);
        Spike(180, 78, 0.8);
        s.Both(() =>
        {
            Spike(42, 48, 0.9);
            Spike(98, 38, 1);
            Spike(92, 70, 0.7);
            Spike(138, 66, 0.85);
            Lock(s, (66, 50), (70, 108), 5);
        });
    }

    static void Mohawk(Sculptor s)
    {
        // Places are degrees down from the crown along the middle line. Negative ones carry on
        // over the crown, so -106 is low on the back of the head. Lengths peak at 28 just behind
        // the crown and fall to both ends.
        foreach (var (down, length) in (Dot[])[(48, 19), (22, 26), (-4, 28), (-30, 26), (-56, 22), (-82, 17), (-106, 12)])
            s.Upon(Skull, 0, down, () => s.Tube(Hair, [(0, -2, 0, 9), (0, length * 0.5, 0, 8), (0, length, -5, 0)], 0.62, (1, 0, 0)));
    }

    static void Afro(Sculptor s)
    {
        var cloud = new Egg((0, 41, -6), (33, 27, 29));
        Scalp(s, Hair).Ball(Hair.Dark, cloud);
        // Rings of 1, 6 and 9 puffs. Adding down to the angle turns each ring by a different
        // amount, so they start at 42 and 80 degrees and do not line up. The lift of -5 sinks the
        // puffs into the dark cloud, which shows between them.
        foreach (var (count, down) in ((int, double)[])[(1, 0), (6, 42), (9, 80)])
        {
            for (int i = 0; i < count; i++) s.Ball(Hair, cloud.Surface(360.0 * i / count + down, down, -5), 13);
        }
        // The lowest row covers only 100 to 260 degrees, round the back, and leaves the face free.
        for (int around = 100; around <= 260; around += 40) s.Ball(Hair, cloud.Surface(around, 122, -4), 12);
    }

    static void Viking(Sculptor s)
    {
        Parting(Scalp(s, Hair));
        for (int around = 116; around <= 244; around += 32) Tress(s, around, -6, 10);
        s.Both(() => s.Braid(Hair, Steel, (28, 14, 10), (26, -6, 15), 4.4, 3));
    }

    static void Topknot(Sculptor s, Knot[] tail)
    {
        Nape(Scalp(s, Hair)).Both(() => Lock(s, (66, 50), (70, 112), 5));
        Lock(s, (0, 30), (0, 66), 9);
        // The tail's knots are measured from a point on the skull 26 degrees behind the crown, not
        // from the head's joint, so moving that point moves ribbon and tail together.
        s.Upon(Skull, 0, -26, () => s.Band(Ribbon, 5.4, 6, 5).Tube(Hair, tail));
    }

    static void FringePonytail(Sculptor s)
    {
        Nape(SideSweep(Scalp(s, Hair)));
        s.Ball(Leather, (0, 16, -28), 5).Tube(Hair, [(0, 16, -28, 3), (0, 12, -37, 8), (0, -4, -39, 7), (0, -20, -34, 0)]);
    }

    static void Pixie(Sculptor s)
    {
        SideSweep(Scalp(s, Hair));
        s.Both(() => Lock(s, (62, 44), (62, 128), 6.5));
        for (int around = 110; around <= 250; around += 28) Tress(s, around, 0, 9);
    }

    static void Twintails(Sculptor s) => Combed(Bangs(Scalp(s, Hair))).Both(() =>
    {
        Lock(s, (62, 44), (64, 122), 5.5);
        s.Ball(Ribbon, (30, 33, -13), 5.5);
        s.Tube(Hair, [(30, 33, -13, 3), (41, 32, -16, 8.5), (47, 14, -17, 10), (43, -4, -15, 6.5), (49, -17, -14, 0)]);
    });

    static void Asymmetrical(Sculptor s)
    {
        // The edge lies 56 degrees down in front. From 72 degrees round it drops to 138 on the
        // positive side, but only to 90 on the negative side, where it sinks to 130 between 100
        // and 170 and so nearly meets the long side at the back.
        s.Cap(Hair, Skull.Grown(3),
            around => 56 + (around > 0 ? 82 : 34 + 40 * Ramp(-around, 100, 170)) * Ramp(Math.Abs(around), 42, 72), 5, 24);
        // The tresses follow the slant of the cut: the one at 84 degrees hangs to height 1, the
        // one at 200 only to about 10.7.
        for (int around = 84; around <= 200; around += 29) Tress(s, around, around / 12.0 - 6, 10);
        Lock(s, (-50, 26), (6, 72), 10);
        Lock(s, (-36, 14), (40, 88), 11);
        Lock(s, (20, 14), (56, 142), 11);
        s.Gem(Gold, (-31, 13, 2), (2, 3, 2));
    }

    static void Pigtail(Sculptor s)
    {
        Nape(Bangs(Scalp(s, Hair))).Both(() => Lock(s, (62, 44), (64, 122), 5.5));
        s.Tube(Hair, [(0, 48, -16, 4), (0, 62, -27, 9.5), (0, 55, -43, 12), (0, 30, -46, 9), (0, 8, -40, 0)]);
        s.At((0, 55, -17), () => s.Both(() => s.Tube(Ribbon, [(0, 0, 0, 2), (9, 5, 0, 6.5), (15, 7, 0, 4)], 0.5)), pitch: -25);
    }

    static void TwinBraids(Sculptor s) =>
        Combed(Parting(Scalp(s, Hair))).Both(() => s.Braid(Hair, Ribbon, (26, 12, -10), (35, -17, -14), 6.8));

    /// <summary>The hair that lies on the skull, cut out round face and ears.</summary>
    static Sculptor Scalp(Sculptor s, Paint paint)
    {
        // The hairline has three steps: 54 degrees down over the forehead, 86 between 70 and 96
        // degrees round, and 132 from 128 on, down the neck.
        static double Hairline(double around) => 54 + 32 * Ramp(Math.Abs(around), 42, 70) + 46 * Ramp(Math.Abs(around), 96, 128);
        return s.Cap(paint, Skull.Grown(2.4), Hairline, 4, 16);
    }

    static Sculptor Bob(Sculptor s, double length, double fullness)
    {
        // At the sides the cap ends 6 degrees short of length, and the locks below reach 8 past
        // it. With length 126 that is 120 against 134, so the tips hide the cap's edge.
        s.Cap(Hair, Skull.Grown(2.4), around => 54 + (length - 60) * Ramp(Math.Abs(around), 42, 66), 6, 16);
        for (int around = 76; around <= 284; around += 26) Lock(s, (around, 30), (around, length + 8), 10, fullness);
        return s;
    }

    /// <summary>Drawn from a parting at the back to both sides.</summary>
    static Sculptor Combed(Sculptor s) => s.Both(() =>
    {
        Lock(s, (176, 24), (108, 116), 10.5, 0.8);
        Lock(s, (174, 50), (140, 134), 11, 0.8);
    });

    static Sculptor Nape(Sculptor s)
    {
        for (int around = 132; around <= 228; around += 32) Lock(s, (around, 44), (around, 140), 10);
        return s;
    }

    static Sculptor Bangs(Sculptor s)
    {
        // Five locks that fan out: roots are drawn in to 0.7 of the angle and tips spread to 1.1,
        // so the outermost go from 28 to 44 degrees. Their tips hang 78 degrees down, against 74
        // in the middle.
        for (int around = -40; around <= 40; around += 20) Lock(s, (around * 0.7, 16), (around * 1.1, 74 + Math.Abs(around) * 0.1), 8.5);
        return s;
    }

    static Sculptor Parting(Sculptor s) => s.Both(() =>
    {
        // The root lies 2 degrees past the middle line, so this lock and its mirror image cross
        // there and leave no bare gap.
        Lock(s, (-2, 32), (54, 88), 9);
        Lock(s, (20, 14), (68, 112), 9);
    });

    static Sculptor SideSweep(Sculptor s)
    {
        // Not mirrored: the three locks spring from the same side, and two of them cross the
        // forehead to the other.
        Lock(s, (28, 30), (-14, 74), 8.5);
        Lock(s, (20, 18), (-46, 82), 10.5);
        Lock(s, (32, 20), (50, 80), 8);
        return s;
    }

    static void Waves(Sculptor s)
    {
        foreach (double around in (double[])[-44, -16, 14, 42])
            s.Upon(Skull, around, 56 + Math.Abs(around) * 0.2, () => s.Ball(Hair, (0, 1, 0), (9.5, 4.5, 7.5)));
        KissCurls(s).Upon(Skull, 62, 70, () => s.Star(Ribbon, (0, 7, 0), 6, pitch: -90));
    }

    static Sculptor KissCurls(Sculptor s) =>
        s.Both(() => s.Tube(Hair, [(29, 24, 11, 5), (28, 12, 16, 4.6), (23, 9, 21, 3), (21, 14, 23, 0)]));

    /// <summary>A pointed lock that lies on the skull from root to tip.</summary>
    static void Lock(Sculptor s, Dot root, Dot tip, double width, double fullness = 0)
    {
        // Angles are blended as plain numbers with no wrap at 180, so a lock from 170 to -170
        // would run round the front. Give such a tip as 190.
        Knot Along(float share, double lift, double thickness) =>
            Skull.Surface(float.Lerp(root.X, tip.X, share), float.Lerp(root.Y, tip.Y, share), lift).Thick(width * thickness);
        // With fullness 0 the last knot has no thickness and the lock ends in a point. Fullness 4
        // lifts the tip from 1.4 to 7.8 and leaves it 0.32 of the width, so it stands off the
        // skull with a blunt end.
        Knot[] path = [Along(0, 0.8, 0.5), Along(0.35f, 2, 0.95), Along(0.7f, 2.2 + fullness, 0.85 + fullness * 0.06),
            Along(1, 1.4 + fullness * 1.6, fullness * 0.08)];
        // The skull's normal at the root sets the direction in which the whole lock is flattened,
        // so that it lies on the head like a ribbon.
        s.Tube(Hair, path, 0.36, Skull.Normal(path[0].At.Cm));
    }

    /// <summary>A lock that hangs down to the height <paramref name="end"/> and flicks out.</summary>
    static void Tress(Sculptor s, double around, double end, double width) => s.At(0, () =>
        s.Tube(Hair, [(0, 40, 22, width * 0.6), (0, 24, 27, width), (0, 10 + end / 2, 25.5, width * 0.9), (0, end, 28, 0)], 0.42),
            yaw: around);
}

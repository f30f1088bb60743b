using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>Garments cut to a hero's measure, from which the outfits are put together.</summary>
static class Tailoring
{
    /// <summary>A trunk is this much flatter than it is wide.</summary>
    public const double Depth = 0.86;
    /// <summary>Of the skirt under an apron.</summary>
    public const double SmockLength = 14;
    public const double HatRadius = 31.5, HatDepth = 0.95;
    public static readonly Egg HelmetShell = HeroBody.Skull.Grown(7.6);

    extension(Sculptor s)
    {
        public Sculptor Torso(Paint paint, double waist = 18) =>
            s.OnBoth(Bone.Spine, Bone.Chest, 0, 12).Lathe(paint, [(waist, -4), (waist + 1.5, 7), (21.5, 19), (19, 29), (9, 37)], Depth);

        public Sculptor Belt(Paint strap, Paint buckle, double waist = 18) =>
            s.On(Bone.Spine).Band(strap, waist + 3, -1.5, 6.5, Depth).Box(buckle, (0, -1.5, (waist + 3) * Depth), (9, 8, 3));

        /// <summary>From the waist to <paramref name="length"/> below the hips. The origin stays in the hips.</summary>
        public Sculptor Skirt(Paint cloth, Paint hem, double length, double width, double waist = 18, int folds = 0)
        {
            s.OnSkirt(length)
                .Lathe(cloth, [(width, 4 - length), ((width + waist) / 2 + 1.5, 4 - length / 2), (waist, 8)], 0.9, waves: folds);
            return s.Lathe(hem, [(width - 2, 4.4 - length), (width + 1.8, -length), (width + 1.4, 5 - length)],
                0.9, waves: folds, ripple: 0.11);
        }

        public Sculptor Sleeves(Paint paint, double thick = 1) =>
            s.Both(() => s.OnLimb(Bone.ArmL).Tube(paint,
                [(-3, 4, 0, 6 * thick), (0, -5, 0, 7.2 * thick), (0, -19, 0, 6.2 * thick), (0, -35, 0, 5.2)]));

        public Sculptor BellSleeves(Paint cloth, Paint hem) =>
            s.Both(() => s.On(Bone.ForearmL).Lathe(cloth, [(10.5, -13), (6.4, 1)]).Band(hem, 11.4, -13.5, 3.4));

        public Sculptor ShortSleeves(Paint cloth, Paint hem) =>
            s.Sleeves(Stuff.Skin, 0.95).Both(() => s.On(Bone.ArmL).Ball(cloth, (0, -3, 0), (10, 11, 10)).Band(hem, 8.6, -12.5, 4));

        public Sculptor Neckerchief(Paint cloth) =>
            s.On(Bone.Chest).Hoop(cloth, 13, 18, 4.4)
                .Both(() => s.At((0, 17, 18), () => s.Leaf(cloth, 13, 4.2), pitch: -25, roll: -150));

        /// <summary>Sculpts on both shoulders, tipped outwards.</summary>
        public Sculptor Shoulders(Action sculpt) => s.Both(() => s.On(Bone.ArmL).At((2, 0, 0), sculpt, roll: -22));

        public Sculptor Pauldron(Paint plate, Paint rim) =>
            s.Lathe(plate, [(12.5, -5), (11, 3), (6, 8), (0, 9)]).Band(rim, 13.6, -5.5, 3.4);

        public Sculptor Hands(Paint paint, double size = 1) => s.Both(() => s.On(Bone.HandL).Fist(paint, 7 * size));

        /// <summary>Round the forearms, widest at the elbow or, with a <paramref name="flare"/> below 0, at the wrist.</summary>
        public Sculptor Cuffs(Paint paint, double wrist, double flare, double length = 11) =>
            s.Both(() => s.On(Bone.ForearmL).Band(paint, wrist, length / 2 - 16.5, length, flare: flare));

        public Sculptor Trousers(Paint paint, double thigh = 9.5) =>
            s.Both(() => s.OnLimb(Bone.LegL)
                .Tube(paint, [(0, 3, 0, thigh), (0, -15, 0.5, thigh - 0.5), (0, -25, 0.5, 7.4), (0, -38, 0, 6.5)]));

        /// <summary><paramref name="trim"/> is sculpted with the origin in the top of the boot's leg.</summary>
        public Sculptor Boots(Paint paint, Action trim, double height = 14) => s.Both(() =>
        {
            s.On(Bone.FootL).Ball(paint, (0, -1.8, 4.5), (9, 7.4, 14), 2.6, 0.16);
            s.On(Bone.ShinL).At((0, height - 19, 0), () =>
            {
                s.Band(paint, 7.2, -height / 2, height, flare: 2.4);
                trim();
            });
        });

        public Sculptor CurledToes(Paint paint) =>
            s.Both(() => s.On(Bone.FootL).Tube(paint, [(0, -3, 12, 5.6), (0, -2, 21, 3.4), (0, 6, 24, 0)]));

        /// <summary>Sculpts with the origin in the middle of a hat's band, pushed back from the brow.</summary>
        public Sculptor Hat(Action sculpt, double jaunt = 0) => s.At((0, 42.5, -1.5), sculpt, pitch: -13, roll: jaunt);

        /// <summary>Open at the face.</summary>
        public Sculptor Helmet(Paint shell, Paint rim, double rimThickness = 2.2, double peak = 0)
        {
            const int RimKnots = 18;
            double Edge(double around) => 56 + peak * (1 - Ramp(Math.Abs(around), 0, 22)) + 66 * Ramp(Math.Abs(around), 42, 78);
            var rimPath = Enumerable.Range(0, RimKnots + 1).Select(i => 360.0 * i / RimKnots - 180);
            return s.Cap(shell, HelmetShell, Edge, 6)
                .Tube(rim, [.. rimPath.Select(around => HelmetShell.Surface(around, Edge(around)).Thick(rimThickness))]);
        }

        /// <summary>Over a helmet from brow to nape.</summary>
        public Sculptor Ridge(Paint paint, double thickness) =>
            s.Tube(paint, [.. Enumerable.Range(0, 7).Select(i => HelmetShell.Surface(180, i * 29 - 54, -0.5).Thick(thickness))]);

        /// <summary>Players see its back all day. <paramref name="emblem"/> is sculpted on it, facing out.</summary>
        public Sculptor Cape(Paint cloth, Paint hem, double length, Action emblem, double jags = 0)
        {
            Spot Drape(double across, double down, double lift)
            {
                double width = 16 + 17 * Math.Sqrt(down), fold = Cos(across * 540) * down;
                double back = 2 + 8 * Cos(across * 85) + 15 * down + 2 * fold + lift - 9 * across * across * (1 - down);
                return (Sin(across * 75) * width, 4 - down * (length - 4 * across * across + jags * fold), -back);
            }
            s.OnBoth(Bone.Trail, Bone.Chest, -14, 4);
            s.Sheet(cloth, 6, 3, (x, t) => Drape(-x, t * 0.9, 0)).Sheet(hem, 6, 1, (x, t) => Drape(-x, 0.88 + 0.12 * t, 0.7), 2.6);
            return s.At(Drape(0, 0.48, 0.6), emblem, pitch: -15, yaw: 180);
        }

        /// <summary>With a bib, and tied in a big bow at the back.</summary>
        public Sculptor Apron(Paint cloth, Paint strings, double waist)
        {
            static Spot Round(double turn, double radius, double y) => (Sin(turn) * radius, y, Cos(turn) * radius * 0.9);
            s.OnBoth(Bone.Spine, Bone.Chest, 0, 12);
            s.Sheet(cloth, 2, 2, (x, t) => Round(x * (27 + 8 * t), waist + 0.5 + 3 * Math.Sqrt(t), 25 - 26 * t));
            s.OnSkirt(SmockLength).Sheet(cloth, 4, 2, (x, t) => Round(x * 52, waist + 2.5 + 8 * Math.Sqrt(t), 8 - t * (27 - 4 * x * x)));
            s.On(Bone.Spine).Band(strings, waist + 5, -1, 5, 0.9);
            return s.At((0, -1, -waist - 3), () => s.Ball(strings, 0, 4.5).Both(() =>
            {
                s.Tube(strings, [(1, 0, 0, 2), (12, 3.5, -2, 7.5), (19, 3, 1, 4)], 0.5);
                s.Tube(strings, [(1, -1, 0, 2), (7, -11, -5, 4), (11, -21, -6, 4.6)], 0.4);
            }));
        }
    }
}

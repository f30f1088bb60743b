using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using static Brimvale.Art.Figures.Sculpting.Stuff;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Figures.Monsters;

/// <summary>Limbs and features that many monsters have.</summary>
static class Anatomy
{
    public static readonly Paint YellowEye = Paint.Glow(0xFFE14A, 0.35f), Glint = Paint.Glow(0xFFFFFF);
    public static readonly Paint BlueFire = Paint.Glow(0x60E0FF, 0.5f).To(0x2860F0);
    /// <summary>Every healer carries a light of this colour, and nobody else does.</summary>
    public static readonly Paint Healing = Paint.Glow(0x70F040);

    extension(Sculptor s)
    {
        /// <summary>Goes over from waist to chest; the origin is in the waist.</summary>
        public Sculptor OnTrunk() => s.OnBoth(Bone.Spine, Bone.Chest, 0, -s.Length(Bone.Spine) * 1.3);

        public Sculptor Arms(Paint paint, double shoulder, double elbow, double wrist) => s.Both(() =>
        {
            double length = s.Length(Bone.ArmL);
            s.OnLimb(Bone.ArmL).Ball(paint, (-shoulder * 0.15, -shoulder * 0.15, 0), shoulder * 1.1)
                .Tube(paint,
                    [(0, 0, 0, shoulder * 0.9), (0, -length, 0, elbow), (0, -length * 1.4, 0, wrist * 1.15), (0, -length * 2, 0, wrist)]);
        });

        public Sculptor Legs(Paint paint, double thigh, double ankle) => s.Both(() =>
        {
            double knee = s.Length(Bone.LegL), foot = knee + s.Length(Bone.ShinL);
            s.OnLimb(Bone.LegL).Tube(paint, [(0, thigh * 0.4, 0, thigh), (0, -knee, 1, (thigh + ankle) / 2), (0, -foot, 0, ankle)]);
        });

        /// <summary>Bare feet whose soles are <paramref name="ankle"/> below the joint.</summary>
        public Sculptor Paws(Paint paint, Paint claws, double width, double ankle) => s.Both(() =>
        {
            s.On(Bone.FootL).Ball(paint, (0, width * 0.62 - ankle, width * 0.55), (width, width * 0.64, width * 1.45), 2.4);
            for (int toe = -1; toe <= 1; toe++)
                s.Spike(claws, (toe * width * 0.5, width * 0.5 - ankle, width * 1.6),
                    (toe * width * 0.7, -ankle, width * 2.45), width * 0.32);
        });

        /// <summary>Three spread toes, for birds.</summary>
        public Sculptor Webs(Paint paint, double length, double ankle) => s.Both(() => s.On(Bone.FootL).At((0, 2.5 - ankle, -3), () =>
            s.Plate(paint, Outlines.Mirrored((2, -1), (5.5, 8), (4.6, 10), (2, 8.6), (0, 11)).Scaled(length / 10), 5), pitch: 90));

        public Sculptor Hands(Paint paint, double size) => s.Both(() => s.On(Bone.HandL).Fist(paint, size));

        /// <summary>A boss's left fist, with knuckles.</summary>
        public Sculptor GreatFist(Paint paint)
        {
            s.On(Bone.HandL).Fist(paint, 27);
            for (int finger = 0; finger < 3; finger++) s.Ball(paint, (-3, -40, 19 - 17 * finger), (21, 13, 10.5), 2.4);
            return s;
        }

        /// <summary>Shaggy fur all round, hanging from a ring.</summary>
        public Sculptor Tufts(Paint paint, int count, double radius, double y, double length) => s.Around(count, i =>
        {
            double width = radius * 3.4 / count, tip = y - length * (i % 2 == 0 ? 1 : 0.8);
            s.Tube(paint,
                [(0, y + length * 0.25, radius * 0.72, width * 0.8), (0, y - length * 0.3, radius, width), (0, tip, radius * 1.2, 0)], 0.6);
        });

        /// <summary>
        /// An elite's, from the shoulders, with a hem of another stuff; <paramref name="back"/> keeps it off a round back.
        /// </summary>
        public Sculptor Cape(Paint cloth, Paint hem, double width, double length, double back = 0)
        {
            Spot Drape(double across, double down, double lift) => (-across * width * (0.6 + 0.7 * down), length * (0.1 - down),
                width * (0.4 * across * across + 0.08 * down * Cos(across * 540)) - lift - (back + length * 0.25) * Math.Sqrt(down + 0.1));
            return s.On(Bone.Trail).Sheet(cloth, 4, 2, (x, t) => Drape(x, t, 0), 2)
                .Sheet(hem, 4, 1, (x, t) => Drape(x, 0.88 + 0.13 * t, 1), 6);
        }

        /// <summary>Every elite has these, so that one is known before its kind is.</summary>
        public Sculptor Pauldrons(double size) => s.Both(() => s.On(Bone.ArmL).At((size * 0.25, size * 0.35, 0), () =>
            s.Lathe(Gold, [(size, -size * 0.35), (size * 0.8, size * 0.3), (0, size * 0.6)], facets: 6)
                .Spike(Ivory, (0, size * 0.4, 0), (0, size * 1.9, 0), size * 0.36), roll: -48));

        public Sculptor Coronet(double radius, double height) => s.Band(Gold, radius, 0, height * 0.4, flare: radius * 0.08).Around(5, _ =>
            s.Spike(Gold, (0, 0, radius * 0.9), (0, height, radius * 1.3), radius * 0.34));

        /// <summary>Long and pointed, rosy inside.</summary>
        public Sculptor Ears(Paint skin, Spot root, double length, double rise) => s.Both(() => s.At(root, () =>
        {
            s.Leaf(skin, length, length * 0.29, -5);
            s.At((0, length * 0.08, length * 0.06), () => s.Leaf(0xF29078, length * 0.72, length * 0.17, -4));
        }, roll: rise - 90));

        /// <summary>Ridges that frown over the left eye at <paramref name="eye"/> and over the right.</summary>
        public Sculptor Brows(Paint paint, Egg head, Dot eye, double size, double frown = 0.5) => s.Both(() =>
        {
            Knot Over(double along, double thickness) =>
                ((Spot)head.Front((float)(eye.X + along * size),
                    (float)(eye.Y + size * (0.85 + along * frown)))).Thick(thickness * size);
            s.Tube(paint, [Over(-1.25, 0.22), Over(-0.1, 0.4), Over(1.35, 0.12)]);
        });

        /// <summary>Draws on the back of an egg that has been sculpted.</summary>
        public Sculptor OnBackOf(Egg egg, Action<Decals> draw) =>
            s.At((0, 0, 2 * egg.At.Cm.Z), () => draw(new(s, egg)), yaw: 180);

        /// <summary>Sculpts an egg and returns its front to draw on.</summary>
        public Decals Canvas(Paint paint, Egg egg) => new(s.Ball(paint, egg), egg);
    }

    extension(Decals face)
    {
        /// <summary>Both eyes, their lids slanting down towards the nose by <paramref name="frown"/>.</summary>
        public Decals Glare(Paint white, Paint pupil, Dot at, double size, double frown = 0.5) => face.Both(() =>
        {
            void Lidded(Paint paint, Dot middle, Dot radii, double margin)
            {
                double Edge(double t, int side)
                {
                    double x = middle.X + t * radii.X;
                    if (face.EyesShut) return side * margin * Arch(t) - size * 0.45 * Arch(x / size / 1.16);
                    return Math.Min(middle.Y + side * radii.Y * Arch(t), size * 0.6 + margin + frown * x);
                }
                face.Strip(paint, (at.X + middle.X, at.Y), radii.X, t => Edge(t, 1), t => Edge(t, -1), radii.X < size / 4 ? 3 : 5, 1);
            }
            Lidded(Ink, (0, 0), (size * 1.16, size * 1.16), size * 0.2);
            Lidded(white, (0, 0), (size, size), 0);
            Lidded(pupil, (-size * 0.18, 0), (size * 0.4, size * 0.58), 0);
            Lidded(Glint, (0, size * 0.16), (size * 0.17, size * 0.17), 0);
        });

        /// <summary>The sign of a healer.</summary>
        public Decals Cross(Dot at, double size) =>
            face.Stroke(0x30B868, at, size, size * 0.7).Stroke(0x30B868, at, size, size * 0.7, turn: 90);

        /// <summary>An open mouth with upper teeth; its corners rise by <paramref name="smile"/>, or fall.</summary>
        public Decals Grin(double y, double halfWidth, double height, double smile, int teeth)
        {
            double Lip(double t) => smile * t * t;
            face.Strip(Maw, (0, y), halfWidth, Lip, t => Lip(t) - height * Arch(t), 7, 2);
            face.Oval(Tongue, (0, y - height * 0.76), (halfWidth * 0.36, height * 0.2));
            return face.Teeth(White, (0, y), halfWidth * 0.86, t => Lip(t * 0.86), teeth, height * 0.5);
        }
    }
}

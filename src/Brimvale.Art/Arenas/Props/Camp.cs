using Brimvale.Art.Arenas.Building;
using Brimvale.Art.Colors;
using Brimvale.Art.Figures.Sculpting;
using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas.Props;

/// <summary>The heroes' camp, which they pitch alike everywhere, and other things of wood and cloth.</summary>
static class Camp
{
    public static readonly Paint Timber = Stuff.Wood with { Brush = 0.9f }, Candlelight = Paint.Glow(0xFFC860, 0.7f);

    static readonly Paint Linen = 0xF4E8CC;

    extension(Site site)
    {
        /// <summary>What is low stands close to the way, where a portrait window still sees it.</summary>
        public void PitchCamp(Paint cloth, Stone stone) => site
            .At((0, 0, Plan.CampZ - 1.2), () => site.Picnic(cloth), yaw: 14)
            .Stand(-166.5, 11.9, () => site.Tall(() => site.Campfire(stone)))
            .Stand(167.5, 12.4, site.Signpost, yaw: 200)
            .Stand(162, 15.2, () => site.Tent(cloth), room: 2.2, yaw: -115)
            .Stand(-164.5, 15.2, site.Supplies, room: 1.6, yaw: 130);

        public void Crate()
        {
            for (int plank = 0; plank < 3; plank++)
                site.Box(site.Blend(Timber, 0xD09858), (0, 0.13 + plank * 0.25, 0), (0.76, 0.25, 0.76), 0.025);
            site.Around(4, 0.39, () => site.Rod(Timber.Pale, (-0.3, 0.05, 0), (0.3, 0.7, 0), 0.055));
        }

        public void Barrel() => site
            .Lathe(Timber, [(0.32, 0), (0.42, 0.3), (0.42, 0.6), (0.32, 0.9)])
            .Band(Stuff.Iron, [(0.41, 0.2), (0.44, 0.3)], 8).Band(Stuff.Iron, [(0.44, 0.6), (0.41, 0.7)], 8);

        public void Supplies() => site.At(0, site.Crate, 15).At((0.95, 0, 0.2), site.Barrel).At((-0.75, 0, -0.2), site.Crate, 50, 0.65);

        /// <summary>Hangs from the origin.</summary>
        public void Lantern() => site
            .Prism(Stuff.Iron, [(0.27, -0.2), (0.03, 0)], 4).Prism(Candlelight, [(0.14, -0.55), (0.2, -0.2)], 4)
            .Bar(Stuff.Iron, (0, -0.57, 0), (0.24, 0.05, 0.24))
            .Lamp(0xFFA850, (0, -0.4, -0.2), 5, 2).Halo(0xFFA040, (0, -0.38, 0), 0.85, 0.6);

        public void Window() => site
            .Bar(Candlelight, 0, (0.8, 0.8, 0.06)).Bar(Timber.Dark, 0, (0.08, 0.8, 0.14)).Bar(Timber.Dark, 0, (0.8, 0.08, 0.14))
            .Lamp(0xFFA850, (0, 0, -0.8), 4, 1.5).Halo(0xFFA040, 0, 1, 0.35);

        public void LanternPost() => site.Tall(() => site
            .Bar(Timber, (0, 1.1, 0), (0.18, 2.8, 0.18)).Bar(Timber, (0, 2.3, -0.3), (0.13, 0.13, 0.9))
            .Rod(Timber, (0, 1.8, 0), (0, 2.3, -0.45), 0.05)
            .At((0, 2.24, -0.62), site.Lantern));

        /// <summary>A cloth with a swallow tail that hangs from the origin.</summary>
        public void Banner(Paint cloth, double width, double length) => site.Sheet(cloth, 2, 3, (x, t) =>
            (x * width / 2, -t * length * (0.82 + 0.18 * Math.Abs(x)), -0.08 * Sin(t * 300 + x * 70) * t), sway: 0.09);

        /// <summary>A slack rope, with something hung on it at even steps.</summary>
        public void Line(Xyz from, Xyz to, int things, Action hang)
        {
            const double Sag = 0.35;
            Xyz Along(double t) => from.Metres + (to.Metres - from.Metres) * (float)t + (Xyz)(0, -Sag * 4 * t * (1 - t), 0);
            for (int i = 0; i <= things; i++)
            {
                site.Rod(Stuff.Rope, Along(i / (things + 1.0)), Along((i + 1) / (things + 1.0)), 0.02, 3);
                if (i > 0) site.At(Along(i / (things + 1.0)), hang);
            }
        }

        /// <summary>A checked blanket, with what is left of lunch on the side where nobody stands.</summary>
        public void Picnic(Paint cloth)
        {
            const int Checks = 7;
            const double Check = 0.32, Top = 0.035;
            Paint[] weave = [cloth, new(cloth.Color.Mix(Linen.Color, 0.5f)), Linen];
            for (int i = 0; i < Checks * Checks; i++)
            {
                var (row, column) = Math.DivRem(i, Checks);
                var (x, z) = ((column - Checks / 2) * Check, (row - Checks / 2) * Check);
                site.Flat(() => site.Bar(weave[row % 2 + column % 2], (x, 0, z), (Check, Top * 2, Check)));
            }
            site.At((0.6, Top, -0.55),
                () => site.Lathe(Stuff.White, [(0.16, 0), (0.28, 0.05)]).At((0, 0.16, 0), site.Ham, scale: 0.45, roll: -30));
            site.At((-0.5, Top, -0.7),
                () => site.Lathe(Timber.Pale, [(0.17, 0), (0.26, 0.2)]).Around(3, 0.11, () => site.Ball(0xE84838, (0, 0.22, 0), 0.1, 6)));
        }

        public void Campfire(Stone stone) => site
            .Around(7, 0.46, () => site.Rock(site.Tone(stone), 0, (0.2, 0.17, 0.16), 5))
            .Around(4, 0, () => site.Rod(Timber.Dark, (0, 0.04, 0.34), (0, 0.3, 0), 0.06), 20)
            .Flame((0, 0.12, 0), 0.36);

        void Signpost() => site
            .Bar(Timber, (0, 0.6, 0), (0.12, 1.5, 0.12))
            .At((0, 1.05, -0.08),
                () => site.Plate(Timber.Pale, [(0.4, -0.16), (0.4, 0.16), (-0.3, 0.16), (-0.52, 0), (-0.3, -0.16)], 0.07), roll: -6);

        public void Tent(Paint cloth) => site.Tall(() =>
        {
            const double HalfWidth = 1.25, Ridge = 1.7;
            for (int stripe = -2; stripe <= 2; stripe++)
            {
                var paint = stripe % 2 == 0 ? cloth : Linen;
                site.At((0, 0, stripe * 0.42),
                    () => site.Plate(paint, [(-HalfWidth, -0.1), (HalfWidth, -0.1), (0.5, 0.85), (0, Ridge), (-0.5, 0.85)], 0.44));
            }
            site.At((0, 0, -1.07), () => site.Plate(Stuff.Ink, [(-0.55, 0), (0.55, 0), (0.15, 0.6), (0, 1.25), (-0.15, 0.6)], 0.03));
            site.Rod(Timber, (0, Ridge - 0.05, -1.3), (0, Ridge - 0.05, 1.3), 0.06)
                .Both(() => site.Rod(Timber, (1.3, -0.1, -1.15), (-0.2, Ridge + 0.25, -1.15), 0.05));
        });
    }
}

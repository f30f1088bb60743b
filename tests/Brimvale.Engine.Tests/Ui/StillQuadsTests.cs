/*
 * Compares drawing through StillQuads, which keeps unchanged quads in layers, with painting the
 * whole list anew, over 600 frames. Window stands in for the graphics card: it hashes what is
 * painted on a pixel and counts the work. The StillQuads and its window live through the whole
 * test, since the saving comes from what earlier frames kept, while the expected window is new in
 * each frame.
 */
using System.Runtime.InteropServices;
using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public class StillQuadsTests
{
    const int Side = 40;
    static readonly Rect Screen = new(0, 0, Side, Side);

    readonly StillQuads still = new();
    readonly Window window = new();

    [Fact]
    public void A_page_looks_the_same_and_only_what_moves_costs_anything()
    {
        // The fixed seed gives the same page in each run, so a failing frame can be found again.
        var random = new Random(7);
        var page = new List<Quad>();
        for (int i = 0; i < 30; i++) page.Add(Box(i, random.Next(Side), random.Next(Side), random.Next(1, 12), random.Next(1, 12)));
        long plain = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            // A copy, so that the drifting quads and the new Edition last one frame, while a
            // change to page stays.
            var quads = page.ToList();
            // Things drift below and above others, come and go, and now and then something else changes for good.
            quads.Insert(20, Box(100, frame % Side, 8, 5, 4));
            quads.Insert(6, Box(101, 22, frame / 3 % Side, 3, 3));
            if (frame % 50 < 20) quads.Insert(3, Box(102, 12, 30, 6, 6));
            // Index 9 is a quad of the page that stays in place but has new content in each frame,
            // so a kept picture of it would be out of date.
            quads[9] = quads[9] with { Edition = frame };
            if (frame % 150 == 149) page[random.Next(page.Count)] = Box(frame, random.Next(Side), random.Next(Side), 9, 9);

            var expected = new Window();
            expected.Draw(CollectionsMarshal.AsSpan(quads));
            window.Pixels.AsSpan().Clear();
            still.Draw(CollectionsMarshal.AsSpan(quads), Screen, window);
            Assert.Equal(expected.Pixels, window.Pixels);
            plain += expected.Painted;
        }
        // Painting into a layer counts as well, so keeping layers anew in each frame would not
        // pass.
        Assert.InRange(window.Painted, 1, plain * 2 / 3);
    }

    static Quad Box(int look, int x, int y, int width, int height) => new(
        (uint)look, Screen, Vector4.One, new(new(x, y), default), new(new(x + width, y), default), new(new(x + width, y + height), default),
        new(new(x, y + height), default));

    /// <summary>Each pixel tells all that was painted there, in order.</summary>
    sealed class Window : IQuadCanvas
    {
        readonly int[][] layers = [new int[Side * Side], new int[Side * Side]];

        public int[] Pixels { get; private set; } = new int[Side * Side];
        public long Painted { get; private set; }

        public void Draw(ReadOnlySpan<Quad> quads)
        {
            foreach (var quad in quads)
                foreach (int pixel in PixelsIn(Rect.Between(quad.A.Pixel, quad.C.Pixel).Intersect(quad.Clip)))
                {
                    // The old hash goes into the new one, so a swapped order or an old Edition
                    // changes the pixel.
                    Pixels[pixel] = HashCode.Combine(Pixels[pixel], quad.Texture, quad.Edition);
                    Painted++;
                }
        }

        public void Keep(StillLayer layer, ReadOnlySpan<Quad> quads)
        {
            var shown = Pixels;
            // Draw paints into Pixels, so the layer takes its place for the while and the shown
            // pixels come back afterwards.
            Pixels = layers[(int)layer];
            Pixels.AsSpan().Clear();
            Draw(quads);
            Pixels = shown;
        }

        public void Show(StillLayer layer, Rect area)
        {
            // Copying replaces what was on the pixel and adds nothing to Painted.
            foreach (int pixel in PixelsIn(area)) Pixels[pixel] = layers[(int)layer][pixel];
        }

        static IEnumerable<int> PixelsIn(Rect area)
        {
            for (int y = (int)area.Min.Y; y < Math.Min(Side, area.Max.Y); y++)
                for (int x = (int)area.Min.X; x < Math.Min(Side, area.Max.X); x++) yield return y * Side + x;
        }
    }
}

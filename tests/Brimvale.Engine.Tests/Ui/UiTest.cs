/*
 * Gives the UI tests their surroundings: a headless run, an empty canvas and textures that exist
 * only as numbers. The test framework makes a new instance for each test, so these are not shared,
 * but the typeface and Style are static and serve them all. Draw steps one frame and returns the
 * quads composed from it.
 */
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace Brimvale.Engine.Tests.Ui;

/// <summary>A canvas in a window in which one unit is one pixel, and a graphics card that only counts.</summary>
public abstract class UiTest : IDisposable
{
    /// <summary>
    /// The font must lie beside the test binaries, or no test of a derived class can start.
    /// </summary>
    static readonly SKTypeface Typeface = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "test-font.ttf"));
    protected static readonly TextStyle Style = new(new Font(Typeface, Typeface, []), 40, Color.White) { Bold = false };

    protected readonly HeadlessRun run = new();
    protected readonly Canvas canvas = new();
    private protected readonly CountedTextures textures = new();

    public void Dispose()
    {
        run.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.01f, $"{actual} is not {expected}");

    protected void Tap(RectNode node) => run.Tap(node.ScreenRect.Center);

    private protected Quad[] Draw()
    {
        // Set before the step, as it has to hold for the frame that is then composed.
        UiSystem.Current.WaitsForPictures = true;
        run.Step();
        return UiSystem.Current.Compose(textures).ToArray();
    }

    private protected sealed class CountedTextures : IAtlasTextures
    {
        uint last;

        public int Alive { get; private set; }
        public int Writes { get; private set; }

        public uint Create(int width, int height)
        {
            Alive++;
            // Numbers start at 1 and are not used again after Delete.
            return ++last;
        }

        public void Write(AtlasPage page, int x, int y, SKBitmap pixels) => Writes++;
        public void Delete(uint texture) => Alive--;
    }
}

using Brimvale.Engine.Rendering;

namespace Brimvale.Engine.Ui;

/// <summary>
/// Shows what a camera sees, such as the hero on the home page. The camera's picture follows the pixels that the rectangle has.
/// </summary>
public sealed class CameraView(Camera camera) : Graphic
{
    /// <summary>A window that is being dragged must not make a new picture in every frame.</summary>
    const float Slack = 1.15f;
    const float InkWidth = 3;

    /// <summary>Shown until there is one of the new size.</summary>
    OffscreenPicture? last;

    /// <summary>The colour of a line round the silhouette.</summary>
    public Color? Ink { get; init; }

    /// <summary>There is a picture to show.</summary>
    public bool IsFilmed => camera.Picture?.Texture is not null;

    /// <summary>Shows the picture of another view, which may outlive it.</summary>
    public static Graphic Repeating(Func<CameraView?> original) => new Repeat(original);

    protected override void OnDestroy()
    {
        camera.Picture?.Dispose();
        last?.Dispose();
        camera.Enabled = false;
    }

    protected override void Step(float realSeconds)
    {
        if (last is not null && IsFilmed)
        {
            last.Dispose();
            last = null;
        }
        var pixels = Vector2.Max(Vector2.One, Size * UiScale.Factor);
        if (camera.Picture is { } picture && IsClose(picture.Width, pixels.X)
            && IsClose(picture.Height * pixels.X / pixels.Y, picture.Width, 1.01f)) return;
        if (IsFilmed) last = camera.Picture;
        else camera.Picture?.Dispose();
        camera.Picture = new OffscreenPicture((int)MathF.Round(pixels.X), (int)MathF.Round(pixels.Y))
        {
            Ink = Ink is { } ink ? (ink, MathF.Max(1, MathF.Round(InkWidth * UiScale.Factor))) : null,
        };

        static bool IsClose(float a, float b, float slack = Slack) => MathF.Max(a, b) <= MathF.Min(a, b) * slack + 1;
    }

    private protected override void Draw(DrawList list, Rect rect) => Draw(list, rect, Tint);

    void Draw(DrawList list, Rect rect, Color tint)
    {
        if ((IsFilmed ? camera.Picture : last) is not { Texture: { } texture } picture) return;
        list.SetColor(tint);
        list.Add(texture.Id, Rect.Between(list.Snap(rect.Min), list.Snap(rect.Max)), Vector2.Zero, Vector2.One, picture.Edition);
    }

    sealed class Repeat(Func<CameraView?> original) : Graphic
    {
        private protected override void Draw(DrawList list, Rect rect) => original()?.Draw(list, rect, Tint);
    }
}

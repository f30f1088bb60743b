namespace Brimvale.Engine.Rendering;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    /// <summary>Where the ray meets the plane y = 0; null if it never does.</summary>
    public Vector3? OnGround => Origin.Y * Direction.Y < 0 ? Origin - Direction * (Origin.Y / Direction.Y) : null;

    /// <summary>Where it meets the plane z = 0; nowhere (not a number) if it runs alongside.</summary>
    public Vector2 OnWall => (Origin - Direction * (Origin.Z / Direction.Z)).AsVector2();
}

/// <summary>Looks along its node's +z and fills the window or a picture. Pixels count from the lower left corner.</summary>
public sealed class Camera : Component
{
    /// <summary>The first to be drawn of the cameras that fill the window.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? first = null;
            foreach (var camera in FrameLoop.Use<RenderSystem>().Cameras)
                if (camera.Picture is null && (first is null || camera.Depth < first.Depth)) first = camera;
            return first;
        }
    }

    /// <summary>Cameras are drawn from the lowest depth to the highest.</summary>
    public float Depth { get; set; }

    /// <summary>
    /// Vertical, in degrees. A window narrower than the portrait shape sees more above and below instead of less at the sides.
    /// </summary>
    public float FieldOfView { get; set; } = 50;

    /// <summary>Nearer things are cut away; a few metres get rid of whatever stands between the camera and its subject.</summary>
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 160;

    /// <summary>Moves the middle of the view off the middle of the picture, in shares of its height, without tilting anything.</summary>
    public Vector2 LensShift { get; set; }

    public PostProcessing PostProcessing { get; set; } = PostProcessing.None;

    /// <summary>null: the window.</summary>
    public OffscreenPicture? Picture { get; set; }

    /// <summary>Its picture is drawn in every frame, and so follows the profile as the window does. A still one is at its best.</summary>
    public bool IsLive { get; set; }

    /// <summary>It goes wherever its subject leads, so scenery has to make way for it.</summary>
    public bool Roams { get; set; }

    /// <summary>The head of somebody for whom narrow scenery makes way.</summary>
    public Vector3? Follows { get; set; }

    /// <summary>False: only canvases hang on it.</summary>
    public bool FilmsScene { get; init; } = true;

    public Vector2 PixelSize => Picture is { } picture ? new(picture.Width, picture.Height) : Screen.Size;
    public float Aspect => PixelSize.X / PixelSize.Y;

    /// <summary>Half the width and height of what is seen one metre away.</summary>
    public Vector2 HalfView
    {
        get
        {
            float widening = Picture is null ? Math.Max(1, Screen.Reference.X / Screen.Reference.Y / Aspect) : 1;
            return new Vector2(Aspect, 1) * (MathF.Tan(float.DegreesToRadians(FieldOfView) / 2) * widening);
        }
    }

    /// <summary>From the world to the cube from -1 to 1 that the graphics card draws.</summary>
    internal Matrix4x4 ViewProjection
    {
        get
        {
            var half = HalfView;
            var shift = ClipShift;
            var projection = new Matrix4x4(
                1 / half.X, 0, 0, 0,
                0, 1 / half.Y, 0, 0,
                shift.X, shift.Y, (Far + Near) / (Far - Near), 1,
                0, 0, -2 * Far * Near / (Far - Near), 0);
            return Matrix4x4.CreateTranslation(-Place.Position)
                * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Place.Rotation)) * projection;
        }
    }

    Vector2 ClipShift => LensShift * new Vector2(2 / Aspect, 2);

    /// <summary>Pixels, and in Z the depth along the view: negative behind the camera.</summary>
    public Vector3 WorldToScreenPoint(Vector3 point)
    {
        var clip = Vector4.Transform(point, ViewProjection);
        var centred = clip.W == 0 ? Vector2.Zero : clip.AsVector2() / clip.W;
        return new((centred + Vector2.One) / 2 * PixelSize, clip.W);
    }

    public Ray ScreenPointToRay(Vector2 pixel)
    {
        var across = (pixel / PixelSize * 2 - Vector2.One - ClipShift) * HalfView;
        return new(Place.Position, Vector3.Normalize(Vector3.Transform(new Vector3(across, 1), Place.Rotation)));
    }

    protected override void OnEnable()
    {
        if (FilmsScene) FrameLoop.Use<RenderSystem>().Cameras.Add(this);
    }

    protected override void OnDisable() => FrameLoop.Use<RenderSystem>().Cameras.Remove(this);
}

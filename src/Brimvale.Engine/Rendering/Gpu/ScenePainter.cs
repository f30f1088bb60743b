using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>
/// Paints each camera's picture: shadow map, solid things, sky, see-through things, effects, contours, glow.
/// </summary>
sealed class ScenePainter : IDisposable
{
    const float DeepestGloom = 0.4f, BrightestFlash = 1.9f;
    const int LightShadowSize = 1024, FullShadowSize = 2048;
    const float LightShadowSpan = 22, FullShadowSpan = 34;
    /// <summary>Above this many pixels a screen is fine enough by itself, and drawing it larger would be waste.</summary>
    const float MostSupersampledPixels = 2560 * 1600;

    readonly RenderSystem system;
    readonly FrameUniforms frame = new();
    readonly SolidPasses solids;
    readonly ScreenPasses screen;
    readonly EffectPass effects;
    readonly Texture2D brush = Textures.Load(BrushTexture.Pixels, BrushTexture.Size, PixelFormat.UncompressedR8G8B8A8);
    readonly Texture2D dapples =
        Textures.Load(BrushTexture.DapplePixels, BrushTexture.DappleSize, PixelFormat.UncompressedGrayscale, isSmooth: true);
    readonly Surface scene = new();
    readonly Dictionary<OffscreenPicture, (Surface Drawn, Surface Inked)> pictures = [];
    ShadowMap? shadows;
    uint window;

    public ScenePainter(RenderSystem system)
    {
        this.system = system;
        solids = new(Meshes, frame);
        screen = new(frame);
        effects = new(frame);
    }

    public MeshStore Meshes { get; } = new();

    bool FullProfile => system.Quality.Profile == RenderProfile.Full;

    public void PaintFrame()
    {
        Rlgl.DrawRenderBatchActive();
        window = Rlgl.GetActiveFramebuffer();
        Meshes.BeginFrame();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        try
        {
            foreach (var camera in system.Cameras)
                if (camera.Picture is not { Disposed: true }) Paint(camera);
            foreach (var (picture, _) in pictures)
                if (picture.Disposed) Forget(picture);
        }
        finally
        {
            LeaveAsFound();
        }
    }

    public void MissPictures()
    {
        foreach (var (picture, _) in pictures) picture.Texture = null;
    }

    public void Dispose()
    {
        foreach (var owned in (IDisposable?[])[solids, screen, effects, scene, shadows, Meshes]) owned?.Dispose();
        foreach (var (picture, _) in pictures) Forget(picture);
        Raylib.UnloadTexture(brush);
        Raylib.UnloadTexture(dapples);
    }

    void Paint(Camera camera)
    {
        var stage = Stage.Of(camera.Node);
        var light = stage?.Lighting ?? system.Lighting;
        bool finished = camera.Picture is null && FullProfile;
        bool supersampled = camera.Picture is not null || (finished && Screen.Width * Screen.Height <= MostSupersampledPixels);
        bool thrifty = !FullProfile && (camera.Picture is null || camera.IsLive);
        bool smaller = thrifty && camera.Picture is null && system.Size.Share < 1;
        var pixels = smaller ? Vector2.Round(camera.PixelSize * system.Size.Share)
            : camera.PixelSize * (!supersampled ? 1 : thrifty ? 1.25f : 2);

        int shadowSize = FullProfile ? FullShadowSize : LightShadowSize;
        if (shadows?.Size != shadowSize)
        {
            shadows?.Dispose();
            shadows = new(shadowSize);
        }
        float span = stage?.ShadowSpan ?? (FullProfile ? FullShadowSpan : LightShadowSpan);
        var toSun = shadows.Project(FocusOf(camera, span), span, light.SunDirection);
        frame.Describe(camera, light, TintOf(stage), pixels, toSun, shadows.Size);
        solids.Gather(system.Renderers, camera, toSun, light.SunDirection, fullMeshes: !thrifty);

        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        ShaderProgram.Bind(1, 0);
        shadows.Enter();
        solids.DrawShadows();

        uint shadowTexture = shadows.Texture;
        if (camera.Picture is null)
        {
            Window.Enter();
            if (Window.IsSoftwareRendered) shadowTexture = shadows.Copy();
        }
        EnterTarget(camera, finished || smaller, (int)pixels.X, (int)pixels.Y, light);
        ShaderProgram.Bind(0, brush.Id);
        ShaderProgram.Bind(1, shadowTexture);
        ShaderProgram.Bind(2, dapples.Id);
        solids.DrawOpaque(isPortrait: camera.Picture is not null);
        if (light.Sky is not null) screen.DrawSky();
        Rlgl.EnableColorBlend();
        solids.DrawSeeThrough();
        effects.Draw(system.Visuals, camera);
        solids.DrawContours();
        if (finished) screen.PrepareGlow(scene.Texture);
        if (finished || smaller) Show(finished);
        if (camera.Picture is { Ink: { } ink } picture) Ink(picture, ink.Color, ink.Width);
    }

    /// <summary>Once for each drawing of the picture, so that showing it, or a still one, costs no more than any other.</summary>
    void Ink(OffscreenPicture picture, KYR.Core.Color color, float width)
    {
        var (drawn, inked) = pictures[picture];
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        inked.Enter(picture.Width, picture.Height);
        screen.DrawInked(drawn.Texture, color, new(width / picture.Width, width / picture.Height));
        picture.Texture = inked.Texture;
    }

    void Forget(OffscreenPicture picture)
    {
        pictures.Remove(picture, out var surfaces);
        surfaces.Drawn.Dispose();
        surfaces.Inked.Dispose();
    }

    /// <summary>However many effects have a say, figures can still be told apart.</summary>
    Vector3 TintOf(Stage? stage)
    {
        var tint = Vector3.One;
        foreach (var visual in system.Visuals)
            if (visual.Tint is var share && share != default && Stage.Of(visual.Node) == stage) tint += share;
        return Vector3.Clamp(tint, new(DeepestGloom), new(BrightestFlash));
    }

    /// <summary>The ground in the middle of the view, but no further off than the shadow map could reach back from.</summary>
    static Vector3 FocusOf(Camera camera, float span)
    {
        var ray = camera.ScreenPointToRay(camera.PixelSize / 2);
        float distance = ray.OnGround is { } ground ? Vector3.Distance(ground, ray.Origin) : float.MaxValue;
        return ray.Origin + ray.Direction * Math.Min(distance, Math.Max(ray.Origin.Y, camera.Near) * 1.5f + span * 0.3f);
    }

    void EnterTarget(Camera camera, bool apart, int width, int height, Lighting light)
    {
        if (camera.Picture is { } picture)
        {
            if (!pictures.TryGetValue(picture, out var surfaces)) pictures[picture] = surfaces = (new(), new());
            surfaces.Drawn.Enter(width, height);
            picture.Texture = surfaces.Drawn.Texture;
        }
        else if (apart) scene.Enter(width, height);
        else Surface.Enter(window, width, height);

        // Without a sky, what the window shows already stays; only its depth is forgotten.
        bool wipes = camera.Picture is not null || apart || light.Sky is not null;
        Rlgl.ColorMask(wipes, wipes, wipes, wipes);
        Rlgl.ClearColor(0, 0, 0, 0);
        Window.Clear();
        Rlgl.ColorMask(true, true, true, true);
    }

    void Show(bool glows)
    {
        Surface.Enter(window, Screen.Width, Screen.Height);
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        if (glows) screen.DrawWithGlow(scene.Texture);
        else screen.DrawEnlarged(scene.Texture);
    }

    /// <summary>The state that raylib's own drawing, and so the interface, relies on.</summary>
    void LeaveAsFound()
    {
        Surface.Enter(window, Screen.Width, Screen.Height);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        ShaderProgram.Bind(1, 0);
    }
}

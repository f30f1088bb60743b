using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering.Gpu;

namespace Brimvale.Engine.Rendering;

/// <summary>Knows what is there to be seen, and has each camera's picture painted in the frames that are shown.</summary>
public sealed class RenderSystem : FrameSystem
{
    ScenePainter? painter;
    Task? brushPainting;
    bool modelsMissing;
    DateTime lastFrame;

    public override bool IsPreparing => modelsMissing;

    internal RenderQuality Quality { get; } = new(hasGraphicsCard: Window.IsOpen && !Window.IsSoftwareRendered);
    internal SceneSize Size { get; } = new();
    internal Lighting Lighting { get; set; } = new();
    internal List<Camera> Cameras { get; } = [];
    internal List<MeshRenderer> Renderers { get; } = [];
    /// <summary>In the order in which they are drawn.</summary>
    internal List<Visual> Visuals { get; } = [];

    /// <summary>Makes the brush texture and the shaders while the game loads; otherwise the first frame with a camera has to.</summary>
    public void PrepareAhead() => brushPainting ??= Workers.Run(() => BrushTexture.Pixels);

    /// <summary>Only frames that follow the clock: how long one takes that is stepped by hand says nothing.</summary>
    internal void Watch(float frameSeconds)
    {
        if (Quality.Profile == RenderProfile.Light && Camera.Main is not null) Size.Watch(frameSeconds);
    }

    /// <summary>
    /// While the computer sleeps, some graphics cards lose what was drawn. What is missing before the steps is drawn anew in this frame.
    /// </summary>
    protected internal override void HandleInput()
    {
        const int Asleep = 2;
        // In sleep only the wall clock goes on. A frame that was merely slow doesn't count: drawing so much could make the next one slow.
        if (Time.UtcNow > lastFrame.AddSeconds(Time.RealDelta + Asleep) && !Window.IsSoftwareRendered) painter?.MissPictures();
        lastFrame = Time.UtcNow;
    }

    protected internal override void Draw()
    {
        if (brushPainting is { IsCompleted: true }) painter ??= new(this);
        modelsMissing = false;
        foreach (var renderer in Renderers) modelsMissing |= !renderer.TakeAsset();
        if (Cameras.Count == 0) return;
        Quality.Watch(Time.RealDelta);
        Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        painter ??= new(this);
        painter.PaintFrame();
    }

    protected internal override void Shutdown() => painter?.Dispose();
}

namespace Brimvale.Engine.Rendering;

public enum RenderProfile
{
    /// <summary>Light meshes and thinner scenery, drawn straight into the window: for machines without a graphics card.</summary>
    Light,
    /// <summary>Round meshes, finer shadows, smoothed edges and glow.</summary>
    Full,
}

/// <summary>Chooses the profile: light where the processor draws, or once a graphics card has proved too slow.</summary>
public sealed class RenderQuality(bool hasGraphicsCard)
{
    const int FramesWatched = 90;
    const float SlowFrameSeconds = 1 / 24f;

    /// <summary>Wayland's desktops take one picture a second of a window that nobody sees. That says nothing about the card.</summary>
    const float LeastUnseenSeconds = 0.95f, MostUnseenSeconds = 1.1f;

    RenderProfile chosen = hasGraphicsCard ? RenderProfile.Full : RenderProfile.Light;
    int frames, slowFrames;

    public static RenderQuality Current => FrameLoop.Use<RenderSystem>().Quality;

    /// <summary>Overrules the choice. It starts from the environment variable BRIMVALE_PROFILE.</summary>
    public RenderProfile? Forced { get; set; } =
        Enum.TryParse<RenderProfile>(Environment.GetEnvironmentVariable("BRIMVALE_PROFILE"), ignoreCase: true, out var asked)
            ? asked
            : null;

    public RenderProfile Profile => Forced ?? chosen;

    /// <summary>
    /// A few hitches prove nothing; most frames of a stretch must be slow. There is no way back, so the picture never flickers.
    /// </summary>
    public void Watch(float frameSeconds)
    {
        if (frameSeconds is > LeastUnseenSeconds and < MostUnseenSeconds) return;
        if (frameSeconds > SlowFrameSeconds) slowFrames++;
        if (++frames < FramesWatched) return;
        if (slowFrames > FramesWatched * 2 / 3) chosen = RenderProfile.Light;
        frames = slowFrames = 0;
    }
}

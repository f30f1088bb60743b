/*
 * Plays a series of splashes, then goes on to the first scene. StartDisplayingSplashes reads the
 * shared SplashScreenParameters, starts preparing the videos and runs DisplaySplashes, which hands
 * pictures to Show and videos to Play. The list must be filled before that call and left alone
 * until the series is over, since players are matched to videos by order alone. The series leaves
 * through End, at its finish or when a tap cuts it short, and End leads to LoadFirstScene, which a
 * derived class can override.
 */
namespace KYR;

public enum eSplashScreenBackgroundType { sprite, color }

public enum eSplashScreenImageMode { fullscreen, centered }

/// <summary>One splash of a series: a picture, or the video whose path is given.</summary>
/// <param name="duration">In seconds; a video has its own.</param>
/// <param name="zoom">How much the picture grows meanwhile; 0: not at all.</param>
public sealed record Splash(Picture? sprite, string? video = null, float duration = 3, float zoom = 0,
    eSplashScreenImageMode imageMode = eSplashScreenImageMode.fullscreen);

public sealed class SplashScreenParameters : AutoSingleton<SplashScreenParameters>
{
    public eSplashScreenBackgroundType backgroundType { get; set; } = eSplashScreenBackgroundType.color;
    public Color backgroundColor { get; set; } = Color.Black;
    public Picture? backgroundSprite { get; set; }

    /// <summary>A tap skips the rest of the series.</summary>
    public bool canTapToSkip { get; set; } = true;

    public List<Splash> splashs { get; set; } = [];
}

/// <summary>Shows a series of pictures and videos on its canvas. The game's own start has a <see cref="BV.UI.SplashScreen"/>.</summary>
public class SplashscreenManager : KYRMono
{
    const float FadeShare = 0.2f, ZoomShare = 0.5f, MostScale = 1.5f;

    /// <summary>
    /// In the order of the series. A player leaves the queue when its turn comes, and from then on
    /// it belongs to the node's tree.
    /// </summary>
    readonly Queue<VideoPlayer> videoPlayers = [];
    bool isDisplaying;

    /// <summary>Seconds that a video gets to be ready.</summary>
    public float waitTime { get; init; } = 20;

    static SplashScreenParameters Parameters => SplashScreenParameters.Instance;

    public void StartDisplayingSplashes()
    {
        foreach (var address in Parameters.splashs.Select(splash => splash.video).OfType<string>())
        {
            var player = new VideoPlayer(address) { Name = address, KeepsAspect = true };
            player.Prepare();
            videoPlayers.Enqueue(player);
        }
        isDisplaying = true;
        StartRoutine(DisplaySplashes());
    }

    /// <summary>
    /// An empty or null name gives way to the sprite's own text. Just the centred layout is done
    /// here; the background is stretched by its caller.
    /// </summary>
    public Image CreateImage(Picture? sprite, string? name, bool fullscreen)
    {
        var image = new Image(sprite) { Name = string.IsNullOrEmpty(name) ? $"{sprite}" : name, KeepsAspect = true };
        EngineLog.Info($"Start splash screen manager with name {image.Name}");
        if (!fullscreen) image.Centered(Point.Center, 0, 0, 0, 0).SetNativeSize();
        Node.Add(image);
        return image;
    }

    /// <summary>What follows the series.</summary>
    protected virtual IEnumerator LoadFirstScene()
    {
        yield break;
    }

    protected override void Step()
    {
        if (!isDisplaying || !Parameters.canTapToSkip || !Input.PointerPressed) return;
        // Stopping first keeps the series from running on beside End, which clears isDisplaying at
        // once, so a second tap does nothing.
        StopAllRoutines();
        StartRoutine(End());
    }

    protected override void OnDestroy()
    {
        // Those whose turn never came are in no tree.
        foreach (var player in videoPlayers) player.Destroy();
    }

    IEnumerator DisplaySplashes()
    {
        EngineLog.Info("Display splashes");
        var background = CreateImage(Parameters.backgroundSprite, "background", fullscreen: true).FillWindow();
        if (Parameters.backgroundType == eSplashScreenBackgroundType.color)
        {
            background.Picture = Picture.Solid;
            background.KeepsAspect = false;
        }
        foreach (var splash in Parameters.splashs)
        {
            background.Tint = splash.video is not null ? Color.Black
                : Parameters.backgroundType == eSplashScreenBackgroundType.color ? Parameters.backgroundColor : Color.White;
            yield return splash.video is null ? Show(splash) : Play(videoPlayers.Dequeue());
        }
        yield return End();
    }

    IEnumerator Show(Splash splash)
    {
        EngineLog.Info("playing splash image");
        var image = CreateImage(splash.sprite, "", splash.imageMode == eSplashScreenImageMode.fullscreen);
        image.Opacity = 0;
        // A zoom of 0.4 grows the picture to 1 + 0.5 * 0.4 = 1.2; from a zoom of 1 on, the scale
        // stays at 1.5.
        if (splash.zoom > 0) image.ScaleTo(MathF.Min(MostScale, 1 + ZoomShare * splash.zoom), splash.duration);
        image.FadeTo(1, FadeShare * splash.duration);
        // The fade in is not waited for but runs within this time: of 3 s, 2.4 pass here, the
        // first 0.6 of them fading in, and the last 0.6 go to the fade out.
        yield return Wait.Seconds((1 - FadeShare) * splash.duration);
        yield return image.FadeTo(0, FadeShare * splash.duration);
        image.Destroy();
        EngineLog.Info("end playing splash image");
    }

    IEnumerator Play(VideoPlayer player)
    {
        EngineLog.Info($"playing video at : {player.Url}");
        Node.Add(player);
        EngineLog.Info($"video player url : {player.Url}");
        EngineLog.Info($"beforefunction prepare {player.IsPrepared}");
        var latest = Time.Now + waitTime;
        // A video that is not ready after waitTime is told to play all the same, so the series
        // does not wait for its preparation without end.
        yield return Wait.Until(() => player.IsPrepared || Time.Now > latest);
        player.Play();
        while (player.IsPlaying) yield return player.Reading;
        player.Destroy();
    }

    /// <summary>
    /// Not an iterator: the flag is cleared and a video cut off by a tap is destroyed as soon as
    /// this is called, before the routine it returns takes a step.
    /// </summary>
    IEnumerator End()
    {
        isDisplaying = false;
        Node.GetBelow<VideoPlayer>()?.Destroy();
        return LoadFirstScene();
    }
}

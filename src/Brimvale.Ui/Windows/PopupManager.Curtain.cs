namespace KYR;

// The black curtain that hides a pop-up while it is being built. The loading screen is another thing.
public static partial class PopupManager
{
    public const float fadeDuration = 0.25f;
    const string CurtainName = "LoadingCanvas";

    static Tween? openingFade, closingFade;

    public static void ShowLoadingScreen()
    {
        if (FindCurtain() is not var (canvas, cloth)) GameEventSystem.Events.loadingScreenOpened.Invoke();
        else if (openingFade is not { IsRunning: true })
        {
            canvas.Enabled = true;
            cloth.Opacity = 0;
            openingFade = Fade(cloth, 1).Then(GameEventSystem.Events.loadingScreenOpened.Invoke);
        }
    }

    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void HideLoadingScreen()
    {
        if (FindCurtain() is not var (canvas, cloth)) GameEventSystem.Events.loadingScreenClosed.Invoke();
        else if (closingFade is not { IsRunning: true })
        {
            if (openingFade is { IsRunning: true })
            {
                EngineLog.Warning("Closing loading screen while opening");
                openingFade.Complete();
            }
            closingFade = Fade(cloth, 0).Then(() =>
            {
                canvas.Enabled = false;
                ToggleLoadingThingy(true);
                GameEventSystem.Events.loadingScreenClosed.Invoke();
            });
        }
    }

    /// <summary>The sign of waiting on the curtain.</summary>
    public static void ToggleLoadingThingy(bool active) => FindCurtain()?.Cloth.SetChildrenActive(active);

    static void BuildCurtain() => new Canvas(CurtainName) { SortingLayer = CanvasLayer.Popups, Order = 1, Enabled = false }
        .Add(new Image(Picture.Solid) { Tint = Color.Black, Opacity = 0, BlocksTouches = true }.FillWindow())
        .Add(Kit.Marchers(Side.Usual).Fitted(Point.Center));

    static (Canvas Canvas, Image Cloth)? FindCurtain()
    {
        if (Find.Named(CurtainName) is Canvas canvas && canvas.GetBelow<Image>() is { } cloth) return (canvas, cloth);
        EngineLog.Warning("Failed to find Loading Canvas");
        return null;
    }

    static Tween Fade(Image cloth, float opacity)
    {
        float from = cloth.Opacity;
        return Tween.Run(cloth, nameof(cloth.Opacity), fadeDuration, t =>
        {
            cloth.Opacity = float.Lerp(from, opacity, t);
            if (Time.Scale >= 0.1f) return;
            EngineLog.Warning("Time scale was 0, fixing it to unlock the loading");
            TimeScale.Force(1);
        });
    }
}

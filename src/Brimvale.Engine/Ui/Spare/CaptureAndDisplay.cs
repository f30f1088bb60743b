using System.Collections;
using Brimvale.Engine.Ui;
using SkiaSharp;

namespace KYR;

/// <summary>Freezes the screen into a picture that lies over the whole interface.</summary>
/// <param name="applyForCapture">The first of two filters that the screen goes through.</param>
public sealed class CaptureAndDisplay(Image targetImage, SKImageFilter applyForCapture, SKImageFilter applyForDisplay) : KYRMono
{
    const float Blur = 12;

    /// <summary>Freezes the screen, blurred and darker, or frees it.</summary>
    [CheatFunction(CheatCategory.Global, autoClose: true)]
    public static void ToggleBlur()
    {
        var display = Find.First<CaptureAndDisplay>() ?? Build();
        display.Toggle();
    }

    /// <summary>The screen at the end of this frame, under one filter.</summary>
    public void CaptureWithMaterial(SKImageFilter material) => StartRoutine(Show(material));

    void Toggle()
    {
        if (targetImage.Active) targetImage.Active = false;
        else StartRoutine(Capture());
    }

    static CaptureAndDisplay Build()
    {
        var image = new Image { BlocksTouches = true }.Fill().Hidden();
        var canvas = new Canvas(nameof(CaptureAndDisplay)) { SortingLayer = CanvasLayer.Overlay, CoversWindow = true }.With(image);
        var darker = SKImageFilter.CreateColorFilter(SKColorFilter.CreateBlendMode(new(0xFFB0A8C0), SKBlendMode.Modulate));
        return canvas.Attach(new CaptureAndDisplay(image, SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp), darker));
    }

    IEnumerator Capture()
    {
        Node.SiblingIndex = int.MaxValue;
        // The developer menu is still in this frame.
        yield return null;
        yield return Show(SKImageFilter.CreateCompose(applyForDisplay, applyForCapture));
    }

    IEnumerator Show(SKImageFilter material)
    {
        targetImage.Active = false;
        var taking = ScreenCapture.Take();
        // Not the task itself: unseen frames must not wait for it.
        yield return Wait.Until(() => taking.IsCompleted);
        if (!taking.IsCompletedSuccessfully) yield break;
        using var pixels = taking.Result;
        targetImage.Picture = Photo.Of(SKImage.FromBitmap(pixels), material);
        targetImage.Active = true;
    }
}

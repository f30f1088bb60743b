using KYR.Online.DAT;

namespace Brimvale.Client.Developer;

/// <summary>The frames a second, in a corner of every scene.</summary>
public sealed class CheatsCanvas : Canvas
{
    readonly Counter fpsText = new Counter(Texts.Number, Align.Right).At(Point.TopRight, -Gap.Usual, -Gap.Usual, 240, 48);
    readonly FPSComputing fpsComputing = new();

    CheatsCanvas()
    {
        SortingLayer = CanvasLayer.Overlay;
        CoversWindow = true;
        Add(fpsText);
        MakePersistent();
    }

    [CheatFunction(CheatCategory.Perf)]
    public static void ToggleFPS()
    {
        if (Find.First<CheatsCanvas>() is { } shown) shown.Destroy();
        else _ = new CheatsCanvas();
    }

    protected override void Step(float realSeconds) => fpsText.Set($"{fpsComputing.Update()} FPS");
}

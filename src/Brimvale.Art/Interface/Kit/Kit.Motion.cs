using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;
using KYR.Core;

namespace Brimvale.Art.Interface;

public static partial class Kit
{
    /// <summary>Turning rays in a glow, behind the one thing that a screen is about.</summary>
    public static RectNode Halo(Color color, float side, float strength = 0.5f)
    {
        var rays = new Image(Fittings.Rays) { Additive = true, Tint = color, Opacity = strength };
        Tween.Run(rays, nameof(rays.Rotation), 40, t => rays.Rotation = 360 * t).Eased(Ease.Linear).Looped();
        // What moves lies on top, and so the rest need not be painted anew.
        return new RectNode().Sized(side, side)
            .With(new Image(Mounts.Glow) { Additive = true, Tint = color, Opacity = strength }.Fill(side * 0.1f), rays);
    }

    /// <summary>Floats up and down for ever.</summary>
    public static T Bob<T>(this T node, float reach, float seconds = 1.6f) where T : RectNode
    {
        var rest = node.AnchoredPosition;
        Tween.Run(node, nameof(Bob), seconds, t => node.AnchoredPosition = rest with { Y = rest.Y + reach * MathF.Sin(t * MathF.Tau) })
            .Eased(Ease.Linear).Looped();
        return node;
    }

    /// <summary>
    /// Its things pop up one after another. Those beyond the first screenful come together, so that nobody waits for them.
    /// </summary>
    /// <param name="after">How many things of other layouts come before them.</param>
    public static T Staggered<T>(this T layout, int after = 0) where T : LayoutGroup
    {
        const float Seconds = 0.25f, Apart = 0.05f, FirstScale = 0.8f;
        const int MostInTurn = 20;
        foreach (var (index, thing) in layout.Children.OfType<RectNode>()
            .Where(child => child is { Active: true, IgnoresLayout: false }).Index())
        {
            thing.Scale = default;
            Tween.Run(thing, nameof(Staggered), Seconds, t => thing.Scale = new(float.Lerp(FirstScale, 1, t)))
                .Eased(Ease.OutBack).After(Math.Min(after + index, MostInTurn) * Apart).InRealTime();
        }
        return layout;
    }
}

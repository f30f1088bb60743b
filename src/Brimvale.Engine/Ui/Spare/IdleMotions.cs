using System.Collections;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace KYR;

// Components that keep something moving by themselves, on game time unless they say otherwise.

/// <summary>Fades its picture or text out and in again, for ever.</summary>
public sealed class AutoAlphaPulse(float duration = 2, float minAlpha = 0, float maxAlpha = 1) : Component
{
    protected override void OnStart()
    {
        var graphic = (Graphic)Node;
        Tween.Run(this, nameof(AutoAlphaPulse), duration, t => graphic.Tint = graphic.Tint.WithAlpha(float.Lerp(maxAlpha, minAlpha, t)))
            .Eased(Ease.Linear).Looped(LoopKind.YoYo);
    }
}

/// <summary>Turns about an axis of its own, also in a paused game. A rectangle has only the forward one.</summary>
/// <param name="speed">Degrees a second.</param>
public sealed class AutoRotateUnscaled(AutoRotateUnscaled.rotationAxis axis = default, float speed = 360) : Component
{
    public enum rotationAxis { forward, right, up }

    protected override void Step()
    {
        float degrees = speed * Time.RealDelta;
        var around = axis switch { rotationAxis.right => Vector3.UnitX, rotationAxis.up => Vector3.UnitY, _ => Vector3.UnitZ };
        if (Node is RectNode rect) rect.Rotation = (rect.Rotation - degrees) % 360;
        else Place.LocalRotation = Quaternion.Normalize(Place.LocalRotation * Rotations.Around(around, degrees));
    }
}

/// <summary>A turntable.</summary>
public sealed class Rotate : Component
{
    const float DegreesASecond = 100;

    protected override void Step() =>
        Place.Rotation = Quaternion.Normalize(Rotations.Euler(0, DegreesASecond * Time.Delta, 0) * Place.Rotation);
}

/// <summary>Lets its model glow through the rainbow, from red on.</summary>
/// <param name="fadeSpeed">Rounds a second.</param>
public class ColorFade(float fadeSpeed = 0.1f) : Component
{
    float hue;

    protected virtual void Show(Color color) => Node.Get<MeshRenderer>()?.Overrides.Emission = color;

    protected override void Step()
    {
        hue = (hue + fadeSpeed * Time.Delta % 1 + 1) % 1;
        Show(new(Channel(0), Channel(4), Channel(2)));

        float Channel(int shift) => Math.Clamp(MathF.Abs((hue * 6 + shift) % 6 - 3) - 1, 0, 1);
    }
}

public sealed class ImageColorFade(float fadeSpeed = 0.1f) : ColorFade(fadeSpeed)
{
    protected override void Show(Color color) => ((Graphic)Node).Tint = color;
}

/// <summary>Lets the layers of a card float together, and lean this way and that.</summary>
public sealed class SpellAnimation(params RectNode[] layers) : Component
{
    public int floatOffset { get; init; } = 20;
    public float floatSpeed { get; init; } = 1;

    /// <summary>Degrees.</summary>
    public float maxRotationOffset { get; init; }

    /// <summary>Milliseconds for one lean.</summary>
    public MinMaxRangeInt minMaxRotationDelay { get; init; } = new(0, 4000);
    public AnimationCurve rotationCurve { get; init; } = AnimationCurve.Linear(0, 0, 1, 1);

    protected override void OnEnable() => Lean();
    protected override void OnDisable() => this.KillTweens();

    protected override void Step()
    {
        foreach (var layer in layers) layer.AnchoredPosition = new(0, floatOffset * MathF.Cos(Time.Now * floatSpeed));
    }

    void Lean()
    {
        float from = layers[0].Rotation, to = (2 * Random.Shared.NextSingle() - 1) * maxRotationOffset;
        Tween.Run(this, nameof(Lean), minMaxRotationDelay.Value / 1000f, t =>
        {
            foreach (var layer in layers) layer.Rotation = float.Lerp(from, to, t);
        }).Eased(rotationCurve).Then(Lean);
    }
}

/// <param name="delay">Milliseconds from its creation.</param>
public sealed class SelfDestroy(int delay = 1000) : Component
{
    protected override void OnCreate() => StartRoutine(Expire());

    IEnumerator Expire()
    {
        yield return new WaitForMilliseconds(delay);
        Node.Destroy();
    }
}

using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>A number that counts to its value, and swells at its steps. Times are game seconds.</summary>
public sealed class BumpValue(TextStyle style, Align align = Align.Center) : Counter(style, align)
{
    Tween? counting, bump;
    int startValue, endValue;
    float lastBump = float.NegativeInfinity;

    public string prefix { get; set; } = "";
    public string suffix { get; set; } = "";

    /// <summary>What swells; null: the number itself.</summary>
    public RectNode? bumpTransform { get; set; }
    public AnimationCurve incrementCurve { get; init; } = AnimationCurve.Linear(0, 0, 1, 1);
    public float bumpStrength { get; init; } = 0.2f;
    public float bumpDuration { get; init; } = 0.5f;

    /// <summary>The least time between two bumps.</summary>
    public float bumpDelay { get; init; } = 0.1f;

    public void SetText(string text) => Set(text);

    public void SetValues(int startValue, int endValue, bool playAnim = true)
    {
        (this.startValue, this.endValue) = (startValue, endValue);
        if (playAnim) PlayAnim();
    }

    public void PlayAnim()
    {
        int shown = startValue;
        Show(shown);
        counting = Tween.Run(this, nameof(PlayAnim), incrementCurve.GetDuration(), share =>
        {
            int value = (int)double.Lerp(startValue, endValue, Math.Clamp(share, 0, 1));
            if (value == shown) return;
            Show(shown = value);
            Bump();
        }).Eased(incrementCurve);
    }

    public void EndAnim()
    {
        counting?.Kill();
        bump?.Complete();
        Show(endValue);
    }

    public void Bump()
    {
        if (Time.Now - lastBump <= bumpDelay) return;
        var swelling = bumpTransform ?? this;
        lastBump = Time.Now;
        bump = Tween.Run(swelling, nameof(Bump), bumpDuration, t => swelling.Scale = new(1 + (1 - t) * bumpStrength)).Eased(Ease.Linear);
    }

    void Show(int value) => Set($"{prefix}{value:N0}{suffix}");
}

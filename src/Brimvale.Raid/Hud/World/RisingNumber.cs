namespace HUD;

/// <summary>A number that jumps out of a life bar, rises and fades. It then waits, inactive, for the next hit.</summary>
public abstract class RisingNumber : HudWidget
{
    /// <summary>Seconds at full size, and by how many one of half the size is gone sooner.</summary>
    const float Life = 0.9f, SoonerAtHalfSize = 0.4f;
    const float PopShare = 0.18f, PopSize = 1.4f, FadeShare = 0.15f, Rise = 78, Scatter = 10;
    /// <summary>The share of a line's height that its digits fill.</summary>
    const float DigitsHeight = 0.72f;
    /// <summary>Side by side, two numbers must not read as one.</summary>
    const float Space = 44;

    protected readonly Counter valueText = new Counter(Texts.LargeHit).Sized(0, 0);
    readonly Floater floater = new(FloaterRank.Number);
    Vector2 start;
    float age, size, life;

    /// <summary>One of the bar's that waits, or a new one.</summary>
    public static T Of<T>(RectNode bar) where T : RisingNumber, new()
    {
        for (int i = 0; i < bar.Children.Count; i++)
            if (bar.Children[i] is { Active: false } child && child.Get<T>() is { } idle) return idle;
        return bar.Add(new RectNode("Hit")).Attach<T>();
    }

    /// <summary>Once its text is set.</summary>
    /// <param name="from">In units from the window's lower left corner.</param>
    protected void SetOut(Vector2 from, float size)
    {
        start = from + new Vector2((Random.Shared.NextSingle() * 2 - 1) * Scatter, 0);
        this.size = size;
        life = Life - SoonerAtHalfSize * 2 * (1 - size);
        age = 0;
        Node.Active = true;
        valueText.SizeDelta = default;
        valueText.SizeDelta = new(valueText.Measure(Axis.Horizontal).Preferred, valueText.Measure(Axis.Vertical).Preferred);
        Show(0);
    }

    protected override void OnCreate()
    {
        rectTransform.Sized(0, 0).Add(valueText);
        Node.Attach(floater);
    }

    protected override void LateStep() => Show((age += Time.Delta) / life);

    /// <summary>All numbers rise at one pace, so that those which start apart stay apart.</summary>
    void Show(float t)
    {
        float left = Math.Clamp((1 - t) / FadeShare, 0, 1);
        rectTransform.Scale = new(size * float.Lerp(PopSize, 1, Ease.OutBack.Apply(t / PopShare)) * float.Lerp(0.4f, 1, left));
        var room = new Vector2(valueText.SizeDelta.X + Space, valueText.SizeDelta.Y * DigitsHeight) * Math.Max(size, rectTransform.Scale.X);
        floater.Wish = start + Vector2.UnitY * Rise * age;
        floater.Footprint = new(-room / 2, room);
        rectTransform.Opacity = left;
        if (t >= 1) Node.Active = false;
    }
}

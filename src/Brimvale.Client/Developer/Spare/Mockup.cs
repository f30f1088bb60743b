namespace KYR;

/// <summary>Makes a picture a design that is laid over a screen under construction, to be faded in and out.</summary>
public sealed class Mockup : Component
{
    const float Share = 0.25f;

    public Graphic image => (Graphic)Node;
    public float alpha => image.Tint.a;

    public static void IncreaseAlpha() => All.ForEach(static mockup => mockup.IncrementAlphaBy(Share));
    public static void DecreaseAlpha() => All.ForEach(static mockup => mockup.IncrementAlphaBy(-Share));
    public static void ShowHideMockup() => All.ForEach(static mockup => mockup.Node.Active = !mockup.Node.Active);

    static List<Mockup> All => Find.All<Mockup>(includeInactive: true);

    public void SetAlpha(float alpha) => image.Tint = Color.White.WithAlpha(Math.Clamp(alpha, 0, 1));
    public void IncrementAlphaBy(float value) => SetAlpha(alpha + value);
}

namespace HUD;

/// <summary>The hit number of the second layout, sized by its weight for the character's level. It destroys itself.</summary>
public sealed class UI_PVPanel : HudWidget
{
    const float ScreenPosOffsetThresold = 30, Life = .9f, Rise = 110;

    /// <summary>The hits for each level that get the smallest and the largest size.</summary>
    const float SmallHit = 10, LargeHit = 120;

    static readonly (float Least, float Most) TextSize = (34, 60), TextSizePlayer = (48, 84);

    readonly Counter PVText = new Counter(Texts.Hit).Sized(600, 100);

    public void Initialize(Vector2 screenPos, int pv, int level, bool isPlayer, Color textColor)
    {
        SetScreenposition(screenPos);
        SetPVText(pv, level, isPlayer, textColor);
        rectTransform.SlideTo(rectTransform.AnchoredPosition + new Vector2(0, Rise), Life).Eased(Ease.OutCubic);
        rectTransform.FadeTo(0, Life / 3).After(Life * 2 / 3).Then(Node.Destroy);
    }

    public void SetScreenposition(Vector2 screenPos)
    {
        var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        rectTransform.AnchoredPosition = screenPos + new Vector2(cos, sin) * Random.Shared.NextSingle() * ScreenPosOffsetThresold;
    }

    public void SetPVText(int pv, int level, bool isPlayer, Color textColor)
    {
        var (least, most) = isPlayer ? TextSizePlayer : TextSize;
        float weight = Math.Clamp((pv / (level + 1f) - SmallHit) / (LargeHit - SmallHit), 0, 1);
        PVText.Set(pv);
        (PVText.Tint, PVText.Scale) = (textColor, new(float.Lerp(least, most, weight) / Texts.HitSize));
    }

    protected override void OnCreate() => rectTransform.Add(PVText);
}

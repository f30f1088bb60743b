namespace HUD.Spare;

/// <summary>The number of a hit, sized by its weight for the character's level.</summary>
public sealed class UI_PVPanel : RisingNumber
{
    /// <summary>The hits for each level that get the smallest and the largest size.</summary>
    const float SmallHit = 10, LargeHit = 120;

    static readonly (float Least, float Most) TextSize = (0.4f, 0.8f), TextSizePlayer = (0.55f, 0.95f);

    /// <param name="screenPos">In units from the window's lower left corner.</param>
    public void Initialize(Vector2 screenPos, int pv, int level, bool isPlayer, Color textColor)
    {
        valueText.Set(pv);
        valueText.Tint = textColor;
        var (least, most) = isPlayer ? TextSizePlayer : TextSize;
        float weight = Math.Clamp((pv / (level + 1f) - SmallHit) / (LargeHit - SmallHit), 0, 1);
        SetOut(screenPos, float.Lerp(least, most, weight));
    }
}

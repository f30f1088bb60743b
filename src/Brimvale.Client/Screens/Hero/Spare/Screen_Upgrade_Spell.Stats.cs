namespace BV.UI;

public sealed partial class Screen_Upgrade_Spell
{
    const float DelayBetweenSpellStats = 0.33f;

    /// <summary>A panel for each value that has changed, in place of the sentence that tells them all.</summary>
    public void ShowSpellStatsUpgrades(IEnumerable<Spell_StatPanel_Upgrade_Data> spellStatDatas)
    {
        foreach (var sentence in changes.Children.OfType<Label>().ToArray()) sentence.Destroy();
        // It grows downwards, away from the ribbon.
        changes.AnchoredPosition += new Vector2(0, changes.SizeDelta.Y / 2);
        changes.Pivot = Point.Top;
        changes.Fit = Fit.Height;
        changes.Spacing = Gap.Tight;
        changes.Padding = new(Gap.Usual);
        foreach (var (i, data) in spellStatDatas.Index())
        {
            var panel = changes.Add(new StatPanel_Upgrade(onPaper: false));
            panel.SetStatPanel(data);
            panel.PlayAnim(i * DelayBetweenSpellStats);
        }
    }
}

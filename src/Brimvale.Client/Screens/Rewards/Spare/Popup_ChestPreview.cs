namespace BV.UI;

/// <summary>What a kind of chest can hold. There is none to open.</summary>
public sealed class Popup_ChestPreview : BaseBrimvalePopup
{
    public Popup_ChestPreview(ChestData chestData)
    {
        var frame = Frame(chestData.displayName, wide: true);
        frame.Body.Add(Kit.Showcase(
            chestData.illustrationPath, Theme.Play, 0, new StatRow("helmet", "Pieces of equipment", PossibleLoot.DrawCount(chestData))));
        PossibleLoot.AddTo(frame.Body, chestData);
    }
}

using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Shows one cell of a sheet: it stretches the picture below its node, and cuts off the rest.</summary>
public sealed class SpriteSheetIDSetter(int rawImageColumns = 8, int rawImageRows = 8) : Component
{
    /// <summary>From 1 at the top left, row by row. It is read when the component is enabled.</summary>
    public int spriteSheetID { get; set; } = 1;

    protected override void OnEnable()
    {
        if (Node is not RectNode { Children: [Image sheet, ..] } window)
        {
            EngineLog.Error($"Missing component on SpriteSheetIDSetter ({Node.Name}). Please assign a Renderer or RawImage component.");
            Enabled = false;
            return;
        }
        var (row, column) = Math.DivRem(spriteSheetID - 1, rawImageColumns);
        var corner = new Vector2(-column, row + 1 - rawImageRows);
        window.Clips = true;
        sheet.Fill().AnchorMin = corner;
        sheet.AnchorMax = corner + new Vector2(rawImageColumns, rawImageRows);
    }
}

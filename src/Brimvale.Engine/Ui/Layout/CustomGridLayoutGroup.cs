using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Cells that share its rectangle. Its children glide to theirs, and the rows stay in its middle as they grow.</summary>
public sealed class CustomGridLayoutGroup(int columns = 1, int rows = 1) : RectNode
{
    /// <summary>With more children than cells, the first three say where the rows stay; the others add cells.</summary>
    public enum Overflow { Center, Top, Bottom, IncreaseColumns, IncreaseRows, AdjustColumnsAndRows }

    public int columns { get; private set; } = columns;
    public int rows { get; private set; } = rows;
    public Overflow overflow { get; set; }

    /// <summary>The share of its way that a child would cover in a second.</summary>
    public float sortingLerpRate { get; set; } = 8;

    Vector2 Cell => Size / new Vector2(columns, rows);

    /// <summary>It sets out from where it is on the screen.</summary>
    public void AddChild(RectNode newChild)
    {
        newChild.SetParent(this, keepWorldPlace: true);
        var place = newChild.Position;
        var size = newChild.Size;
        newChild.Sized(size.X, size.Y).Position = place;
        CheckAdjust();
    }

    /// <summary>Grows by one column or row at most.</summary>
    public void CheckAdjust()
    {
        if (columns * rows >= Children.Count || overflow < Overflow.IncreaseColumns) return;
        if (overflow == Overflow.IncreaseColumns || (overflow == Overflow.AdjustColumnsAndRows && Cell.X > Cell.Y)) columns++;
        else rows++;
    }

    public void SetChildrenPositions(bool instantPos)
    {
        var cell = Cell;
        var count = Children.Count;
        var first = new Vector2(1 - Math.Min(count, columns), (count - 1) / columns) / 2;
        int extraRows = count > columns * rows ? (count - 1 - columns * rows) / columns + 1 : 0;
        first.Y += extraRows / 2f * overflow switch { Overflow.Top => 1, Overflow.Bottom => -1, _ => 0 };

        float blend = instantPos ? 1 : MathF.Min(1, sortingLerpRate * Time.Delta);
        for (int i = 0; i < count; i++)
            if (Children[i] is RectNode child)
                child.AnchoredPosition =
                    Vector2.Lerp(child.AnchoredPosition, (first + new Vector2(i % columns, -i / columns)) * cell, blend);
    }

    protected override void Step(float realSeconds) => SetChildrenPositions(instantPos: false);
}

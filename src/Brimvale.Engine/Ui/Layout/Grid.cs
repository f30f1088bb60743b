namespace Brimvale.Engine.Ui;

/// <summary>Children in rows of equal cells, from the top left.</summary>
public class Grid : LayoutGroup
{
    public Grid(Vector2 cell, Vector2 spacing)
    {
        Cell = cell;
        Spacing = spacing;
        Alignment = Point.Top;
    }

    /// <summary>With a width of 0, a given number of <see cref="Columns"/> shares the room.</summary>
    public Vector2 Cell { get; set; }
    public Vector2 Spacing { get; set; }

    /// <summary>Null: as many as fit.</summary>
    public int? Columns { get; set; }

    int ColumnCount => Math.Max(1, Columns ?? (int)((RoomAlong(Axis.Horizontal) + Spacing.X + 0.01f) / (Cell.X + Spacing.X)));

    protected override LayoutSize MeasureContent(Axis axis)
    {
        if (axis == Axis.Horizontal && Cell.X == 0) return default;
        float length = LengthOf(axis, axis == Axis.Horizontal ? Columns ?? 1 : CountRows()) + Padding.Total(axis);
        return new(length, length);
    }

    protected override void PlaceChildren(Axis axis)
    {
        int columns = ColumnCount, placed = 0;
        float cell = CellAlong(axis),
            start = StartOf(axis, LengthOf(axis, axis == Axis.Horizontal ? columns : CountRows()), RoomAlong(axis));
        for (int i = 0; i < Children.Count; i++)
        {
            if (LaidOutChild(i) is not { } child) continue;
            var (row, column) = Math.DivRem(placed++, columns);
            Give(child, axis, start + (axis == Axis.Horizontal ? column : row) * (cell + Spacing[(int)axis]), cell);
        }
    }

    float CellAlong(Axis axis) => axis == Axis.Horizontal && Cell.X == 0
        ? MathF.Max(0, (RoomAlong(axis) + Spacing.X) / ColumnCount - Spacing.X)
        : Cell[(int)axis];

    float LengthOf(Axis axis, int cells) => cells * CellAlong(axis) + Math.Max(0, cells - 1) * Spacing[(int)axis];

    int CountRows()
    {
        int count = 0;
        for (int i = 0; i < Children.Count; i++)
            if (LaidOutChild(i) is not null) count++;
        return (count + ColumnCount - 1) / ColumnCount;
    }
}

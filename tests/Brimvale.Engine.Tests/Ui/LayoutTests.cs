/*
 * Checks where the layout puts nodes, by comparing screen rectangles in pixels with numbers worked
 * out by hand. The inherited canvas starts at 1080 by 1920 units, one pixel each, with y counted
 * upwards from the bottom. Tests of plain anchors read ScreenRect right after the change, while
 * those with rows, pagers, columns or aspects first let the layout run, through run.Step or
 * RebuildLayout.
 */
using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public class LayoutTests : UiTest
{
    [Theory]
    [InlineData(1080, 1920, 10, 20, 100, 50, 1080)]
    [InlineData(540, 1200, 5, 10, 50, 25, 540)]
    [InlineData(1920, 960, 695, 10, 50, 25, 1920)] // wide: the portrait area stays in the middle
    public void Units_follow_the_window(int width, int height, float x, float y, float nodeWidth, float nodeHeight, float backdropWidth)
    {
        // The smaller of width / 1080 and height / 1920 sets the scale. At 1920 by 960 that is
        // 0.5, so the portrait area is 540 wide and starts at (1920 - 540) / 2 = 690, and 10 units
        // more give 695.
        var node = canvas.Add(new RectNode().At(Point.BottomLeft, 10, 20, 100, 50));
        var backdrop = node.Add(new RectNode().FillWindow());
        Screen.Resize(width, height);
        Assert.Equal(new Rect(x, y, nodeWidth, nodeHeight), node.ScreenRect);
        Assert.Equal(new Rect(0, 0, backdropWidth, height), backdrop.ScreenRect);
    }

    [Fact]
    public void In_a_wide_window_a_pagers_page_is_a_column_whose_ground_slides_with_it()
    {
        Screen.Resize(1920, 960);
        var pager = canvas.Add(new Pager().FillSides());
        pager.AddPage(new RectNode());
        var page = pager.AddPage(new RectNode());
        var ground = page.Add(new RectNode().FillSides());
        run.Step();
        // Pages lie a whole window apart, not a column apart: page 1 starts at 690 + 1920 = 2610,
        // and its ground fills the window that begins at 1920.
        Assert.Equal((new Rect(2610, 0, 540, 960), new Rect(1920, 0, 1920, 960)), (page.ScreenRect, ground.ScreenRect));

        pager.GoTo(1, animated: false);
        Screen.Resize(540, 960);
        // Whatever steps before the pager in the first frame of the new size asks too.
        Assert.Equal(1, pager.PagePosition);
        run.Step();
        Assert.Equal(new Rect(0, 0, 540, 960), page.ScreenRect);
    }

    [Fact]
    public void Offsets_and_reparenting_keep_the_rest_in_place()
    {
        var node = canvas.Add(new RectNode { Pivot = Point.TopLeft });
        node.SetLeft(80);
        node.SetTop(20);
        // SetTop moves the top edge from 1920 down to 1900, so y stays 0.
        Assert.Equal(new Rect(80, 0, 1000, 1900), node.ScreenRect);

        node.SetParent(canvas.Add(new RectNode { Scale = new(2) }.At(Point.TopRight, 0, 0, 100, 100)), keepWorldPlace: true);
        Assert.Equal(new Rect(80, 0, 1000, 1900), node.ScreenRect);
    }

    [Theory]
    [InlineData(1000, 100, 200, 680)] // spare room goes to the flexible one
    [InlineData(320, 100, 200, 0)]
    [InlineData(270, 100, 150, 0)] // crowded: only what has a lower minimum shrinks
    public void A_row_shares_out_its_width(float width, float first, float second, float third)
    {
        // The hidden child takes neither width nor spacing, which leaves two gaps of 10. A width
        // of 1000 has 1000 - 100 - 200 - 20 = 680 to spare; 270 is 50 short, so the second gives
        // way from 200 to 150, above its minimum of 100.
        var row = canvas.Add(new Row(10).At(Point.BottomLeft, 0, 0, width, 60)).With(
            new RectNode().Sized(100, 20), new RectNode().Sized(500, 20).Hidden(), new RectNode { MinSize = new(100, 0) }.Sized(200, 0),
            new RectNode().Stretched());
        run.Step();
        Assert.Equal(
            [new Rect(0, 20, first, 20), new Rect(first + 10, 0, second, 60), new Rect(first + second + 20, 0, third, 60)],
            row.AllBelow<RectNode>().Skip(1).Select(child => child.ScreenRect));
    }

    [Fact]
    public void A_fitted_column_grows_with_its_wrapped_text_and_grid_in_one_pass()
    {
        var label = new Label("word", Style) { Wrap = true };
        var grid = new Grid(cell: new(100), spacing: new(10)).With([.. Enumerable.Range(0, 4).Select(_ => new RectNode())]);
        var column = canvas.Add(new Column { Padding = new(20), Fit = Fit.Height }.Sized(360, 0)).With(label, grid);
        column.RebuildLayout();
        float line = label.Size.Y;
        // Padding leaves 320 of the 360, just enough for three cells and two gaps, so four cells
        // take two rows: 2 * 100 + 10 = 210.
        Assert.Equal(40 + line + 210, column.Size.Y, 0.01f);

        label.Text = "several words that need lines";
        column.RebuildLayout();
        Assert.Equal(40 + 2 * line + 210, column.Size.Y, 0.01f);
        AssertNear(column.ScreenRect.Min + new Vector2(20), ((RectNode)grid.Children[3]).ScreenRect.Min);
    }

    [Theory]
    [InlineData(AspectMode.HeightFromWidth, 1080, 540)]
    [InlineData(AspectMode.WidthFromHeight, 3840, 1920)]
    [InlineData(AspectMode.InsideParent, 1080, 540)]
    [InlineData(AspectMode.CoverParent, 3840, 1920)]
    public void An_aspect_sets_the_size(AspectMode mode, float width, float height)
    {
        // The ratio 2 is width over height, so covering a parent 1920 high takes a width of 3840.
        var node = canvas.Add(new RectNode { Aspect = new(2, mode) });
        run.Step();
        Assert.Equal(new(width, height), node.Size);
    }
}

/*
 * Drives small widgets and attached behaviours frame by frame and checks the size, place or value
 * they reach. Nodes go onto the inherited canvas, some of them through Box, and get a behaviour
 * with Attach where they need one. Time moves only with run.Step, run.Run and run.Drag, and what
 * is fed to Input.Feed is looked at after such frames.
 */
using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public sealed class SmallWidgetTests : UiTest
{
    [Fact]
    public void A_reference_adapts_once_some_frames_after_the_last_request()
    {
        var model = Box(1, 1);
        var follower = Box(0, 0);
        var reference = follower.Attach(new RectTransformReference(model) { copySize = true, sizeOffset = new(60, 0), minSize = new(50) });
        run.Step();
        model.Sized(100, 40);
        reference.UpdateRectTransformRefInNFrames(2);
        run.Step();
        // Asking again restarts the count of two, so the next step still shows the first frame's
        // size: 1 + 60 = 61, and 1 raised to the minimum 50. One step later come 100 + 60 = 160
        // and 40 raised to 50.
        reference.UpdateRectTransformRefInNFrames(2);
        run.Step();
        Assert.Equal(new(61, 50), follower.Size);
        run.Step();
        Assert.Equal(new(160, 50), follower.Size);
    }

    [Fact]
    public void Fitters_sum_bound_and_scale()
    {
        var summed = Box(30, 0);
        var scaled = Box(100, 100);
        // The height becomes 100 + 50 + 10 + 20 = 180, and the width keeps its 30.
        var fitter = summed.Attach(new CustomContentSizeFitter(Fit.Height) { spacing = new(10), offset = new(20), executeInUpdate = true });
        fitter.AddContent(Box(1, 100));
        fitter.AddContent(Box(1, 50));
        // Fit.Out takes the larger ratio for both axes: 200 / 100 = 2, not 50 / 100.
        scaled.Attach(new RectTransformScaler(Box(200, 50)) { uniformScale = true, fit = RectTransformScaler.Fit.Out });
        var bounded = canvas.Add(new Row().Sized(9, 9)).With(Box(250, 40), Box(250, 40));
        var preferred = EnhancedContentSizeFitter.FitMode.PreferredSize;
        // The boxes want 500 together and are cut to 300. A maximum of 0 sets no limit, so the
        // height becomes 40.
        bounded.Attach(new EnhancedContentSizeFitter { horizontalFit = preferred, verticalFit = preferred, maxSize = new(300, 0) });
        var easy = canvas.Add(new EasyFitter(new(5)) { Fit = Fit.Width }.Sized(9, 9)).With(Box(10, 10), Box(20, 10));
        run.Step(3);
        Assert.Equal([new(30, 180), new(2, 2), new(300, 40), new(35, 9)], new[] { summed.Size, scaled.Scale, bounded.Size, easy.Size });
    }

    [Theory]
    [InlineData(CustomGridLayoutGroup.Overflow.Center, 1, 0, 0)]
    [InlineData(CustomGridLayoutGroup.Overflow.Center, 5, -150, -100)]
    [InlineData(CustomGridLayoutGroup.Overflow.Bottom, 5, -150, -150)]
    [InlineData(CustomGridLayoutGroup.Overflow.AdjustColumnsAndRows, 5, 0, -50)]
    public void The_last_child_of_a_grid_glides_to_its_cell(CustomGridLayoutGroup.Overflow overflow, int count, float x, float y)
    {
        // Cells measure 300 by 100, and a fifth child opens a third row. Centred rows put it at
        // -100; Bottom leaves the first two rows in place, so it hangs below them at -150.
        // AdjustColumnsAndRows makes three columns, and the fifth is the middle of the second row,
        // at (0, -50).
        var grid = canvas.Add(new CustomGridLayoutGroup(2, 2) { overflow = overflow }.Sized(600, 200));
        for (int i = 0; i < count; i++) grid.AddChild(Box(10, 10).At(Point.TopLeft, 0, 0, 10, 10));
        var last = (RectNode)grid.Children[^1];
        // AddChild keeps the box where it stood on the canvas, and only later frames carry it to
        // its cell.
        AssertNear(new(5, 1915), last.Position);
        run.Run(2);
        AssertNear(new(x, y), last.AnchoredPosition);
    }

    [Fact]
    public void A_held_button_reports_ever_more_ever_faster_until_the_pointer_leaves_it()
    {
        var button = canvas.Add(new Button().Sized(100, 100));
        var values = new List<float>();
        var releases = 0;
        var hold = button.Attach<HoldableButton>();
        hold.OnValueUpdate += values.Add;
        hold.OnButtonReleased += () => releases++;
        Input.Feed.Press(button.Position);
        run.Run(1.5f);
        Assert.Equal([1, 4], values.Select(value => MathF.Round(value)));
        run.Run(4);
        // The same 50 comes again and again, so the value stops climbing there.
        Assert.InRange(values.Count(value => value == 50), 25, 35);

        // The pointer leaves before it is released, and the two together must count as one release
        // and put the value back to 1.
        Input.Feed.Move(Vector2.Zero);
        run.Step();
        Input.Feed.Release(Vector2.Zero);
        run.Step();
        Assert.Equal((1, 1), (releases, hold.GetCurrentValue()));
    }

    [Fact]
    public void A_number_counts_up_and_can_be_cut_short()
    {
        var value = canvas.Add(new BumpValue(Style) { prefix = "+" });
        value.SetValues(0, 10);
        run.Run(0.55f);
        Assert.Equal(("+5", true), (value.Text.ToString(), value.Scale.X > 1));
        value.EndAnim();
        run.Step();
        Assert.Equal(("+10", 1), (value.Text.ToString(), value.Scale.X));
    }

    [Fact]
    public void A_dragged_picture_keeps_its_distance_to_the_pointer()
    {
        var picture = canvas.Add(new DraggableMono().Sized(100, 100));
        var start = picture.Position;
        run.Drag(start + new Vector2(40), start + new Vector2(240, 140));
        // The drag starts 40 off the centre, so the picture moves by the pointer's path, 240 - 40
        // and 140 - 40, and doesn't jump to the pointer.
        AssertNear(start + new Vector2(200, 100), picture.Position);
    }

    RectNode Box(float width, float height) => canvas.Add(new RectNode().Sized(width, height));
}

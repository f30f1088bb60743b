/*
 * Checks how tweens end, loop and share a node, by letting a fixed time pass and reading the node.
 * A later tween replaces an earlier one of the same property, while tweens of other properties go
 * on beside it.
 */
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public class TweenTests : UiTest
{
    [Theory]
    [InlineData("run out", 0, true)]
    [InlineData("complete", 0, true)]
    [InlineData("kill", 0.75f, false)]
    [InlineData("replace", 0.9f, false)]
    [InlineData("destroy", 0.75f, false)]
    [InlineData("pause", 0.75f, false)]
    public void A_tween_ends_as_it_is_told(string how, float opacity, bool completed)
    {
        bool heard = false;
        var tween = canvas.FadeTo(0, 1).Eased(Ease.Linear).Then(() => heard = true);
        // Runs beside the fade and must not replace it, though both belong to the canvas.
        canvas.ScaleTo(2, 1);
        // A quarter of the linear fade from 1 to 0 leaves 0.75, the value that a killed, destroyed
        // or paused one keeps.
        run.Run(0.25f);
        switch (how)
        {
            case "complete": tween.Complete(); break;
            case "kill": tween.Kill(); break;
            case "replace": canvas.FadeTo(0.9f, 0.1f); break;
            case "destroy": canvas.Destroy(); break;
            case "pause": Time.Scale = 0; break;
        }
        run.Run(how == "complete" ? 0 : 0.75f);
        Assert.Equal(opacity, canvas.Opacity, 0.001f);
        Assert.Equal(completed, heard);
    }

    [Theory]
    [InlineData(LoopKind.Restart, Tween.Endless, 25)]
    [InlineData(LoopKind.YoYo, Tween.Endless, 75)]
    [InlineData(LoopKind.YoYo, 2, 0)]
    [InlineData(LoopKind.Restart, 2, 100)]
    public void Loops_begin_after_the_delay(LoopKind kind, int count, float x)
    {
        var place = new SceneNode();
        place.MoveTo(new(100, 0, 0), 1).Eased(Ease.Linear).After(0.5f).Looped(kind, count);
        // The delay passes once, then 3.25 rounds. The fourth round of a YoYo runs backwards, so a
        // quarter of it gives 75; two rounds end at 0 for YoYo and at 100 for Restart.
        run.Run(0.5f + 3.25f);
        Assert.Equal(x, place.Position.X, 0.01f);
    }

    [Fact]
    public void Shakes_that_cut_each_other_off_during_a_slide_leave_no_trace()
    {
        var node = canvas.Add(new RectNode());
        node.SlideTo(new(200, 0), 1);
        for (int i = 0; i < 5; i++)
        {
            node.Shake(0.5f, 30);
            node.PunchScale(0.5f, 0.5f);
            // Each shake is cut off after an eighth of a second by the next, so an offset left
            // behind would add up. The slide has no height, so any y comes from the shake.
            run.Run(0.125f);
            Assert.NotEqual(0, node.AnchoredPosition.Y);
        }
        run.Run(1);
        AssertNear(new(200, 0), node.AnchoredPosition);
        AssertNear(Vector2.One, node.Scale);
    }
}

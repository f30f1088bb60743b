using BV.UI;
using CameraAnchor = BV.UI.CameraAnchor;

namespace Brimvale.Client.Tests.Main;

public class ShowroomTests
{
    [Theory]
    [InlineData(0.55f, 8, 48)] // .8 of the way from the first shape to the second
    [InlineData(0.4f, 0, 40)]
    [InlineData(2, 10, 50)]
    public void A_framing_lies_between_those_of_two_shapes_of_window(float aspect, float x, float lens)
    {
        var anchor = new CameraAnchor(
            "Any", new RatioAnchor(new(9, 16), new(10, 0, 0), default, 50), new RatioAnchor(new(9, 18), default, default, 40));
        var framing = anchor.GetAspectAnchor(aspect);
        Assert.Equal((x, lens), (MathF.Round(framing.position.X, 3), MathF.Round(framing.FOV, 3)));
        Assert.Equal(new RatioAnchorData(default, default, 40), new CameraAnchor("Empty").GetAspectAnchor(aspect));
    }
}

namespace Brimvale.Engine.Tests.Framework;

public sealed class CheatMessagesTests
{
    [Fact]
    public void Messages_go_in_real_time_and_what_is_told_in_each_frame_stands_there_once()
    {
        using var run = new HeadlessRun();
        Time.Scale = 0;
        CheatMessages.Append("one");
        CheatMessages.Append("two");
        for (var frame = 0; frame < 3; frame++)
        {
            run.Step();
            CheatMessages.Show($"frame {frame}");
        }
        Assert.Equal(["one two", "frame 2"], CheatMessages.Current);
        run.Step(2);
        Assert.Equal(["one two"], CheatMessages.Current);
        run.RunUntil(() => !CheatMessages.Current.Any(), atMostSeconds: 5.1f);
    }
}

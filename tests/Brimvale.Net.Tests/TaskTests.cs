namespace Brimvale.Net.Tests;

public sealed class TaskTests
{
    [Fact]
    public async Task A_chain_ends_as_its_first_failing_link_and_skips_the_rest()
    {
        Exception[] failures = [new IOException(), new FormatException()];
        var ran = false;
        var failed = Task.WhenAll(failures.Select(Task.FromException)).Then(() => ran = true);
        var timedOut = Signal.Of<int>().Task.TimeOut(1).Then(_ => ran = true);

        await Assert.ThrowsAsync<IOException>(() => failed);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => timedOut);

        Assert.Equal(failures, failed.Exception!.InnerExceptions);
        Assert.True(timedOut.IsCanceled && !ran);
        Assert.Equal(
            6, await Task.FromResult(2).TimeOut(Rig.Patience).Then(number => Task.FromResult(number + 1)).Then(number => number * 2));
    }
}

using Brimvale.Server.Hosting;

namespace Brimvale.Server.Tests;

public sealed class OutboxTests
{
    [Theory]
    [InlineData(4, false, null, new[] { 0, 1, 2, 3, 4 })]
    [InlineData(3, false, null, new[] { 0 })]
    [InlineData(3, false, "the same", new[] { 0, 4 })]
    [InlineData(4, true, null, new[] { 0 })]
    public async Task Messages_arrive_in_order_and_none_after_a_gap(int capacity, bool firstBatchFails, string? subject, int[] expected)
    {
        var entered = new TaskCompletionSource();
        var release = new TaskCompletionSource();
        var arrived = new List<int>();
        var outbox = new Outbox<int>(capacity, async batch =>
        {
            arrived.AddRange(batch);
            entered.TrySetResult();
            await release.Task;
            if (firstBatchFails) throw new TimeoutException();
        }, subject: _ => subject);

        outbox.Post(0);
        await entered.Task;
        for (var message = 1; message <= 4; message++) outbox.Post(message);
        release.SetResult();
        await outbox.Drained;

        Assert.Equal(expected, arrived);
        Assert.Equal(expected.Length == 1, outbox.IsBroken);
    }
}

using System.Text.Json.Nodes;
using Kyr.Analytics;

namespace Brimvale.Client.Tests.Analytics;

/// <summary>What becomes of records when their store has a bad day.</summary>
public sealed class EventQueueTests : IDisposable
{
    readonly HeadlessRun run = new() { FrameSeconds = 0.5f };
    readonly KeepingStore store = new();
    readonly EventQueue<Note> queue;

    public EventQueueTests() => queue = new(store, "somebody", new(MaxEventInOneMsg: 40, MaxEventInQueue: 100, UploadTimeOut: 50));

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("refuses")]
    [InlineData("breaks")]
    [InlineData("hangs")]
    [InlineData("loses its answers")]
    public void Every_record_arrives_once_and_in_order_though_the_store_at_first(string mood)
    {
        var attempts = 0;
        store.Mood = async _ =>
        {
            var isWell = Interlocked.Increment(ref attempts) % 3 == 0;
            store.LosesAnswers = !isWell;
            if (isWell || mood == "loses its answers") return true;
            if (mood == "breaks") throw new HttpRequestException("planted");
            // Longer than the queue waits, and deaf to its wish to stop.
            if (mood == "hangs") await Task.Delay(Timeout.Infinite, CancellationToken.None);
            return false;
        };
        Add(0, 95);

        Until(() => attempts == 9 && store.Contents.Count == 3);

        Assert.Equal([40, 40, 15], store.Contents.Select(batch => Read(batch).Count));
        Assert.Equal(Enumerable.Range(0, 95), store.Contents.SelectMany(Read));
    }

    [Fact]
    public void A_store_that_stays_away_costs_the_oldest_records_and_no_more()
    {
        var isAway = true;
        store.Mood = _ => Task.FromResult(!isAway);
        for (var record = 0; record < 1000; record++)
        {
            Add(record, 1);
            Step();
        }
        Assert.Contains("DataAnalytics.Too many events in queue. (101/100)", run.Errors);
        isAway = false;
        Until(() => store.Contents.SelectMany(Read).LastOrDefault() == 999);

        var kept = store.Contents.SelectMany(Read).ToList();
        Assert.Equal(kept.Order(), kept);
        Assert.InRange(kept.Count, 100, 140);
    }

    [Fact]
    public void Members_that_say_nothing_are_left_out_at_any_depth()
    {
        var message = JsonNode.Parse("""{"A":-1,"B":42,"C":"","D":"is the answer.","E":null,"F":[-1,{"G":"-1","H":0}],"I":{"J":null}}""");
        Assert.Equal("""{"B":42,"D":"is the answer.","F":[-1,{"H":0}],"I":{}}""", message.RemoveNullFieldsForAnalytics()!.ToJsonString());
    }

    static List<int> Read(string batch) => [.. JsonNode.Parse(batch)!["events"]!.AsArray().Select(note => (int)note!["Number"]!)];

    void Add(int first, int count)
    {
        foreach (var number in Enumerable.Range(first, count)) queue.Add(new(number));
    }

    void Step()
    {
        run.Step();
        queue.Update();
    }

    void Until(Func<bool> condition) => run.RunUntil(() =>
    {
        queue.Update();
        // The store has real time only.
        Thread.Sleep(1);
        return condition();
    }, atMostSeconds: 600);

    sealed record Note(int Number);
}

/*
 * Pushes bundles of numbered messages into a ReceivingQueue and drains it into a list, to check
 * order, repeats, gaps, failed deliveries and alias expansion. Error lines gather in a list of
 * their own; other log lines go to a throwaway one.
 */
using Veltrane;

namespace Brimvale.Online.Tests;

public sealed class ReceivingQueueTests
{
    readonly List<string> errors = [], delivered = [];
    readonly ReceivingQueue queue;

    public ReceivingQueueTests() => queue = new((level, line) => (level == LogLevel.Error ? errors : []).Add(line));

    /// <summary>
    /// Each digit is a message index and a space separates bundles. In "01 34" index 2 is missing,
    /// so 3 and 4 are held back; in "34 012" they follow once the gap is filled.
    /// </summary>
    [Theory]
    [InlineData("01 123", "0123", null)]
    [InlineData("201", "012", null)]
    [InlineData("012 0 1", "012", null)]
    [InlineData("01 34", "01", "[Gameplay] Packet Loss: currentIdx:'1' higherKnownIdx:'4'")]
    [InlineData("34 012", "01234", "[Gameplay] Packet Loss: currentIdx:'-1' higherKnownIdx:'4'")]
    public void Each_index_is_delivered_once_and_in_order(string bundles, string expected, string? gap)
    {
        foreach (var bundle in bundles.Split(' '))
        {
            Push([.. bundle.Select(digit => new MessageForClient { idx = digit - '0', msgBody = $"{digit}" })]);
            Drain();
            // The second drain must neither deliver again nor repeat the gap error, as
            // SingleOrDefault throws on two.
            Drain();
        }
        Assert.Equal((expected, gap), (string.Concat(delivered), errors.SingleOrDefault()));
    }

    [Fact]
    public void A_message_whose_delivery_fails_is_not_lost()
    {
        Push(new MessageForClient { msgBody = "first" }, new() { idx = 1, msgBody = "second" });
        Assert.Throws<IOException>(() => queue.UpdateNow((_, _) => throw new IOException()));
        Drain();
        Assert.Equal(["first", "second"], delivered);
    }

    [Fact]
    public void Aliases_are_expanded_and_a_name_that_looks_like_one_survives()
    {
        const string Name = @"@04 \@10 targetCharacterID";
        var start = new PlayerDataMessage { teamMate = new() { pseudo = Name } }.Serialize();
        Push(new MessageForClient { msgBody = "{@0412,@091,@122}" }, new() { idx = 1, msgBody = new SymbolZipper(0).Zip(start) });
        Drain();
        Assert.Equal("""{"currentTick":12,"inputTick":1,"inputTick":2}""", delivered[0]);
        Assert.Equal(Name, GPMessageBase.DeserializeAs<PlayerDataMessage>(delivered[1]).teamMate!.pseudo);
    }

    void Push(params List<MessageForClient> messages) => queue.PushBundle(new() { MsgList = messages }, DateTime.UnixEpoch);

    void Drain() => queue.UpdateNow((_, body) => delivered.Add(body));
}

using System.Net;
using Brimvale.Net.Hosting;
using Brimvale.Net.Peers;
using KYR.Core.Records;

namespace Brimvale.Net.Tests;

/// <summary>Both layers without sockets: the test carries each datagram, and may lie about where it came from.</summary>
public sealed class SealTests
{
    static readonly IPEndPoint HostAddress = new(IPAddress.Loopback, 1), Home = new(IPAddress.Loopback, 2),
        Elsewhere = new(IPAddress.Loopback, 3);
    static readonly MsgPackSerializer Serializer = new(new CodecTable().AddPlatformRecords().WritingDates());

    readonly Rig.SkippingClock clock = new();
    readonly TokenSigner tokens;
    readonly HostSeals host;
    readonly CallerSeals caller = new();
    readonly Queue<byte[]> challenges = [], proofs = [];

    public SealTests()
    {
        host = new HostSeals(tokens = new TokenSigner(Serializer, clock)) { SendPlain = (datagram, _) => challenges.Enqueue(datagram) };
        caller.SendPlain = (datagram, _) => proofs.Enqueue(datagram);
    }

    [Fact]
    public void A_host_keeps_nothing_before_the_caller_has_answered_from_his_own_address_and_a_pass_opens_one_link()
    {
        var pass = NewPass(tokens);
        caller.Present(pass, HostAddress);
        var greeting = Send(caller, HostAddress, [7]);

        Assert.Empty(Receive(host, Home, greeting));
        var challenge = challenges.Dequeue();
        Assert.True(challenge.Length < greeting.Length / 2);
        Receive(caller, HostAddress, [.. challenge[..^1], (byte)~challenge[^1]]);
        Assert.Empty(proofs);
        Receive(caller, HostAddress, challenge);
        Assert.Empty(Receive(host, Elsewhere, proofs.Peek()));
        Assert.Empty(host.Lines);

        Assert.Equal([7], Receive(host, Home, proofs.Peek()));
        Assert.Empty(Receive(host, Home, proofs.Peek()));
        Assert.Empty(Handshake(pass, Elsewhere));
        host.ForgetEnded(after: TimeSpan.MinValue);
        Assert.Empty(Receive(host, Home, proofs.Peek()));
        Assert.Empty(host.Lines);
    }

    [Theory]
    [InlineData("expired")]
    [InlineData("overheard")]
    [InlineData("another server's")]
    public void A_bad_pass_gets_no_answer(string flaw)
    {
        var pass = NewPass(flaw == "another server's" ? new TokenSigner(Serializer, clock) : tokens);
        if (flaw == "expired") clock.Skipped = clock.SetBack = TimeSpan.FromSeconds(61);
        caller.Present(flaw == "overheard" ? pass with { Secret = NewPass(tokens).Secret } : pass, HostAddress);

        Assert.Empty(Receive(host, Home, Send(caller, HostAddress, [7])));
        Assert.Empty(challenges);
    }

    [Fact]
    public void A_datagram_opens_once_in_any_order_and_never_when_it_is_changed_reflected_or_long_overtaken()
    {
        Handshake(NewPass(tokens), Home);
        var sent = Enumerable.Range(0, 200).Select(number => Send(host, Home, [(byte)number, 1, 2, 3])).ToArray();

        foreach (var at in Enumerable.Range(0, sent[9].Length))
            Assert.Empty(Receive(caller, HostAddress, [.. sent[9].Select((value, index) => index == at ? (byte)(value ^ 0x40) : value)]));
        Assert.Empty(Receive(host, Home, sent[9]));

        int[] arrivals = [5, 3, 5, 9, 3, 4, 199, 9, 6, 100, 100, 199];
        Assert.Equal([5, 3, 9, 4, 199, 100], arrivals.SelectMany(number => Receive(caller, HostAddress, sent[number]).Take(1)));
    }

    byte[] Handshake(LinkPass pass, IPEndPoint from)
    {
        challenges.Clear();
        caller.Present(pass, HostAddress);
        Receive(host, from, Send(caller, HostAddress, [7]));
        Receive(caller, HostAddress, challenges.Dequeue());
        return Receive(host, from, proofs.Last());
    }

    static LinkPass NewPass(TokenSigner signer) => new TokenHandler(Serializer).DecodeToken(signer.Sign(new())).Pass;

    static byte[] Send(SealLayer end, IPEndPoint to, byte[] packet)
    {
        var offset = 0;
        var length = packet.Length;
        Array.Resize(ref packet, length + end.ExtraPacketSizeForLayer);
        end.ProcessOutBoundPacket(ref to, ref packet, ref offset, ref length);
        return packet[..length];
    }

    static byte[] Receive(SealLayer end, IPEndPoint from, byte[] datagram)
    {
        var copy = datagram.ToArray();
        var length = datagram.Length;
        end.ProcessInboundPacket(ref from, ref copy, ref length);
        return copy[..length];
    }
}

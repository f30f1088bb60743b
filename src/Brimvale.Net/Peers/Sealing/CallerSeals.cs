using System.Net;
using System.Security.Cryptography;

namespace Brimvale.Net.Peers;

/// <summary>The seals of a peer that only calls.</summary>
public sealed class CallerSeals : SealLayer
{
    /// <summary>Before each call. A link that is open keeps the pass that opened it.</summary>
    public void Present(LinkPass pass, IPEndPoint host)
    {
        if (Find(host) is not { IsOpen: true })
            Lines[(host.Address, host.Port)] = new Call(pass, RandomNumberGenerator.GetBytes(Greeting.FieldBytes));
    }

    internal override int Open(IPEndPoint sender, Line? line, Span<byte> datagram)
    {
        if (line is not Call call) return 0;
        if (datagram is not [(byte)DatagramKind.Challenge, ..]) return call.Open(datagram, datagram);
        if (call.Answer(datagram) is { } greeting) SendPlain(greeting, sender);
        return 0;
    }

    sealed class Call(LinkPass pass, byte[] salt) : Line(new Seal(pass.Secret, salt, new byte[Greeting.FieldBytes], isHost: false))
    {
        /// <summary>The library's request for a link, to be repeated the moment the cookie is here.</summary>
        byte[] request = [];

        // Until there is a link the manager's turn guards all of this; afterwards nothing here changes.
        public override void Close(ref byte[] data, ref int length)
        {
            if (Link is not null)
            {
                base.Close(ref data, ref length);
                return;
            }
            request = data[..length];
            data = Greet();
            length = data.Length;
        }

        /// <returns>Null unless the challenge is the host's, and news.</returns>
        public byte[]? Answer(ReadOnlySpan<byte> challenge)
        {
            if (Link is not null || challenge.Length != Greeting.ChallengeBytes) return null;
            var cookie = challenge.Slice(1, Greeting.FieldBytes);
            if (cookie.SequenceEqual(Seal.Cookie)) return null;
            var offered = new Seal(pass.Secret, salt, cookie, isHost: false, earlier: Seal);
            if (!CryptographicOperations.FixedTimeEquals(offered.Voucher, challenge[^Greeting.FieldBytes..])) return null;
            Seal = offered;
            return Greet();
        }

        byte[] Greet()
        {
            byte[] datagram = [.. request, .. new byte[Seal.Overhead]];
            Seal.Close(datagram);
            return Greeting.Write(salt, Seal.Cookie, pass.Name, datagram);
        }
    }
}

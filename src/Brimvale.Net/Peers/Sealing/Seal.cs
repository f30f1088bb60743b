using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Brimvale.Net.Peers;

/// <summary>
/// One end's keys for one link, AES-GCM with a key for each direction. A sealed datagram is a zero, a counter of seven bytes,
/// the tag, and the library's packet in cipher.
/// </summary>
sealed class Seal : IDisposable
{
    public const int Overhead = HeaderBytes + TagBytes;

    const int HeaderBytes = sizeof(long), TagBytes = 16, NonceBytes = 12, KeyBytes = 32;

    /// <summary>A datagram that this many have overtaken counts as lost.</summary>
    const int Window = 128;

    readonly AesGcm outward, inward;
    long sent, newest;

    /// <summary>Bit n: the datagram n before the newest has been opened.</summary>
    UInt128 opened = UInt128.MaxValue;

    /// <param name="earlier">The seal that this one replaces. Counting on from it, no key can ever meet a number twice.</param>
    public Seal(ReadOnlySpan<byte> secret, ReadOnlySpan<byte> salt, ReadOnlySpan<byte> cookie, bool isHost, Seal? earlier = null)
    {
        Span<byte> keys = stackalloc byte[2 * KeyBytes + Greeting.FieldBytes];
        HKDF.DeriveKey(HashAlgorithmName.SHA256, secret, keys, salt, cookie);
        AesGcm toHost = new(keys[..KeyBytes], TagBytes), toCaller = new(keys.Slice(KeyBytes, KeyBytes), TagBytes);
        (outward, inward) = isHost ? (toCaller, toHost) : (toHost, toCaller);
        Cookie = cookie.ToArray();
        Voucher = keys[(2 * KeyBytes)..].ToArray();
        sent = earlier?.sent ?? 0;
    }

    public byte[] Cookie { get; }

    /// <summary>Shows that the cookie came from somebody who knows the secret.</summary>
    public byte[] Voucher { get; }

    /// <summary>The share of the other end's latest datagrams that has not come.</summary>
    public float RecentLoss => 1 - (float)UInt128.PopCount(opened) / Window;

    /// <summary>Seals in place, on any thread: the packet stands at the start, with <see cref="Overhead"/> bytes to spare.</summary>
    public void Close(Span<byte> datagram)
    {
        var packet = datagram[Overhead..];
        datagram[..^Overhead].CopyTo(packet);
        Span<byte> nonce = stackalloc byte[NonceBytes];
        lock (outward)
        {
            BinaryPrimitives.WriteInt64BigEndian(nonce, ++sent);
            nonce[..HeaderBytes].CopyTo(datagram);
            outward.Encrypt(nonce, packet, packet, datagram[HeaderBytes..Overhead]);
        }
    }

    /// <summary>On the receiving thread. The packet may go to the start of the buffer that holds the datagram.</summary>
    /// <returns>The packet's length; 0 for a datagram that is forged, spoilt or repeated.</returns>
    public int Open(Span<byte> datagram, Span<byte> packet)
    {
        if (datagram.Length <= Overhead || datagram[0] != (byte)DatagramKind.Sealed) return 0;
        var age = newest - BinaryPrimitives.ReadInt64BigEndian(datagram);
        if (age >= Window || (age >= 0 && (opened >> (int)age & 1) != 0)) return 0;

        Span<byte> nonce = stackalloc byte[NonceBytes];
        datagram[..HeaderBytes].CopyTo(nonce);
        var text = datagram[Overhead..];
        try
        {
            inward.Decrypt(nonce, text, datagram[HeaderBytes..Overhead], text);
        }
        catch (AuthenticationTagMismatchException)
        {
            return 0;
        }
        if (age < 0)
        {
            opened = -age < Window ? opened << (int)-age : 0;
            newest -= age;
            age = 0;
        }
        opened |= UInt128.One << (int)age;
        text.CopyTo(packet);
        return text.Length;
    }

    /// <summary>
    /// For those that were only tried. The library may send on a link after its end, so a link's is left to the collector.
    /// </summary>
    public void Dispose()
    {
        outward.Dispose();
        inward.Dispose();
    }
}

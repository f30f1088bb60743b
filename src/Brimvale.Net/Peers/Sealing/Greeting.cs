namespace Brimvale.Net.Peers;

/// <summary>The first byte of a datagram.</summary>
enum DatagramKind : byte
{
    Sealed,
    Greeting,

    /// <summary>The host's answer to a greeting without the right cookie: that cookie, and its voucher.</summary>
    Challenge,
}

/// <summary>What opens one link: a name that anybody may hear, and a secret that the host can work out from it.</summary>
public sealed record LinkPass(byte[] Name, byte[] Secret);

/// <summary>
/// What a caller sends until the host has answered under seal: salt, cookie, the name of his pass, and a sealed datagram.
/// </summary>
readonly ref struct Greeting(Span<byte> datagram)
{
    public const int FieldBytes = 16, ChallengeBytes = 1 + 2 * FieldBytes;

    const int NameLengthAt = 1 + 2 * FieldBytes, NameAt = NameLengthAt + sizeof(ushort);

    readonly Span<byte> datagram = datagram;

    public bool IsWhole => datagram.Length > NameAt && datagram[0] == (byte)DatagramKind.Greeting && datagram.Length > NameEnd;

    /// <summary>The caller's own, new for each attempt.</summary>
    public ReadOnlySpan<byte> Salt => datagram.Slice(1, FieldBytes);

    /// <summary>Zeros at first. Only he who listens at the caller's address can know the right one.</summary>
    public ReadOnlySpan<byte> Cookie => datagram.Slice(1 + FieldBytes, FieldBytes);

    public ReadOnlySpan<byte> Name => datagram[NameAt..NameEnd];
    public Span<byte> Sealed => datagram[NameEnd..];

    int NameEnd => NameAt + (datagram[NameLengthAt] | datagram[NameLengthAt + 1] << 8);

    public static byte[] Write(byte[] salt, byte[] cookie, byte[] name, ReadOnlySpan<byte> @sealed) =>
        [(byte)DatagramKind.Greeting, .. salt, .. cookie, (byte)name.Length, (byte)(name.Length >> 8), .. name, .. @sealed];
}

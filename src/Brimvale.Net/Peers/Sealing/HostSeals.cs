using System.Net;
using System.Security.Cryptography;

namespace Brimvale.Net.Peers;

/// <summary>Judges the passes that callers present.</summary>
interface IPassOffice
{
    byte[] SecretOf(ReadOnlySpan<byte> name);

    /// <summary>Asked only once the caller has shown that he knows the secret.</summary>
    bool IsValid(byte[] name);

    /// <summary>True once for each pass.</summary>
    bool TryUse(byte[] secret);
}

/// <summary>
/// The seals of a peer that takes calls. It keeps nothing for a caller before he has shown a valid pass and that he hears what is sent
/// to his address; until then he gets one answer for each greeting, a fraction of its size.
/// </summary>
sealed class HostSeals(IPassOffice office) : SealLayer
{
    public const string Hoarding = "Too many unfinished messages", Deaf = "Nothing is confirmed";

    /// <summary>Ordered messages arrive one after another, and the game's others are small.</summary>
    const int MaxUnfinishedMessages = 4;

    /// <summary>A caller whose link is alive pings every second.</summary>
    static readonly TimeSpan Abandoned = TimeSpan.FromSeconds(3);

    static readonly TimeSpan LongestDeafness = TimeSpan.FromMinutes(1);

    readonly byte[] cookieKey = RandomNumberGenerator.GetBytes(HMACSHA256.HashSizeInBytes);

    public void ForgetEnded(TimeSpan after)
    {
        foreach (var entry in Lines)
            if (!entry.Value.IsOpen && entry.Value.Silence > after) Lines.TryRemove(entry);
    }

    /// <summary>A caller may ping for ever and yet take nothing that he is sent.</summary>
    public void CloseDeaf()
    {
        foreach (var (_, line) in Lines)
            if (line.Link is { IsOpen: true } link && link.Allowance.SpentFor > LongestDeafness) link.Close(Deaf);
    }

    // Pings, confirmations and goodbyes are small, and nobody repeats them for long.
    internal override bool Withholds(UdpLink link, ReadOnlySpan<byte> packet) =>
        packet.HoldsMessages && !link.Allowance.Grants(packet);

    internal override int Open(IPEndPoint sender, Line? line, Span<byte> datagram)
    {
        if (line?.Link is { IsOpen: true, UnfinishedMessages: > MaxUnfinishedMessages } link) link.Close(Hoarding);
        var greeting = new Greeting(datagram);
        if (!greeting.IsWhole) return line?.Open(datagram, datagram) ?? 0;
        if (line is not null && greeting.Cookie.SequenceEqual(line.Seal.Cookie)) return line.Open(greeting.Sealed, datagram);

        // Whoever overhears a player could answer a challenge in his place, and so end his link with a pass of his own.
        if (line is { IsOpen: true } && line.Silence < Abandoned) return 0;
        byte[] name = [.. greeting.Name], salt = [.. greeting.Salt], secret = office.SecretOf(name);
        var seal = new Seal(secret, salt, greeting.Cookie, isHost: true);
        var length = seal.Open(greeting.Sealed, datagram);
        if (length == 0 || !office.IsValid(name) || !HasProvenAddress(sender, seal, secret, salt) || !office.TryUse(secret))
        {
            seal.Dispose();
            return 0;
        }

        line?.Link?.Close(CloseReasons.Lost);
        Lines[(sender.Address, sender.Port)] = new Line(seal);
        return length;
    }

    bool HasProvenAddress(IPEndPoint sender, Seal seal, byte[] secret, byte[] salt)
    {
        byte[] caller = [.. secret, .. salt, .. sender.Address.GetAddressBytes(), (byte)sender.Port, (byte)(sender.Port >> 8)];
        var cookie = HMACSHA256.HashData(cookieKey, caller)[..Greeting.FieldBytes];
        if (CryptographicOperations.FixedTimeEquals(cookie, seal.Cookie)) return true;
        using var offered = new Seal(secret, salt, cookie, isHost: true);
        SendPlain([(byte)DatagramKind.Challenge, .. cookie, .. offered.Voucher], sender);
        return false;
    }
}

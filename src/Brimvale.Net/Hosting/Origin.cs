using System.Net;

namespace Brimvale.Net.Hosting;

/// <summary>Whom an address belongs to, for limits that one household shares.</summary>
public static class Origin
{
    /// <summary>An IPv6 household has at least 64 bits to choose from, and many have eight more.</summary>
    const int OwnBytesOfV6 = 9;

    /// <returns>Null for this machine, which has no limits: a proxy may speak from here for everybody.</returns>
    public static IPAddress? Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        if (IPAddress.IsLoopback(address)) return null;
        var bytes = address.GetAddressBytes();
        if (bytes.Length > sizeof(int)) bytes.AsSpan(^OwnBytesOfV6..).Clear();
        return new(bytes);
    }
}

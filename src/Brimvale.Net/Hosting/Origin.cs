using System.Net;
using System.Net.Sockets;

namespace Brimvale.Net.Hosting;

/// <summary>Whom an address belongs to, for limits that its neighbours share.</summary>
public static class Origin
{
    /// <summary>So much all of one <see cref="SiteOf"/> may have together: it can be a provider's street, or one vandal's.</summary>
    public const int HouseholdsOfSite = 2;

    /// <summary>An IPv6 household has at least 64 bits to choose from, and many have eight more.</summary>
    const int HouseholdBytes = 7;

    /// <summary>Firms and schools have this, and so has whoever asks his provider for it: as many households as he likes.</summary>
    const int SiteBytes = 6;

    /// <returns>Null for this machine, which has no limits: a proxy may speak from here for everybody.</returns>
    public static IPAddress? Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        if (IPAddress.IsLoopback(address)) return null;
        return address.AddressFamily == AddressFamily.InterNetworkV6 ? Start(address, HouseholdBytes) : address;
    }

    /// <returns>Null for this machine and for IPv4, where addresses are too dear to be had by the hundred.</returns>
    public static IPAddress? SiteOf(IPAddress address) =>
        Of(address) is { AddressFamily: AddressFamily.InterNetworkV6 } household ? Start(household, SiteBytes) : null;

    static IPAddress Start(IPAddress address, int length)
    {
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(length).Clear();
        return new(bytes);
    }
}

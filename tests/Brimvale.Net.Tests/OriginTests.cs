using System.Net;
using Brimvale.Net.Hosting;

namespace Brimvale.Net.Tests;

public sealed class OriginTests
{
    [Theory]
    [InlineData("192.0.2.7", "192.0.2.7", null)]
    [InlineData("::ffff:192.0.2.7", "192.0.2.7", null)]
    [InlineData("2001:db8:1:2a07::9", "2001:db8:1:2a00::", "2001:db8:1::")]
    [InlineData("127.0.0.2", null, null)]
    [InlineData("::ffff:127.0.0.1", null, null)]
    [InlineData("::1", null, null)]
    public void A_household_is_one_whatever_address_it_picks_and_this_machine_is_none(string address, string? origin, string? site)
    {
        var visitor = IPAddress.Parse(address);
        Assert.Equal((origin, site), (Origin.Of(visitor)?.ToString(), Origin.SiteOf(visitor)?.ToString()));
    }
}

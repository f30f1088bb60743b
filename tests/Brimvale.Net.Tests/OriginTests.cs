using System.Net;
using Brimvale.Net.Hosting;

namespace Brimvale.Net.Tests;

public sealed class OriginTests
{
    [Theory]
    [InlineData("192.0.2.7", "192.0.2.7")]
    [InlineData("::ffff:192.0.2.7", "192.0.2.7")]
    [InlineData("2001:db8:1:2a07::9", "2001:db8:1:2a00::")]
    [InlineData("127.0.0.2", null)]
    [InlineData("::ffff:127.0.0.1", null)]
    [InlineData("::1", null)]
    public void A_household_is_one_whatever_address_it_picks_and_this_machine_is_none(string address, string? origin) =>
        Assert.Equal(origin, Origin.Of(IPAddress.Parse(address))?.ToString());
}

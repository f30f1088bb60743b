using System.Globalization;

namespace Brimvale.Core.Tests.Text;

public class PriceTests
{
    [Fact]
    public void A_price_without_a_region_stands_behind_its_code() =>
        Assert.Equal("CHF 2.5", 2.5m.ToFormattedCurrencyString("CHF", CultureInfo.InvariantCulture));
}

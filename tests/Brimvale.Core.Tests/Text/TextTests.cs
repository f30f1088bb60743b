using KYR;

namespace Brimvale.Core.Tests.Text;

public sealed class TextTests
{
    [Theory]
    [InlineData("maxHealth2", "max Health 2")]
    [InlineData("HP_Regen", "HP  Regen")]
    [InlineData("__a1b2", "a 1b 2")]
    [InlineData("___", "")]
    public void An_identifier_becomes_a_label(string identifier, string label) => Assert.Equal(label, identifier.BeautifyName());

    [Fact]
    public void Tags_write_colours_in_eight_digits_and_sizes_in_whole_percents()
    {
        Assert.Equal("<color=#FF8000FF>soup</color>", "soup".InOrange());
        Assert.Equal("<color=#FF0080FF><b>soup</b></color>", "soup".InBold().InColor(new Color(2, -1, 0.5f)));
        Assert.Equal("<size=75%>soup</size>", "soup".InSizeRatio(0.755f));
    }

    [Theory]
    [InlineData(5, "5B")]
    [InlineData(1536, "1K 512B")]
    [InlineData(1 << 30, "1G 0M 0K 0B")]
    [InlineData(-2048, "-2K 0B")]
    public void A_size_names_every_unit_below_its_largest(long bytes, string text) => Assert.Equal(text, bytes.LongToMemory());
}

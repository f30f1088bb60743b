/*
 * Checks how marked-up text is split into runs, how a name is kept from acting as markup, and on
 * which side a label starts. The first two call RichText directly and compare runs through
 * Describe, which names only what differs from Style; the last draws a label on the canvas.
 */
using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public class TextTests : UiTest
{
    [Theory]
    [InlineData("a<color=red>b<color=#00FF0080>c</color>d</color>e", "a|b FF0000FF|c 00FF0080|d FF0000FF|e")]
    [InlineData("<size=50%>a<size=200%>b</size>c<size=12>d", "a 20|b 80|c 20|d 12")]
    [InlineData("<b>a<i>b</b>c</i></i></color>d", "a bold|b bold italic|c italic|d")]
    [InlineData("1 < 2 <tag> <color=nope><size=NaN> <b>x", "1 < 2 <tag> <color=nope><size=NaN> |x bold")]
    [InlineData("<noparse><b></noparse>a<noparse><i>", "<b>|a<i>")]
    [InlineData("a<pos=25%>b", "a|b at 100")]
    [InlineData("<size=1e9>a", "a 500")]
    public void Tags_become_runs(string text, string runs) =>
        Assert.Equal(runs, string.Join('|', RichText.Parse(text, Style, 400).Select(Describe)));

    [Theory]
    [InlineData("</noparse><size=400>Boo")]
    [InlineData("<<noparse>/noparse><b>")]
    [InlineData("color=red>x<")]
    public void A_strangers_text_is_shown_letter_for_letter(string name)
    {
        // The text after the name matters: a name that ends in "<" would otherwise form a bold tag
        // with "b>".
        var runs = RichText.Parse($"{RichText.Neutralise(name)}b>!", Style);
        Assert.Equal(name + "b>!", string.Concat(runs.Select(Describe)));
    }

    [Theory]
    [InlineData("abc אבג", false)]
    [InlineData("<color=red>12 אבג</color> abc", true)]
    public void A_text_starts_on_the_side_that_its_first_letter_reads_from(string text, bool right)
    {
        canvas.Add(new Label(text, Style, Align.Start));
        // Tags and digits have no direction, so "12" leaves the choice to the Hebrew letter; 540
        // is the middle of the canvas.
        Assert.Equal(right, Draw().Single().A.Pixel.X > 540);
    }

    static string Describe(TextRun run) =>
        run.Text + (run.Color == Style.Color ? "" : " " + run.Color.ToHex()) + (run.Size == Style.Size ? "" : $" {run.Size}")
        + (run.Bold ? " bold" : "") + (run.Italic ? " italic" : "") + (run.Position is { } position ? $" at {position}" : "");
}

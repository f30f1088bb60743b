using Brimvale.Art.Interface;
using Brimvale.Engine;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Tests;

/// <summary>In a window in which one unit is one pixel.</summary>
public sealed class KitTests : IDisposable
{
    readonly HeadlessRun run = new();
    readonly Canvas canvas = new();
    readonly List<int> tapped = [];

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(1, false)]
    [InlineData(12, false)]
    [InlineData(300, true)]
    public void A_popup_is_as_high_as_its_text_and_beyond_the_window_scrolls_it_with_the_buttons_in_view(int sentences, bool scrolls)
    {
        var text = string.Concat(Enumerable.Repeat("The goblins have the snacks. ", sentences));
        var no = Kit.Button("Not now, thanks", Theme.Plain);
        var yes = Kit.Button("Go", Theme.Go, () => tapped.Add(1));
        var frame = canvas.Add(Kit.Prompt("key", "News", text, no, yes));
        run.Step();
        var view = frame.GetBelow<ScrollView>()!;
        var paragraph = frame.Body.GetBelow<Label>()!;

        Assert.Equal(paragraph.TextSize.Y, paragraph.Size.Y);
        Assert.Equal(scrolls, view.VisibleShare < 1);
        Assert.True(scrolls || frame.Size.Y < paragraph.Size.Y + 600, "The frame has room to spare.");
        Assert.True(yes.ScreenRect.Min.Y > 0 && yes.ScreenRect.Max.Y <= view.ScreenRect.Min.Y && frame.ScreenRect.Max.Y < Screen.Height);
        Assert.True(no.Size.X - 2 * Gap.Usual >= no.GetBelow<Label>()!.TextSize.X, "A caption is squeezed.");

        run.Drag(view.ScreenRect.Center, view.ScreenRect.Center + new Vector2(0, 100));
        Assert.Equal(scrolls, view.Offset > 0);
        run.Tap(yes.ScreenRect.Center);
        Assert.Equal([1], tapped);
    }

    [Fact]
    public void A_list_enters_once_keeps_its_place_when_it_is_filled_anew_and_says_when_it_is_empty()
    {
        var (list, view) = NumberList(count: 40);
        run.Step(2);
        Assert.True(Row(0).ScreenRect.Width > Row(5).ScreenRect.Width);
        run.Run(2);
        view.Offset = 900;
        var place = Row(7).ScreenRect;

        Show(list, count: 41);
        run.Step();
        Assert.Equal((place, 41), (Row(7).ScreenRect, list.AllBelow<Button>().Count));

        Show(list, count: 0);
        run.Run(2);
        Assert.Equal("Nobody here.", Assert.Single(list.AllBelow<Label>()).Text);
        Assert.Equal(0, view.Offset);
        Show(list, count: 1);
        Assert.DoesNotContain(list.AllBelow<Label>(), label => label.Text == "Nobody here.");
    }

    [Fact]
    public void A_list_that_changes_under_the_finger_swallows_no_tap_and_takes_no_double_click_for_two()
    {
        var (list, _) = NumberList(count: 3);
        run.Run(1);
        var finger = Row(1).ScreenRect.Center;

        Input.Feed.Press(finger);
        run.Step();
        Show(list, count: 5);
        run.Step();
        Input.Feed.Release(finger);
        run.Step();
        Assert.Equal(5, list.AllBelow<Button>().Count);
        run.Tap(finger);
        Assert.Equal([1], tapped);
        run.Run(0.5f);
        run.Tap(finger);
        Assert.Equal([1, 1], tapped);
    }

    [Fact]
    public void In_a_crowded_row_the_text_breaks_and_the_button_keeps_its_size_and_a_sheet_has_room_for_its_list()
    {
        var roomy = Kit.Button("Invite", Theme.Plain);
        var crowded = Kit.Button("Invite", Theme.Plain);
        var tale = Kit.ListRow(new RectNode(), "Odalys", string.Concat(Enumerable.Repeat("A long tale. ", 12)), clicked: null, crowded);
        var list = new ItemList("friends");
        canvas.Add(Kit.Sheet()).With(Kit.ListRow(new RectNode(), "Pip", "", clicked: null, roomy), tale, list.Scrolling(mostHeight: 500));
        Show(list, count: 30);
        run.Step();

        Assert.Equal(roomy.Size, crowded.Size);
        Assert.All(tale.AllBelow<Label>(), label => Assert.True(label.TextSize.X <= label.Size.X + 1, $"{label.Text} is squeezed."));
        Assert.Equal(500, list.ParentRect!.Size.Y, tolerance: 0.5);
    }

    [Fact]
    public void Tabs_show_one_content_at_a_time_and_tell_only_of_a_change()
    {
        var tabs = new TabBar();
        var first = new RectNode();
        var second = new RectNode();
        canvas.Add(Kit.Page()).With(tabs, first, second);
        _ = tabs.AddTab("swords", "Raid Groups", first);
        var friends = tabs.AddTab("friends", "Friends", second);
        tabs.Changed += tapped.Add;
        run.Step();
        Assert.Equal((true, false), (first.Active, second.Active));

        run.Tap(friends.ScreenRect.Center);
        run.Tap(friends.ScreenRect.Center);
        Assert.Equal((false, true, 1), (first.Active, second.Active, tabs.Current));
        tabs.Current = 0;
        Assert.Equal([1, 0], tapped);
    }

    [Theory]
    [InlineData(90_061, "1d 1h 1m", 1)]
    [InlineData(3_600, "1h 0m 0s", 1)]
    [InlineData(59.2, "1m 0s", 1)]
    [InlineData(0.1, "1s", 1)]
    [InlineData(-5, "0s", 0)]
    public void A_countdown_rounds_up_and_ends_once(double seconds, string text, int endings)
    {
        var chip = canvas.Add(new CountdownChip(() => TimeSpan.FromSeconds(seconds)));
        chip.Ended += () => tapped.Add(0);
        run.Step();
        Assert.Equal(text, chip.GetBelow<Counter>()!.Text.ToString());

        seconds = -1;
        run.Step(3);
        Assert.Equal(endings, tapped.Count);
    }

    [Fact]
    public void The_cursor_is_a_hand_only_over_what_would_answer()
    {
        var card = Offer();
        var soldOut = Offer().Barred("Sold out");
        var field = Widgets.TextField("Name", 10);
        var dimmed = Kit.Button("No", Theme.Plain).Dimmed();
        var frame = canvas.With(Widgets.Dimmer(() => { })).Add(new PopupFrame("Shop"));
        var text = frame.Body.With(new Row().With(card, soldOut), field, dimmed).Add(Kit.Paragraph("Words", Texts.Paper));
        run.Step();
        var price = card.AllBelow<Button>()[^1].ScreenRect.Center;

        Assert.Equal(
            [CursorShape.Hand, CursorShape.TextBar, CursorShape.Arrow, CursorShape.Arrow, CursorShape.Arrow, CursorShape.Arrow],
            new[] { price, Middle(field), Middle(soldOut), Middle(dimmed), Middle(text), Vector2.One }.Select(UiSystem.Current.CursorAt));
        run.Tap(price);
        run.Tap(Middle(soldOut));
        Assert.Equal([70], tapped);
        run.Tap(Middle(soldOut.Barred(null)));
        Assert.Equal([70, 70], tapped);

        Button Offer() => new OfferCard(Widgets.Icon("ore", 204), Theme.Night, new("70", "coin"), clicked: () => tapped.Add(70));
        static Vector2 Middle(RectNode node) => node.ScreenRect.Center;
    }

    [Fact]
    public void A_gauge_runs_to_its_new_share_and_a_stat_drops_a_change_that_is_over()
    {
        var gauge = new GaugeBar(Theme.Go, 0.2f);
        var stat = new StatRow("boots", "Speed", "400", "-5");
        var bar = gauge.Children.OfType<Image>().Single();
        gauge.Show(0.8f);
        stat.Show("395");
        run.Run(0.1f);
        Assert.InRange(bar.FillAmount, 0.21f, 0.79f);
        run.Run(0.5f);
        Assert.Equal(0.8f, bar.FillAmount, tolerance: 0.001);
        Assert.Equal(["Speed", "395"], stat.AllBelow<Label>().Select(label => label.Text));
    }

    static RectNode Row(int number) => (RectNode)Find.Named($"No. {number}")!;

    (ItemList List, ScrollView View) NumberList(int count)
    {
        var list = new ItemList("friends");
        var page = canvas.Add(Kit.Page()).With(list.Scrolling());
        Show(list, count);
        return (list, page.GetBelow<ScrollView>()!);
    }

    void Show(ItemList list, int count) => list.Show(
        Enumerable.Range(0, count), i => Kit.ListRow(new RectNode(), $"No. {i}", "", () => tapped.Add(i)), empty: "Nobody here.");
}

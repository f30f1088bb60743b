using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public class ControlTests : UiTest
{
    static readonly Vector2 Middle = new(540, 960);

    [Theory]
    [InlineData("nothing", "front")]
    [InlineData("untouchable", "back")]
    [InlineData("canvas off", "back")]
    [InlineData("lower layer", "back")]
    [InlineData("nested with order", "back")]
    [InlineData("bound to a camera", "back")]
    [InlineData("clipped away", "back")]
    [InlineData("not interactable", "")]
    [InlineData("covered by a panel", "")]
    [InlineData("covered by a picture", "front")]
    [InlineData("input off", "")]
    public void A_tap_reaches_the_topmost_control_that_takes_it(string change, string expected)
    {
        string clicked = "";
        var nested = canvas.Add(new Canvas()).With(new Button(null, () => clicked += "back"));
        var front = new Canvas();
        var group = front.Add(new RectNode().At(Point.Top, 0, 0, 10, 10)).With(new Button(null, () => clicked += "front").FillWindow());
        switch (change)
        {
            case "untouchable": group.Touchable = false; break;
            case "canvas off": front.Enabled = false; break;
            case "lower layer":
                front.SortingLayer = CanvasLayer.Background;
                front.Order = 99;
                break;
            case "nested with order": nested.Order = 1; break;
            case "bound to a camera": front.Camera = new SceneNode().Attach<Rendering.Camera>(); break;
            case "clipped away": group.Clips = true; break;
            case "not interactable": group.Interactable = false; break;
            case "covered by a panel": front.Add(new Image { BlocksTouches = true }); break;
            case "covered by a picture": front.Add(new Image()); break;
            case "input off": UiSystem.Current.TakesInput = false; break;
        }
        run.Tap(Middle);
        Assert.Equal(expected, clicked);
    }

    [Fact]
    public void A_button_clicks_only_when_released_on_it_and_repeats_while_held()
    {
        int clicks = 0;
        var button = canvas.Add(new Button(null, () => clicks++).Sized(200, 200));
        run.Drag(Middle, Middle + new Vector2(300, 0));
        Assert.Equal(0, clicks);

        // At its very edge, from which it shrinks away.
        run.Run(1);
        run.Drag(Middle + new Vector2(99, 0), Middle + new Vector2(99, 0));
        Assert.Equal(1, clicks);

        button.Repeat = new(Delay: 0.5f, FirstInterval: 0.24f, LastInterval: 0.24f);
        run.Drag(Middle, Middle, frames: 45);
        Assert.Equal(1 + 3, clicks);
    }

    [Fact]
    public void Toggles_and_sliders_notify_of_every_change_and_only_of_that()
    {
        List<string> heard = [];
        var group = new ToggleGroup();
        var (left, right) = (canvas.Add(new Toggle { Group = group }.At(Point.Left, 0, 0, 99, 99)), canvas.Add(
            new Toggle { Group = group }.At(Point.Right, 0, 0, 99, 99)));
        var slider = canvas.Add(new Slider(10, 20) { WholeNumbers = true }.Sized(500, 99));
        left.Changed += on => heard.Add($"left {on}");
        right.Changed += on => heard.Add($"right {on}");
        slider.Changed += value => heard.Add($"{value}");

        left.IsOn = true;
        Tap(right);
        Tap(right);
        run.Drag(Middle, Middle + new Vector2(900, 0), frames: 1);
        slider.Value = 99;
        slider.SetLimits(0, 5);
        Assert.Equal(["left True", "left False", "right True", "15", "20", "5"], heard);
    }

    [Fact]
    public void What_is_selected_by_keys_drag_or_double_click_is_cut_copied_and_replaced()
    {
        var field = canvas.Add(new TextField(null, Style) { Text = "red fox" }.Sized(600, 99));
        field.BeginEditing();
        Hold(Key.Shift, Key.Left, Key.Left, Key.Left);
        Hold(Key.Control, Key.X, Key.Home, Key.V);
        Assert.Equal("foxred ", field.Text);

        run.Drag(field.ScreenRect.Center, field.ScreenRect.At(Point.Left));
        Assert.Equal("foxred ", field.Selection);
        Tap(field);
        Assert.Equal("", field.Selection);
        Tap(field);
        Input.Feed.Type("owl");
        Hold(Key.Control, Key.A, Key.C, Key.Backspace);
        Assert.Equal(("", "owl"), (field.Text, Platform.Clipboard.Text));

        void Hold(Key modifier, params Key[] keys)
        {
            Input.Feed.Press(modifier);
            foreach (var key in keys)
            {
                Input.Feed.Tap(key);
                run.Step(2);
            }
            Input.Feed.Release(modifier);
        }
    }

    [Fact]
    public void A_text_field_edits_whole_characters_within_its_limit()
    {
        var field = canvas.Add(new TextField(null, Style) { CharacterLimit = 7 }.Sized(600, 99));
        List<string> ended = [];
        field.EditEnded += ended.Add;
        Type("unheard");
        Tap(field);
        Type("a😀<b>\n");
        Type("😀");
        Assert.Equal("a😀<b>", field.Text);
        Assert.Equal(5, field.AllBelow<Label>()[0].CharacterCount);

        foreach (var key in (Key[])[Key.Home, Key.Right, Key.Right, Key.Backspace, Key.Delete])
        {
            Input.Feed.Tap(key);
            run.Step(2);
        }
        run.Tap(Vector2.Zero);
        Type("unheard");
        Assert.Equal(["ab>"], ended);
        Assert.Equal("ab>", field.Text);

        void Type(string text)
        {
            Input.Feed.Type(text);
            run.Step();
        }
    }

    [Theory]
    [InlineData(40, 1)]
    [InlineData(60, 0)]
    public void A_hasty_click_on_a_card_may_slip_though_the_list_follows_at_once(float slip, int expected)
    {
        int clicks = 0;
        var list = canvas.Add(new ScrollView(Axis.Vertical, new Column().With(new Button(null, () => clicks++).Sized(0, 5000))));
        run.Step();
        run.Drag(Middle, Middle + new Vector2(0, slip));
        Assert.Equal(expected, clicks);
        Assert.InRange(list.Offset, slip, slip + 50);
    }

    [Fact]
    public void A_list_glides_springs_back_and_hands_a_swipe_across_to_its_pager()
    {
        int clicks = 0;
        var pager = canvas.Add(new Pager());
        var list = pager.AddPage(new ScrollView(Axis.Vertical, new Column().With(new Button(null, () => clicks++).Sized(0, 5000))));
        pager.AddPage(new RectNode());
        run.Step();
        Assert.Equal(1, list.NormalizedPosition);

        run.Drag(Middle, Middle + new Vector2(30, 300));
        Assert.InRange(list.Offset, 300, 350);
        run.Run(3);
        Assert.InRange(list.Offset, 400, 800);

        list.Velocity = 2000;
        run.Tap(Middle);
        Assert.Equal((0, 1), (list.Velocity, clicks));

        list.NormalizedPosition = 0;
        run.Drag(Middle, Middle + new Vector2(0, 300));
        Assert.InRange(list.Offset, 3080 + 50, 3080 + 200);
        Input.Feed.Scroll(new(3, 0));
        run.Run(2);
        Assert.Equal((3080, 0), (list.Offset, pager.Current));

        run.Drag(Middle, Middle + new Vector2(-300, 30), frames: 4);
        run.Run(1);
        Assert.Equal((3080, 1, 1, 1), (list.Offset, pager.Current, pager.PagePosition, clicks));
    }

    [Theory]
    [InlineData(-300, 60, 1)]
    [InlineData(-700, 60, 2)]
    [InlineData(-300, 4, 2)]
    [InlineData(-700, 4, 2)] // already heading for the nearest page
    [InlineData(300, 4, 0)]
    public void Pages_snap_to_the_nearest_unless_swiped_away(float distance, int frames, int page)
    {
        var pager = canvas.Add(new Pager());
        for (int i = 0; i < 4; i++) pager.AddPage(new RectNode());
        pager.GoTo(1, animated: false);
        run.Step();
        run.Drag(Middle, Middle + new Vector2(distance, 0), frames);
        run.Run(1);
        Assert.Equal(0, ((RectNode)pager.Content.Children[page]).ScreenRect.Min.X, 0.01f);
    }

    [Fact]
    public void A_page_that_slides_by_feels_no_click_and_the_one_that_comes_does()
    {
        List<int> clicked = [];
        var pager = canvas.Add(new Pager());
        for (int i = 0; i < 4; i++)
        {
            int page = i;
            pager.AddPage(new Button(null, () => clicked.Add(page)));
        }
        pager.GoTo(0, animated: false);
        pager.GoTo(3);
        for (int i = 0; i < 10; i++) run.Tap(Middle);
        Assert.Equal([3], clicked.Distinct());
    }
}

using Brimvale.Engine.Ui;

namespace Brimvale.Engine.Tests.Ui;

public class DrawingTests : UiTest
{
    static readonly Picture Blank = new("blank", (_, _) => { });

    [Fact]
    public void Order_opacity_and_clipping_come_down_the_tree()
    {
        var group = canvas.Add(new RectNode { Opacity = 0.5f, Clips = true }.Sized(100, 100));
        group.Add(new Canvas { Order = 1, Opacity = 0.5f }).Add(new Image(Blank) { Tint = Color.Red });
        group.Add(new Image(Blank) { Tint = Color.Green, Additive = true });
        group.Add(new Image(Blank).Centered(Point.Center, 300, 0, 50, 50));
        canvas.Add(new Canvas { Enabled = false }).Add(new Canvas { Order = 2 }).Add(new Image(Blank));
        Assert.Equal([(new(0, 0.5f, 0, 0), 100), (new(0.25f, 0, 0, 0.25f), 1080)], Draw().Select(quad => (quad.Color, quad.Clip.Width)));
    }

    [Fact]
    public void A_slow_picture_holds_back_its_own_window_and_not_the_game()
    {
        using var mayPaint = new ManualResetEventSlim();
        canvas.Add(new Image(Blank).Sized(10, 10));
        Draw();
        var slow = new Picture("slow", (_, _) => mayPaint.Wait(TimeSpan.FromSeconds(30)));
        new Canvas().With(new Image(Blank).Sized(10, 10), new Image(slow).Sized(10, 10));
        UiSystem.Current.WaitsForPictures = false;
        Assert.Equal(1, UiSystem.Current.Compose(textures).Length);
        mayPaint.Set();
        Assert.Equal(3, Draw().Length);
    }

    [Fact]
    public void Counting_paints_nothing_and_uses_no_memory()
    {
        var counter = canvas.Add(new Row().With(new Label("Gold", Style))).Add(new Counter(Style));
        counter.Set("/,");
        Draw();
        UiSystem.Current.Atlas.Shop.WaitForAll();
        Count(1000, 1300);
        int writes = textures.Writes;
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Count(4000, 4100);
        Assert.Equal((writes, bytes), (textures.Writes, GC.GetAllocatedBytesForCurrentThread()));
        Assert.Equal("4\u00A0099/07", counter.Text.ToString());

        void Count(int from, int to)
        {
            for (int number = from; number < to; number++)
            {
                counter.Set($"{number:N0}/{7:00}");
                UiSystem.Current.Layout();
                UiSystem.Current.Compose(textures);
            }
        }
    }

    [Fact]
    public void Backdrops_of_closed_screens_make_room_but_what_is_shown_stays()
    {
        canvas.Add(new Image(Blank).Sized(10, 10));
        var backdrop = canvas.Add(new Image());
        for (int screen = 0; screen < 20; screen++)
        {
            backdrop.Picture = new("backdrop", (_, _) => { });
            Assert.Equal(2, Draw().Length);
        }
        Assert.InRange(textures.Alive, 2, 13);
        Assert.Equal(21, textures.Writes);
    }
}

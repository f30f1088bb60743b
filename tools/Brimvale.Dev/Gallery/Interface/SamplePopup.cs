using Brimvale.Art.Interface;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>The choice of a raid's difficulty, with made-up contents: how a pop-up is put together.</summary>
sealed class SamplePopup : Canvas
{
    static readonly (string Name, Ramp Color)[] Gates = [("Calm", Theme.Go), ("Wild", Theme.Play), ("Fierce", Theme.Danger)];

    static readonly (string Icon, int Rarity, string Amount)[] Rewards =
        [("chest-wood", 4, "1"), ("coin", 1, "350"), ("armor", 3, "12%"), ("ore", 2, "4-6"), ("mushroom", 1, "8"),
            ("crystal", 3, "5"), ("sword", 2, "20%")];

    readonly Image panel;
    readonly Label description = new("", Texts.Paper.Sized(36)) { Wrap = true };

    public SamplePopup()
    {
        Add(Widgets.Dimmer(Close));
        panel = Add(Widgets.Panel("Mossy Steps", 972, 1440, Close));
        var rewards = new Row(20) { Padding = new(20, 0, 20, 20) };
        foreach (var (icon, rarity, amount) in Rewards) rewards.Add(Widgets.Tile(icon, Theme.Rarity[rarity], amount));

        panel.Add(new Column(28).Fill(56, 100, 56, 60)).With(
            new Image(Backdrops.RaidView).Sized(860, 330)
                .With(new Image(Portraits.Get("foe-jungle-king", Theme.Danger)).At(Point.Bottom, 0, 20, 240, 240)),
            GateChoice(),
            description,
            new Label("Rewards", Texts.PaperHeading),
            new Image(Frames.Field).Sized(0, 238).With(new ScrollView(Axis.Horizontal, rewards).Fill(8, 0, 8, 0)),
            Widgets.TextButton("Go!", Theme.Go, Close).Sized(580, 160));

        (Opacity, panel.Scale) = (0, new(.8f));
        this.FadeTo(1, .2f);
        panel.ScaleTo(1, .35f).Eased(Ease.OutBack);
    }

    Row GateChoice()
    {
        var (row, group) = (new Row(30), new ToggleGroup());
        foreach (var (index, (name, color)) in Gates.Index())
        {
            var gate = row.Add(new Toggle(Frames.Button(color)) { Group = group }.Sized(250, 176));
            gate.Mark = gate.Add(new Image(Mounts.SquareSelector).Fill(-13));
            gate.Add(new Row(-8).Strip(Point.Top, 64, -22))
                .With([.. Enumerable.Range(0, index + 1).Select(_ => Widgets.Icon("skull", 62))]);
            gate.Add(new Label(name, Texts.Heading).Strip(Point.Bottom, 54, 28));
            gate.Changed += on =>
            {
                if (on) description.Text =
                    $"The <b><color=#B81F45>king</color></b> has taken the old bridge, and he will not give it back. "
                    + $"Waves: <b>{3 + index}</b>.";
            };
            gate.IsOn = index == 1;
        }
        return row;
    }

    void Close()
    {
        Touchable = false;
        panel.ScaleTo(.85f, .18f).Eased(Ease.InQuad);
        this.FadeTo(0, .18f).Then(Destroy);
    }
}

/*
 * Puts together a modal choice of three gates over a dimmer, with made-up rewards below. The
 * constructor builds the frame and starts the opening animation; GateChoice makes the toggles and
 * lets the chosen one write the shared description. The dimmer, the frame and the Go button all
 * end in Close, which plays the animation backwards in spirit and then destroys the canvas.
 */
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

    readonly PopupFrame panel;
    /// <summary>
    /// Starts empty; the handlers in GateChoice write its text.
    /// </summary>
    readonly Label description = new("", Texts.Paper) { Wrap = true };

    public SamplePopup()
    {
        Add(Widgets.Dimmer(Close));
        panel = Add(new PopupFrame("Mossy Steps", Close) { Wide = true });
        panel.Body.With(
            new Image(Backdrops.RaidView).Sized(860, 330)
                .With(new Image(Portraits.Get("foe-jungle-king", Theme.Danger)).Sized(240, 240).Pinned(Point.Bottom, Gap.Usual)),
            GateChoice(),
            description,
            new Label("Rewards", Texts.PaperHeading),
            Kit.LootStrip([.. Rewards.Select(reward => Kit.RewardTile(reward.Icon, Theme.Rarity[reward.Rarity], reward.Amount))]));
        panel.AddButtons(Kit.Button("Go!", Theme.Go, Close, size: ButtonSize.Large, cost: new("1", "key")));

        // Transparency and the smaller scale are set before the tweens start, so that these have
        // something to grow from.
        Opacity = 0;
        panel.Scale = new(0.8f);
        this.FadeTo(1, 0.2f);
        panel.ScaleTo(1, 0.35f).Eased(Ease.OutBack);
    }

    /// <summary>
    /// The gate's index sets its difficulty: index 1 gets two skulls and 3 + 1 = 4 waves.
    /// </summary>
    Row GateChoice()
    {
        var row = new Row(30);
        var group = new ToggleGroup();
        foreach (var (index, (name, color)) in Gates.Index())
        {
            var gate = row.Add(new Toggle(Frames.Button(color)) { Group = group }.Sized(250, 176));
            gate.Mark = gate.Add(new Image(Mounts.SquareSelector).Fill(-13));
            gate.Add(new Row(-8).Strip(Point.Top, 64, -22))
                .With([.. Enumerable.Range(0, index + 1).Select(_ => Widgets.Icon("skull", 62))]);
            gate.Add(new Label(name, Texts.Heading).Strip(Point.Bottom, 54, 28));
            // Acts only on the toggle that goes on, so the one that goes off cannot overwrite the
            // new text.
            gate.Changed += on =>
            {
                if (on) description.Text =
                    $"The <b><color=#B81F45>king</color></b> has taken the old bridge, and he will not give it back. "
                    + $"Waves: <b>{3 + index}</b>.";
            };
            // Comes after the handler is attached, so that choosing the middle gate also fills the
            // description.
            gate.IsOn = index == 1;
        }
        return row;
    }

    /// <summary>
    /// Touch goes off first, so a second tap cannot start the closing again. Destroy waits for the
    /// end of the fade, or the animation would have nothing left to move.
    /// </summary>
    void Close()
    {
        Touchable = false;
        panel.ScaleTo(0.85f, 0.18f).Eased(Ease.InQuad);
        this.FadeTo(0, 0.18f).Then(Destroy);
    }
}

using Brimvale.Art.Dioramas;

namespace BV.UI;

public sealed partial class UI_WorldMapCounterButton
{
    /// <summary>A gate's level on the sign.</summary>
    sealed record UnlockLevelButton(RectNode panel, Image backgroundImage, Label levelText);

    const int MostGates = 3;
    const float SignWidth = 440, Badge = 64;

    static readonly TextStyle UnlockedText = Texts.Number.Colored(Theme.Cream), LockedText = Texts.Number.Colored(Theme.Bad);

    readonly RectNode sign = new(), fogImage = new(), balloonPanel = new(), rewardPanel = new RectNode().Sized(86, 72);
    readonly Image counterTitleBackground = new(Fittings.Board(Theme.Wood)), rewardImage = new(), careerImage = new();
    readonly Label lockedCounterLevelText = new("", Texts.Number.Colored(Theme.Bad)), keysText = new("", Texts.Label);
    readonly List<UnlockLevelButton> unlockLevelButtons = [];
    readonly Row unlockButtonsPanel = new(4);
    RectNode lockedCounterPanel = null!, keysPanel = null!, dailyTimerPanel = null!;
    NotificationPellet pellet = null!;

    void Build(RegionMap map)
    {
        for (int gate = 1; gate <= MostGates; gate++)
        {
            var image = new Image(Icons.Get($"gate-{gate}"));
            var level = new Label("", UnlockedText);
            unlockLevelButtons.Add(new(
                new RectNode().Sized(Badge, Badge).With(image, level.Centered(Point.Bottom, 0, 2, Badge, 44)), image, level));
        }
        keysPanel = Kit.Tag("key", keysText, Texts.Label).Sized(102, 72);
        dailyTimerPanel = Popup_DailyRaidCounter.ResetTimer();
        lockedCounterPanel = Kit.Tag("lock", lockedCounterLevelText, Texts.Number).With(Widgets.Icon("star", 56));
        rewardPanel.With(
            new Image(Mounts.Glow) { Tint = Theme.Sun }.Fill(-22), rewardImage.Sized(74, 74),
            careerImage.Centered(Point.BottomRight, -6, 14, 44, 44));

        var isle = new Button(null, OnCounterButtonClicked) { Name = counter.counterName, Moving = sign };
        pellet = new NotificationPellet(buttonToListen: isle);
        unlockButtonsPanel.With([.. unlockLevelButtons.Select(badge => badge.panel), rewardPanel, keysPanel, dailyTimerPanel]);
        this.With(
            isle.Centered(Point.Center, map.Reach.Center.X, map.Reach.Center.Y, map.Reach.Width, map.Reach.Height),
            balloonPanel.Centered(Point.Center, 200, 70, 150, 150).With(Widgets.Icon("balloon", 150).Bob(10, 3)),
            sign.Centered(Point.Center, 0, -256, SignWidth, 170).With(
                fogImage.With(
                    UI_WorldMap.Cloud(map, -150, -20, 320, 0.95f), UI_WorldMap.Cloud(map, 140, -30, 280, 0.95f),
                    UI_WorldMap.Cloud(map, -10, -76, 340, 1)),
                new Row { Padding = new(Gap.Usual, 34, Gap.Usual, Gap.Tight), Fit = Fit.Width }.Centered(Point.Bottom, 0, 58, 0, 116)
                    .On(Frames.Plate).With(lockedCounterPanel, unlockButtonsPanel),
                counterTitleBackground.Strip(Point.Top, 84)
                    .With(new Label(counter.counterName, Texts.Heading).Fill(40, 0, 40, 8), pellet)));
        sign.Touchable = false;
    }
}

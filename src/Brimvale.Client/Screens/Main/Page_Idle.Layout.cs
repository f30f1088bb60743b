using Brimvale.Art.Sounds;
using Brimvale.Client.Onboarding;

namespace BV.UI;

public sealed partial class Page_Idle
{
    const float RowHeight = 216, RowY = Kit.BottomBar + Gap.Group + Gap.Tight, CardHeight = 380;

    readonly RectNode worldMapMask = new(), chestPanel = new("Chest panel");
    readonly Grid chestCards = Kit.Columns(2, CardHeight);
    readonly Image careerRibbon = new(), chestIcon = Widgets.Icon("chest-wood", 156);
    readonly Image chestGlow = new(Mounts.Glow) { Additive = true, Tint = Theme.Sun, Opacity = 0.6f };
    readonly Label careerText = new("", Texts.SmallTitle.Colored(Theme.Cream)), chestCount = new("", Texts.SmallTitle);
    readonly UI_WorldMap worldMap = new(betweenBars: true);
    Button chestButton = null!;
    bool chestsWait;

    protected override void Step(float realSeconds)
    {
        const float Period = 3, Share = 0.25f;
        var t = Time.RealNow % Period / Period / Share;
        chestIcon.Rotation = chestsWait && t < 1 ? 7 * MathF.Sin(t * 6 * MathF.PI) * (1 - t) : 0;
    }

    void Build()
    {
        chestButton = new Button(null, SwapChestpanel) { Name = "Chests", Sound = MenuSounds.Open }.With(
            chestIcon.Centered(Point.Center, 0, 32, 156, 156), chestCount.At(Point.Bottom, 0, 12, 200, 60));
        var play = new Button(Frames.Button(Theme.Go), ShowWorldMap) { Name = "Play", Sound = MenuSounds.SetOut }.With(
            new Row(Gap.Tight).Fill(0, 0, 0, 16).With(Widgets.Icon("swords", 150), new Label("Play", Texts.Headline)));
        play.Add(new NotificationPellet(NotificationPelletManager.NewRaidPelletName, play));
        var group = new Button(Frames.Button(Theme.Plain), () => PagesLayout.Instance!.GoToPage(MainWindow.FriendsPage)) { Name = "Group" }
            .With(Widgets.Icon("friends", 136).Centered(Point.Center, 0, 32, 136, 136),
                new Label("Group", Texts.Heading).At(Point.Bottom, 0, 16, 200, 54));

        this.With(
            new Column(Gap.Group).Fitted(Point.TopLeft, Gap.Margin, -Kit.TopBar - Gap.Group).With(LoginRewardButtons.Make()),
            new Column(Gap.Group).Fitted(Point.TopRight, -Gap.Margin, -Kit.TopBar - Gap.Group).With(RightButtons()),
            careerRibbon.At(Point.Bottom, 0, RowY + RowHeight + Gap.Group, 560, 88).With(careerText.Fill(70, 0, 70, 6)),
            play.At(Point.Bottom, 0, RowY, 540, RowHeight),
            group.At(Point.BottomRight, -Gap.Margin, RowY, RowHeight, RowHeight),
            chestPanel.With(
                Widgets.Dimmer(SwapChestpanel).Fill(),
                new Column(Gap.Usual) { Padding = new(Gap.Group), Fit = Fit.Height, BlocksTouches = true }
                    .Strip(Point.Bottom, 0, RowY + RowHeight + Gap.Group, 2 * Gap.Group).On(Frames.Plate)
                    .With(Kit.Section("Chests", Theme.Play), chestCards.With([.. Enumerable.Range(0, Inventory.chestSlots).Select(slot =>
                        new ChestButton(slot))]))),
            chestGlow.Centered(Point.BottomLeft, Gap.Margin + RowHeight / 2, RowY + RowHeight / 2, 440, 440),
            chestButton.At(Point.BottomLeft, Gap.Margin, RowY, RowHeight, RowHeight),
            worldMapMask.With(
                worldMap, Kit.Page().With(Kit.IconButton("back", Theme.Plain, HideWorldMap).Pinned(Point.BottomRight, Gap.Margin))));
    }

    static RectNode[] RightButtons() =>
    [
        Kit.IconButton("gear", Theme.Plain, () => PopupManager.PopWindow<Popup_Settings>(), "Settings"),
        Kit.IconButton("mirror", Theme.Plain, () => PopupManager.PopWindow<Popup_CharacterCustomization>(), "Look"),
        Kit.IconButton("info", Theme.Plain, () => PopupManager.PopWindow<Popup_Infos>(), "Info"),
    ];
}

using KYR.Online;

namespace BV.UI;

public sealed partial class UI_RaidPage
{
    const float FrameWidth = 1000;

    readonly Label infosText = Kit.Paragraph("Somebody near you serves a raid?", Texts.SmallTitle.Colored(Theme.Cream));
    readonly Row marchers = Kit.Marchers(Side.Small);
    readonly Button localRaidButton, onlineRaidButton, cancelRaidButton, backButton;

    public UI_RaidPage()
    {
        localRaidButton = Kit.Button("Local raid", Theme.Go, OnLocalRaidButtonClicked, size: ButtonSize.Large).Stretched(3);
        cancelRaidButton = Kit.Button("Cancel", Theme.Plain, OnCancelRaidButtonClicked, size: ButtonSize.Large).Stretched();
        onlineRaidButton = Kit.Button("Online raid", Theme.Plain, size: ButtonSize.Small).Stretched();
        onlineRaidButton.Clicked += () => OnOnlineMatchmakingClicked(quickMatch: false);
        backButton = Kit.IconButton("close", Theme.Danger, CloseScreen, size: ButtonSize.Small);

        var plate = new Column(Gap.Usual) { Padding = new(Gap.Group, Gap.Group + Gap.Usual, Gap.Group, Gap.Group), Fit = Fit.Height }
            .Sized(FrameWidth, 0).On(Frames.Plate).With(
                new Column(Gap.Tight) { Alignment = Point.Center }.Sized(0, 2 * Side.Small).With(marchers, infosText),
                new Row(Gap.Usual).With(cancelRaidButton, localRaidButton),
                new Row(Gap.Usual).With(
                    Kit.Button("Open raid", Theme.Plain, ShowOpenedRaid, size: ButtonSize.Small).Stretched(),
                    Kit.Button("Closed raid", Theme.Plain, ShowClosedRaid, size: ButtonSize.Small).Stretched()),
                new Row().With(onlineRaidButton));
        myCanvas.With(
            new Image(Backdrops.Valley).FillWindow(),
            new Column(Gap.Group) { Alignment = Point.Center }.With(
                Kit.Section("Local raid", Theme.Danger), new RectNode().Sized(Side.Large, Side.Large).With(
                    Kit.Halo(Theme.Sun, 900).Centered(Point.Center, 0, 0, 900, 900), Widgets.Icon("horn", Side.Large).Bob(6, 3)),
                plate),
            backButton.Pinned(Point.TopRight, Gap.Margin));
        if (Host.server is { } served)
        {
            infosText.Text = "You serve a raid. Join it!";
            plate.Add(new HostPanel(served));
        }
        SetSearching(false);
    }

    void SetSearching(bool searching)
    {
        cancelRaidButton.Active = searching;
        marchers.Active = searching;
        localRaidButton.Dimmed(searching);
        onlineRaidButton.Dimmed(searching || OnlineServicesInterface.OfflineMode);
    }

    /// <summary>What the host sees of his server: where it is, who has come, and the button that begins.</summary>
    sealed class HostPanel : Column
    {
        readonly GameplayServer served;
        readonly Label team = Kit.Paragraph("", Texts.Body);
        readonly Button start;

        public HostPanel(GameplayServer served) : base(Gap.Usual)
        {
            this.served = served;
            start = Kit.Button("Start raid", Theme.Play, served.StartGame, size: ButtonSize.Large).Stretched();
            this.With(
                Kit.Chip(Kit.Tag("globe", $"IP Address: {OnlineServicesInterface.GetLocalIPAddress()}", Texts.Label)),
                team, new Row().With(start));
        }

        protected override void Step(float realSeconds)
        {
            var names = served.GetTeamMates().OfType<TeamMate>().Select(mate => RichText.Neutralise(mate.pseudo ?? "")).ToList();
            team.Text = names.Count == 0 ? "Nobody has come yet." : $"Ready: {string.Join(", ", names)}";
            start.Dimmed(names.Count == 0);
        }
    }
}

using Brimvale.Art.Dioramas;
using Brimvale.Art.Sounds;
using Brimvale.Content.Authoring;

namespace BV.UI;

public sealed partial class UI_WorldMap
{
    const float RibbonWidth = 680;

    static readonly AnimationCurve OpeningScaleCurve = new(new(0, 0, 0, 2.6f), new(1, 1));

    readonly Pager scrollSnap = new Pager().FillSides();
    readonly RectNode viewport = new();
    readonly Image regionRibbon = new();
    readonly Label regionNameText = new("", Texts.LargeTitle);
    Button leftArrowButton = null!, rightArrowButton = null!;
    NotificationPellet leftArrowPellet = null!, rightArrowPellet = null!;

    /// <summary>Nothing behind it can be seen.</summary>
    public bool CoversAll => ActiveInTree && Opacity == 1;

    protected override void Step(float realSeconds)
    {
        // Pages out of sight would only cost.
        for (int page = 0; page < regions.Length; page++)
            scrollSnap.Content.Children[page].Children[0].Children[0].Active = MathF.Abs(scrollSnap.PagePosition - page) < 1;
        // The second half of a double click on "Play" is not meant for the raid that appears there.
        viewport.Touchable = CoversAll;
        if (CoversAll && MathF.Abs(scrollSnap.PagePosition - scrollSnap.Current) < 0.001f) MapStudio.Instance.TakeNext();
    }

    void Build()
    {
        (leftArrowButton, leftArrowPellet) = Arrow("arrow-left", OnLeftArrowClick);
        (rightArrowButton, rightArrowPellet) = Arrow("arrow-right", OnRightArrowClicked);
        foreach (var region in regions) scrollSnap.AddPage(new RectNode(region.name)).Add(Page(region, RegionMap.Of(region.name)!));
        scrollSnap.PageChanged += ChangeRegionNameText;
        BlocksTouches = true;
        this.With(
            viewport.With(scrollSnap),
            regionRibbon.At(Point.Top, 0, ribbonY, RibbonWidth, 108).With(regionNameText.Fill(108, 0, 108, 8)),
            leftArrowButton.Centered(Point.Top, -450, ribbonY - 56, 104, 104),
            rightArrowButton.Centered(Point.Top, 450, ribbonY - 56, 104, 104));

        (Button, NotificationPellet) Arrow(string icon, Action clicked)
        {
            var arrow = new Button(Icons.Get(icon), clicked);
            arrow.Name = icon;
            arrow.Sound = MenuSounds.Swipe;
            return (arrow, arrow.Add(new NotificationPellet(buttonToListen: arrow)));
        }
    }

    RectNode Page(RaidRegionScriptable region, RegionMap map)
    {
        var isles = new RectNode().Sized(1080, 1920).With(
            Kit.Halo(map.Light, 1500, 0.24f).Centered(Point.Center, -190, 440, 1500, 1500),
            Cloud(map, 430, 470, 420, 0.35f), Cloud(map, -470, 120, 520, 0.55f), Cloud(map, 440, -250, 620, 0.7f),
            Cloud(map, -380, -230, 460, 0.6f), Cloud(map, 120, -520, 760, 0.8f),
            MapStudio.Instance.Picture(map));
        // Those in front lie lower on the page, and so come later.
        foreach (var (counter, place) in region.Counters().Zip(map.Places))
            counterButtons.Add(new UI_WorldMapCounterButton(this, region, counter, map).Centered(Point.Center, place.X, place.Y, 0, 0));
        var signs = new RectNode().Sized(1080, 1920).With([.. counterButtons.TakeLast(region.Counters().Count()).Reverse()]);
        var fog = new RectNode().Fill(0, 0, 0, footHeight).With(
            Fog(map, 20, -30, 560), Fog(map, -440, 30, 560), Fog(map, 400, 40, 640));
        // Only a wide window sees these.
        for (var x = 820; x < 2600; x += 430)
        {
            var (low, wide) = (x % 3 * 30 - 50, 620 + x % 4 * 60);
            fog.With(Fog(map, x, low, wide), Fog(map, -x, low + 20, wide));
            isles.Add(Cloud(map, x + 120, x % 5 * 240 - 420, 420, 0.4f)).SiblingIndex = 1;
            isles.Add(Cloud(map, -x - 60, x % 7 * 150 - 300, 520, 0.5f)).SiblingIndex = 1;
        }
        var page = new RectNode().With(new Image(map.Sky).FillSides(), isles, fog, signs, new Motes(14, map.Light).Fill(0, 300, 0, 300));
        int index = Array.IndexOf(regions, region);
        if (index > 0) page.Add(Neighbour(index - 1, -450));
        if (index < regions.Length - 1) page.Add(Neighbour(index + 1, 450));
        return page;

        // Below the arrow that leads there.
        WorldMapZoneEnemyPanel Neighbour(int region, float x) =>
            new WorldMapZoneEnemyPanel(MapOf(region).Boss, OpensAt(regions[region]) + 1).Centered(Point.Top, x, ribbonY - 176, 116, 116);
    }

    void PlayOpening()
    {
        const float openingScale = 1;
        Opacity = 0;
        this.FadeTo(1, OpeningDuration).InRealTime();
        Tween.Run(viewport, nameof(viewport.Scale), OpeningDuration, t => viewport.Scale = new(openingScale + 0.2f * (1 - t)))
            .Eased(OpeningScaleCurve).InRealTime();
    }

    void ShowRegionName()
    {
        var map = MapOf(currentMapPage);
        regionNameText.Text = regions[currentMapPage].regionName;
        regionRibbon.Picture = Frames.Ribbon(map.Cloth);
        RefreshArrows();
    }

    void RefreshArrows()
    {
        leftArrowButton.Dimmed(currentMapPage == 0);
        rightArrowButton.Dimmed(currentMapPage == regions.Length - 1);
    }

    static Image Fog(RegionMap map, float x, float y, float width) =>
        new Image(Fittings.Cloud) { Tint = map.Clouds }.Centered(Point.Bottom, x, y, width, width / 2);

    internal static Image Cloud(RegionMap map, float x, float y, float width, float opacity) =>
        new Image(Fittings.Cloud) { Tint = map.Clouds.WithAlpha(opacity) }.Centered(Point.Center, x, y, width, width / 2);
}

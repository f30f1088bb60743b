namespace BV.UI;

public sealed partial class RaidGroupUI
{
    const float SlotHeight = 500;

    readonly RectNode notice = new Column(), body = new Column();
    readonly RectNode startPlace = new Row().Stretched();
    readonly Image raidIcon = new Image().Sized(Side.Small, Side.Small), openRaidIcon = new Image().Sized(Side.Small, Side.Small);
    readonly Label noticeTitle = new("", Texts.PaperHeading, Align.Left), openTitle = new("", Texts.PaperHeading, Align.Left);
    readonly Label noticeRaid = Kit.Paragraph("", Texts.PaperSmall, Align.Left), openRaid = Kit.Paragraph("", Texts.PaperSmall, Align.Left);
    readonly Image[] jobImages = new Image[Career.AllTypes.Count];
    readonly RaidGroupSlotUI[] slots = new RaidGroupSlotUI[Career.AllTypes.Count];
    readonly List<RectNode> inRaidIndicators = [];
    readonly Row hostButtons = new(Gap.Usual);
    readonly Label hint = Kit.Paragraph("", Texts.PaperBody);

    /// <summary>Whoever sets out alone is asked; a member is taken along by his leader's start, and so must know before.</summary>
    readonly RectNode chestWarning = new Row(Gap.Usual).With(
        Widgets.Icon("chest-wood", Side.Small),
        Kit.Paragraph("All your chest slots are full! The raid will bring you none.", Texts.PaperBody, Align.Left).Stretched(),
        Kit.Button("Open one", Theme.Play, ShowChests));
    Button chooseRaid = null!;
    Start? shownStart;

    void BuildLayout()
    {
        var jobs = new Row();
        var members = Kit.Columns(slots.Length, SlotHeight);
        foreach (var career in Career.AllTypes)
        {
            jobs.Add(jobImages[(int)career] = new Image(career.Portrait).Sized(Widgets.TouchSize, Widgets.TouchSize)
                .With(Widgets.Icon("check", 42).Pinned(Point.BottomRight)));
            members.Add(slots[(int)career] = new RaidGroupSlotUI(
                this, career, parentFrameRaidGroup.FigureOf(career), parentFrameRaidGroup.FigureOf(career)));
        }
        this.With(
            notice.With(Header(raidIcon, noticeTitle, noticeRaid, Fittings.Board(Theme.Paper)).With(jobs)),
            body.With(new Column(Gap.Usual) { Padding = new(62, 50, 62, 62) }.On(Frames.Parchment).With(
                Header(openRaidIcon, openTitle, openRaid, ground: null), hint, chestWarning, members, hostButtons)));
        chooseRaid = Kit.IconButton(
            "region-tanglewood", Theme.Plain, () => parentFrameRaidGroup.ChooseRaid(RaidGroup), "Choose raid", ButtonSize.Large);
        hostButtons.With(
            Kit.IconButton("close", Theme.Danger, parentFrameRaidGroup.LeaveGroup, "Discard", ButtonSize.Large), chooseRaid, startPlace);
    }

    static void ShowChests()
    {
        var home = PagesLayout.Instance!.GetPageOfType<Page_Idle>()!;
        PagesLayout.Instance.GoToPage(home.Name);
        home.ShowChests();
    }

    /// <summary>All of it opens or closes the group.</summary>
    Row Header(Image icon, Label title, Label raid, Picture? ground)
    {
        var row = new Row(Gap.Usual) { Padding = ground is null ? default : new(Gap.Group, 16, Gap.Group, 22) };
        var ribbon = new Image(Frames.Ribbon(Theme.Danger)) { IgnoresLayout = true }.With(new Label("In raid", Texts.Label));
        inRaidIndicators.Add(ribbon.At(Point.TopRight, -70, 44, 226, 44));
        return row.With(
            new Button(ground, ToggleGroupExpansion) { Name = "Open group", IgnoresLayout = true, PressedScale = 1 },
            icon, new Column { MinSize = new(220, 0) }.Stretched().With(title, raid), ribbon);
    }

    void ShowHeader(string title)
    {
        var raid = RaidGroup.RaidGroupCustom.MMParams;
        var catalogue = SingletonBVAPI.API.objectMapper;
        var gate = ChosenGate();
        var label = gate is null
            ? "Raid undefined"
            : $"{catalogue.SafeGet<RaidRegion>(raid.RaidRegionID).regionName} - "
                + $"{catalogue.SafeGet<RaidCounter>(raid.RaidCounterID)?.counterName} - {gate.Value.raidGateFullName}";
        raidIcon.Picture = openRaidIcon.Picture = gate?.GetSprite() ?? Icons.Get("unknown");
        noticeTitle.Text = title;
        openTitle.Text = title;
        noticeRaid.Text = label;
        openRaid.Text = label;
        inRaidIndicators.ForEach(indicator => indicator.Active = IsInRaid);
    }

    void ShowCareer(CareerType career, bool taken)
    {
        var image = jobImages[(int)career].Dimmed(!taken);
        image.Grey = !taken;
        image.Children[0].Active = taken;
    }

    /// <summary>A new button only for a new state, so that none is taken away from under the finger.</summary>
    void ShowStart(Start start)
    {
        if (start == shownStart) return;
        shownStart = start;
        startPlace.DestroyChildren();
        Price? cost = start.Keys == 0 ? null : new(start.HasKeys ? $"{start.Keys}" : $"<color=#FF8C94>{start.Keys}</color>", "key");
        var button = Kit.Button("Start", start.IsReady ? Theme.Go : Theme.Off, OnStartRaidClicked, size: ButtonSize.Large, cost: cost);
        button.Interactable = start.CanBePressed;
        startPlace.Add(button.Stretched());
    }
}

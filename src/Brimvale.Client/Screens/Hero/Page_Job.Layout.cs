namespace BV.UI;

public sealed partial class Page_Job
{
    const float ExpansionSeconds = 0.35f, PennantWidth = 190,
        DeckWidth = Progression.DeckSize * (Side.Usual + Gap.Usual) - Gap.Usual;

    readonly Image ribbon = new(), leftPennant = new(), rightPennant = new();
    readonly Image leftEmblem = Widgets.Icon("emblem-knight", 130), rightEmblem = Widgets.Icon("emblem-knight", 130);
    readonly Label careerName = new("", Texts.LargeTitle), careerLevelText = new("", Texts.LargeNumber);
    GaugeBar careerXp = null!;
    Button switchJobButton = null!;

    /// <summary>Equipment and spells: sheets that rise over the page.</summary>
    RectNode[] catalogues = [];

    void Build()
    {
        const float Slot = 112, DeckScale = 0.76f;
        careerXp = new GaugeBar(Theme.Knight, badge: new Image(Mounts.LevelBadge).Sized(96, 100).With(careerLevelText.Fill(0, 0, 0, 6)));
        switchJobButton = Kit.Button("Switch career", Theme.Go, Popup_SwitchJob.Show, icon: "swap").Sized(1020, (int)ButtonSize.Large);
        var deck = new RectNode().Sized(DeckWidth * DeckScale, Kit.SpellHeight * DeckScale)
            .With(Deck(new RectNode { Scale = new(DeckScale) }.Sized(DeckWidth, Kit.SpellHeight)));
        var page = Kit.Page();
        page.Padding = page.Padding with { Bottom = Gap.Group };
        this.With(
            new Image(Fittings.Wall(Theme.Night)).FillSides(),
            new Image(Fittings.Vignette).FillSides(),
            page.With(
                new RectNode().Stretched().With(
                    Kit.Halo(Theme.Play.Base, 900, 0.45f).Centered(Point.Center, 0, 20, 900, 900),
                    Pennant(leftPennant, leftEmblem).At(Point.TopLeft, 20, 10, PennantWidth, 430),
                    Pennant(rightPennant, rightEmblem).At(Point.TopRight, -20, 10, PennantWidth, 430),
                    new UI_3DCharacter().Fill(100, 0, 100, 66),
                    ribbon.At(Point.Bottom, 0, 0, 560, 108).With(careerName.Fill(90, 0, 90, 8))),
                new Row { Padding = new(80, 0, Gap.Usual, 0) }.With(careerXp),
                new MainStats(),
                Tray(new UI_FrameEquipement(Slot), "Change equipment", () => ExpandPanels(0)),
                Tray(deck, "Change spells", () => ExpandPanels(1)),
                switchJobButton));
        catalogues =
        [
            Catalogue("Equipment", new UI_FrameEquipement(), new UI_EquipmentsCatalog(), 832),
            Catalogue("Spells", Deck(new RectNode().Sized(DeckWidth, Kit.SpellHeight)), new UI_SpellCatalog(), 750),
        ];
        this.With(catalogues);
    }

    /// <summary>With a socket for each spell that is still to be learnt.</summary>
    static RectNode Deck(RectNode place) => place.With(
        new Row(Gap.Usual).With([.. Enumerable.Range(0, Progression.DeckSize)
            .Select(_ => new Image(Fittings.Socket).Sized(Side.Usual, Kit.SpellHeight))]),
        new UI_Deck { Alignment = Point.Left });

    void Colour(CareerType career)
    {
        var emblem = UISettings.Instance!.GetCharacterPrefab(career).emblazonment;
        careerName.Text = $"{career}";
        ribbon.Picture = Frames.Ribbon(career.Ramp);
        leftPennant.Picture = rightPennant.Picture = Fittings.Pennant(career.Ramp);
        leftEmblem.Picture = rightEmblem.Picture = emblem;
        careerXp.Recolor(career.Ramp);
    }

    static Image Pennant(Image pennant, Image emblem) => pennant.With(emblem.Centered(Point.Center, 0, 50, 130, 130));

    /// <summary>A wooden tray with what is in use, and the way to more of it.</summary>
    static Row Tray(RectNode frame, string caption, Action change)
    {
        var button = Kit.IconButton("swap", Theme.Plain, change, size: ButtonSize.Small);
        button.Name = caption;
        return new Row(Gap.Usual) { Padding = new(Gap.Group, Gap.Usual, Gap.Usual, Gap.Margin) }.On(Fittings.Board(Theme.Wood))
            .With(frame, new RectNode().Stretched(), button);
    }

    /// <param name="height">Leaves his face in view above the sheet.</param>
    Column Catalogue(string title, RectNode frame, Column catalogue, float height)
    {
        var sheet = Kit.Sheet().With(
            new Row { Padding = new(Gap.Group) }.On(Fittings.Board(Theme.Wood)).With(frame),
            catalogue.Scrolling().Sized(0, height),
            Kit.SheetTitle(title, Theme.Plain, ShrinkPanels));
        // The list ends behind the bottom bar, not in mid-air.
        sheet.Padding = sheet.Padding with { Bottom = Kit.BottomBar };
        return sheet.Hidden();
    }
}

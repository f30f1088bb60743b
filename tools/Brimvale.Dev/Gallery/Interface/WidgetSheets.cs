using System.IO.Enumeration;
using Brimvale.Art.Figures;
using Brimvale.Art.Interface;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Tweens;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Gallery.Interface;

/// <summary>Every widget, picture mode and text style, to see at a glance that they still work.</summary>
static class WidgetSheets
{
    public static void Controls(Column sheet)
    {
        var unavailable = Kit.Button("Not yet", Theme.Off);
        unavailable.Interactable = false;
        var daily = Kit.IconButton("calendar", Theme.Plain, caption: "Daily");
        daily.AddPellet("3");
        sheet.Add(new Row(20).With(Kit.Button("Go!", Theme.Go), unavailable, daily));

        var tabs = new ToggleGroup();
        sheet.Add(new Row(16).With(Widgets.Tab("Friends", tabs), Widgets.Tab("Recent", tabs), Widgets.Tab("Requests", tabs)))
            .GetBelow<Toggle>()!.IsOn = true;
        sheet.Add(new Row(40).With(Widgets.CheckBox(true), Widgets.CheckBox(), new Switch(true), new Switch()));
        sheet.Add(Kit.Stepper(Widgets.Slider(0, 99, wholeNumbers: true))).GetBelow<Slider>()!.Value = 62;

        var paper = sheet.Add(new Image(Frames.Parchment).Sized(980, 380)).Add(new Column(20));
        paper.Add(Widgets.TextField("Your name", 16));
        var field = paper.Add(Widgets.TextField("", 0));
        field.Text = "Maerwen <b>the</b> bold";
        field.BeginEditing();

        var pager = sheet.Add(new Pager().Sized(980, 760));
        for (int page = 0; page < 3; page++)
        {
            var shelves = new Column(24) { Padding = new(0, 16) };
            pager.AddPage(new Image(Frames.Plate)).Add(new ScrollView(Axis.Vertical, shelves).Fill(12).WithScrollBar());
            foreach (var rarity in Theme.Rarity)
            {
                var shelf = new Row(16) { Padding = new(16, 0) };
                shelves.Add(new ScrollView(Axis.Horizontal, shelf).Sized(0, 190));
                foreach (string icon in IconFile.Names.Skip(page * 10 + shelves.Children.Count * 4).Take(10))
                    shelf.Add(Kit.RewardTile(icon, rarity));
            }
        }
    }

    public static void Pictures(Column sheet)
    {
        var fills = sheet.Add(new Row(30));
        foreach (var mode in Enum.GetValues<FillMode>())
        {
            var image = fills.Add(new Image(Mounts.Medallion(Theme.Wizard)) { FillMode = mode, FillAmount = 0 }.Sized(200, 200));
            image.FillTo(1, 1.6f).Eased(Ease.Linear).Looped(LoopKind.YoYo);
        }
        sheet.Add(new Row(30).With(
            Widgets.Icon("fireball", 200),
            new Image(Icons.Get("fireball")) { Grey = true }.Sized(200, 200),
            new Image(Icons.Get("fireball")) { Additive = true }.Sized(200, 200),
            new Image(Icons.Get("fireball")) { Tint = Theme.Mana.Light, Scale = new(-1, 1), Rotation = 20 }.Sized(200, 200)));
        foreach (var (color, amount) in new[] { (Theme.Life, 0.8f), (Theme.Mana, 0.4f), (Theme.Wound, 0.02f) })
            sheet.Add(new Image(Frames.Track).Sized(0, 48)).AddBar(color, amount);
        sheet.Add(new Row(30).With(new Image(Frames.Plate).Sized(0, 120).Stretched(2), new Image(Frames.Hollow).Sized(0, 64).Stretched()));
        sheet.Add(new Image(Frames.Ribbon(Theme.Knight)).Sized(700, 100).With(new Label("Ribbon", Texts.Title)));
        var grid = sheet.Add(new Grid(cell: new(168), spacing: new(24)));
        foreach (var rarity in Theme.Rarity) grid.Add(Kit.RewardTile("sword", rarity, "12"));
        string[] careers = ["knight", "wizard", "cook"];
        foreach (var (index, career) in careers.Index()) grid.Add(new Image(Portraits.Get("hero-" + career, Theme.Careers[index])));
        grid.Add(new Image(Mounts.LevelBadge));

        var stage = new Stage();
        var knight = HeroLook.Default("knight");
        stage.Add(knight.Dress(Engine.Animation.Figure.Create(knight.Kind), "happy").Node);
        var camera = stage.Add(new SceneNode { Position = new(1, 1.3f, 3), Forward = new(-1, -0.35f, -3) }).Attach<Camera>();
        sheet.Add(new Image(Frames.Plate).Sized(420, 520).With(new CameraView(camera)));
    }

    public static void TextStyles(Column sheet)
    {
        sheet.Spacing = 16;
        var scale = typeof(Texts).GetFields().Where(field => field.FieldType == typeof(TextStyle))
            .Select(field => (field.Name, Style: (TextStyle)field.GetValue(null)!));
        var outlined = sheet.Add(new Column());
        var plain = sheet.Add(new Column { Padding = new(56) }.On(Frames.Parchment));
        foreach (var (name, style) in scale.OrderByDescending(entry => entry.Style.Size))
            (style.Outline > 0 ? outlined : plain).Add(new Label($"{name}<pos=70%>{style.Size}", style, Align.Left));

        string[] lines =
        [
            "Nested: <color=#FFD95A>gold <i>slanted <color=#FF6B5E>red</color> slanted</i> gold</color>, "
            + "<size=150%>large</size> and <size=70%>small</size>, 3 < 5.",
            "<color=cyan>Named</color>, <color=#00FF0080>half clear</color>, <color=#00000000>unseen</color>, an unknown <tag>, "
            + "<color=yellow>never closed",
            "A stranger's name: " + RichText.Neutralise("</noparse><size=400><color=red>Boo"),
            "ברוכים הבאים ל־<color=#FFD95A>Brimvale</color>, הפרס שלך: <b>250</b> זהב!",
            "مرحبا بك في <color=#FFD95A>Brimvale</color>، لديك <b>3</b> مفاتيح للغارة.",
        ];
        foreach (string line in lines) sheet.Add(new Label(line, Texts.Number, Align.Start) { Wrap = true });
        sheet.Add(new Label("One line that is much too long for its place is drawn smaller", Texts.Title));

        const string Tale = "On parchment texts have no outline. This one types itself: "
            + "the <b><color=#B81F45>king</color></b> waits beyond the old bridge.";
        var tale = sheet.Add(new Image(Frames.Parchment).Sized(0, 260))
            .Add(new Label(Tale, Texts.PaperBody, Align.Left) { Wrap = true }.Fill(64));
        Tween.Run(tale, "typing", 1.3f, t => tale.VisibleCharacters = (int)(t * tale.CharacterCount)).Eased(Ease.Linear);
        var counter = sheet.Add(new Counter(Texts.Hit) { Tint = Theme.Sun });
        Tween.Run(counter, "counting", 20, t => counter.Set($"+{t * 99999:N0}")).Looped();
    }

    public static void AllIcons(Column sheet, string pattern)
    {
        var names =
            IconFile.Names.Where(name => pattern.Split(',').Any(part => FileSystemName.MatchesSimpleExpression(part, name))).ToList();
        float side = names.Count switch { <= 20 => 224, <= 80 => 124, _ => 80 };
        var grid = sheet.Add(new Grid(cell: new(side, side * 1.2f), spacing: new(14)));
        foreach (string name in names)
            grid.Add(new RectNode().With(new Image(Icons.Get(name)).At(Point.Top, 0, 0, side, side),
                new Label(name, Texts.Small.Sized(side / 6)).Strip(Point.Bottom, side / 5)));
    }
}

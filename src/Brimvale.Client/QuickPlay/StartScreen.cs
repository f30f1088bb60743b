using Brimvale.Art.Sounds;

namespace Brimvale.Client.QuickPlay;

/// <summary>Choose a career and a raid, and play.</summary>
public sealed class StartScreen : Canvas
{
    static readonly string[] Duties = ["Holds the line", "Brings the fire", "Feeds and heals"];
    static readonly string[] Numerals = ["I", "II", "III"];

    readonly List<Destination> destinations;
    readonly StartStage stage;
    readonly List<Toggle> careers = [], gates = [];
    readonly Image raidIcon = new();
    readonly Label regionName = new("", Texts.Label.Colored(Theme.Sun), Align.Left),
        raidName = new("", Texts.SmallTitle, Align.Left);
    readonly Label gateLevel = new("", Texts.Number.Colored(Theme.Muted), Align.Left);
    Outing choice;

    /// <param name="home">Back to the menu; null where there is none.</param>
    /// <param name="trouble">Why the last raid ended early, if it did.</param>
    public StartScreen(List<Destination> destinations, Action<Outing> play, Action? home, RaidTrouble? trouble) : base(nameof(StartScreen))
    {
        (this.destinations, choice) = (destinations, Outing.Remembered(destinations));
        stage = new SceneNode(nameof(StartStage)).Attach(new StartStage(choice));
        var go = new Button(Frames.Button(Theme.Go), () => Play(play)) { Name = "Play", Sound = MenuSounds.SetOut }.With(
            new Image(Icons.Get("swords")).Centered(Point.Center, -150, 8, 128, 128),
            new Label("Play", Texts.Display).Centered(Point.Center, 66, 8, 300, 150));
        this.With(
            new Logo().At(Point.Top, 0, -110, Logo.Width, Logo.Height),
            CareerChoice().Strip(Point.Bottom, 146, 506),
            RaidChoice().At(Point.Bottom, 0, 238, 1000, 240),
            go.At(Point.Bottom, 0, 36, 620, 176));
        if (home != null) Add(Kit.IconButton("home", Theme.Plain, home).At(Point.BottomLeft, 40, 60, 128, 128));
        if (trouble != null) Add(new TroubleNotice(trouble));
        Show();
    }

    Row CareerChoice()
    {
        var (row, group) = (new Row(20), new ToggleGroup());
        for (var role = 0; role < Duties.Length; role++)
        {
            var career = (CareerType)role;
            var card = row.Add(new Toggle(Frames.Button(Theme.Night)) { Group = group, Name = $"{career}" }.Sized(320, 146));
            card.Sound = MenuSounds.Careers[role];
            card.Mark = card.Add(new Image(Frames.Button(Theme.Careers[role])).With(new Image(Mounts.SquareSelector).Fill(-13)));
            card.With(
                new Label($"{career}", Texts.Title).Strip(Point.Top, 76, -12),
                new Label(Duties[role], Texts.Label).Strip(Point.Bottom, 44, 20));
            // The hero who stands above a card can be tapped as well.
            Add(new Button(null, () => Choose(choice with { Career = career })) { Sound = card.Sound })
                .Centered(Point.Center, (role - 1) * 350, 60, 350, 600);
            card.Clicked += () => Choose(choice with { Career = career });
            careers.Add(card);
        }
        return row;
    }

    Image RaidChoice()
    {
        var (row, group) = (new Row(12), new ToggleGroup());
        foreach (var (index, numeral) in Numerals.Index())
        {
            var gate = row.Add(Widgets.Tab(numeral, group).Sized(Widgets.TouchSize, Widgets.TouchSize));
            gate.Clicked += () => Choose(choice with { GateIndex = index });
            gates.Add(gate);
        }
        return new Image(Frames.Plate) { BlocksTouches = true }.With(
            Arrow("Previous raid", "‹", -1).Centered(Point.Left, 66, 0, Widgets.TouchSize, 168),
            raidIcon.Centered(Point.Left, 200, 0, 150, 150),
            regionName.At(Point.TopLeft, 290, -20, 570, 40),
            raidName.At(Point.TopLeft, 288, -56, 580, 62),
            gateLevel.At(Point.BottomLeft, 290, 44, 260, 50),
            row.At(Point.BottomRight, -132, 18, 312, Widgets.TouchSize),
            Arrow("Next raid", "›", 1).Centered(Point.Right, -66, 0, Widgets.TouchSize, 168));
    }

    Button Arrow(string name, string sign, int direction) =>
        new Button(Frames.Button(Theme.Plain), () => Browse(direction)) { Name = name, Sound = MenuSounds.Swipe }
            .With(new Label(sign, Texts.Headline).Fill(0, -10, 0, 20));

    void Browse(int direction)
    {
        var index = (destinations.IndexOf(choice.Destination) + direction + destinations.Count) % destinations.Count;
        Choose(choice with { Destination = destinations[index], GateIndex = 0 });
        raidIcon.PunchScale(0.2f, 0.3f, vibrato: 4);
    }

    void Choose(Outing next)
    {
        if (next.Career != choice.Career) stage.Choose(next.Career);
        stage.MoveTo(next.Destination);
        choice = next;
        Show();
    }

    void Show()
    {
        var (region, counter) = choice.Destination;
        regionName.Text = counter.isCycling ? "Endless" : region.regionName ?? "";
        (raidName.Text, raidIcon.Picture) = (counter.counterName, Icons.Get(counter.iconPath));
        gateLevel.Text = $"Level {choice.Gate.baseRaidLevel + 1}";
        foreach (var (index, gate) in gates.Index()) gate.Active = counter.IsRaidGateIndexValid(index);
        careers[(int)choice.Career].IsOn = gates[choice.GateIndex].IsOn = true;
    }

    void Play(Action<Outing> play)
    {
        Touchable = false;
        choice.Remember();
        play(choice);
    }
}

/// <summary>Says why the player is back so soon.</summary>
public sealed class TroubleNotice : RectNode
{
    public TroubleNotice(RaidTrouble trouble) => this.With(
        Widgets.Dimmer(),
        Kit.Prompt("gear", trouble.Title, trouble.Text, Kit.Button("OK", Theme.Plain, Destroy)));
}

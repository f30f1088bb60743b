using Brimvale.Art.Figures;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace Brimvale.Dev.Gallery;

/// <summary>
/// Line-ups of all figures, and their clips as rows of stills. <c>--yaw</c> turns the figures, <c>--pitch</c> raises the camera,
/// <c>--shut</c> closes the monsters' eyes.
/// </summary>
public sealed class FigureWing : Wing
{
    const int Stills = 10;
    const float Lens = 5;

    public override IEnumerable<Exhibit> Exhibits =>
    [
        Row("heroes", 1.55f, 2.35f, HeroShelf.Careers.Select(career => Hero(HeroLook.Default(career), "happy")), 800),
        .. HeroShelf.Careers.Select(career => Row($"sets-{career}", 1.5f, 2.3f, SetsOf(career))),
        Heads("hair-male", HeroShelf.HairNames(false).Select((_, id) => Hero(Model(false, id) with { Hair = id }))),
        Heads("hair-female", HeroShelf.HairNames(true).Select((_, id) => Hero(Model(true, id) with { Hair = id }))),
        .. HeroShelf.Sets.Select(set => Heads($"hats-{set}", UnderHat(set, female: false).Concat(UnderHat(set, female: true)))),
        Heads("beards", HeroShelf.BeardNames.Select((_, id) => Hero(Model(false, id) with { Beard = id }))),
        Heads("faces", Expressions.Named.Keys.Select((name, i) => Hero(Model(i % 2 == 1, i), name))),
        .. Enum.GetValues<Element>().Select(family => Row($"monsters-{family}".ToLowerInvariant(), 2.1f, 2.6f,
            Commoners.Where(monster => monster.Family == family && monster.Role != Role.Boss).Select(monster => Monster(monster.Figure)))),
        Row("elites", 1.7f, 2.9f, MonsterShelf.EliteNames.Select(Elite), 400),
        Row("bosses", 4.3f, 4.5f, Commoners.Where(monster => monster.Role == Role.Boss).Select(monster => Monster(monster.Figure)), 700),
        .. HeroShelf.Careers.Select(career =>
            Clips(career, clip => Performing(HeroLook.Default(career), clip), spell => HeroShelf.Spell(career, spell))),
        .. MonsterShelf.Names.Select(name => Clips(name, _ => Monster(name)(), spell => MonsterShelf.Spell(name, spell))),
    ];

    static IEnumerable<Content.Game.Monster> Commoners => Monsters.All.Select(foe => foe.Kind).Where(kind => !kind.IsElite);

    static IEnumerable<Func<Figure>> SetsOf(string career) => HeroShelf.Sets
        .Where(set => set.StartsWith(career, StringComparison.Ordinal))
        .Select((set, i) => Hero(Model(i % 2 == 1, i + career.Length) with
        {
            Career = career,
            Set = set,
            Hair = i % 4 == 3 ? 7 : i,
            Worn = HeroShelf.Places,
        }));

    /// <summary>Every hair style that the set's head piece leaves in view.</summary>
    static IEnumerable<Func<Figure>> UnderHat(string set, bool female) => Enumerable.Range(0, HeroShelf.HairNames(female).Count)
        .Where(id => !HeroShelf.HidesHair($"{set}-head", female, id))
        .Select(id => Hero(Model(female, id) with { Set = set, Hair = id, Worn = ["head"] }));

    /// <summary>A bare head in another colouring for each number.</summary>
    static HeroLook Model(bool female, int number)
    {
        Vector3 Pick(IReadOnlyList<Vector3> colors, int step) => colors[(number * step + 2) % colors.Count];
        return new("cook", female, "cook-kitchen", 0, -1, Pick(HeroColors.Skin, 3), Pick(HeroColors.Hair, 1),
            Pick(HeroColors.Eyes, 3))
        { Worn = [] };
    }

    static Func<Figure> Hero(HeroLook look, string expression = "neutral") => () => look.Dress(Figure.Create(look.Kind), expression);

    static Figure Performing(HeroLook look, string clip)
    {
        if (clip != "potion") return Hero(look)();
        var figure = Hero(look with { Worn = [.. look.Worn.Except(["weapon"])] })();
        figure.AddPart(HeroShelf.Prop("potion-heal"));
        return figure;
    }

    static Func<Figure> Monster(string name) => () => Figure.Create(MonsterShelf.Kind(name));

    static Func<Figure> Elite(string name) => () => Figure.Create(MonsterShelf.Kind(name, elite: true));

    static Exhibit Heads(string name, IEnumerable<Func<Figure>> cast) => Row(name, 0.95f, 1.4f, cast, 270, bottom: 0.68f);

    static Exhibit Row(string name, float gap, float height, IEnumerable<Func<Figure>> cast, int pixels = 520, float bottom = -0.15f)
    {
        float width = gap * (cast.Count() + 0.5f);
        return new($"figures-{name}", arguments =>
        {
            Frame(arguments, bottom, height);
            foreach (var (i, make) in cast.Index())
            {
                var figure = Stand(make(), (i - (cast.Count() - 1) / 2f) * gap, arguments.Number("yaw") ?? 170);
                if (arguments.Has("shut")) figure.Node.Get<SkinnedMeshRenderer>()?.SetShapeWeight((int)FaceShape.BlinkL, 100);
                Studio.EachFrame(() => figure.Apply(figure.Kind.Clips["idle"].Sample(Time.Now)));
            }
        })
        { Size = ((int)(pixels * width / height), pixels), Seconds = 0.1f };
    }

    /// <summary><c>--clip</c> names a clip or a spell, whose start, loop and end are then shown in turn.</summary>
    static Exhibit Clips(string name, Func<string, Figure> make, Func<string, SpellClips> spells) =>
        new($"figures-clips-{name}", arguments =>
        {
            string asked = arguments.Text("clip") ?? "attack";
            foreach (int still in Enumerable.Range(0, Stills))
            {
                var figure = make(asked);
                float size = figure.Kind.Height * 1.25f;
                if (still == 0) Frame(arguments, -0.1f * size, size * 1.25f);
                Stand(figure, (still - (Stills - 1) / 2f) * size * 0.9f, arguments.Number("yaw") ?? 130);
                figure.Apply(figure.Kind.Clips.TryGetValue(asked, out var clip) ? Still(clip, still, Stills) : Still(spells(asked), still));
            }
        })
        { Size = (1800, 260), Seconds = 0.1f };

    static Pose Still(SpellClips spell, int still) => still switch
    {
        0 => Still(spell.Start, 1, 5),
        < 4 => Still(spell.Loop, still - 1, 3),
        _ => Still(spell.End, still - 3, Stills - 2),
    };

    static Pose Still(Clip clip, int still, int count) => clip.Sample(clip.Seconds * still / (clip.Loops ? count : count - 1));

    static Figure Stand(Figure figure, float x, float yaw)
    {
        figure.Place.Position = new(x, 0, 0);
        figure.Place.Rotation = Rotations.Euler(0, yaw, 0);
        return figure;
    }

    /// <summary>A long lens, so that every figure of a row is seen from the same side.</summary>
    static void Frame(Arguments arguments, float bottom, float height)
    {
        Studio.Neutral(arguments);
        Lighting.Current = Lighting.Current with { FogStart = 80, FogEnd = 200 };
        float distance = height / 2 / MathF.Tan(float.DegreesToRadians(Lens / 2)),
            pitch = float.DegreesToRadians(arguments.Number("pitch") ?? 9);
        var middle = new Vector3(0, bottom + height / 2, 0);
        Studio.Camera(middle + new Vector3(0, MathF.Sin(pitch), -MathF.Cos(pitch)) * distance, middle, Lens).Near = distance / 2;
    }
}

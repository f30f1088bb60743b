using Brimvale.Art.Dioramas;
using Brimvale.Art.Figures;
using Brimvale.Art.Sounds;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;

namespace BV.UI;

/// <summary>A monster, a spell or a resource that the new level brings.</summary>
public sealed class Page_LevelUp_EntityUnlocked : Page_LevelUp
{
    const float Height = 260, CardScale = 2.6f;
    static readonly Vector2 PlaceSize = new(900, 800);

    readonly string? figure;
    readonly RectNode place = new();

    public Page_LevelUp_EntityUnlocked(MonsterDescriptionScriptable monster) : this(
        Theme.Monster, monster.monsterType, monster.monsterName, monster.uiNameColor, monster.description) => figure = monster.name;

    public Page_LevelUp_EntityUnlocked(Spell spell) : this(
        (spell.GetCareer() ?? default).Ramp, "Spell", spell.spellName, Color.White,
        spell.GetMetaGameShortDescription())
    {
        var card = new UI_Spell();
        card.InitSpell(new UI_Spell.SpellData(spell) with { locked = false, isUpgradable = false });
        card.Scale = new(CardScale);
        card.Detail = CardScale;
        card.Touchable = false;
        place.Add(card.Centered(Point.Center, 0, 0, card.SizeDelta.X, card.SizeDelta.Y));
    }

    public Page_LevelUp_EntityUnlocked(Resource resource) : this(
        resource.Rarity.Ramp, "Resource", resource.Name, Color.White, resource.Description) =>
        place.Add(new Image(resource.Rarity.Tile).Sized(460, 460)).With(new Image(resource.GetSprite()).Sized(340, 340));

    Page_LevelUp_EntityUnlocked(Ramp color, string kind, string name, Color nameColor, string description) : base(color) => this.With(
        Entering(new Image(Frames.Ribbon(Theme.Danger)), 0).Centered(Point.Center, 0, 740, 980, 116)
            .With(new Label($"New {kind} unlocked!", Texts.Title).Fill(90, 0, 90, 8)),
        Entering(place, 0.15f, fromScale: 0.3f).Centered(Point.Center, 0, Height, PlaceSize.X, PlaceSize.Y),
        Entering(new Label(name, Texts.Display.Colored(nameColor)), 0.45f).Centered(Point.Center, 0, -250, 1000, 120),
        Entering(new Column { Padding = new(Gap.Group) }, 0.6f).Centered(Point.Center, 0, -440, 920, 220).On(Frames.Plate)
            .With(Kit.Paragraph(description, Texts.Body)));

    public override void InitPage()
    {
        base.InitPage();
        GameAudio.Play(LootSounds.Crystal);
        if (figure is not null) place.Attach(new Guest(figure));
    }

    /// <summary>The monster itself. It shows off once, and then stands there.</summary>
    sealed class Guest(string name) : Component
    {
        const string Entrance = "victory", Rest = "idle";

        Figure? figure;
        float arrived;

        protected override void OnStart() => StartRoutine(Arrive());

        protected override void Step()
        {
            if (figure is null) return;
            var clips = figure.Kind.Clips;
            var age = Time.Now - arrived;
            var clip = age < clips[Entrance].Seconds ? clips[Entrance] : clips[Rest];
            figure.Apply(clip.Sample(age % clip.Seconds));
        }

        /// <summary>What he swings while he shows off is seen whole.</summary>
        static Bounds RoomFor(FigureKind kind)
        {
            const int Stills = 24;
            var (model, clip, room) = (new Figure(kind), kind.Clips[Entrance], Bounds.Empty);
            for (var still = 0; still < Stills; still++)
            {
                model.Apply(clip.Sample(clip.Seconds * still / Stills));
                var taken = model.Measure();
                // He stands in the middle, whatever he holds aside.
                room = room.Including(taken.Min).Including(taken.Max).Including(taken.Min with { X = -taken.Min.X })
                    .Including(taken.Max with { X = -taken.Max.X });
            }
            return room;
        }

        IEnumerator Arrive()
        {
            var sculpting = Workers.Run(() =>
            {
                var kind = MonsterShelf.Kind(name);
                return (kind, RoomFor(kind));
            });
            yield return sculpting;
            var (kind, room) = sculpting.Result;
            var height = MathF.Max(room.Size.Y, room.Size.X * PlaceSize.Y / PlaceSize.X);
            var stage = new Diorama(new(0, room.Center.Y, 0), height * 1.12f, pitch: 8);
            figure = stage.Stand(Figure.Create(kind), Vector3.Zero);
            arrived = Time.Now;
            var view = stage.Inked();
            view.Add(stage.Stage);
            ((RectNode)Node).Add(view);
        }
    }
}

/*
 * Plays the opening story as small living scenes, each a place, a camera and a cast. Prepare
 * starts loading the arena; once that has ended, Play builds a new diorama from it, lets the cast
 * lambda put figures on the stage and returns a node to show. Hero and Foe make their figures
 * differently, but both end in Act, which stands the figure and attaches an Acting to keep it
 * moving.
 */
using Brimvale.Art.Arenas;
using Brimvale.Art.Arenas.Props;
using Brimvale.Art.Figures;
using Brimvale.Engine;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Ui;

namespace Brimvale.Art.Dioramas;

/// <summary>How the adventure began, in pictures: figures that play a moment of it in one of the game's places.</summary>
public sealed class Story
{
    readonly string place;
    readonly Func<Diorama> film;
    readonly Action<Diorama> cast;

    Story(string place, Func<Diorama> film, Action<Diorama> cast)
    {
        this.place = place;
        this.film = film;
        this.cast = cast;
    }

    /// <summary>In the order in which they are told.</summary>
    public static IReadOnlyList<Story> Scenes { get; } =
    [
        new("frost-hamlet", () => new(new(-0.1f, 1, -2), 7.9f, pitch: 6, lens: 40), stage =>
        {
            // The arena is already on the stage when the cast lambda runs, so this With brings
            // only the extra fruit.
            stage.With(site => site.At((0, 0, -4), () => site.FruitHeap(10), scale: 0.5));
            Hero(stage, "knight", "happy", new(0, 0, -1.6f), 180, "idle");
            Hero(stage, "wizard", "happy", new(1.2f, 0, -2.2f), 200, "victory", 0.4f);
            Hero(stage, "cook", "happy", new(-1.1f, 0, -2.2f), 175, "idle", 0.7f);
        }),
        new("jungle-glade", () => new(new(0, 1, -1), 7.2f, pitch: 8, lens: 40), stage =>
        {
            stage.With(site => site.At((0, 0, -2.4), () => site.FruitHeap(14), scale: 0.8));
            Foe(stage, "fat-goblin", new(0, 0, 0.4f), 180, "victory");
            Foe(stage, "goblin", new(-1.2f, 0, -1.6f), 130, "run");
            Foe(stage, "goblin", new(1.25f, 0, -1.6f), 205, "victory", 0.3f);
        }),
        new("jungle-throne", () => new(new(0, 1.7f, 11), 10, pitch: 4, lens: 40), stage =>
        {
            // Positions are in the arena's own metres, so these figures stand far along z, near
            // the point at z = 11 that the camera is given.
            Foe(stage, "jungle-king", new(0, 0, 9.6f), 180, "idle");
            Foe(stage, "shaman", new(-1.45f, 0, 7.4f), 150, "victory");
            Foe(stage, "goblin", new(1.45f, 0, 7.4f), 205, "victory", 0.5f);
        }),
        new("jungle-clearing", () => new(new(-0.05f, 1.1f, -2), 7.8f, pitch: 2, lens: 40), stage =>
        {
            Hero(stage, "knight", "determined", new(0, 0, -2.6f), 180, "victory");
            Hero(stage, "wizard", "determined", new(1.15f, 0, -1.6f), 195, "idle", 0.4f);
            Hero(stage, "cook", "cheeky", new(-1.05f, 0, -1.6f), 175, "idle", 0.8f);
        }),
    ];

    /// <summary>
    /// The name must be one that Arena.Named knows, as the ! only quiets the compiler and checks
    /// nothing.
    /// </summary>
    Arena Place => Arena.Named(place)!;

    /// <summary>Begins on the workers what <see cref="Play"/> needs.</summary>
    public Task Prepare() => Place.Load();

    /// <summary>Call it when <see cref="Prepare"/> has ended.</summary>
    public RectNode Play()
    {
        // Result blocks until the arena is loaded, which is why Prepare must end first. The film
        // lambda makes a new Diorama on each call, so two plays share no figures.
        var diorama = film().With(Place.Load().Result);
        diorama.Stage.Lighting = Place.Lighting;
        cast(diorama);
        var picture = new RectNode().With(diorama.View());
        // The view alone does not hold the stage here; adding it puts the stage and its lighting
        // into the tree the caller gets.
        picture.Add(diorama.Stage);
        return picture;
    }

    static void Hero(Diorama stage, string career, string expression, Vector3 at, float yaw, string clip, float moment = 0)
    {
        var look = HeroLook.Default(career);
        Act(stage, look.Dress(Figure.Create(look.Kind), expression), at, yaw, clip, moment);
    }

    static void Foe(Diorama stage, string name, Vector3 at, float yaw, string clip, float moment = 0) =>
        Act(stage, Figure.Create(MonsterShelf.Kind(name)), at, yaw, clip, moment);

    /// <summary>
    /// Stand and Acting get the same clip and moment, so that the first pose and the movement after
    /// it agree.
    /// </summary>
    static void Act(Diorama stage, Figure figure, Vector3 at, float yaw, string clip, float moment) =>
        stage.Stand(figure, at, yaw, clip: clip, moment: moment).Node.Attach(new Acting(figure, clip, moment));

    sealed class Acting(Figure figure, string clip, float moment) : Component
    {
        /// <summary>
        /// The pose comes from the clock and not from a running sum, so a missed step causes no
        /// drift. The moment keeps figures with the same clip apart: at time 10 the first scene's
        /// knight samples 10 and its cook 10.7. The clip must be among the Kind's Clips.
        /// </summary>
        protected override void Step() => figure.Apply(figure.Kind.Clips[clip].Sample(Time.Now + moment));
    }
}

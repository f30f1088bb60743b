/*
 * Hands out the models and clips that heroes are put together from, looked up by name or by
 * numeric id. Static fields set up shelves for equipment, props, hair, beards and performers, and
 * lazy values hold the heads and eyes; the public members choose the right one and index it. An
 * outfit goes through PiecesOf, which splits it into six named sculpting actions, and Fire turns
 * such an action into a model on the shared hero skeleton. Fields initialise from top to bottom,
 * so one that reads another has to stand below it.
 */
using Brimvale.Art.Figures.Heroes;
using Brimvale.Art.Figures.Heroes.Outfits;
using Brimvale.Art.Figures.Motion;
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures;

/// <summary>The parts and clips of heroes. Everything is made on first use, on any thread, and kept.</summary>
public static class HeroShelf
{
    /// <summary>
    /// Outfits reads these three while the class initialises, so they must stay above it or it
    /// would receive values that are not yet set.
    /// </summary>
    static readonly Paint Pearl = Paint.Metal(0xFFFAF0, 0.35f), Silk = 0xFFFAF0, Radiant = Paint.Glow(0xF8A820, 0.2f);

    /// <summary>
    /// Insertion order is the order of Sets. HidesHair cuts a piece name at its last dash to get
    /// back to a key, so "knight-squire-head" gives "knight-squire" and a key may hold dashes
    /// itself. Keys that start with "cook" get their offhand on the back in PiecesOf.
    /// </summary>
    static readonly OrderedDictionary<string, Outfit> Outfits = new()
    {
        ["knight-squire"] = new Squire(Paint.Metal(0x9CB0D0), Gold, Squire.Blue),
        ["knight-jungle"] = new BeetleGuard(),
        ["knight-frost"] = new PolarPatrol(),
        ["knight-ember"] = new DragonsDoorman(),
        ["knight-royal"] = new Squire(Pearl, Radiant, Silk, crowned: true),
        ["wizard-apprentice"] = new Apprentice(Apprentice.Violet, Gold, 0x5230B0),
        ["wizard-jungle"] = new ToadstoolScholar(),
        ["wizard-frost"] = new NorthernLights(),
        ["wizard-ember"] = new PlayingWithFire(),
        ["wizard-royal"] = new Apprentice(Silk, Radiant, Apprentice.Violet, haloed: true),
        ["cook-kitchen"] = new KitchenHand(KitchenHand.Orange, KitchenHand.Orange, Iron),
        ["cook-jungle"] = new FruitSalad(),
        ["cook-frost"] = new JustDesserts(),
        ["cook-ember"] = new GrillMaster(),
        ["cook-royal"] = new KitchenHand(Radiant, Radiant, Gold, starred: true),
    };

    static readonly Shelf<Model> Pieces =
        Shelf.Of("piece of equipment", Outfits.SelectMany(PiecesOf), piece => piece.Name, piece => Fire(piece.Sculpt));
    static readonly Shelf<Model> Props = Shelf.Of("hand prop", HandProps.All, prop =>
        prop.Name, prop => Fire(s => prop.Sculpt(s.InHand(Bone.HandR))));
    static readonly Shelf<Model> MaleHair = HairShelf(HairStyles.Male), FemaleHair = HairShelf(HairStyles.Female);
    static readonly Shelf<Model> FacialHair = Shelf.Of("beard", Beards.All, beard => beard.Name, Beards.Fire);
    static readonly Lazy<Model> MaleHead = new(() => HeroFace.Fire(female: false)), FemaleHead = new(() => HeroFace.Fire(female: true));
    /// <summary>
    /// The slot is 2 for female plus 1 for left, so slot 3 is the female left eye. Eye computes the
    /// same sum, and the two must change together.
    /// </summary>
    static readonly Lazy<Model>[] Eyes =
        [.. Enumerable.Range(0, 4).Select(i => new Lazy<Model>(() => HeroFace.FireEye(i > 1, i % 2 == 1)))];
    static readonly Shelf<Performer> Men = CareerShelf(female: false), Women = CareerShelf(female: true);

    /// <summary>
    /// Men and Women are filled from the same Career.All, so the names of one shelf serve for both.
    /// </summary>
    public static IReadOnlyList<string> Careers => Men.Names;
    public static IReadOnlyList<string> Sets => Outfits.Keys;
    /// <summary>A piece is named after its set and one of these: "knight-squire-head".</summary>
    public static IReadOnlyList<string> Places { get; } = ["head", "chest", "gloves", "boots", "weapon", "offhand"];
    /// <summary>Those of the monsters too: any figure can make any gesture.</summary>
    public static IReadOnlyCollection<string> SpellNames => SpellGestures.Names;
    public static IReadOnlyList<string> PropNames => Props.Names;
    public static IReadOnlyList<string> BeardNames => FacialHair.Names;
    public static IReadOnlyList<string> HairNames(bool female) => (female ? FemaleHair : MaleHair).Names;

    /// <summary>Skeleton, sockets and clips, without a body.</summary>
    public static FigureKind Kind(string career, bool female) => (female ? Women : Men)[career].Kind;
    /// <summary>
    /// Takes no sex, because the clips come from the male performer's repertoire for everyone.
    /// </summary>
    public static SpellClips Spell(string career, string spell) => Men[career].Repertoire.Spell(spell);

    /// <summary>Has the shapes of <see cref="FaceShape"/>, and takes the dyes for skin and hair. The eyes are parts of their own.</summary>
    public static Model Head(bool female) => (female ? FemaleHead : MaleHead).Value;
    public static Model Eye(bool female, bool left) => Eyes[(female ? 2 : 0) + (left ? 1 : 0)].Value;
    /// <summary>
    /// The id is a position in the list of styles. It is turned into a name first because the shelf
    /// is keyed by name, and an id outside the list throws.
    /// </summary>
    public static Model Hair(bool female, int id) => (female ? FemaleHair : MaleHair)[HairNames(female)[id]];
    public static Model Beard(int id) => FacialHair[BeardNames[id]];
    public static Model Piece(string name) => Pieces[name];
    /// <summary>For the right hand.</summary>
    public static Model Prop(string name) => Props[name];

    /// <summary>Whether that hair would poke through the head piece. Style 0 fits under all of them.</summary>
    public static bool HidesHair(string headPiece, bool female, int id) =>
        (female ? HairStyles.Female : HairStyles.Male)[id].Needs > Outfits[headPiece[..headPiece.LastIndexOf('-')]].Leaves;

    static IEnumerable<(string Name, Action<Sculptor> Sculpt)> PiecesOf(KeyValuePair<string, Outfit> entry)
    {
        var (set, outfit) = entry;
        yield return ($"{set}-head", s => outfit.Head(s.On(Bone.Head)));
        // Chest, gloves and boots receive the sculptor as it comes, with no bone chosen, whereas
        // the head piece and held things are placed on theirs first.
        yield return ($"{set}-chest", outfit.Chest);
        yield return ($"{set}-gloves", outfit.Gloves);
        yield return ($"{set}-boots", outfit.Boots);
        yield return ($"{set}-weapon", s => outfit.Weapon(s.InHand(Bone.HandR)));
        // Cooks need their left hand, and carry their things on their back.
        yield return ($"{set}-offhand", set.StartsWith("cook", StringComparison.Ordinal)
            ? s => s.On(Bone.Chest).At((0, 5, -19), () => outfit.Offhand(s), yaw: 180)
            : s => outfit.Offhand(s.InHand(Bone.HandL)));
    }

    static Shelf<Model> HairShelf(HairStyle[] styles) =>
        Shelf.Of("hair style", styles, style => style.Name, style => Fire(s => style.Sculpt(s.On(Bone.Head))));

    static Shelf<Performer> CareerShelf(bool female) =>
        Shelf.Of("career", Career.All, career => career.Name, career => career.Cast(female));

    /// <summary>
    /// Shared by equipment, props and hair, so they are fired against the same skeleton and
    /// mannequin. Beards go through Beards.Fire instead, since their finished meshes still need
    /// face shapes added.
    /// </summary>
    static Model Fire(Action<Sculptor> sculpt) => Kiln.Fire(HeroBody.Skeleton, sculpt, HeroBody.Mannequin);
}

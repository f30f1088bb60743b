using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Brimvale.Art.Figures;
using Brimvale.Engine.Geometry;

namespace BV;

/// <summary>The art's heads, hair and equipment as the assets that dress a hero.</summary>
public static class LookAssets
{
    static readonly ModelAsset MaleHead = new(() => HeroShelf.Head(female: false)), FemaleHead = new(() => HeroShelf.Head(female: true));
    static readonly ModelAsset[] Eyes = [.. Enumerable.Range(0, 4).Select(i => new ModelAsset(() => HeroShelf.Eye(i > 1, i % 2 == 1)))];
    static readonly HairStylesList MaleHair = HairOf(female: false), FemaleHair = HairOf(female: true);
    static readonly ConcurrentDictionary<string, ModelAsset> Pieces = [];
    static readonly ConditionalWeakTable<ObjectMapper, EquipmentsAppearanceDictionary> ByCatalogue = [];

    public static HairStylesList Beards { get; } = Styles(HeroShelf.BeardNames, HeroShelf.Beard);

    extension(GameParametersScriptable)
    {
        /// <summary>For the equipment of the game's data. A piece's look has the name of its icon.</summary>
        public static EquipmentsAppearanceDictionary equipmentsAppearanceDictionary =>
            ByCatalogue.GetValue(SingletonBVAPI.API.objectMapper, catalogue => new()
            {
                knightEquipmentsAppearancesAssociations = Associate(catalogue, CareerType.Knight),
                wizardEquipmentsAppearancesAssociations = Associate(catalogue, CareerType.Wizard),
                cookEquipmentsAppearancesAssociations = Associate(catalogue, CareerType.Cook),
            });
    }

    public static ModelAsset Head(bool female) => female ? FemaleHead : MaleHead;

    public static ModelAsset Eye(bool female, bool left) => Eyes[(female ? 2 : 0) + (left ? 1 : 0)];

    public static HairStylesList Hair(bool female) => female ? FemaleHair : MaleHair;

    static HairStylesList HairOf(bool female) => Styles(HeroShelf.HairNames(female), id => HeroShelf.Hair(female, id));

    static HairStylesList Styles(IReadOnlyList<string> names, Func<int, Model> make) =>
        new([.. names.Select((name, id) => new HairStyleScriptable(new(() => make(id))) { hairStyleName = name })]);

    static List<EquipmentAppearanceAssociation> Associate(ObjectMapper catalogue, CareerType career) =>
    [
        .. catalogue.All<EquipmentData>().Select(entry => entry.Record).Where(piece => piece.careerType == career)
            .Select(piece => new EquipmentAppearanceAssociation(piece, new(LookOf(piece, female: true), LookOf(piece, female: false)))),
    ];

    /// <summary>null: the art has no such piece.</summary>
    static EquipmentAppearanceScriptable? LookOf(EquipmentData piece, bool female)
    {
        string name = piece.IconPath;
        if (!HeroShelf.Sets.Any(set => HeroShelf.Places.Any(place => name == $"{set}-{place}"))) return null;
        return new(piece.EquipmentType, Pieces.GetOrAdd(name, new ModelAsset(() => HeroShelf.Piece(name))))
        {
            incompatibleHairStyles = [.. Hair(female).hairStyleScriptables.Where((_, id) => HeroShelf.HidesHair(name, female, id))],
        };
    }
}

/*
 * Builds the catalogue of equipment, colour chances and one charm that the model tests share.
 * Catalogue creates new objects on each call, so a test may add to its own copy. Piece gives the
 * entries the same levels, costs and charm, so that only id, career, type and rarity tell them
 * apart, and Line supplies their curves.
 */
namespace Brimvale.World.Tests.Model;

/// <summary>A small catalogue. Each piece has two ranks of five levels; passing total level n costs 100 + 10 n.</summary>
static class Armoury
{
    public const int Sword = 1, Hat = 2, Ladle = 3, Crown = 4, Colors = 10, Might = 11;

    public static ObjectMapper Catalogue()
    {
        var catalogue = new ObjectMapper();
        catalogue.Put(Sword, Piece(Sword, CareerType.Knight, EquipmentType.Weapon, EquipmentRarity.Common));
        catalogue.Put(Hat, Piece(Hat, CareerType.Wizard, EquipmentType.HeadGear, EquipmentRarity.Common));
        catalogue.Put(Ladle, Piece(Ladle, CareerType.Cook, EquipmentType.Weapon, EquipmentRarity.Rare));
        catalogue.Put(Crown, Piece(Crown, CareerType.Knight, EquipmentType.HeadGear, EquipmentRarity.Legendary));
        // The two chances add up to 1/2 and the third is 0. A roll beyond them still yields the
        // third colour, as the chest tests expect.
        catalogue.Put(Colors, new DropChanceTable { dropChances = [new(1, 4), new(1, 4), 0] });
        catalogue.Put(Might, new CharmData { CharmDataID = Might, AttributeName = "Might" });

        // As the game gets them: through their JSON.
        foreach (var entry in catalogue.Values) entry.Deserialize();
        return catalogue;
    }

    /// <summary>
    /// The drop level 7 means rank 1, level 2, as each rank has five levels. The charm is worth 20
    /// + 3 * 7 = 41 there.
    /// </summary>
    static EquipmentData Piece(int id, CareerType career, EquipmentType type, EquipmentRarity rarity) => new()
    {
        EquipmentDataID = id,
        careerType = career,
        EquipmentType = type,
        EquipmentRarity = rarity,
        minimumTotalLevelOnDrop = 7,
        equipmentColorsDropChanceTableID = Colors,
        shardsConversionAmountPerLevel = Line(1, 1),
        nativeCharmsDatas = [new() { charmDataID = Might, charmValueWithLevelCurve = Line(20, 3) }],
        equipmentRanksDatas = new()
        {
            equipmentRanksDatas = [new() { nbLevels = 5 }, new() { nbLevels = 5 }],
            equipmentXPRequiredToLevelUpCurve = Line(100, 10),
            shardsAmountRequiredToPassRankCurve = Line(10, 10),
        },
    };

    /// <summary>
    /// Ten keyframes cover total levels 0 to 9, which are both ranks together; a piece with more
    /// levels would need a longer curve.
    /// </summary>
    static IntegerAnimationCurve Line(int start, int step) =>
        new([.. Enumerable.Range(0, 10).Select(level => new IntegerAnimationCurve.Keyframe(level, start + step * level))]);
}

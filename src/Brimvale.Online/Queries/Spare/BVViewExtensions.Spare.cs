using System.Numerics;

namespace BV;

public static partial class BVViewExtensions
{
    public static List<SpellEffect.StatisticList> AttributeNameToStats(string? attributeName) =>
        [.. Statistic.Of(attributeName)?.Raises ?? [SpellEffect.StatisticList.None]];

    public static ResourceAmount ToResourceAmount(this ResourceAmountData held) => new(held.ToResource()!, held.amount);
    public static int UnlockAtLevel(this RaidCounter counter) => counter.GetMinimumRequiredGlobalLevel();

    public static Vector3 ToVector3(this MyVector3 v) => new(v.x, v.y, v.z);
    public static MyVector3 ToMyVector3(this Vector3 v) => new(v.X, v.Y, v.Z);
    public static Vector3i ToGameWorld(this Vector3 v) => v.ToMyVector3().ToGameWorld();
    public static Vector3i ToVector3i(this Vector3Int v) => new(v.x, v.y, v.z);

    extension(EquipmentInstance piece)
    {
        public bool IsCompatibleWithJob(CareerType careerType) => piece.GetEquipmentData().careerType == careerType;
    }

    public static List<EquipmentInstance> GetUnusedEquipmentsOfCareer(this Equipments? equipments, CareerType careerType) =>
        [.. Stashed(equipments).Where(piece => piece.IsCompatibleWithJob(careerType))];

    public static List<EquipmentInstance> GetAllEquipmentsOfOtherCareersThan(this Equipments? equipments, CareerType careerType) =>
        [.. Stashed(equipments).Where(piece => !piece.IsCompatibleWithJob(careerType))];

    static IEnumerable<EquipmentInstance> Stashed(Equipments? equipments) =>
        equipments?.Stash.Select(index => equipments.GetEquipmentInstanceAt(index)).OfType<EquipmentInstance>() ?? [];
}

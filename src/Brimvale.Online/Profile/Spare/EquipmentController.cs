namespace BV.ProgressiveEquipment;

/// <summary>The simple form of <see cref="UpgradableEquipmentController"/>, over <see cref="Equipment"/>.</summary>
public sealed class EquipmentController(Component mb) : PlayerEquipment(mb)
{
    static Equipment Service => OnlineServicesInterface.Instance.Equipment;

    /// <summary>One entry for each place, null where the piece is not unlocked.</summary>
    public List<EquipmentStateDTO?> GetWornEquipments(CareerType careerType) =>
        equipmentsWornDTO.CareerToEquipments[careerType].GetWornEquipmentsIDs().ConvertAll(GetEquipmentState);

    public List<EquipmentInstance> GetWornEquipmentInstances(CareerType careerType) =>
        [.. GetWornEquipments(careerType).OfType<EquipmentStateDTO>().Select(state => state.ToEquipmentInstance())];

    /// <summary>Without the bonuses of sets.</summary>
    public GPEquipmentSet GetWornGPEquipments(CareerType careerType) => new()
    {
        gpEquipments = [.. GetWornEquipments(careerType).OfType<EquipmentStateDTO>().Select(state => state.ToGPEquipment(Catalogue))],
    };

    /// <summary>Without the sets of which the player has no piece.</summary>
    public Dictionary<EquipmentSetData, List<EquipmentStateDTO>> GetCareerEquipmentSetsState(CareerType careerType) =>
        GetCareerUnlockedEquipments(careerType).GroupBy(state => state.GetEquipmentData(Catalogue)!.GetParentEquipmentSetData())
            .ToDictionary(set => set.Key, set => set.ToList());

    /// <summary>Fails at once for a piece that is worn or not unlocked.</summary>
    public JobContextWithResult<bool> WearEquipment(EquipmentData equipment)
    {
        if (IsEquipmentWorn(equipment.EquipmentDataID) || !IsEquipmentUnlocked(equipment.EquipmentDataID))
            return JobContextWithResult<bool>.Failure();
        equipmentsWornDTO.WearEquipment(equipment);
        return Service.WearEquipment(equipment.EquipmentDataID);
    }

    public static void RequestMaxOutEquipment() => Equipment.MaxoutEquipments();

    protected override Records Ask() =>
        new(Service.GetEquipementStatesSnapshot(), Service.GetShardsCollection(), Service.GetEquipmentsWorn());

    protected override JobContextWithResult<EquipmentStateStoreDTO?> ResetOnServer() => Service.ResetEquipementsToDefault();
    protected override JobContextWithResult<EquipmentStateStoreDTO?> ClearOnServer() => Equipment.ClearEquipment();
}

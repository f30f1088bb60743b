using BV.CharacterCusto;
using static BV.BVCharacterController;

namespace BV.ProgressiveEquipment;

/// <summary>The client's copy of the player's equipment, fetched once and empty until then. States are handed out as copies.</summary>
public abstract partial class PlayerEquipment(Component mb)
{
    /// <summary>All three records have come.</summary>
    public bool IsReady { get; private set; }

    public Wardrobe Wardrobe => new(equipmentStateStoreDTO, shardsCollectionDTO, equipmentsWornDTO, Tables);

    protected static ObjectMapper Catalogue => Tables.Catalogue;

    protected EquipmentStateStoreDTO equipmentStateStoreDTO { get; private set; } = new();
    protected ShardsCollectionDTO shardsCollectionDTO { get; private set; } = new();
    protected EquipmentsWornDTO equipmentsWornDTO { get; private set; } = new();

    public IEnumerator InitializeJob()
    {
        EngineLog.Info($"{GetType().Name}. Initializing.");
        yield return SyncWithServer();
        EngineLog.Info($"-->{GetType().Name}. Initialized.".InGreen());
    }

    /// <summary>All three records or none. They are asked for together, which costs one round trip.</summary>
    public IEnumerator SyncWithServer()
    {
        var (states, shards, worn) = Ask();
        yield return worn.WaitUntilFinished();

        var trouble = states.IsFailed ? "EquipmentController.Get Equipment states failed. Aborting"
            : states.Result is null ? "EquipmentController.NULL equipment states. Aborting"
            : shards.Result is null ? "EquipmentController.NULL shards collection. Aborting"
            : worn.Result is null ? "EquipmentController.NULL equipmentsWornDTO list. Aborting"
            : null;
        IsReady = trouble is null;
        if (trouble is not null)
        {
            CoreDebug.LogError(trouble);
            yield break;
        }
        equipmentStateStoreDTO = states.Result!;
        shardsCollectionDTO = shards.Result!;
        equipmentsWornDTO = worn.Result!;
        EngineLog.Info("UE.SyncWithServer.Success");
    }

    public EquipmentStateDTO? GetEquipmentState(int equipmentID) => equipmentStateStoreDTO.GetEquipmentState(equipmentID);
    public bool IsEquipmentUnlocked(int equipmentID) => equipmentStateStoreDTO.ContainsEquipment(equipmentID);

    /// <summary>By any career.</summary>
    public bool IsEquipmentWorn(int equipmentID) => equipmentsWornDTO.IsEquipmentWorn(equipmentID);

    public int GetTotalEquipmentLevel(int equipmentID) => GetEquipmentState(equipmentID)?.GetTotalEquipmentLevel(Catalogue) ?? 0;
    public int GetNbShardsOfEquipmentSet(int equipmentSetID) => shardsCollectionDTO.GetNbShardsOfEquipmentSet(equipmentSetID);

    public EquipmentStateDTO? GetWornEquipmentForCareer(WornLocationEnum wornLocation, CareerType careerType) =>
        GetEquipmentState(equipmentsWornDTO.GetWornEquipmentIDForCareer(wornLocation, careerType));

    public EquipmentStateDTO? GetWornEquipmentForCareer(EquipmentType equipmentType, CareerType careerType) =>
        GetWornEquipmentForCareer(equipmentType.TypeToWornLocation(), careerType);

    public EquipmentAppearanceSetData GetEquipmentAppearanceSetOfCareer(CareerType careerType) => Wardrobe.AppearanceOf(careerType);

    /// <summary>In the order of their unlocking.</summary>
    public List<EquipmentStateDTO> GetCareerUnlockedEquipments(CareerType careerType) =>
        equipmentStateStoreDTO.GetUnlockedEquipments().FindAll(state => state.GetEquipmentData(Catalogue)?.careerType == careerType);

    public List<EquipmentStateDTO> GetUnusedEquipmentsOfCareer(CareerType careerType) =>
        GetCareerUnlockedEquipments(careerType).FindAll(state => !IsEquipmentWorn(state.EquipmentId));

    // Changes to the copy alone

    public void GiveEquipmentXP(int equipmentID, int equipmentXP) =>
        equipmentStateStoreDTO.GiveEquipmentXP(equipmentID, equipmentXP, Catalogue);
    public void RankUpEquipment(int equipmentID) => equipmentStateStoreDTO.RankUpEquipment(equipmentID, Catalogue);

    protected abstract Records Ask();

    /// <summary>The last is the last to end.</summary>
    protected sealed record Records(
        JobContextWithResult<EquipmentStateStoreDTO?> States, JobContextWithResult<ShardsCollectionDTO?> Shards,
        JobContextWithResult<EquipmentsWornDTO?> Worn);
}

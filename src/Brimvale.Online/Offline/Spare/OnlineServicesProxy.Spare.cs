/*
 * Further offline answers: chests, keys, spell upgrades, and replacing the saved data. The chest
 * jobs end in Answer, which waits one frame and then sets the result, with null meaning failure.
 * Their checks and content are worked out when the method is called, not when the routine first
 * runs. Apart from ClearFakeData and SetFakeData, which overwrite the stored values, nothing here
 * adds to or takes from the hero's inventory.
 */
using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace KYR.Online;

public sealed partial class OnlineServicesProxy
{
    /// <summary>
    /// Runs the action before returning, unlike the jobs below.
    /// </summary>
    public void StartCharacterLoad(Action<Character> action) => action(LoadCharacter());

    // Jobs that answer one frame later, and leave the hero to their caller

    public IEnumerator GetChestContent(JobContextWithResult<ChestContent> jobContext, ChestInstance chest) =>
        Answer(jobContext, fakeData.GetChestContent(chest));

    public static IEnumerator GiveCheatChest(JobContextWithResult<ChestInstance> jobContext, int chestLevel)
    {
        var rules = BVCharacterController.Tables.Parameters;
        return GiveChest(
            jobContext, rules.cheatChestID, chestLevel, rules.cheatChestRegionID, rules.cheatChestCounterID, rules.cheatChestGateID);
    }

    /// <summary>
    /// The counter must be a RaidCounter and the gate index valid before the gate is asked for its
    /// chest; otherwise the job fails a frame later. The region is only copied into the chest, not
    /// checked.
    /// </summary>
    public static IEnumerator GiveRaidChest(
        JobContextWithResult<ChestInstance> jobContext, CareerType career, int rank, int region, int counter, int gate) =>
        BVCharacterController.Tables.Catalogue.SafeGet(counter) is RaidCounter gates && gates.IsRaidGateIndexValid(gate)
            ? GiveChest(jobContext, gates.SafeGetRaidGate(gate).GetCareerRewardedChestID(career), rank, region, counter, gate)
            : Answer(jobContext, null);

    /// <summary>
    /// Echoes the amount as the quantity. The time is read after the wait, so it is that of the
    /// answer, in milliseconds.
    /// </summary>
    public static IEnumerator DoKeyOperation(JobContextWithResult<UserResourceInfo> jobContext, int amount)
    {
        yield return null;
        var now = Calculator.ConvertToPointInTime(Time.UtcNow, DateTimeIntervalType.Milliseconds);
        jobContext.SuccessWithResult(new() { Quantity = amount, PointInTimeMs = now });
    }

    public static IEnumerator UpgradeSpellRank(JobContext jobContext) => Agree(jobContext);

    /// <summary>
    /// With all five values null, the next load of each finds nothing and makes starting data
    /// again.
    /// </summary>
    public void ClearFakeData()
    {
        StopAllRoutines();
        SetFakeData(null, null, null, null, null);
    }

    /// <summary>Until its next hard restart the game plays on with the objects that it holds.</summary>
    public void SetFakeData(
        Character? hero, CharacterBodyCusto? custo, EquipmentStateStoreDTO? states, EquipmentsWornDTO? worn, ShardsCollectionDTO? shards)
    {
        fakeData.savedCharacter.Value = hero;
        fakeData.characterBodyCusto.Value = custo;
        fakeData.savedEquipmentStateStoreDTO.Value = states;
        fakeData.savedEquipmentsWornDTO.Value = worn;
        fakeData.savedShardsCollectionDTO.Value = shards;
    }

    /// <summary>
    /// An id that the catalogue does not know as ChestData gives null, and so a failed job instead
    /// of a chest that cannot be opened.
    /// </summary>
    static IEnumerator GiveChest(JobContextWithResult<ChestInstance> job, int chest, int level, int region, int counter, int gate) =>
        Answer(job, BVCharacterController.Tables.Catalogue.SafeGet(chest) is ChestData
            ? new() { chestDataID = chest, chestLevel = level, fromRegionID = region, fromCounterID = counter, fromGateID = gate }
            : null);

    static IEnumerator Answer<T>(JobContextWithResult<T> job, T? result) where T : class
    {
        yield return null;
        job.SetResultAndState(result, result is null ? JobState.Failure : JobState.Success);
    }
}

/*
 * Answers questions about a raid group's members and makes a test call to the service.
 */
namespace KYR.Online;

public sealed partial class RaidGroups
{
    /// <summary>
    /// An unknown group has a null count, which equals no number, so it is not full.
    /// </summary>
    public bool IsGroupFull(long raidGroupId) => GetRaidGroupById(raidGroupId)?.Members.Count == Career.AllTypes.Count;

    /// <summary>
    /// A member's place in Members picks the entry in MemberCustomList, so both must keep the same
    /// order. An unknown user gives index -1, hence null and false. One shared flag is enough: 6
    /// &amp; 2 is 2.
    /// </summary>
    public bool MemberHasFlags(long raidGroupId, string userId, RaidGroupFlags flags) => GetRaidGroupById(raidGroupId) is { } group
        && (group.RaidGroupCustom.MemberCustomList.ElementAtOrDefault(group.Members.IndexOf(userId))?.Flags & (int)flags) > 0;

    /// <summary>
    /// -1 means offline and -10 a failed call.
    /// </summary>
    public async Task<int> TestA() => OfflineMode ? -1 : await Ask(
        async service =>
        {
            var answer = await service.TestA(10);
            EngineLog.Info("RaidGroup.TestA -> success");
            return answer;
        },
        failed: -10);
}

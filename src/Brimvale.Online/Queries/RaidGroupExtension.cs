using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BV;

/// <summary>Reads the members out of a group's record, which lists their ids and their details side by side.</summary>
public static class RaidGroupExtension
{
    /// <summary>The first member with that career, if there is one.</summary>
    public static bool ExtractRaidMember(this RaidGroup raidGroup, CareerType careerType, out RaidMember raidMember)
    {
        var index = Details(raidGroup).FindIndex(member => member.Career == careerType);
        raidMember = index < 0 ? default : ExtractMember(raidGroup, index);
        return index >= 0;
    }

    /// <returns>An empty one if there is none at that place.</returns>
    public static RaidMember ExtractMember(this RaidGroup raidGroup, int index)
    {
        if (raidGroup.RaidGroupCustom.MemberCustomList.ElementAtOrDefault(index) is not { } member)
        {
            EngineLog.Error(nameof(ExtractMember));
            return default;
        }
        return new(raidGroup.Members[index], raidGroup.RaidGroupId, member.MemberName, member.Career, member.Rank, Flags: member.Flags);
    }

    public static RaidMemberCustom? ExtractRaidMemberCustom(this RaidGroup raidGroup, string userId) =>
        Details(raidGroup).ElementAtOrDefault(raidGroup.Members.LastIndexOf(userId));

    /// <summary>None if the two lists do not match: then nobody knows whose they are.</summary>
    static List<RaidMemberCustom> Details(RaidGroup raidGroup)
    {
        var members = raidGroup.Members;
        var details = raidGroup.RaidGroupCustom.MemberCustomList;
        if (members.Count == details.Count) return details;
        EngineLog.Error($"! MC{members.Count} CC{details.Count} ");
        return [];
    }
}

namespace BVModels;

public sealed class MatchRequestInfoDTO
{
    public bool QuickMatch;
    public List<int> CareerPreferenceList = [];
}

public static class MatchMakingParamsDTOExtension
{
    public static string ToPrettyString(this MatchMakingParamsDTO raid) =>
        $"Region:{raid.RaidRegionID} Counter:{raid.RaidCounterID} Gate:{raid.RaidGateID}";

    public static string ToCompactString(this MatchMakingParamsDTO raid) =>
        $"RCG: '{raid.RaidRegionID}/{raid.RaidCounterID}/{raid.RaidGateID}'";
}

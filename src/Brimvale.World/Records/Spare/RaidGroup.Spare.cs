namespace Veltrane.Plugins.RaidGroupNs.Dto;

public enum RaiderStatus { Idle, ReadyToGoRaid }

public sealed partial class RaidGroup
{
    public string? GetLeader() => UserId;

    public void RemoveMember(string userId)
    {
        var index = Members.IndexOf(userId);
        if (index < 0) throw new InvalidOperationException("RaidGroup.Remove");
        Members.RemoveAt(index);
        RaidGroupCustom.RemoveAt(index);
    }
}

public sealed partial class RaidGroupCustom
{
    public void RemoveAt(int idx) => MemberCustomList.RemoveAt(idx);

    public void CopyTo(RaidGroupCustom target)
    {
        target.MemberCustomList = [.. MemberCustomList];
        target.MMParams = MMParams;
        target.RaidGroupFlags = RaidGroupFlags;
    }
}

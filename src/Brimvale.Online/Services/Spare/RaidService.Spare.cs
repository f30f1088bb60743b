using ClientServerShared.RaidServiceNs;

namespace KYR.Online;

public sealed partial class RaidService
{
    public Task<RaidHandle> JoinRaidTask(int raidGroupId) => scene.Call(Routes.Raid.JoinRaid).With(raidGroupId).Answer<RaidHandle>();
}

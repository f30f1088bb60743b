using Veltrane.Plugins.RaidGroupNs.Dto;

namespace KYR.Online;

public sealed partial class RaidGroupsService
{
    public Task<int> SetStatus(RaiderStatus status, string? details) =>
        scene.Call(Routes.RaidGroups.SetStatus).With(status).With(details).Answer<int>();

    public Task<int> TestA(int number) => scene.Call(Routes.RaidGroups.TestA).With(number).Answer<int>();
}

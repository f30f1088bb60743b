using Brimvale.Server.Hosting;
using Brimvale.Server.Raids;
using KYR.Core;

namespace Brimvale.Server.Players;

public partial interface IPlayerGrain
{
    /// <summary>Takes the toll and stores the raid's ticket, in one write.</summary>
    /// <returns>His <see cref="TeamMate"/>, as JSON.</returns>
    Task<string> Enlist(Enlistment enlistment);

    /// <summary>Does nothing unless he holds that raid's ticket, so it can be repeated.</summary>
    Task Settle(string raidId, RaidReport report);
}

public sealed partial class PlayerGrain
{
    static readonly TimeSpan TimeToWithdraw = TimeSpan.FromSeconds(3);

    public async Task<string> Enlist(Enlistment enlistment)
    {
        await LeaveRaid();
        return GameJson.Write(await Change(player => player.Enlist(enlistment)));
    }

    public Task Settle(string raidId, RaidReport report) => Change(player => player.Settle(raidId, report));

    /// <summary>
    /// Who loads his profile or searches anew is no longer in the raid of his ticket. Without its answer the ticket stays.
    /// </summary>
    async Task LeaveRaid()
    {
        if (stored.State.Ticket is not { RaidId: var raidId }) return;
        var report = GrainFactory.GetGrain<IRaidGrain>(raidId).Withdraw(this.GetPrimaryKeyString());
        if (await report.Succeeds(TimeToWithdraw)) await Settle(raidId, await report);
    }
}

using BV.UI;
using KYR.Online;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Brimvale.Client.Tests.Social;

public sealed class LeaveGroupPromptTests
{
    [Fact]
    public void Only_who_agrees_leaves_and_only_what_the_server_confirms_counts_as_left()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var groups = OnlineServicesInterface.Instance.RaidGroups;
        Stepping.Await(groups.CreateRaidGroup);
        game.Until(groups.IsInGroup);

        Assert.False(Ask("Cancel"));
        Assert.True(groups.IsInGroup());
        Assert.True(Ask("Ok"));
        game.Until(() => !groups.IsInGroup());
        // It has closed while he thought it over.
        Assert.True(Ask("Ok"));
        // The server refuses: it knows of no group.
        var unknown = new RaidGroup { RaidGroupId = 1, Members = [OnlineServicesInterface.Instance.GetUserId()!] };
        ((List<RaidGroup>)groups.GetRaidGroupsList()).Add(unknown);
        Assert.False(Ask("Ok"));
        Assert.Empty(game.Errors);

        bool Ask(string answer)
        {
            var job = new JobContextWithResult<bool>();
            Find.First<MainWindow>()!.StartRoutine(
                LeaveGroupPrompt.ShowAndWaitForLeavingGroupWarningPopup(job, LeaveGroupPrompt.Title, "Careful!"));
            game.Tap(answer);
            game.Until(() => !job.IsRunning);
            Assert.True(job.IsSuccessful);
            return job.Result;
        }
    }
}

using KYR.Online;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BV.UI;

/// <summary>Asks the player before a deed that his raid group could not share, and takes him out of it.</summary>
public static class LeaveGroupPrompt
{
    public const string Title = "You are in a group!";

    const int PatienceMilliseconds = 10_000;

    /// <summary>A routine for the caller to wait on.</summary>
    /// <param name="leaveJobCtx">Its result: whether he has left. It is false as well if the server refuses or does not answer.</param>
    public static IEnumerator ShowAndWaitForLeavingGroupWarningPopup(JobContextWithResult<bool> leaveJobCtx, string title, string message)
    {
        var groups = OnlineServicesInterface.Instance.RaidGroups;
        var agreed = false;
        var prompt = Popup_PromptMessage.Ask("friends", title, message, onOk: () => agreed = true);
        while (prompt.Exists()) yield return null;
        // It may have closed while he thought it over.
        var left = agreed && !groups.IsInGroup();
        if (agreed && !left)
        {
            var waiting = Popup_WaitingMessage.Show("Leaving Group...", "Waiting for an answer from the server...", maxLifeTime: 0);
            var answer = Job.Jobifier!.CreateSeqJob(groups.LeaveRaidGroup);
            yield return answer.WaitUntilFinishedOrTimeout(PatienceMilliseconds);
            left = answer is { IsSuccessful: true, Result: ErrorCode.Success };
            if (answer.IsRunning)
            {
                EngineLog.Error("Timeout while trying to leave group");
                OnlineServicesInterface.Instance.InvokeOnDisconnected(new("Leaving group -> Timeout"));
            }
            else if (!left) Platform.Toaster.Toast("You are still in your group.");
            waiting?.Close();
            while (waiting.Exists()) yield return null;
        }
        leaveJobCtx.SuccessWithResult(left);
    }
}

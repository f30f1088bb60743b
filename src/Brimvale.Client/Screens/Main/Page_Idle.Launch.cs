using KYR.Online;

namespace BV.UI;

// From a raid that was chosen on the map to the search for its group.
public sealed partial class Page_Idle
{
    internal const string NoOfflineRaid = "Solo Offline Raid is not available.";

    Routine? launching;
    Popup_Matchmaking? currentPopup;

    void OnMatchMakingParamsSelected(MatchMakingParamsDTO raid)
    {
        // A group's map raises the same event, for a raid that is not to start yet.
        if (worldMapMask.Active && launching is not { IsDone: false })
            launching = PopupManager.GetFromStack<MainWindow>()!.StartRoutine(RequestMatchmaking(raid));
    }

    /// <summary>Whatever the player declines, he is back at the gate and nothing has been spent.</summary>
    static IEnumerator RequestMatchmaking(MatchMakingParamsDTO selectedParams)
    {
        if (OnlineServicesInterface.Instance.RaidGroups.IsInGroup())
        {
            var leaving = new JobContextWithResult<bool>();
            yield return LeaveGroupPrompt.ShowAndWaitForLeavingGroupWarningPopup(
                leaving, LeaveGroupPrompt.Title, "Careful! If you start this raid you will leave your group.");
            if (!leaving.Result) yield break;
        }
        if (Hero.Inventory.IsFullOfChests)
        {
            var accepted = false;
            var warning = Popup_PromptMessage.Ask(
                "chest-wood", "Too many chests!", "Careful, all your chest slots are full! You will not get any chest from this raid!",
                onOk: () => accepted = true);
            while (warning.Exists()) yield return null;
            if (!accepted) yield break;
        }
        SingletonBVAPI.Events.matchMakingRequested.Invoke(selectedParams);
    }

    /// <summary>Also when the player's group sets out.</summary>
    void OnMatchmakingRequested(MatchMakingParamsDTO raid)
    {
        // He is on his way into one already, or will follow his group from the next menu.
        if (GameplayClient.Instance is { started: true } || GameLoader.IsRestarting) return;
        // Without a word: what came of the last search is no news any more, and its "Ok" would end this one.
        if (currentPopup.Exists()) currentPopup.Close(onClosed: null);
        if (OnlineServicesInterface.OfflineMode)
        {
            EngineLog.Error(NoOfflineRaid);
            Platform.Toaster.Toast(NoOfflineRaid);
            return;
        }
        EngineLog.Info("StartMatchMaking".InGreen());
        currentPopup = PopupManager.PopWindow<Popup_Matchmaking>();
        currentPopup?.Initialize(raid);
    }
}

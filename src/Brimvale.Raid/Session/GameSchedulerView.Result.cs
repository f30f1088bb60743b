using BV.UI;
using HUD;

namespace BV;

// What the player takes home. The server has credited it by now; here it is only shown.
public sealed partial class GameSchedulerView
{
    ChestInstance?[] chestInstancesBeforeRaid = new ChestInstance?[Inventory.chestSlots];

    /// <summary>The game's server rewards only what it has served, so a hero brings nothing home from a local raid.</summary>
    bool isForFun;

    /// <summary>Milliseconds.</summary>
    public int delayBeforeVictoryScreen { get; init; } = 2000;
    public int delayBeforeDefeatScreen { get; init; } = 2000;

    // However the raid ends.
    protected override void OnDisable() => Platform.ScreenSaver.IsHeldOff = false;

    void OnRaidStarted()
    {
        LoadingScreen.SafeFadeOut();
        Platform.ScreenSaver.IsHeldOff = true;
        chestInstancesBeforeRaid = BVCharacterController.SafeGetCurrentChests();
        isForFun = OnlineGameplayClient.Instance is not { IsConnected: true }
            && BVCharacterController.Exists && BVCharacterController.Instance.character is not null;
    }

    void OnRaidFailed()
    {
        if (IsEndless) Stage.podium.DisplayPodium();
        else StartRoutine(ShowResult(delayBeforeDefeatScreen, screen => screen.InitScreenDefeat()));
    }

    void OnPodiumDisplayed() => StartRoutine(ShowResult(delayBeforeVictoryScreen, IsEndless ? ShowScore : ShowVictory));

    IEnumerator ShowResult(int delay, Action<Screen_EndRaid> init)
    {
        deadPanel.Show(false);
        yield return new WaitForMilliseconds(delay);
        Platform.ScreenSaver.IsHeldOff = false;
        UI_MainCanvas.Instance?.MakeRoomForResult();
        var screen = Screen_EndRaid.Create();
        screen.OnFinished += api.Events.endGame.Invoke;
        screen.InitScreen();
        init(screen);
    }

    void ShowVictory(Screen_EndRaid screen)
    {
        var gate = World.startGameVariables.Gate(api.objectMapper);
        var career = (CareerType)World.playerCharacterID;
        if (isForFun)
        {
            screen.InitScreenVictory(globalXPEarned: 0, jobXPEarned: 0, career, chestData: null, allChestsAreFull: false);
            return;
        }
        var chestWon = gate.GetCareerRewardedChestID(career) is not 0 and var chest ? api.objectMapper.SafeGet<ChestData>(chest) : null;
        screen.InitScreenVictory(
            gate.rewardedGlobalXP, gate.rewardedJobXP, career, chestWon, chestInstancesBeforeRaid.All(slot => slot is not null));
    }

    void ShowScore(Screen_EndRaid screen)
    {
        var raid = World.startGameVariables;
        var score = World.RaidInstance!.GetCurrentScore();
        var region = raid.raidRegionID;
        var counter = raid.raidCounterID;
        var gate = raid.raidGateIndex;
        if (!isForFun) BVCharacterController.SafeSetAllTimeBestScoreForRaid(region, counter, gate, score);
        var today = BVCharacterController.Exists ? BVCharacterController.Instance.GetDailyBestScoreForRaid(region, counter, gate) : 0;
        screen.InitEndlessVictory(
            score, BVCharacterController.GetAllTimeBestScoreForRaid(region, counter, gate), Math.Max(today, score));
        if (!isForFun && score >= api.gameParameters.minScoreToBecomeLegend)
            UserDataController.Instance?.SetInt(Character.ExtraDataLegendKey, 1);
    }
}

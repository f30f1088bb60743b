/*
 * Stages exhibits of the road into an online raid and of the ways out of it. The menu exhibits
 * raise the game's own events and then skip forward until the interface has reached the state to
 * be shown. The end screens take another path: End plays a raid until its end screen appears,
 * destroys that screen and lets a callback fill a new one with fixed numbers.
 */
using BV.UI;
using KYR.Online;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The way into an online raid, and every way in which a raid can end.</summary>
public sealed class RaidRoundWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        MenuWing.Menu("matchmaking", NamedPlayer.New, Search) with { Seconds = 0.8f },
        MenuWing.Menu("matchmaking-found", NamedPlayer.New, () =>
        {
            // Search has put an empty handler in the matchmaker's place, so the found event is
            // raised here by hand.
            Search();
            SingletonBVAPI.Events.MMFound.Invoke(default);
        }) with { Seconds = 0.15f },
        MenuWing.Menu("matchmaking-failed", NamedPlayer.New, () =>
        {
            SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.Gates[^1].AsRequest);
            GameWing.SkipUntil(() => Find.First<Popup_PromptMessage>() is not null, "the prompt");
        }),
        MenuWing.Menu("leave-group", NamedPlayer.New, () => Find.First<MainWindow>()!.StartRoutine(
            LeaveGroupPrompt.ShowAndWaitForLeavingGroupWarningPopup(
                new(), LeaveGroupPrompt.Title, "Careful! If you start this raid you will leave your group."))),
        MenuWing.Menu("end-of-raid", NamedPlayer.Rich, () =>
        {
            SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.Gates[10].AsRequest);
            GameWing.SkipUntil(() => RunningGame.World.RaidStarted, "its camp");
            // Nodes can be skipped only once the raid has started. The wait after it is for the
            // end screen that the game puts up itself.
            LocalRaids.SkipNodes();
            GameWing.SkipUntil(() => Find.First<Screen_EndRaid>() is not null, "its end");
        }) with { Seconds = 4.5f },
        End("-full", screen => screen.InitScreenVictory(140, 95, CareerType.Wizard, Chest, allChestsAreFull: true)),
        End("-chestless", screen => screen.InitScreenVictory(140, 95, CareerType.Wizard, chestData: null, allChestsAreFull: false)),
        End("-endless", screen => screen.InitEndlessVictory(currentWave: 17, personnalBest: 23, dailyBest: 17)),
        End("-defeat", screen => screen.InitScreenDefeat(), level: 0, gate: 26),
    ];

    /// <summary>
    /// Read inside the callbacks given to End, so the lookup runs when the exhibit is played and
    /// its raid has been built.
    /// </summary>
    static ChestData Chest => SingletonBVAPI.API.objectMapper.Require<ChestData>(Packaged.Of(Packaged.Gates[4]).wizardRewardedChestID);

    /// <summary>One that never hears the server's answer, and therefore goes on.</summary>
    static void Search()
    {
        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.Gates[1].AsRequest);
        var matchmaker = OnlineServicesInterface.Instance.Matchmaking.GetOnlineService()!;
        // The request leads to a handler being set some steps later. Muting it before that would
        // let the real handler arrive afterwards.
        GameWing.SkipUntil(() => matchmaker.OnMatchUpdateV2 is not null, "a search");
        matchmaker.OnMatchUpdateV2 = (_, _) => { };
    }

    /// <summary>Over the scene of a raid that has really ended, in one way or the other.</summary>
    static Exhibit End(string name, Action<Screen_EndRaid> init, int level = 30, int gate = 1) => new($"screen-end-of-raid{name}", _ =>
    {
        LocalRaids.BuildGame(Packaged.Tables);
        // The defeat asks for team level 0 at gate index 26, the victories for level 30 at gate
        // index 1.
        LocalRaids.Launch(new(CareerType.Wizard, Packaged.Gates[gate]) { PlayedByAI = true, TeamLevel = level });
        GameWing.SkipUntil(() => Find.First<Screen_EndRaid>() is not null, "its end");
        // The raid's own screen must go first, or two end screens would stand over the scene.
        Find.First<Screen_EndRaid>()!.Node.Destroy();
        var screen = Screen_EndRaid.Create();
        screen.InitScreen();
        init(screen);
    })
    {
        Seconds = 4.5f,
    };
}

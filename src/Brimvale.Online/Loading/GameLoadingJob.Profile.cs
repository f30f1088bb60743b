using BV.CharacterCusto;
using static Brimvale.Online.OnBoardingPhases;

namespace BV;

// Whatever of the player's cannot be fetched ends the run: a missing answer must never be shown, or saved, as an empty one.
public static partial class GameLoadingJob
{
    static BVCharacterController Controller => BVCharacterController.Instance;

    static IEnumerator SetUpCharacterController()
    {
        if (!Controller.Initialized)
        {
            yield return Controller.InitializeJob();
            EngineLog.Info($"BVCharacterController.HasBeenInstantiated.Time: {Time.RealNow}");
        }
        if (!Controller.EquipmentController.IsReady) Fail(DisconnectionMessage.NoHero);
    }

    static IEnumerator LoadCharacter(JobContextWithResult<GameLoadingJobResult> run)
    {
        EngineLog.Info($"Loading Character.Time: {Time.RealNow}");
        var load = Controller.LoadCharacter();
        yield return load.WaitUntilFinished();
        if (load.IsSuccessful) EngineLog.Info($"Character Downloaded.Time: {Time.RealNow}".InGreen());
        if (load is { IsSuccessful: true, Result: null })
        {
            if (!ShouldStartOnBoarding()) SetPlayerOnBoardingPhase(OnBoardingPhase_ProfileCreation);
            OnlineHooks.ShowLoadingProgress(0.73f, "start onboarding");
            run.SuccessWithResult(new(Names.OnBoardingSceneName));
            yield break;
        }
        if (load.IsSuccessful) yield return Controller.SetCharacterModel(load.Result);
        // What keeps the game's own server from it is the disk: even to load a hero may bring him new keys, which are stored.
        if (load.IsFailed || !Controller.GeneratorsController.IsReady)
        {
            var isOwn = !OnlineServicesInterface.OfflineMode && OnlineConstantValues.ServerEndpoints.Count == 0;
            Fail(isOwn ? DisconnectionMessage.NoOwnServer : DisconnectionMessage.NoHero);
        }
        // Offline everybody has a hero, whom he has not made.
        else if (ShouldStartOnBoarding() && !OnlineServicesInterface.OfflineMode) SetPlayerOnBoardingPhase(OnBoardingPhase_Completed);
    }

    static IEnumerator LoadCusto()
    {
        EngineLog.Info($"Loading Custo.Time: {Time.RealNow}");
        var load = Online.CharacterCusto.LoadCharacterCusto();
        yield return load.WaitUntilFinished();
        if (load.IsFailed) Fail(DisconnectionMessage.NoHero);
        else if (load.Result is { } stored)
        {
            EngineLog.Info($"Custo request ended. Custo downloaded.Time: {Time.RealNow}".InGreen());
            Controller.SetCharacterCustoWithoutSaving(stored);
        }
        else
        {
            EngineLog.Info($"Custo request ended. No custo stored on the server.Time: {Time.RealNow}".InRed());
            var drawn = BVCharacterController.FirstLook.Value?.CreateCopy() ?? CharacterBodyCusto.GenerateRandomCharacterBodyCusto();
            drawn.HideHeadGear = false;
            Controller.SetCharacterCustoWithoutSaving(drawn);
            yield return Online.CharacterCusto.SaveCharacterCusto(drawn).WaitUntilFinished();
        }
    }

    static IEnumerator SignInSilently()
    {
        if (!OnlineServicesInterface.OfflineMode)
            yield return AsyncJob.WaitJobFinished(KyrSocialMedia.SilentConnectionToLinkedSocialMedias());
    }
}

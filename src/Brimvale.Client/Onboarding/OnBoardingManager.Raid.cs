using Brimvale.Content;
using Brimvale.Content.Authoring;
using BV.CharacterCusto;
using BV.UI;
using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Client.Onboarding;

// The three fights are one raid inside this process: a relay that shares the client's context, with two team-mates played by the AI.
public sealed partial class OnBoardingManager
{
    const string Localhost = "127.0.0.1";

    /// <summary>For what needs no player, such as loading: far more than any machine takes.</summary>
    const float PatienceSeconds = 60;

    bool raidIsLoading;

    static TutorialDefinition Tutorial => Authored.Game.Tutorial;
    static BVAPI Api => SingletonBVAPI.API;
    static CoreEventHolder Events => Api.Events;
    static GameScheduler World => Api.gameScheduler;

    /// <summary>0: the server draws one.</summary>
    public int serverSeed { get; init; } = 1234;

    /// <summary>That career's hero as he fights while <paramref name="played"/> is taught.</summary>
    static CharacterParametersScriptable HeroIn(CareerType played, CareerType career) => Tutorial.Fights[(int)played].Heroes[(int)career];

    static SpellArray SpellsOf(DeckScriptable? deck) => Api.objectMapper.Require<SpellArray>(deck!.deckID);

    static CharacterParameters GetCharacterParameters(CharacterParametersScriptable hero) =>
        Api.objectMapper.Require<CharacterParameters>(hero.characterParameterID);

    static GPEquipmentSet GetGPEquipmentSet(CareerType played, CareerType career)
    {
        var piece = Tutorial.Fights[(int)played].Equipment[(int)career];
        return new() { gpEquipments = [Api.objectMapper.Require<EquipmentData>(piece.equipmentID).ToGPEquipment(0, 0, Api.objectMapper)] };
    }

    internal static EquipmentAppearanceSetData GetEquipmentAppearanceSetOfCareer(CareerType career)
    {
        var outfit = Tutorial.Outfits[(int)career];
        return new(
            outfit.HelmetEquipment.Identifier, outfit.ChestEquipment.Identifier, outfit.GlovesEquipment.Identifier,
            outfit.GreavesEquipment.Identifier, outfit.WeaponEquipment.Identifier, outfit.AccessoryEquipment.Identifier);
    }

    static TeamMate TeamMateOf(CareerType career, CareerType played)
    {
        var hero = HeroIn(played, career);
        return new()
        {
            role = (int)career,
            pseudo = career == played ? "You" : $"{career}",
            combatDeck = SpellsOf(hero.combatDecks[0]),
            itemsDeck = SpellsOf(hero.itemsDeck),
            characterParameters = GetCharacterParameters(hero),
            equipmentSet = GetGPEquipmentSet(played, career),
            characterBodyCusto = Tutorial.Bodies[(int)career],
            equipmentAppearanceSetData = GetEquipmentAppearanceSetOfCareer(career),
            extraData = career == played ? null : Recruiter.PlayedByAI,
        };
    }

    IEnumerator CombatSequence()
    {
        if (Api.objectMapper.SafeGet(Tutorial.Counter.raidMapID) is not RaidCounter)
        {
            EngineLog.Warning("This server's game has no tutorial.");
            SetPlayerOnBoardingPhase(OnBoardingPhase_CombatEnding);
            yield break;
        }
        var covered = false;
        LoadingScreen.SafeFadeIn(() => covered = true);
        while (!covered) yield return null;
        introSlides?.Node.Destroy();
        LoadingScreen.SafeSetProgress(0.2f, nameof(CombatSequence));
        SetPlayerOnBoardingPhase(OnBoardingPhase_CombatWizard);

        using (var initialized = new WaitForCoreEvent<CoreEvent>(Events.gameInitialized, this))
        {
            yield return StartOfflineRaidSolo(new(Tutorial.Region.raidRegionID, Tutorial.Counter.raidMapID, 0), CareerType.Wizard);
            if (raidIsLoading) yield return Within(initialized);
            if (initialized.KeepWaiting)
            {
                yield return StartAnew();
                yield break;
            }
        }
        FindControls();
        (string Phase, Func<IEnumerator> Lesson)[] lessons =
        [
            (OnBoardingPhase_CombatWizard, WizardSequence), (OnBoardingPhase_CombatCook, CookSequence),
            (OnBoardingPhase_CombatKnight, KnightSequence),
        ];
        foreach (var (phase, lesson) in lessons)
        {
            BeginPhase(phase);
            yield return lesson();
        }
        SetPlayerOnBoardingPhase(OnBoardingPhase_CombatEnding);
        yield return CombatEndingSequence();
        EngineLog.Info("Combat ended!");
    }

    /// <summary>Leads from the server's start to the raid's scene. Where anything fails, that is never loaded.</summary>
    IEnumerator StartOfflineRaidSolo(MatchMakingParamsDTO matchMakingParams, CareerType careerType)
    {
        ServerStart(matchMakingParams);
        using (var connected = new WaitForCoreEvent<CoreEvent>(Events.onClientConnected, this))
        {
            OfflineGameplayClient.Instance!.StartClient(Localhost);
            yield return Within(connected);
            if (connected.KeepWaiting) yield break;
        }

        var client = GameplayClient.Instance!;
        using var given = new WaitForCoreEvent<KYR.Core.IntEvent, int>(Events.onClientRoleGiven, this);
        client.SendMessageToServer(MyMsgType.PlayerData, new PlayerDataMessage { teamMate = TeamMateOf(careerType, careerType) });
        yield return Within(given);
        var role = given.KeepWaiting ? GameScheduler.NoPlayer : given.GetParam();
        if (role < 0)
        {
            EngineLog.Info("[Client] Role already taken!".InRed());
            World.playerCharacterID = GameScheduler.NoPlayer;
            yield break;
        }

        foreach (var other in BVModels.Career.AllTypes.Where(other => other != careerType))
            OfflineGameplayServer.Instance!.ForceAddClient(TeamMateOf(other, careerType));
        World.playerCharacterID = role;
        EngineLog.Info("[Client] Ready for Raid!");
        yield return null;

        using var start = new WaitForCoreEvent<StartGameEvent, StartGameVariables>(Events.startGame, this);
        client.SendMessageToServer(MyMsgType.StartGame, new IntMessage());
        yield return Within(start);
        if (start.KeepWaiting) yield break;
        MusicManager.Instance?.Stop(fadeOut: true);
        BVSceneManager.Instance.LoadRaidSceneView(start.GetParam());
        raidIsLoading = true;
    }

    void ServerStart(MatchMakingParamsDTO matchMakingParams)
    {
        var server = OfflineGameplayServer.Instance!;
        server.SetIsDebug(true);
        server.StartServer(matchMakingParams, Localhost, serverSeed);
        server.DisableServerUI();
    }

    static void ServerStop()
    {
        OfflineGameplayClient.Instance?.StopClient();
        OfflineGameplayServer.Instance?.StopServer();
        OfflineGameplayServer.Instance?.SetIsDebug(false);
    }

    static IWait Within(IWait awaited)
    {
        var limit = Wait.RealSeconds(PatienceSeconds);
        return Wait.While(() => awaited.KeepWaiting && limit.KeepWaiting);
    }

    /// <summary>The phase that is saved leads back to the fights.</summary>
    static IEnumerator StartAnew()
    {
        EngineLog.Error("The tutorial's raid did not begin.");
        ServerStop();
        LoadingScreen.SafeFadeOut();
        Popup_PromptMessage.Tell(
            "warning", "Nobody came", "The goblins have overslept. Let us wake them again.", GameLoader.SoftReloadMetaGame);
        yield return Wait.While(() => true);
    }
}

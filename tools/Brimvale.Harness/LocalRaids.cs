using Brimvale.Client.Startup;
using Brimvale.Content;
using Brimvale.Online;
using Brimvale.Ui;
using BV.UI;
using KYR;

namespace Brimvale.Harness;

/// <summary>A raid with two AI team-mates, against a server in this process. It needs no profile and leaves no loot.</summary>
public sealed record LocalRaid(CareerType Career, RaidChoice Gate)
{
    /// <summary>0: any.</summary>
    public int Seed { get; init; } = 1;

    /// <summary>Nobody plays; somebody only watches.</summary>
    public bool PlayedByAI { get; init; }

    /// <summary>Of all three heroes; null: what the gate expects.</summary>
    public int? TeamLevel { get; init; }

    /// <summary>Empty where the server is to find them.</summary>
    public IEnumerable<TeamMate> TeamMates(BVAPI api)
    {
        var recruiter = new Recruiter(api.gameParameters, api.objectMapper, Seed);
        return TeamLevel is { } level
            ? BVModels.Career.AllTypes.Where(career => career != Career).Select(career => recruiter.Recruit(career, level))
            : [];
    }

    /// <summary>In the career's first clothes.</summary>
    public TeamMate Hero(BVAPI api)
    {
        var gate = Packaged.Of(Gate);
        var level = TeamLevel ?? Math.Max(gate.baseRaidLevel, gate.requiredGlobalLevel);
        var hero = new Recruiter(api.gameParameters, api.objectMapper, Seed).Recruit(Career, level);
        var outfit = Authored.Game.Tutorial.Outfits[(int)Career];
        hero.pseudo = "You";
        hero.extraData = PlayedByAI ? Recruiter.PlayedByAI : null;
        hero.characterBodyCusto = Authored.Game.Tutorial.Bodies[(int)Career];
        hero.equipmentAppearanceSetData = new(
            outfit.HelmetEquipment.Identifier, outfit.ChestEquipment.Identifier, outfit.GlovesEquipment.Identifier,
            outfit.GreavesEquipment.Identifier, outfit.WeaponEquipment.Identifier, outfit.AccessoryEquipment.Identifier);
        return hero;
    }
}

/// <summary>The straight way into any raid, for tests, exhibits and the developers' commands.</summary>
public sealed class LocalRaids : AutoSingleton<LocalRaids>
{
    LocalRaid? current;

    static CoreEventHolder Events => SingletonBVAPI.Events;

    /// <summary>Nothing is under way and nothing covers the window.</summary>
    public static bool IsOutside => !GameSchedulerView.Exists && !GameplayClient.Instance!.started && LoadingScreen.Instance!.IsHidden;

    /// <summary>The game without server and menu. Its raids lead back to an empty scene.</summary>
    public static void BuildGame(GameTables data)
    {
        LoadingScreen.Build().ShowInstantly(true);
        var names = GameSetup.DefineSettings();
        SingletonBVAPI.Create(data.Parameters, data.Catalogue, data.Misc);
        GameAudio.Build();
        PopupManager.Build();
        GameSetup.BuildSession();
        Scenes.Define(names.metaGameStartSceneName, () => LoadingScreen.SafeFadeOut());
        OnlineHooks.SoftRestartWanted = GameLoader.SoftReloadMetaGame;
    }

    /// <summary>From the menu, or from where the last raid has led.</summary>
    public static void Launch(LocalRaid raid)
    {
        var server = OfflineGameplayServer.Instance!;
        Instance.current = raid;
        server.StartServer(raid.Gate.AsRequest, serverSeed: raid.Seed);
        foreach (var mate in raid.TeamMates(SingletonBVAPI.API)) server.ForceAddClient(mate);
        OfflineGameplayClient.Instance!.StartClient();
    }

    public static void LaunchFirstGate() => Launch(new(CareerType.Knight, Packaged.Gates[0]) { PlayedByAI = true });

    /// <summary>From here on the raid under way is won without a fight, an online one too.</summary>
    public static void SkipNodes()
    {
        Skip();
        GameSchedulerView.Instance!.Listen(Events.raidNodeStarted, Skip);

        static void Skip() => Events.playerWantsToSendSimpleCommand.Invoke(CharacterSimpleCommandInput.SkipCurrentNodeCommand);
    }

    protected override void OnEnable()
    {
        this.Listen(Events.onClientConnected, OnConnected);
        this.Listen(Events.onClientRoleGiven, OnRoleGiven);
        this.Listen(Events.startGame, OnStartGame);
        this.Listen(Events.onClientDisconnected, OnDisconnected);
    }

    static void Say(MyMsgType type, GPMessageBase message) => GameplayClient.Instance!.SendMessageToServer(type, message);

    void OnConnected()
    {
        if (current is not null) Say(MyMsgType.PlayerData, new PlayerDataMessage { teamMate = current.Hero(SingletonBVAPI.API) });
    }

    void OnRoleGiven(int role)
    {
        if (current is null) return;
        if (role != (int)current.Career)
        {
            GameplayClient.Instance!.Abandon(new("No place for you", "The server did not admit your hero to this raid."));
            return;
        }
        SingletonBVAPI.API.gameScheduler.playerCharacterID = role;
        Say(MyMsgType.StartGame, new IntMessage());
    }

    void OnStartGame(StartGameVariables variables)
    {
        if (current is not null) BVSceneManager.Instance.LoadRaidSceneView(variables);
    }

    void OnDisconnected()
    {
        // Once the raid's scene stands, it sees to the way back itself.
        if (current is not null && !GameSchedulerView.Exists) GameLoader.SoftReloadMetaGame();
        current = null;
    }
}

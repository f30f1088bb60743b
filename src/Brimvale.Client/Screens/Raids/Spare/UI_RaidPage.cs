namespace BV.UI;

/// <summary>
/// Joins a raid that somebody serves on the local network, or serves one itself. No socket is open before the player asks for either, and
/// none stays when he leaves. The game's own server knows nothing of such a raid, and rewards nobody for it.
/// </summary>
public sealed partial class UI_RaidPage : MenuScreen
{
    static readonly string[] CareerLabels = ["Knight", "Wizrad", "Cook"];

    OpenedRaidInformation? openedRaidPopup;
    ClosedRaidInformation? closedRaidPopup;
    bool gameStarting;

    protected override Button WayOut => backButton;

    static CoreEventHolder Events => SingletonBVAPI.Events;
    static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    static OfflineGameplayServer Host => OfflineGameplayServer.Instance!;

    /// <summary>The menu is open, and the page is not.</summary>
    static bool HasRoom => GameStart.MetaGameLoaded && Find.First<UI_RaidPage>() is null;

    /// <summary>Over the menu.</summary>
    public static void Open()
    {
        if (HasRoom) BVSceneManager.Instance.StartRoutine(new UI_RaidPage().Show());
    }

    /// <summary>The same with a server in this process, for the first raid of all.</summary>
    public static void OpenAsHost()
    {
        if (!HasRoom) return;
        var rules = SingletonBVAPI.API.gameParameters;
        Host.IsPrivate = false;
        try
        {
            Host.StartServer(new(rules.FTUERaidRegionID, rules.FTUERaidCounterID, rules.FTUERaidGateID));
            Open();
        }
        catch (IOException taken)
        {
            Platform.Toaster.Toast(taken.Message);
        }
        finally
        {
            Host.IsPrivate = true;
        }
    }

    public void OnLocalRaidButtonClicked()
    {
        SetSearching(true);
        infosText.Text = "Searching server...";
        World.playerCharacterID = GameScheduler.NoPlayer;
        this.Listen(Events.onClientConnected, SendPlayerData);
        this.Listen(Events.onClientDisconnected, OnDisconnected);
        this.Listen(Events.onClientRoleGiven, OnRoleGiven);
        this.Listen(Events.startGame, OnStartGame);
        OfflineGameplayClient.Instance!.StartClient();
    }

    public void OnCancelRaidButtonClicked()
    {
        infosText.Text = "";
        Cancel();
    }

    public static void OnOnlineMatchmakingClicked(bool quickMatch) => EngineLog.Info($"OnOnlineMatchmakingClicked: {quickMatch}");
    public static void OnQuickMatchRequested() => EngineLog.Info("OnQuickMatchRequested");
    public static void OnRoleMatchRequested() => EngineLog.Info("OnRoleMatchRequested");

    protected override void OnDisable()
    {
        ClosePopups();
        if (gameStarting) return;
        Cancel();
        Host.StopServer();
    }

    void ShowOpenedRaid()
    {
        EngineLog.Info("Opened raid information");
        openedRaidPopup = PopupManager.PopWindow<OpenedRaidInformation>(strictTypeReuse: true);
    }

    void ShowClosedRaid()
    {
        EngineLog.Info("Closed raid information");
        closedRaidPopup = PopupManager.PopWindow<ClosedRaidInformation>(strictTypeReuse: true);
    }

    void ClosePopups()
    {
        if (openedRaidPopup.Exists()) openedRaidPopup.Close();
        if (closedRaidPopup.Exists()) closedRaidPopup.Close();
        openedRaidPopup = null;
        closedRaidPopup = null;
    }

    void Cancel()
    {
        SingletonBVAPI.UnregisterFromAllEvents(this);
        SetSearching(false);
        OfflineGameplayClient.Instance!.StopClient();
        World.playerCharacterID = GameScheduler.NoPlayer;
    }

    void OnDisconnected()
    {
        Cancel();
        infosText.Text = GameplayClient.Instance!.Trouble?.Text ?? "";
    }

    void SendPlayerData()
    {
        infosText.Text = "Connected!";
        var profile = BVCharacterController.Instance;
        GameplayClient.Instance!.SendMessageToServer(MyMsgType.PlayerData, new PlayerDataMessage
        {
            teamMate = profile.EquipmentController.Wardrobe.TeamMateOf(
                BVCharacterController.Hero, BVCharacterController.CurrentCareerType, profile.GetCharacterCusto()),
        });
    }

    void OnRoleGiven(int role)
    {
        var career = (int)BVCharacterController.CurrentCareerType;
        var isReady = role == career;
        World.playerCharacterID = isReady ? role : GameScheduler.NoPlayer;
        EngineLog.Info(isReady ? "[Client] Ready for Raid!" : "[Client] Role already taken!".InRed());
        infosText.Text = isReady ? "<color=green>Ready!</color>" : $"<color=red>{CareerLabels[career]} already taken!</color>";
        marchers.Active = isReady;
    }

    void OnStartGame(StartGameVariables variables)
    {
        // A stranger's server may say anything at any time.
        if (gameStarting || World.playerCharacterID < 0) return;
        gameStarting = true;
        SingletonBVAPI.UnregisterFromAllEvents(this);
        LoadingScreen.SafeSetProgress(0.35f, "OnStartGame");
        MusicManager.Instance?.Stop(fadeOut: true);
        BVSceneManager.Instance.LoadRaidSceneView(variables);
    }
}

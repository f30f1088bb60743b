using KYR.Online;

namespace BV.Gameplay;

/// <summary>Connects the <see cref="GameplayClient"/> to the raid of a match, which the game's server hosts.</summary>
public sealed class OnlineGameplayClient(GameplayClient client) : Singleton<OnlineGameplayClient>
{
    const int PatienceMilliseconds = 50_000;

    AbstractGameplayChannel? channelToServer;

    /// <summary>Null outside an online raid: what is left over from one must not reach the next.</summary>
    ReceivingQueue? inbox;

    /// <summary>Made once, not in each frame.</summary>
    Action<MyMsgType, string>? receive;

    /// <summary>From the moment in which the host may speak until the raid is left.</summary>
    public bool IsConnected => inbox is not null;

    static CoreEventHolder Events => SingletonBVAPI.Events;

    /// <summary>Ends when the raid's scene has begun to load, or after <paramref name="OnFailed"/>.</summary>
    public IEnumerator StartClientJob(string sceneId, Action<string>? OnFailed)
    {
        SingletonBVAPI.UnregisterFromAllEvents(this);
        EngineLog.Info($"OnlineGameplayClient.StartClient.Scene:{sceneId}");
        var job = OnlineServicesInterface.AcquireChannelToServer(sceneId);
        yield return job.WaitUntilFinishedOrTimeout(PatienceMilliseconds);
        if (job.Result is not { } channel)
        {
            job.OnFinished += _ => OnlineServicesInterface.ReleaseChannelToServer(job.Result);
            Fail("#1. Acquired null channel.");
            yield break;
        }

        var disconnected = false;
        StartGameVariables? start = null;
        this.Listen(Events.onClientDisconnected, () => disconnected = true);
        this.Listen(Events.onClientRoleGiven, OnRoleGiven);
        this.Listen(Events.startGame, variables =>
        {
            start = variables;
            EngineLog.Info("OnlineGameplayClient#3. GamePlay client fires event 'OnStartGame'.");
        });
        EngineLog.Info("OnlineGameplayClient#2.Channel Acquired. Now Starting Gameplay Client.");
        client.SkipKey = OnlineConstantValues.SharedKey ?? "";
        client.StartClient(channelToServer = channel);
        // Only now: the host has spoken since we entered its scene, and will not repeat itself.
        inbox = (channel as OnlineRaidServerConnection)?.Inbox;
        var patience = Wait.RealSeconds(PatienceMilliseconds / 1000f);
        while (start is null && !disconnected && patience.KeepWaiting) yield return null;

        if (disconnected) Fail($"#{(start is null ? 5 : 7)}.Client disconnected from server while starting raid.");
        else if (start is not { } variables) Fail("#6.Client never received 'Start Game' signal from server.");
        else
        {
            SingletonBVAPI.UnregisterFromAllEvents(this);
            this.Listen(Events.onClientDisconnected, InternalStop);
            // At once: the host falls silent after the outcome, and with the world cleared that would pass for a lost connection.
            this.Listen(Events.endGame, client.StopClient);
            MusicManager.Instance?.Stop(fadeOut: true);
            BVSceneManager.Instance.LoadRaidSceneView(variables);
        }

        void Fail(string reason)
        {
            InternalStop();
            client.StopClient();
            OnFailed?.Invoke($"OnlineGameplayClient{reason} Aborting.");
        }
    }

    public void MessageFromServer(MyMsgType msgType, string msgBody)
    {
        var channel = channelToServer ?? throw new InvalidOperationException(
            $"OnlineGPClient.MessageFromServer but chanel is not acquired.Type:{(int)msgType} Body:{msgBody}");
        client.HandleMessage(msgType, new(msgBody, channel));
    }

    protected override void Step() => inbox?.UpdateNow(receive ??= MessageFromServer);

    static void OnRoleGiven(int role) => SingletonBVAPI.API.gameScheduler.playerCharacterID = role;

    void InternalStop()
    {
        EngineLog.Info("OnlineGameplayClient.InternalStop()");
        inbox = null;
        OnlineServicesInterface.ReleaseChannelToServer(channelToServer);
        if (OnlineServicesInterface.Exists) OnlineServicesInterface.Instance.Matchmaking.DisconnectFromRaidSession();
        SingletonBVAPI.UnregisterFromAllEvents(this);
    }
}

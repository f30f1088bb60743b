namespace KYR.Online;

public sealed class RaidSessionPlugin() : ServicePlugin<RaidSessionService>(Routes.RaidSession.Plugin, scene => new(scene))
{
    public override void Build(PluginBuildContext ctx)
    {
        base.Build(ctx);
        ctx.SceneDisconnected += scene =>
        {
            if (string.IsNullOrEmpty(scene.GetHostMetadata(Routes.RaidSession.Plugin))) return;
            scene.HostConnection.ResendsEagerly = false;
            scene.Log(LogLevel.Info, "Veltrane.raidsession is disconnected".InGreen());
        };
    }
}

/// <summary>The client's end of one raid's scene.</summary>
public sealed partial class RaidSessionService
{
    readonly Scene scene;

    // From the start: the host greets a player as he enters, before anybody has asked for the channel.
    volatile ReceivingQueue receivingQueue;

    OnlineRaidServerConnection? channel;
    bool queueIsTaken;

    public RaidSessionService(Scene scene)
    {
        this.scene = scene;
        receivingQueue = new(scene.Log);
        scene.Log(LogLevel.Info, "RaidSessionService Ctor".InGreen());
        scene.AddRoute<MessageForClient?>(Routes.RaidSession.ServerMessage, OnRaidServerMsg);
        scene.AddRoute<MessageBundleForClient?>(Routes.RaidSession.ServerBundle, OnRaidServerBundleMsg);
    }

    public OnlineRaidServerConnection AcquireChannelToServer()
    {
        if (queueIsTaken) receivingQueue = new(scene.Log);
        queueIsTaken = scene.HostConnection.ResendsEagerly = true;
        return channel = new(scene.Id, SendRaidCSMsg, receivingQueue);
    }

    public void ReleaseChannelToServer() =>
        channel = IsChannelReady() ? null : throw new InvalidOperationException("No channel to release");

    public bool IsChannelReady() => channel is not null;

    public void SendRaidCSMsg(InRaidMsg msg) => Send(Routes.RaidSession.ClientMessage, msg.msgType, msg.message);

    void Send<TKind, TValue>(string route, TKind kind, TValue value)
    {
        try
        {
            if (!scene.Connected) return;
            scene.SendPacket(route, frame =>
            {
                scene.Host.Serializer().Serialize(kind, frame);
                scene.Host.Serializer().Serialize(value, frame);
            });
        }
        catch (InvalidOperationException) when (!scene.Connected || scene.HostConnection.State == ConnectionState.Disconnected)
        {
            // The connection went at this very moment, which the watchdog will tell.
        }
    }

    void OnRaidServerMsg(MessageForClient? msg)
    {
        if (msg?.idx >= 0) receivingQueue.PushAlone(msg);
        else scene.Log(LogLevel.Error, "Msg is null, Ignored");
    }

    void OnRaidServerBundleMsg(MessageBundleForClient? bundle)
    {
        if (bundle?.Version == MessageBundleForClient.CurrentVersion) receivingQueue.PushBundle(bundle, DateTime.UtcNow);
        else scene.Log(LogLevel.Error, $"OnRaidServerBundleMsg wrong version:{bundle?.Version}");
    }
}

public readonly record struct InRaidMsg(MyMsgType msgType, string message);

/// <summary>The gameplay channel of an online raid.</summary>
public sealed class OnlineRaidServerConnection(string sceneId, Action<InRaidMsg> sendMsgAction, ReceivingQueue inbox)
    : AbstractGameplayChannel
{
    public string SceneId => sceneId;

    /// <summary>Holds what the host says until somebody takes it.</summary>
    public ReceivingQueue Inbox => inbox;

    public override string uniqueID => "-1";

    public override string GetChannelInfos() => $"UniqueID:{uniqueID}";
    public override void SendMessage(MyMsgType msgType, GPMessageBase message) => sendMsgAction(new(msgType, message.Serialize()));
}

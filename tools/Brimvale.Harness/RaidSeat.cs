using Veltrane;

namespace Brimvale.Harness;

/// <summary>A <see cref="Bot"/>'s place in one raid, over the real wire: from the search to the end.</summary>
public abstract class RaidSeat(Bot bot)
{
    readonly TaskCompletionSource ended = new(TaskCreationOptions.RunContinuationsAsynchronously);
    OnlineRaidServerConnection? channel;

    /// <summary>Before it is processed, on the connection's thread.</summary>
    public event Action<ServerTick>? TickArrived;

    public event Action<GPMessageBase>? Sent;

    public string? RaidId { get; private set; }

    /// <summary>Won or lost, and not broken off.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>Searches, and plays until the raid is decided, the host sends it away or the connection ends.</summary>
    /// <exception cref="ClientException">The search was refused.</exception>
    public async Task Take(RaidChoice gate)
    {
        void Lost(string reason) => End();
        bot.Client.OnDisconnected += Lost;
        try
        {
            RaidId = await Search(gate);
            var inbox = (channel = (await bot.Client.Scenes.GetService<RaidSessionService>(RaidId)).AcquireChannelToServer()).Inbox;
            inbox.Pushed += () => inbox.UpdateNow(Receive);
            inbox.UpdateNow(Receive);
            await ended.Task;
        }
        finally
        {
            bot.Client.OnDisconnected -= Lost;
            if (RaidId is not null) bot.Client.Scenes.DisconnectScene(RaidId);
        }
    }

    public void Send(MyMsgType type, GPMessageBase message)
    {
        Sent?.Invoke(message);
        channel?.SendMessage(type, message);
    }

    /// <summary>The raid ends for it when the host answers.</summary>
    public void Quit() => Send(MyMsgType.Disconnect, new IntMessage());

    protected abstract void Hear(MyMsgType type, string body);

    protected void Announce(ServerTick tick) => TickArrived?.Invoke(tick);

    protected void EndDecided()
    {
        IsDecided = true;
        End();
    }

    void End() => ended.TrySetResult();

    void Receive(MyMsgType type, string body)
    {
        if (ended.Task.IsCompleted) return;
        Hear(type, body);
        if (type == MyMsgType.Disconnect) End();
    }

    async Task<string> Search(RaidChoice gate)
    {
        var answer = await bot.Search(gate.AsRequest);
        if (await Task.WhenAny(answer, ended.Task) == ended.Task) throw new DisconnectedException("the search was not answered");
        var match = await answer;
        return match.GameId ?? throw new ClientException(match.OptionalParameters?.FirstOrDefault() ?? "");
    }
}

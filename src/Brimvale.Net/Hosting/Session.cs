using System.Net;
using Brimvale.Net.Peers;
using Brimvale.Net.Tasks;

namespace Brimvale.Net.Hosting;

/// <summary>One client's connection at the server's end, with the scenes it has joined.</summary>
public sealed partial class Session
{
    public const string Flooded = "Too many requests";

    const int FirstHandle = (int)MessageIDTypes.ID_SCENES;

    // What a client can make the server hold, in each direction. Small frames count as larger, for their bookkeeping.
    const int MaxWaitingBytes = 1 << 20, LeastFrameCost = 1 << 10;
    const int MaxBacklog = 1024;

    readonly IPeerLink link;
    readonly SerialQueue requests;
    readonly SceneMember?[] members = new SceneMember?[byte.MaxValue + 1 - FirstHandle];
    int waitingBytes;
    string? owner;

    internal Session(SceneHost host, IPeerLink link, long id)
    {
        Host = host;
        this.link = link;
        Connection = new RakNetConnection(link, id);
        Origin = Hosting.Origin.Of(link.Remote.Address);
        Site = Hosting.Origin.SiteOf(link.Remote.Address);
        AnonymousSince = host.Clock.GetTimestamp();
        requests = new SerialQueue(host.Logger.Error);
    }

    public IConnection Connection { get; }
    public bool IsOpen => link.IsOpen;
    public IPAddress Remote => link.Remote.Address;

    /// <summary>Null while nobody is logged in.</summary>
    public string? UserId { get; private set; }

    internal SceneHost Host { get; }
    internal IPAddress? Origin { get; }
    internal IPAddress? Site { get; }
    internal long AnonymousSince { get; private set; }

    /// <summary>A connection serves one user for life, since the scenes that it has joined let that user in.</summary>
    internal void LogIn(string userId) =>
        UserId = (owner ??= userId) == userId ? userId : throw new ClientException("This connection belongs to another player.");

    /// <summary>On a closed connection the user stays, so that what he sent last is still carried out.</summary>
    internal void LogOut()
    {
        // Or a connection that never logs in could stay for ever, by leaving the login again and again.
        if (!IsOpen || UserId is null) return;
        AnonymousSince = Host.Clock.GetTimestamp();
        UserId = null;
    }

    public SceneMember? In(string sceneId) => Array.Find(members, member => member?.Scene.Id == sceneId);

    public void Close(string reason) => link.Close(reason);

    internal void Receive(ReadOnlySpan<byte> message)
    {
        var frame = Frames.Copy(message);
        try
        {
            var id = frame.ReadUInt8();
            if (id >= FirstHandle) Volatile.Read(ref members[id - FirstHandle])?.Receive(frame);
            else if (id == (byte)MessageIDTypes.ID_SYSTEM_REQUEST)
                Accept((SystemRequestIDTypes)frame.ReadUInt8(), new RequestContext(new Packet(Connection, frame)));
        }
        catch (EndOfStreamException)
        {
            // Too short to say what it is, so there is nothing to answer.
        }
    }

    internal void Queue(SerialQueue queue, Stream frame, Func<Task> work)
    {
        var cost = Math.Max((int)frame.Length, LeastFrameCost);
        if (Interlocked.Add(ref waitingBytes, cost) > MaxWaitingBytes)
        {
            Close(Flooded);
            return;
        }
        queue.Add(async () =>
        {
            try
            {
                await work().ConfigureAwait(false);
            }
            finally
            {
                Interlocked.Add(ref waitingBytes, -cost);
            }
        });
    }

    /// <summary>For each call, before it is carried out.</summary>
    /// <returns>
    /// False: drop it. What was sent last before a farewell still counts, but what had to wait would pile up behind those who go and come.
    /// </returns>
    internal async Task<bool> TakeTurn()
    {
        if (Host.Calls is not { } calls) return true;
        var caller = (object?)owner ?? this;
        var isRested = calls.HasTurn(caller);
        if (!isRested && !IsOpen) return false;
        await calls.TakeTurn(caller).ConfigureAwait(false);
        return isRested || IsOpen;
    }

    /// <summary>Drops a client that keeps asking but does not take its answers.</summary>
    internal bool KeepsUp()
    {
        if (link.Backlog > MaxBacklog) Close(Flooded);
        return IsOpen;
    }

    internal void OnClosed() => requests.Add(() => Task.WhenAll(members.OfType<SceneMember>().ToArray().Select(Remove)));

    Task Remove(SceneMember member)
    {
        members[member.Handle - FirstHandle] = null;
        return member.Leave();
    }
}

using Brimvale.Net.Peers;
using Brimvale.Net.Tasks;
using Veltrane;

namespace Brimvale.Net.Hosting;

/// <summary>One client's connection at the server's end, with the scenes it has joined.</summary>
public sealed partial class Session
{
    public const string Flooded = "Too many requests";

    private const int FirstHandle = (int)MessageIDTypes.ID_SCENES;

    // What a client can make the server hold, in each direction. Small frames count as larger, for their bookkeeping.
    private const int MaxWaitingBytes = 1 << 20, LeastFrameCost = 1 << 10;
    private const int MaxBacklog = 4096;

    private readonly IPeerLink _link;
    private readonly SerialQueue _requests;
    private readonly SceneMember?[] _members = new SceneMember?[byte.MaxValue + 1 - FirstHandle];
    private int _waitingBytes;
    private string? _owner;

    internal Session(SceneHost host, IPeerLink link, long id)
    {
        (Host, _link) = (host, link);
        Connection = new RakNetConnection(link, id);
        AnonymousSince = host.Clock.GetUtcNow();
        _requests = new SerialQueue(host.Logger.Error);
    }

    public IConnection Connection { get; }
    public bool IsOpen => _link.IsOpen;

    /// <summary>Null while nobody is logged in.</summary>
    public string? UserId { get; private set; }

    internal SceneHost Host { get; }
    internal DateTimeOffset AnonymousSince { get; private set; }

    /// <summary>A connection serves one user for life, since the scenes that it has joined let that user in.</summary>
    internal void LogIn(string userId) =>
        UserId = (_owner ??= userId) == userId ? userId : throw new ClientException("This connection belongs to another player.");

    /// <summary>On a closed connection the user stays, so that what he sent last is still carried out.</summary>
    internal void LogOut()
    {
        if (IsOpen) (AnonymousSince, UserId) = (Host.Clock.GetUtcNow(), null);
    }

    public SceneMember? In(string sceneId) => Array.Find(_members, member => member?.Scene.Id == sceneId);

    public void Close(string reason) => _link.Close(reason);

    internal void Receive(ReadOnlySpan<byte> message)
    {
        var frame = Frames.Copy(message);
        try
        {
            var id = frame.ReadUInt8();
            if (id >= FirstHandle) Volatile.Read(ref _members[id - FirstHandle])?.Receive(frame);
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
        if (Interlocked.Add(ref _waitingBytes, cost) > MaxWaitingBytes)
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
                Interlocked.Add(ref _waitingBytes, -cost);
            }
        });
    }

    /// <summary>Drops a client that keeps asking but does not take its answers.</summary>
    internal bool KeepsUp()
    {
        if (_link.Backlog > MaxBacklog) Close(Flooded);
        return IsOpen;
    }

    internal void OnClosed() => _requests.Add(() => Task.WhenAll(_members.OfType<SceneMember>().ToArray().Select(Remove)));

    private Task Remove(SceneMember member)
    {
        _members[member.Handle - FirstHandle] = null;
        return member.Leave();
    }
}

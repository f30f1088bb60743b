using System.Collections.Concurrent;
using System.Net;
using Brimvale.Net.Peers;

namespace Brimvale.Net.Hosting;

public sealed record SceneHostOptions(string Account, string Application, CodecTable Codecs)
{
    public PeerOptions Peer { get; init; } = new() { Address = IPAddress.Loopback, MaxIncoming = 100 };

    /// <summary>The name under which clients reach this machine. Never taken from a request: a token must not lead to a stranger.</summary>
    public string PublicHost { get; init; } = "127.0.0.1";

    /// <summary>The fingerprint of the certificate by which clients know this machine; null: they know it by its name.</summary>
    public string? Certificate { get; init; }

    /// <summary>How many connections those of one <see cref="Origin"/> may have.</summary>
    public int MaxOfAddress { get; init; } = int.MaxValue;

    /// <summary>How often somebody may call, in all scenes together. Null: as often as he likes.</summary>
    public Paces? Calls { get; init; }

    public bool RecordsAsMaps { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public ILogger Logger { get; init; } = NullLogger.Instance;
}

/// <summary>The server's end of every connection: it listens, hands out tokens and lets clients into its scenes.</summary>
public sealed class SceneHost : IPeerListener, IDisposable
{
    public const string NoLogin = "No login in time";

    public static readonly TimeSpan TimeToLogIn = TimeSpan.FromSeconds(30);

    static readonly TimeSpan SweepInterval = TimeSpan.FromSeconds(1);

    readonly SceneHostOptions options;
    readonly ConcurrentDictionary<string, HostedScene> scenes = new();
    readonly ConcurrentDictionary<long, Session> sessions = new();
    readonly HostSeals seals;
    readonly UdpPeer peer;
    readonly ITimer sweeping;
    long lastSessionId;

    public SceneHost(SceneHostOptions options)
    {
        this.options = options;
        var arrays = new MsgPackSerializer(options.Codecs);
        SystemSerializer = new MsgPackMapSerializer(options.Codecs);
        Serializer = options.RecordsAsMaps ? SystemSerializer : arrays;
        Tokens = new TokenSigner(arrays, Clock);
        peer = new UdpPeer(this, options.Peer with { Seals = seals = new HostSeals(Tokens), ReportFailure = Logger.Error });
        sweeping = Clock.CreateTimer(_ => Sweep(), null, SweepInterval, SweepInterval);
    }

    public int Port => peer.Port;
    public bool IsPrivate => options.Peer.IsPrivate;
    public int SessionCount => sessions.Count;
    public IEnumerable<Session> Sessions => sessions.Values;

    /// <summary>What scene traffic is written with.</summary>
    public ISerializer Serializer { get; }

    internal ISerializer SystemSerializer { get; }
    internal TokenSigner Tokens { get; }
    internal ILogger Logger => options.Logger;
    internal TimeProvider Clock => options.Clock;
    internal Paces? Calls => options.Calls;

    public void Add(HostedScene scene)
    {
        if (!scenes.TryAdd(scene.Id, scene)) throw new ArgumentException($"There is a scene {scene.Id} already.");
    }

    /// <summary>Nobody can enter any more; those inside stay until they leave.</summary>
    public void Remove(string sceneId) => scenes.TryRemove(sceneId, out _);

    public Session? FindSession(long id) => sessions.GetValueOrDefault(id);

    /// <param name="userId">Null for somebody who has not logged in.</param>
    /// <param name="host">The one of this machine's addresses that the client has called; null: its public name.</param>
    /// <returns>Null if there is no such scene, or not for this user.</returns>
    public string? IssueToken(string? sceneId, string? userId, string? host = null)
    {
        if (Find(sceneId) is not { } scene || !(scene.IsPublic || (userId is not null && scene.Admits(userId)))) return null;
        return Tokens.Sign(new ConnectionData
        {
            AccountId = options.Account,
            Application = options.Application,
            DeploymentId = options.Certificate,
            SceneId = scene.Id,
            Routing = userId,
            Endpoints = new() { [RakNetTransport.TransportName] = $"{host ?? options.PublicHost}:{Port}" },
            Version = 1,
        });
    }

    /// <summary>
    /// Drops connections on which nobody logged in, and forgets tokens and keys that are done with. Runs by itself every second.
    /// </summary>
    public void Sweep()
    {
        foreach (var (_, session) in sessions)
            if (session.UserId is null && Clock.GetElapsedTime(session.AnonymousSince) > TimeToLogIn) session.Close(NoLogin);
        Tokens.ForgetExpired();
        Calls?.ForgetRested();
        seals.CloseDeaf();
        seals.ForgetEnded(after: options.Peer.Timeout);
    }

    public void Dispose()
    {
        sweeping.Dispose();
        peer.Dispose();
    }

    internal HostedScene? Find(string? sceneId) => sceneId is null ? null : scenes.GetValueOrDefault(sceneId);

    void IPeerListener.Opened(IPeerLink link)
    {
        // Those who only sit there must not keep players out.
        if (sessions.Count + 1 >= options.Peer.MaxIncoming) CloseAnonymous(sessions.Values);
        var session = new Session(this, link, Interlocked.Increment(ref lastSessionId));
        if (IsCrowded(session.Origin, other => other.Origin, options.MaxOfAddress)
            || IsCrowded(session.Site, other => other.Site, Origin.HouseholdsOfSite * (long)options.MaxOfAddress))
        {
            link.Close(CloseReasons.Crowded);
            return;
        }
        sessions[session.Connection.Id] = session;
        link.Tag = session;
        session.Connection.SendSystem((byte)MessageIDTypes.ID_CONNECTION_RESULT, frame => frame.WriteInt64(session.Connection.Id));
    }

    bool IsCrowded(IPAddress? home, Func<Session, IPAddress?> homeOf, long most)
    {
        if (home is null) return false;
        var neighbours = sessions.Values.Where(other => home.Equals(homeOf(other))).ToList();
        return neighbours.Count >= most && !CloseAnonymous(neighbours);
    }

    static bool CloseAnonymous(IEnumerable<Session> candidates)
    {
        var longest = candidates.Where(session => session.UserId is null).MinBy(session => session.AnonymousSince);
        longest?.Close(NoLogin);
        return longest is not null;
    }

    void IPeerListener.Received(IPeerLink link, ReadOnlySpan<byte> message) => (link.Tag as Session)?.Receive(message);

    void IPeerListener.Closed(IPeerLink link, string reason)
    {
        if (link.Tag is Session session && sessions.TryRemove(session.Connection.Id, out _)) session.OnClosed();
    }
}

using System.Collections.Concurrent;
using System.Net;
using Brimvale.Net.Peers;
using KYR.Core.Records;
using Veltrane;

namespace Brimvale.Net.Hosting;

public sealed record SceneHostOptions(string Account, string Application, CodecTable Codecs)
{
    public PeerOptions Peer { get; init; } = new() { Address = IPAddress.Loopback, MaxIncoming = 100 };

    /// <summary>The name under which clients reach this machine. Never taken from a request: a token must not lead to a stranger.</summary>
    public string PublicHost { get; init; } = "127.0.0.1";

    public bool RecordsAsMaps { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;
    public ILogger Logger { get; init; } = NullLogger.Instance;
}

/// <summary>The server's end of every connection: it listens, hands out tokens and lets clients into its scenes.</summary>
public sealed class SceneHost : IPeerListener, IDisposable
{
    public const string NoLogin = "No login in time";

    public static readonly TimeSpan TimeToLogIn = TimeSpan.FromSeconds(30);

    private static readonly TimeSpan SweepInterval = TimeSpan.FromSeconds(5);

    private readonly SceneHostOptions _options;
    private readonly ConcurrentDictionary<string, HostedScene> _scenes = new();
    private readonly ConcurrentDictionary<long, Session> _sessions = new();
    private readonly UdpPeer _peer;
    private readonly ITimer _sweeping;
    private long _lastSessionId;

    public SceneHost(SceneHostOptions options)
    {
        _options = options;
        var arrays = new MsgPackSerializer(options.Codecs);
        SystemSerializer = new MsgPackMapSerializer(options.Codecs);
        Serializer = options.RecordsAsMaps ? SystemSerializer : arrays;
        Tokens = new TokenSigner(arrays, Clock);
        _peer = new UdpPeer(this, options.Peer);
        _sweeping = Clock.CreateTimer(_ => Sweep(), null, SweepInterval, SweepInterval);
    }

    public int Port => _peer.Port;
    public int SessionCount => _sessions.Count;

    /// <summary>What scene traffic is written with.</summary>
    public ISerializer Serializer { get; }

    internal ISerializer SystemSerializer { get; }
    internal TokenSigner Tokens { get; }
    internal ILogger Logger => _options.Logger;
    internal TimeProvider Clock => _options.Clock;

    public void Add(HostedScene scene)
    {
        if (!_scenes.TryAdd(scene.Id, scene)) throw new ArgumentException($"There is a scene {scene.Id} already.");
    }

    /// <summary>Nobody can enter any more; those inside stay until they leave.</summary>
    public void Remove(string sceneId) => _scenes.TryRemove(sceneId, out _);

    public Session? FindSession(long id) => _sessions.GetValueOrDefault(id);

    /// <param name="userId">Null for somebody who has not logged in.</param>
    /// <returns>Null if there is no such scene, or not for this user.</returns>
    public string? IssueToken(string? sceneId, string? userId)
    {
        if (Find(sceneId) is not { } scene || !(scene.IsPublic || (userId is not null && scene.Admits(userId)))) return null;
        return Tokens.Sign(new ConnectionData
        {
            AccountId = _options.Account,
            Application = _options.Application,
            SceneId = scene.Id,
            Routing = userId,
            Endpoints = new() { [RakNetTransport.TransportName] = $"{_options.PublicHost}:{Port}" },
            Version = 1,
        });
    }

    /// <summary>Drops connections on which nobody logged in, and forgets tokens that have expired. Runs by itself every few seconds.</summary>
    public void Sweep()
    {
        var now = Clock.GetUtcNow();
        foreach (var (_, session) in _sessions)
            if (session.UserId is null && now - session.AnonymousSince > TimeToLogIn) session.Close(NoLogin);
        Tokens.ForgetExpired();
    }

    public void Dispose()
    {
        _sweeping.Dispose();
        _peer.Dispose();
    }

    internal HostedScene? Find(string? sceneId) => sceneId is null ? null : _scenes.GetValueOrDefault(sceneId);

    void IPeerListener.Opened(IPeerLink link)
    {
        var session = new Session(this, link, Interlocked.Increment(ref _lastSessionId));
        _sessions[session.Connection.Id] = session;
        link.Tag = session;
        session.Connection.SendSystem((byte)MessageIDTypes.ID_CONNECTION_RESULT, frame => frame.WriteInt64(session.Connection.Id));
    }

    void IPeerListener.Received(IPeerLink link, ReadOnlySpan<byte> message) => (link.Tag as Session)?.Receive(message);

    void IPeerListener.Closed(IPeerLink link, string reason)
    {
        if (link.Tag is Session session && _sessions.TryRemove(session.Connection.Id, out _)) session.OnClosed();
    }
}

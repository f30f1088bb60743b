using System.Net;
using Brimvale.Net.Hosting;
using Brimvale.Net.Login;
using Brimvale.Net.Web;
using KYR.Core.Records;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Net.Tests;

/// <summary>A host on loopback with one private scene, and its clients. Only the web side is faked.</summary>
sealed class Rig : HttpMessageHandler
{
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly List<Client> clients = [];

    public Rig(bool recordsAsMaps = false, int seats = 100)
    {
        Host = new SceneHost(new("account", "app", new CodecTable().AddPlatformRecords().WritingDates())
        {
            Clock = Clock,
            RecordsAsMaps = recordsAsMaps,
            Peer = new() { Address = IPAddress.Loopback, MaxIncoming = seats },
        });
        Host.Add(LoginScene.Create(Host, _ =>
        {
            LoggingIn();
            return Task.FromResult<string?>($"visit {Interlocked.Increment(ref Logins)}");
        }, _ => { }));
        Host.Add(Inn);
    }

    public int Logins;
    public Action LoggingIn = () => { };
    public Func<HttpRequestMessage, HttpResponseMessage?> Intercept = _ => null;
    public SkippingClock Clock { get; } = new();
    public SceneHost Host { get; }
    public HostedScene Inn { get; } = new() { Id = "inn" };

    public Client NewClient(Action<ClientConfiguration>? adjust = null)
    {
        var config = ClientConfiguration.ForAccount("account", "app");
        config.ServerEndpoints = [];
        config.Web = new WebAccess(new HttpClient(this), new HttpClient(this));
        config.Identity = InstallIdentity.CreateNew();
        config.TaskGetAuthParameters = Task.FromResult<AuthParameters?>(config.Identity.LoginParameters());
        config.ReconnectDelay = TimeSpan.FromMilliseconds(10);
        config.AddPlugin(new AuthenticationPlugin());
        adjust?.Invoke(config);
        clients.Add(new Client(config));
        return clients[^1];
    }

    public async Task<Scene> EnterInn(Client? client = null, Action<Scene>? declare = null)
    {
        var login = (client ?? NewClient()).Auth();
        await login.Login();
        return await login.ConnectToPrivateScene("inn", declare);
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
        Task.FromResult(Intercept(request) ?? (Host.IssueToken(request.RequestUri!.Segments[^2].TrimEnd('/'), null) is { } token
            ? new HttpResponseMessage { Content = new StringContent($"\"{token}\"") }
            : new HttpResponseMessage(HttpStatusCode.NotFound)));

    protected override void Dispose(bool disposing)
    {
        clients.ForEach(client => client.Dispose());
        Host.Dispose();
        base.Dispose(disposing);
    }

    public sealed class SkippingClock : TimeProvider
    {
        public TimeSpan Skipped { get; set; }

        /// <summary>Somebody has set the date back; nothing has taken less time for that.</summary>
        public TimeSpan SetBack { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Skipped - SetBack;
        public override long GetTimestamp() => base.GetTimestamp() + (long)(Skipped.TotalSeconds * TimestampFrequency);
    }
}

static class RigExtensions
{
    public static AuthenticationService Auth(this Client client) => client.DependencyResolver.Resolve<AuthenticationService>();

    /// <summary>A fault must fail the test, not hang it.</summary>
    public static Task<T> Soon<T>(this TaskCompletionSource<T> source) => source.Task.WaitAsync(Rig.Patience);

    public static Task<GameConnectionStateCtx> NextState(this Client client, GameConnectionState state)
    {
        var reached = Signal.Of<GameConnectionStateCtx>();
        client.Auth().OnGameConnectionStateChanged += change => _ = change.State == state && reached.TrySetResult(change);
        return reached.Soon();
    }
}

static class Signal
{
    public static TaskCompletionSource<T> Of<T>() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}

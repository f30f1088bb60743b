/*
 * Keeps one login per client and shares it as a task. Login permits reconnecting and calls
 * GetAuthenticationScene, which returns the login in hand or starts KeepTrying on the thread pool;
 * that repeats Attempt until it succeeds or EndUnlessComingBack gives up. When the authenticator
 * scene is lost, OnSceneState forgets the finished login and starts another if ComesBack allows
 * it. Changes to login, _autoReconnect and State are made under gate, which the same thread may
 * enter again in nested calls.
 */
namespace Veltrane.Plugins.Authentication;

/// <summary>Logs the player in, does so again whenever the connection is lost, and opens the scenes that need a login.</summary>
public sealed partial class AuthenticationService(Client client)
{
    public const string SCENE_ID = "authenticator";
    public const string LOGIN_ROUTE = "Authentication.Login";
    public const string TokenRoute = "sceneauthorization.gettoken";
    public const string LoggedInElsewhere = "auth.login.new_connection";

    const string Category = "authentication";

    static readonly string[] FinalReasons = ["User connected elsewhere", "Authentication failed", LoggedInElsewhere];

    readonly ClientConfiguration config = client.DependencyResolver.Resolve<ClientConfiguration>();
    readonly Lock gate = new();
    /// <summary>
    /// Null until a login starts, and again once it has failed or its scene is lost. Its task is
    /// unfinished while KeepTrying is at work.
    /// </summary>
    TaskCompletionSource<Scene>? login;
    bool _autoReconnect;

    /// <summary>Raised on whichever thread causes the change.</summary>
    public event Action<GameConnectionStateCtx>? OnGameConnectionStateChanged;

    public GameConnectionState State { get; private set; }
    public string? UserId { get; private set; }
    public string? UserName { get; private set; }
    /// <summary>
    /// Read when a login starts and awaited again at each attempt, so a replacement takes effect
    /// with the next login, not the one under way.
    /// </summary>
    public Task<AuthParameters?>? OnGetAuthParameters { get; set; }

    /// <summary>
    /// Also decides whether a login may start: before the first call of Login, or after Logout,
    /// GetAuthenticationScene refuses.
    /// </summary>
    bool ComesBack => _autoReconnect && !client.IsDisposed;

    /// <summary>Callers share the login that is under way or done. One that failed is forgotten, so the next call tries again.</summary>
    public Task<Scene> Login()
    {
        lock (gate)
        {
            _autoReconnect = true;
            return GetAuthenticationScene();
        }
    }

    public async Task Logout()
    {
        Task<Scene> login;
        lock (gate)
        {
            // Cleared before the scene goes, so that OnSceneState ends in Disconnected instead of
            // Reconnecting and a pending retry gives up.
            _autoReconnect = false;
            if (State is GameConnectionState.Disconnected or GameConnectionState.Disconnecting) return;
            SetState(GameConnectionState.Disconnecting);
            // Without a login to share this is a refused task. Its InvalidOperationException is
            // caught below, as is that of a retry which this logout ends.
            login = GetAuthenticationScene();
        }
        try
        {
            await (await login.ConfigureAwait(false)).Disconnect().ConfigureAwait(false);
        }
        catch (InvalidOperationException failure)
        {
            client.Logger.Log(LogLevel.Error, Category, "An error occurred while disconnecting authentication scene", failure);
        }
    }

    /// <param name="sceneBuilder">The place to declare routes, just before the scene connects.</param>
    public async Task<Scene> ConnectToPrivateScene(string sceneId, Action<Scene>? sceneBuilder = null)
    {
        // Waits for a login under way, including one that follows a loss, because the token is
        // asked for over the authenticator scene.
        var authenticator = await GetAuthenticationScene().ConfigureAwait(false);
        var token = await authenticator.RpcTask<string, string>(TokenRoute, sceneId).ConfigureAwait(false);
        return await ConnectToPrivateSceneByToken(token, sceneBuilder).ConfigureAwait(false);
    }

    public async Task<Scene> ConnectToPrivateSceneByToken(string token, Action<Scene>? sceneBuilder = null)
    {
        var scene = await client.Scenes.GetPrivateScene(token).ConfigureAwait(false)
            ?? throw new InvalidOperationException("Couldn't find private scene");
        await client.Scenes.Connect(scene, sceneBuilder).ConfigureAwait(false);
        return scene;
    }

    Task<Scene> GetAuthenticationScene()
    {
        lock (gate)
        {
            if (this.login is { } known) return known.Task;
            if (!ComesBack) return Refuse("Authenticator disconnected. Call login before using the authenticationService.");
            if (OnGetAuthParameters is not { } parameters) return Refuse("'getCredentialsCallback' must be set before authentication.");
            // Callers' continuations must not run inside SetResult or SetException, since both are
            // called with gate held.
            var login = this.login = new(TaskCreationOptions.RunContinuationsAsynchronously);
            // Attempt announces Connecting before its first await; on the pool that happens
            // outside the gate that is held here.
            _ = Task.Run(() => KeepTrying(login, parameters));
            return login.Task;
        }

        static Task<Scene> Refuse(string why) => Task.FromException<Scene>(new InvalidOperationException(why));
    }

    /// <summary>A first login is tried once; after a loss it is tried until it works.</summary>
    async Task KeepTrying(TaskCompletionSource<Scene> login, Task<AuthParameters?> parameters)
    {
        while (!login.Task.IsCompleted)
        {
            try
            {
                await Attempt(login, parameters).ConfigureAwait(false);
            }
            catch (Exception failure)
            {
                client.Logger.Log(LogLevel.Error, Category, $"An error occured while trying to connect to the server.\n{failure.Message}");
                // False means another try after the delay. For a first login State is still
                // Disconnected, so it ends here; after a loss State is Reconnecting, so the loop
                // goes on.
                if (!EndUnlessComingBack(login, failure)) await Task.Delay(config.ReconnectDelay).ConfigureAwait(false);
                // A logout during the wait ends it too.
                EndUnlessComingBack(login, failure);
            }
        }
    }

    async Task Attempt(TaskCompletionSource<Scene> login, Task<AuthParameters?> source)
    {
        // Announced without being stored in State, because EndUnlessComingBack tells a first login
        // from a reconnection by State still being Disconnected.
        Announce(new(GameConnectionState.Connecting));
        var scene = await client.Scenes.ConnectToPublicScene(SCENE_ID, fresh => fresh.OnSceneConnectionStateChanged += OnSceneState)
            .ConfigureAwait(false);
        var parameters = await source.ConfigureAwait(false);
        // The signature covers this scene's token, so it is made anew after each connect. Sign
        // returns a copy and leaves the source's parameters unsigned.
        if (parameters is not null && config.Identity is { } identity) parameters = identity.Sign(parameters, scene.Token);
        var result = await scene.RpcTask<AuthParameters?, LoginResult?>(LOGIN_ROUTE, parameters).ConfigureAwait(false);
        lock (gate)
        {
            if (result is not { Success: true })
            {
                // A refusal, or a null result, is final: with this cleared, the exception below
                // makes EndUnlessComingBack end the login even during a reconnection.
                _autoReconnect = false;
                throw new ClientException($"Login failed : {result?.ErrorMsg}");
            }
            // OnSceneState leaves a loss alone while the login is unfinished, so a scene that has
            // ended by now must fail here or callers would receive a dead one.
            if (scene.EndReason is { } reason) throw new DisconnectedException(reason);
            UserId = result.UserId;
            UserName = result.UserName;
            SetState(GameConnectionState.Authenticated);
            login.SetResult(scene);
        }
    }

    /// <returns>Whether the login has ended.</returns>
    bool EndUnlessComingBack(TaskCompletionSource<Scene> login, Exception failure)
    {
        lock (gate)
        {
            if (login.Task.IsCompleted) return true;
            if (ComesBack && State != GameConnectionState.Disconnected) return false;
            // Cleared before listeners and waiters hear of the failure, so a Login called in
            // response starts afresh instead of getting the failed task.
            this.login = null;
            SetState(GameConnectionState.Disconnected);
            login.SetException(new InvalidOperationException("Couldn't connect to scene", failure));
            return true;
        }
    }

    void OnSceneState(ConnectionStateCtx scene)
    {
        lock (gate)
        {
            if (scene.State == ConnectionState.Disconnecting) SetState(GameConnectionState.Disconnecting);
            if (scene.State != ConnectionState.Disconnected) return;
            // For these reasons a new login is not tried, and the whole client is disconnected,
            // not just this scene.
            if (FinalReasons.Contains(scene.Reason))
            {
                _autoReconnect = false;
                client.Disconnect();
            }
            // A login that is under way notices the loss by itself.
            if (login is not { Task.IsCompleted: true }) return;
            login = null;
            if (ComesBack)
            {
                SetState(GameConnectionState.Reconnecting);
                // The task can be dropped: the new login is in the field, where later callers find
                // it.
                _ = GetAuthenticationScene();
            }
            else
            {
                SetState(GameConnectionState.Disconnected, scene.Reason);
            }
        }
    }

    /// <summary>
    /// Called with gate held, so listeners run inside it too. State is stored first, so they read
    /// the new value; setting the same state again raises nothing.
    /// </summary>
    void SetState(GameConnectionState state, string? reason = null)
    {
        if (State == state) return;
        State = state;
        Announce(new(state, reason));
    }

    void Announce(GameConnectionStateCtx change)
    {
        try
        {
            OnGameConnectionStateChanged?.Invoke(change);
        }
        catch (Exception failure)
        {
            // A listener's fault must not leave the login half done.
            GameLog.Write(failure);
        }
    }
}

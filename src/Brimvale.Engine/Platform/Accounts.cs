namespace Brimvale.Engine;

/// <summary>The platform's own player accounts.</summary>
public interface IGameService
{
    bool IsAvailable => true;

    /// <summary>By it a server can tell who is signed in. A secret; empty while nobody is.</summary>
    string IdToken { get; }

    /// <param name="silently">Nothing may appear on the screen.</param>
    /// <returns>Whether somebody is signed in.</returns>
    Task<bool> SignIn(bool silently);
    void SignOut();
}

/// <summary>A social network that hears of milestones. The player never signs in to it.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    /// <summary>Until when the player's access holds and what it allows, never the token itself. Null: there is none.</summary>
    string? AccessDescription { get; }

    /// <summary>Both are called on the main thread.</summary>
    /// <param name="completed">Also after a failure.</param>
    void Initialize(Action completed, Action<bool> gameShown);
    void ActivateApp();
    void Report(string eventName);
}

/// <summary>Finds out which advertisement brought a player.</summary>
public interface IAttribution
{
    void Initialize(string developerKey, string applicationId, string callbackReceiver);
    void Track(string eventName, IReadOnlyDictionary<string, string> details);
}

/// <summary>A hosted back end beside the game's own server. Every request is answered within a limit of its own.</summary>
public interface IBackend
{
    bool IsAvailable { get; }
    string Version { get; }

    /// <summary>Hears each message that the back end pushes, as JSON and on any thread.</summary>
    Action<string>? MessageReceived { get; set; }

    /// <returns>False: it was connecting already.</returns>
    bool Connect();
    Task<BackendAnswer> Authenticate();
    Task<BackendAnswer> GetAccountDetails();
    Task<BackendAnswer> ListVirtualGoods(bool includeDisabled);
}

/// <param name="Errors">As JSON; null: it succeeded.</param>
public sealed record BackendAnswer(string Json, string? Errors = null, string UserId = "", string VirtualGoods = "");

/// <summary>A desktop has none of them, and says so at once.</summary>
sealed class NoAccounts : IGameService, ISocialNetwork, IAttribution, IBackend
{
    static readonly Task<BackendAnswer> Refusal = Task.FromResult(new BackendAnswer("{}", Errors: """{"error":"not available"}"""));

    public string IdToken => "";
    public Task<bool> SignIn(bool silently) => Task.FromResult(false);
    public void SignOut() { }

    public bool IsInitialized => false;
    public bool IsLoggedIn => false;
    public string? AccessDescription => null;
    public void Initialize(Action completed, Action<bool> gameShown) => completed();
    public void ActivateApp() { }
    public void Report(string eventName) { }

    public void Initialize(string developerKey, string applicationId, string callbackReceiver) { }
    public void Track(string eventName, IReadOnlyDictionary<string, string> details) { }

    public bool IsAvailable => false;
    public string Version => "none";
    public Action<string>? MessageReceived { get; set; }
    public bool Connect() => true;
    public Task<BackendAnswer> Authenticate() => Refusal;
    public Task<BackendAnswer> GetAccountDetails() => Refusal;
    public Task<BackendAnswer> ListVirtualGoods(bool includeDisabled) => Refusal;
}

using Brimvale.Online;
using Brimvale.Server;
using KYR.Online;

namespace Brimvale.Dev.Online;

/// <summary>One install of the game's online layer, launched again and again, behind a line that can hold its answers back.</summary>
sealed class TrialGame(string home, GameServer server) : IDisposable
{
    readonly PreferenceStore preferences = new();
    readonly List<string> earlierExceptions = [];
    OnlineRun? running;
    Relay? line;

    /// <summary>After each launch: whoever listens to the game's events must do so anew.</summary>
    public event Action? Started;

    /// <summary>Nothing reaches the client; the server repeats it afterwards.</summary>
    public bool HoldsAnswers { get => Volatile.Read(ref field); set => Volatile.Write(ref field, value); }

    /// <summary>What a top bar would show.</summary>
    public int AnnouncedKeys { get; private set; }

    public List<string> Exceptions => [.. earlierExceptions, .. running?.Engine.Logged(LogType.Exception) ?? []];

    OnlineRun Run => running!;
    static BVCharacterController Controller => BVCharacterController.Instance;

    /// <summary>Ends the game wherever it stands, and starts it.</summary>
    public void Launch()
    {
        earlierExceptions.AddRange(running?.Engine.Logged(LogType.Exception) ?? []);
        End();
        HoldsAnswers = false;
        var relay = line = new Relay(server.GamePort, (_, toServer) => toServer || !HoldsAnswers ? TimeSpan.Zero : null);
        running = new(home, server.Url) { Engine = { ToleratesExceptions = true } };
        Preferences.Store = preferences;
        OnlineConstantValues.SecretKey = NamedPlayer.DeveloperKey;
        BrimvaleClientBehaviour.Adjust = config => config.AddPlugin(relay);
        // A chest's screen takes a few frames to come up.
        OnlineHooks.ChestScreenIsDisplayed = () => Time.FrameCount % 5 == 0;
        Reload();

        if (Controller.CharacterLoaded) AnnouncedKeys = Run.Online.Generators.GetAccumulator(TokenGeneratorType.BossRaidKey, out _);
        SingletonBVAPI.Events.BossRaidKeysChanged.AddListener(keys => AnnouncedKeys = keys.Item1, this);
        Started?.Invoke();
    }

    /// <summary>A soft restart.</summary>
    public void Reload()
    {
        if (Run.Start() is { failReason: not null } failed) throw new InvalidOperationException($"The game did not load: {failed}");
    }

    public void CreateHero()
    {
        var creation = OnlineRun.Do(() => Controller.CreateNewCharacter("Hasty", CareerType.Knight));
        Run.Until(() => !creation.IsRunning);
        Reload();
    }

    /// <summary>For both ends, while the game stays open.</summary>
    public void PassTimeUntil(TimeSpan timeOfDay)
    {
        var now = server.Clock.UtcNow;
        var days = now.TimeOfDay < timeOfDay ? 0 : 1;
        Await(() => server.MoveClock(now.Date.AddDays(days) + timeOfDay - now));
        ServerTime.SetServerTime(server.Clock.UtcNow);
        Wait(seconds: 1);
    }

    public void Step(int frames) => Run.Engine.Step(frames);

    /// <summary>In game time, and whatever is on its way.</summary>
    public void Wait(int seconds) => Run.Engine.Run(seconds);

    /// <summary>Until every request is served and every job has ended.</summary>
    public void Settle()
    {
        Run.Settle();
        // User data leaves every two seconds.
        Wait(seconds: 3);
        Run.Settle();
    }

    public T Await<T>(Func<Task<T>> work) => Run.Await(work);
    public void Await(Func<Task> work) => Run.Await(work);

    public void Dispose()
    {
        End();
        preferences.Dispose();
    }

    void End()
    {
        running?.Dispose();
        line?.Dispose();
    }
}

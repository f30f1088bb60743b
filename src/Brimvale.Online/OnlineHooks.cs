namespace Brimvale.Online;

/// <summary>
/// All that this project asks of the client above it, which fills in the listeners. Where one is missing, as in a test without screens,
/// the call ends at once: nothing here waits for somebody who is not there. For the main thread.
/// </summary>
public static class OnlineHooks
{
    static OnlineHooks() => FrameLoop.Resetting += () =>
    {
        OwnServerWanted = null;
        OwnServer = null;
        LoadingTextChanged = null;
        HardRestartWanted = null;
        SoftRestartWanted = null;
        LoadingProgressed = null;
        SignInWanted = null;
        ChestScreenIsDisplayed = null;
    };

    /// <summary>Starts the server inside this process unless it runs already, and gives its address.</summary>
    public static Func<Task<Uri>>? OwnServerWanted { get; set; }

    /// <summary>Null until <see cref="StartOwnServer"/> has ended.</summary>
    public static Uri? OwnServer { get; private set; }

    public static Action<string>? LoadingTextChanged { get; set; }
    public static Action<float, string>? LoadingProgressed { get; set; }
    public static Action? HardRestartWanted { get; set; }
    public static Action? SoftRestartWanted { get; set; }

    /// <summary>The routine that signs in with the platform's game service, and finishes the job.</summary>
    public static SignInRoutine? SignInWanted { get; set; }

    public static Func<bool>? ChestScreenIsDisplayed { get; set; }

    public static async Task StartOwnServer() =>
        OwnServer = await (OwnServerWanted?.Invoke() ?? throw new OnlineException("No server is chosen, and this program has none."));

    public static void ShowLoadingText(string text) => LoadingTextChanged?.Invoke(text);
    public static void ShowLoadingProgress(float progress, string label) => LoadingProgressed?.Invoke(progress, label);
    public static void HardRestartToPreLoad() => HardRestartWanted?.Invoke();
    public static void SoftReloadMetaGame() => SoftRestartWanted?.Invoke();

    /// <summary>Without a listener the job fails: nobody is signed in.</summary>
    public static IEnumerator SignIn(JobContext job, bool silently)
    {
        if (SignInWanted is { } signIn) yield return signIn(job, silently);
        else job.SetFailed();
    }

    /// <summary>It also ends when the listener leaves, so that the loot is never held back for a screen that is gone.</summary>
    public static IEnumerator WaitForChestScreen()
    {
        while (ChestScreenIsDisplayed?.Invoke() == false) yield return null;
    }
}

public delegate IEnumerator SignInRoutine(JobContext job, bool silently);

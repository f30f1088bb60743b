using Veltrane;

namespace Brimvale.Engine;

/// <summary>One frame, in its one order. The window calls it, or a test by hand.</summary>
public static class FrameLoop
{
    static FrameSystem[] systems = [];

    /// <summary>Raised when a run is wiped: whoever keeps static state about it forgets that here.</summary>
    public static event Action? Resetting;

    public static bool IsQuitting { get; private set; }

    /// <summary>The window closes after this frame.</summary>
    public static bool QuitRequested { get; private set; }

    /// <summary>Some system still makes, in the background, what the picture needs.</summary>
    public static bool IsPreparing => Array.Exists(systems, static system => system.IsPreparing);

    /// <summary>The run's one system of that type.</summary>
    public static T Use<T>() where T : FrameSystem, new()
    {
        foreach (var system in systems)
            if (system is T found) return found;
        var made = new T();
        systems = [.. systems.Append(made).OrderBy(system => system.Order)];
        return made;
    }

    /// <param name="seconds">Real time since the last frame.</param>
    /// <param name="present">Wraps the drawing of a frame that is shown; null: nothing is drawn.</param>
    public static void Step(float seconds, Action<Action>? present = null)
    {
        using var awaits = MainThreadAwaits.Enter();
        Time.BeginFrame(seconds);
        Input.BeginFrame();
        RunningComponents.Start();
        CallSystems(static system => system.HandleInput());
        while (Time.TakeFixedStep()) RunningComponents.Call(static component => component.RunFixedStep());
        EngineLog.Guard(MainThread.RunPosted);
        MainThreadAwaits.Resume();
        RunningComponents.Call(static component => component.RunStep());
        Routine.StepAll();
        CallSystems(static system => system.Animate());
        RunningComponents.Call(static component => component.RunLateStep(LateOrder.Cameras));
        RunningComponents.Call(static component => component.RunLateStep(LateOrder.Followers));
        RunningComponents.Call(static component => component.RunLateStep(LateOrder.Interface));
        RunningComponents.Call(static component => component.RunLateStep(LateOrder.Arranging));
        CallSystems(static system => system.Layout());
        present?.Invoke(Draw);
        Routine.EndFrame();
        Scenes.FinishLoads();
        EngineObject.BuryDoomed();
        RunningComponents.CloseHoles();
    }

    /// <summary>
    /// For those who step by hand: blocks until the tasks that routines and scene loads wait for have ended, so that stepped time
    /// does not run away from the worker threads.
    /// </summary>
    public static void WaitForWorkers(TimeSpan atMost) =>
        Task.WaitAny([Task.WhenAll(Routine.AwaitedTasks.Concat(Scenes.AwaitedTasks))], atMost);

    public static void RequestQuit() => QuitRequested = true;
    public static void NotifyPause(bool paused) => TellAll(component => component.RunPause(paused));
    public static void NotifyFocus(bool focused) => TellAll(component => component.RunFocus(focused));

    /// <summary>Ends the run: every component hears of it, then all nodes are destroyed, then the systems.</summary>
    public static void Quit()
    {
        IsQuitting = true;
        MainThread.Quit();
        TellAll(static component => component.RunQuit());
        Scenes.DestroyAll();
        EngineObject.BuryDoomed();
        RunningComponents.CloseHoles();
        Routine.EndFrame();
        CallSystems(static system => system.Shutdown());
        systems = [];
    }

    /// <summary>Wipes whatever ran and begins a run on the calling thread.</summary>
    public static void Reset()
    {
        Quit();
        Resetting?.Invoke();
        Scenes.Reset();
        Time.Reset();
        Input.Reset();
        MainThreadAwaits.Reset();
        MainThread.Reset();
        MainThread.Initialize();
        EngineLog.TakeOverCoreLog();
        IsQuitting = false;
        QuitRequested = false;
    }

    /// <summary>Draws the same moment again.</summary>
    internal static void Redraw()
    {
        CallSystems(static system => system.Layout());
        Draw();
    }

    static void Draw() => CallSystems(static system => system.Draw());

    static void TellAll(Action<Component> notice)
    {
        foreach (var component in Find.All<Component>())
            if (component.Exists()) EngineLog.Guard(component, notice);
    }

    static void CallSystems(Action<FrameSystem> call)
    {
        foreach (var system in systems) EngineLog.Guard(system, call);
    }
}

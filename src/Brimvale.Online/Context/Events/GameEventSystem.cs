namespace KYR;

/// <summary>The run's one system for events that need no game context: profiles, pop-ups, the back key, languages.</summary>
public sealed class GameEventSystem : CoreEventSystem
{
    static GameEventSystem? instance;

    readonly EventHolder eventHolder;

    static GameEventSystem() => FrameLoop.Resetting += () => instance = null;

    GameEventSystem()
    {
        // The catalogue's events bind themselves to the instance while they are made.
        instance = this;
        eventHolder = new EventHolder();
    }

    public static GameEventSystem Instance => instance ?? new GameEventSystem();
    public static EventHolder Events => Instance.eventHolder;

    public static new GameEventContext Context(object o) => new(((CoreEventSystem)Instance).Context(o));
    public static new void UnregisterFromAllEvents(object context) => ((CoreEventSystem)Instance).UnregisterFromAllEvents(context);

    protected override object GetEvents() => eventHolder;
}

public readonly struct GameEventContext(RegisteringContext coreContext) : IDisposable
{
    public static implicit operator EventHolder(GameEventContext context) => GameEventSystem.Events;

    public void Dispose() => coreContext.Dispose();
}

/// <summary>The framework's events. Those of the game are its context's alone.</summary>
public sealed partial class EventHolder
{
    public readonly ShakeEvent cameraShake = new();
    public readonly GameEvent cameraStopShake = new();
    public readonly GameEvent localizationLoaded = new(), localizationChanged = new();

    /// <summary>With the profile's index.</summary>
    public readonly IntEvent onProfileSelected = new(), onProfileDeleted = new(), onProfileCreated = new(), onProfileRenamed = new();

    public readonly PopupEvent onOpenPopup = new(), onClosedPopup = new();
    public readonly GameEvent OnBackButtonPressed = new();
    public readonly GameEvent loadingScreenOpened = new(), loadingScreenClosed = new();
}

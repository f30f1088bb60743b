namespace HUD;

/// <summary>
/// A part of the HUD: it builds its look below its rectangle when it is created, and listens to the raid while it is enabled.
/// It only reads the simulation, and raises wishes.
/// </summary>
public abstract class HudWidget : KYRMono
{
    public RectNode rectTransform => (RectNode)Node;

    /// <summary>After the cameras, so that what follows the scene does not trail it.</summary>
    protected override LateOrder LateOrder => LateOrder.Interface;

    protected static CoreEventHolder Events => SingletonBVAPI.Events;
    protected static GameScheduler Scheduler => SingletonBVAPI.API.gameScheduler;
    protected static GameParameters Rules => SingletonBVAPI.API.gameParameters;

    /// <summary>The hero played on this device; null before the raid is built and after its end.</summary>
    protected static Character? Hero => Player.Exists ? Player.Instance!.myCharacter : null;

    /// <summary>The one place that knows whether he is casting; null when he is.</summary>
    protected static PlayerCast? HeroCast => Player.Exists ? Player.Instance!.Cast : null;

    /// <summary>The raid's time as the views show it, in seconds.</summary>
    protected static float ViewTime => DriftingClock.cursorTime;

    /// <summary>Seconds from a wish until the simulation acts on it.</summary>
    protected static float ActionDelay => Rules.standardActionDelay / 1000f;

    protected static bool IsPreparing => Scheduler.RaidInstance is { CurrentNode: IPreparationPhase, CurrentNodeIsActive: true };
    protected static bool InOnBoarding => RunState.CurrentlyInOnBoarding;
}

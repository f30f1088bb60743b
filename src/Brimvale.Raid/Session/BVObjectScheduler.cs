namespace BV.Gameplay;

/// <summary>The one driver of the fixed-step events of the client's context.</summary>
public sealed class BVObjectScheduler : Singleton<BVObjectScheduler>
{
    public bool AutoUpdate { get; set; } = true;

    public static void PerformBVObjectUpdate() => SingletonBVAPI.API.StepObjects();

    protected override void FixedStep()
    {
        if (AutoUpdate && SingletonBVAPI.IsReady) PerformBVObjectUpdate();
    }
}

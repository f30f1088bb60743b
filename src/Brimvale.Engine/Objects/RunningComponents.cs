namespace Brimvale.Engine;

/// <summary>The components that get steps, in the order in which they were enabled.</summary>
static class RunningComponents
{
    // One that leaves makes a hole until the frame is over, so that a walk over the list is never disturbed.
    static readonly List<Component?> Slots = [];

    public static void Add(Component component)
    {
        component.Slot = Slots.Count;
        Slots.Add(component);
    }

    public static void Remove(Component component) => Slots[component.Slot] = null;

    /// <summary>Starts the newcomers, also those that the starts bring forth.</summary>
    public static void Start()
    {
        for (var i = 0; i < Slots.Count; i++)
            if (Slots[i] is { } component) EngineLog.Guard(component, static c => c.RunStart());
    }

    /// <summary>One call for each; a component that is enabled meanwhile waits for the next round.</summary>
    public static void Call(Action<Component> step)
    {
        Start();
        for (int i = 0, count = Slots.Count; i < count; i++)
            if (Slots[i] is { } component) EngineLog.Guard(component, step);
    }

    public static void CloseHoles()
    {
        if (Slots.RemoveAll(static component => component is null) == 0) return;
        for (var i = 0; i < Slots.Count; i++) Slots[i]!.Slot = i;
    }
}

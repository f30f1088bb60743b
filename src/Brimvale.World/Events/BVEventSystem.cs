namespace KYR.Core;

/// <summary>The event system with the game's catalogue.</summary>
public sealed class BVEventSystem : CoreEventSystem
{
    public BVEventSystem() => Events = new CoreEventHolder(this);

    public CoreEventHolder Events { get; }

    protected override object GetEvents() => Events;
}

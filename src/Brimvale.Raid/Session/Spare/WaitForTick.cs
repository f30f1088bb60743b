namespace BV.Gameplay;

/// <summary>Holds a routine until the client's simulation has reached a tick.</summary>
public sealed class WaitForTick(int tick) : IWait
{
    public bool KeepWaiting => SingletonBVAPI.API.gameScheduler.CurrentTick < tick;
}

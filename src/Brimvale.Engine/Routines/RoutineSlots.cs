using System.Collections;

namespace KYR;

/// <summary>A slot is a field that holds the one running instance of a flow.</summary>
public static partial class GameObjectExtensions
{
    public static void StopAndStartCoroutine(this Component mono, ref Routine? coroutine, IEnumerator routine)
    {
        coroutine?.Stop();
        // The slot is filled before the first step, which may itself restart or stop the slot.
        coroutine = new Routine(mono, routine);
        coroutine.Begin();
    }

    public static void DestroyCoroutine(this Component mono, ref Routine? coroutine)
    {
        var running = coroutine;
        coroutine = null;
        running?.Stop();
    }
}

using System.Collections;

namespace BV;

/// <summary>Routines of one owner. Each takes its first step when it starts and one in each pass, the last started first.</summary>
sealed class RoutineList
{
    readonly List<IEnumerator> running = [];
    int timesCleared;

    public void Start(IEnumerator routine)
    {
        if (routine.MoveNext()) running.Add(routine);
    }

    public void Step()
    {
        var timesCleared = this.timesCleared;
        for (var i = running.Count - 1; i >= 0; i--)
        {
            var goesOn = running[i].MoveNext();
            // A routine may stop all of them, itself included: that ends the pass.
            if (timesCleared != this.timesCleared) return;
            if (!goesOn) running.RemoveAt(i);
        }
    }

    public void Clear()
    {
        running.Clear();
        timesCleared++;
    }
}

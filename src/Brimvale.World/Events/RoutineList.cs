using System.Collections;

namespace BV;

/// <summary>Routines of one owner. Each takes its first step when it starts and one in each pass, the last started first.</summary>
internal sealed class RoutineList
{
    private readonly List<IEnumerator> _running = [];
    private int _timesCleared;

    public void Start(IEnumerator routine)
    {
        if (routine.MoveNext()) _running.Add(routine);
    }

    public void Step()
    {
        var timesCleared = _timesCleared;
        for (var i = _running.Count - 1; i >= 0; i--)
        {
            var goesOn = _running[i].MoveNext();
            // A routine may stop all of them, itself included: that ends the pass.
            if (timesCleared != _timesCleared) return;
            if (!goesOn) _running.RemoveAt(i);
        }
    }

    public void Clear()
    {
        _running.Clear();
        _timesCleared++;
    }
}

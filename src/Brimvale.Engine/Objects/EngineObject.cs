using System.Diagnostics.CodeAnalysis;

namespace Brimvale.Engine;

/// <summary>A node or a component: something that can be destroyed while others still hold it.</summary>
public abstract class EngineObject
{
    static readonly List<EngineObject> Doomed = [];

    Action? cleanUp;
    bool buried;

    internal bool Gone { get; private protected set; }

    /// <summary>At once it is disabled, found by no search and tests as gone; <c>OnDestroy</c> follows at the end of the frame.</summary>
    public void Destroy()
    {
        if (Gone) return;
        Doomed.Add(this);
        Vanish();
    }

    /// <summary>Destroys without waiting for the end of the frame.</summary>
    public void DestroyNow()
    {
        if (!Gone) Vanish();
        if (buried) return;
        buried = true;
        Bury();
        CleanUp();
    }

    /// <summary>Runs once: when this is destroyed or, for a component, when it is next disabled.</summary>
    public void WhenOver(Action action) => cleanUp += action;

    private protected void CleanUp()
    {
        var due = cleanUp;
        cleanUp = null;
        EngineLog.Guard(due);
    }

    private protected abstract void Vanish();
    private protected abstract void Bury();

    internal static void BuryDoomed()
    {
        // The list may grow meanwhile.
        for (var i = 0; i < Doomed.Count; i++) Doomed[i].DestroyNow();
        Doomed.Clear();
    }
}

public static class EngineObjectQueries
{
    /// <summary>
    /// The one test for "is it still there": <c>?.</c>, <c>??</c> and <c>is null</c> take a destroyed object for a living one.
    /// </summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? subject) => subject is { Gone: false };
}

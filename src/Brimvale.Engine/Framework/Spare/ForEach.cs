namespace KYR;

/// <summary>Runs an action on everything of a type that is in memory, hidden nodes and loaded assets too, last found first.</summary>
public static class ForEach
{
    public static void DoOnType(Type t, Action<object> action) => ForEach<object>.Do(found =>
    {
        if (t.IsInstanceOfType(found)) action(found);
    });
}

public sealed class ForEach<T> where T : class
{
    public readonly T[] array = [.. Find.All<T>(includeInactive: true), .. Assets.Loaded.OfType<T>()];

    public static ForEach<T> Do(Action<T> action)
    {
        var all = new ForEach<T>();
        for (var i = all.array.Length - 1; i >= 0; i--) action(all.array[i]);
        return all;
    }
}

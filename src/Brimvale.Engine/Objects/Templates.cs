namespace Brimvale.Engine;

/// <summary>A template is a function that builds a tree. Its components wake only when the tree is whole and in its place.</summary>
public static class Templates
{
    static readonly List<Component> Unborn = [];
    static int depth;

    /// <summary>Returns with creation and enabling done, unless it is itself called by a template.</summary>
    /// <param name="template">Returns the root of what it built, or a component of that root.</param>
    public static T Instantiate<T>(Func<T> template, Node? parent = null) where T : EngineObject
    {
        depth++;
        try
        {
            var made = template();
            if (parent is not null) parent.Add(made as Node ?? ((Component)(EngineObject)made).Node);
            return made;
        }
        finally
        {
            WakeUnborn();
        }
    }

    /// <summary>Runs <paramref name="build"/>, then wakes the components it attached, in that order.</summary>
    public static void Build(Action build)
    {
        depth++;
        try
        {
            build();
        }
        finally
        {
            WakeUnborn();
        }
    }

    internal static bool Defer(Component component)
    {
        if (depth > 0) Unborn.Add(component);
        return depth > 0;
    }

    /// <summary>Ends a template. Only the outermost one has the whole tree.</summary>
    static void WakeUnborn()
    {
        if (--depth > 0) return;
        var born = Unborn.ToArray();
        Unborn.Clear();
        foreach (var component in born) component.Settle();
    }
}

namespace Brimvale.Engine;

/// <summary>Searches over all loaded scenes. They walk the whole tree: keep what they find.</summary>
public static class Find
{
    /// <summary>Nodes and components of a type, derived types included.</summary>
    public static List<T> All<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (var root in Scenes.Roots) root.Collect(found, includeInactive);
        return found;
    }

    public static T? First<T>(bool includeInactive = false) where T : class => All<T>(includeInactive).FirstOrDefault();

    /// <summary>An active node by its name or by a path of names; a path with a leading slash begins at a root.</summary>
    public static Node? Named(string path)
    {
        var names = path.TrimStart('/').Split('/', 2);
        return (path.StartsWith('/') ? Scenes.Roots : All<Node>())
            .Where(node => node.Name == names[0])
            .Select(node => names.Length == 1 ? node : node.Child(names[1]))
            .FirstOrDefault(node => node is { ActiveInTree: true });
    }

    public static Node? Tagged(string tag) => All<Node>().Find(node => node.Tag == tag);
}

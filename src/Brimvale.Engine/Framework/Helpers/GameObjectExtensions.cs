namespace KYR;

public static partial class GameObjectExtensions
{
    public static string HierarchyPath(this Node node, bool slashAtStart = true) =>
        node.Parent is { } parent ? $"{parent.HierarchyPath(slashAtStart)}/{node.Name}" : slashAtStart ? $"/{node.Name}" : node.Name;

    public static string HierarchyPath(this Component component) => component.Node.HierarchyPath();

    public static T EnsureExists<T>(this Node node) where T : Component, new() => node.Get<T>() ?? node.Attach<T>();

    /// <summary>A match under a later child wins over one under an earlier child.</summary>
    public static Node? FindRecursive(this Node node, string name) =>
        node.Name == name
            ? node
            : node.Children.Reverse().Select(child => child.FindRecursive(name)).FirstOrDefault(found => found != null);

    public static Node[] FindObjectsWithTagAll(this Node root, string tag) =>
        [.. root.AllBelow<Node>(includeInactive: true).Where(node => node.Tag == tag)];

    public static void SetChildrenActive(this Node node, bool active)
    {
        foreach (var child in node.Children.ToArray()) child.Active = active;
    }
}

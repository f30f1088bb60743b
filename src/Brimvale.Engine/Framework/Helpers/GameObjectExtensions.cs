namespace KYR;

public static partial class GameObjectExtensions
{
    public static string HierarchyPath(this Node node, bool slashAtStart = true) =>
        node.Parent is { } parent ? $"{parent.HierarchyPath(slashAtStart)}/{node.Name}" : slashAtStart ? $"/{node.Name}" : node.Name;

    public static string HierarchyPath(this Component component) => component.Node.HierarchyPath();

    public static T EnsureExists<T>(this Node node) where T : Component, new() => node.Get<T>() ?? node.Attach<T>();

    public static void SetChildrenActive(this Node node, bool active)
    {
        foreach (var child in node.Children.ToArray()) child.Active = active;
    }
}

using Brimvale.Engine;

namespace KYR;

public static partial class GameObjectExtensions
{
    public static string HierarchyPath(this Node node, bool slashAtStart = true) =>
        node.Parent is { } parent ? $"{parent.HierarchyPath(slashAtStart)}/{node.Name}" : slashAtStart ? $"/{node.Name}" : node.Name;

    public static string HierarchyPath(this Component component) => component.Node.HierarchyPath();
}

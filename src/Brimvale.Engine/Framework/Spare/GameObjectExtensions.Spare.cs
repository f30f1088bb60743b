/*
 * Helpers that search, tag and clear node trees. The searches by tag and the tagging walk AllBelow
 * with inactive nodes included; it yields the root first, which is why GetChildren skips one. Name
 * searches go through FindRecursive and give null when nothing matches.
 */
namespace KYR;

public static partial class GameObjectExtensions
{
    /// <summary>
    /// Shifts the layer's bit down to bit 0: layer 3 with mask 8 gives 1, so true.
    /// </summary>
    public static bool IsInLayerMask(this Node node, int layerMask) => (layerMask >> node.Layer & 1) != 0;

    /// <summary>
    /// A component of a derived type counts as a match; otherwise one is built, which needs a
    /// parameterless constructor.
    /// </summary>
    public static Component EnsureExists(this Node node, Type componentType) =>
        node.Components.FirstOrDefault(componentType.IsInstanceOfType) ?? node.Attach((Component)Activator.CreateInstance(componentType)!);

    public static Node? Find(this Scene scene, string name) =>
        scene.Roots.Select(root => root.FindRecursive(name)).FirstOrDefault(found => found is not null);

    /// <summary>All descendants, active or not, depth first.</summary>
    public static Node[] GetChildren(this Node root) => [.. root.AllBelow<Node>(includeInactive: true).Skip(1)];

    public static Node[] FindObjectsWithTagAll(string tag) => [.. Scenes.Roots.SelectMany(root => root.FindObjectsWithTagAll(tag))];

    public static T[] FindObjectsOfTypeAll<T>() where T : class => [.. Brimvale.Engine.Find.All<T>()];

    public static void AddTagRecursively(this Node root, string tag) =>
        root.AllBelow<Node>(includeInactive: true).ForEach(node => node.Tag = tag);

    public static void DestroyAllChildren(this Node node) => node.DestroyChildren();

    /// <summary>
    /// Children is read anew on each pass, so the loop ends only because DestroyNow takes the node
    /// out of it at once.
    /// </summary>
    public static void DestroyImmediateAllChildren(this Node node)
    {
        while (node.Children is [.., var last]) last.DestroyNow();
    }

    /// <summary>A match under a later child wins over one under an earlier child.</summary>
    public static Node? FindRecursive(this Node node, string name) =>
        node.Name == name
            ? node
            : node.Children.Reverse().Select(child => child.FindRecursive(name)).FirstOrDefault(found => found is not null);

    public static Node[] FindObjectsWithTagAll(this Node root, string tag) =>
        [.. root.AllBelow<Node>(includeInactive: true).Where(node => node.Tag == tag)];
}

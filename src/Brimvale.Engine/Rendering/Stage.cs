namespace Brimvale.Engine.Rendering;

/// <summary>
/// A world of its own, such as a portrait's: cameras below it see only what stands below it, and no other camera sees that.
/// </summary>
public sealed class Stage(string? name = null) : SceneNode(name)
{
    public Lighting Lighting { get; set; } = new();

    /// <summary>The metres that its shadows cover, round what its camera looks at.</summary>
    public float ShadowSpan { get; set; } = 12;

    /// <summary>null: the shared world.</summary>
    public static Stage? Of(Node? node)
    {
        while (node is not (null or Stage)) node = node.Parent;
        return (Stage?)node;
    }
}

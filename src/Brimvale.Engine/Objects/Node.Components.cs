namespace Brimvale.Engine;

public partial class Node
{
    readonly List<Component> components = [];

    public IReadOnlyList<Component> Components => components;

    /// <summary>On an active node the component is created and enabled inside this call.</summary>
    public T Attach<T>(T component) where T : Component
    {
        ObjectDisposedException.ThrowIf(Gone, this);
        component.Join(this);
        components.Add(component);
        component.Settle();
        return component;
    }

    public T Attach<T>() where T : Component, new() => Attach(new T());

    /// <summary>The node itself if it is a <typeparamref name="T"/>, else its first component that is one.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    /// <summary>The nearest at or above this node.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    /// <summary>The first at or below this node, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = false) where T : class => AllBelow<T>(includeInactive).FirstOrDefault();

    /// <summary>All nodes and components of a type at or below this node, depth first.</summary>
    public List<T> AllBelow<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        Collect(found, includeInactive);
        return found;
    }

    /// <summary>The descendant at a path of names such as "Arm/Hand", active or not.</summary>
    public Node? Child(string path)
    {
        var node = this;
        foreach (var name in path.Split('/')) node = node?.children.Find(child => child.Name == name);
        return node;
    }

    internal void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInTree) return;
        if (this is T self) found.Add(self);
        foreach (var component in components)
            if (component is T match) found.Add(match);
        foreach (var child in children) child.Collect(found, includeInactive);
    }

    internal void Drop(Component component) => components.Remove(component);

    internal void SettleComponents()
    {
        // Callbacks may change the tree, so they run over a copy; nested calls stack theirs behind it.
        var first = Settling.Count;
        Collect(Settling, includeInactive: true);
        for (var i = first; i < Settling.Count; i++) Settling[i].Settle();
        Settling.RemoveRange(first, Settling.Count - first);
    }

    static readonly List<Component> Settling = [];
}

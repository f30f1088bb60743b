namespace Brimvale.Engine;

/// <summary>
/// A member of the one tree: it has a name, children in order and components. A plain node only holds things together;
/// places in the scene and rectangles of the interface derive from it. A new node is an active root of the current scene.
/// </summary>
public partial class Node : EngineObject
{
    readonly List<Node> children = [];
    Scene? rootOf;

    public Node(string? name = null)
    {
        Name = name ?? GetType().Name;
        BecomeRootOf(Scenes.Current);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    public Node? Parent { get; private set; }
    public Node Root => Parent?.Root ?? this;
    public IReadOnlyList<Node> Children => children;

    /// <summary>null: destroyed.</summary>
    public Scene? Scene => Root.rootOf;

    /// <summary>The node's own switch. Switching off disables every component below and ends their routines.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshActivity();
            Parent?.OnChildrenChanged();
        }
    } = true;

    public bool ActiveInTree { get; private set; } = true;

    /// <summary>The place among the siblings; in the interface the last is drawn on top. Values outside are clamped.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings) return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent?.OnChildrenChanged();
        }
    }

    List<Node>? Siblings => Parent?.children ?? rootOf?.RootList;

    /// <summary>Makes <paramref name="child"/> the last child; it keeps its local place.</summary>
    public T Add<T>(T child) where T : Node
    {
        child.SetParent(this);
        return child;
    }

    /// <param name="parent">null: the node becomes a root of its scene.</param>
    public virtual void SetParent(Node? parent, bool keepWorldPlace = false)
    {
        if (Gone) return;
        ObjectDisposedException.ThrowIf(parent is { Gone: true }, parent!);
        if (parent is not null && parent.IsInside(this))
            throw new ArgumentException($"\"{Name}\" cannot become a child of itself.", nameof(parent));

        var scene = Scene!;
        Detach();
        Parent = parent;
        if (parent is null) BecomeRootOf(scene);
        else parent.children.Add(this);
        SceneNode.MarkMoved(this);
        OnParentChanged();
        parent?.OnChildrenChanged();
        RefreshActivity();
    }

    /// <summary>Lets the whole tree that this node is in outlive every change of scene.</summary>
    public void MakePersistent()
    {
        if (Gone) return;
        var root = Root;
        root.Detach();
        root.BecomeRootOf(Scenes.Persistent);
    }

    public bool IsInside(Node ancestor) => this == ancestor || Parent?.IsInside(ancestor) == true;

    public void DestroyChildren()
    {
        // Those of a destroyed node are gone already, and stay listed until they are buried.
        while (!Gone && children.Count > 0) children[^1].Destroy();
    }

    public override string ToString() => Name;

    /// <summary>A child came, left, changed its index or was switched on or off.</summary>
    protected virtual void OnChildrenChanged() { }
    protected virtual void OnParentChanged() { }
    /// <summary><see cref="ActiveInTree"/> changed; called before the components hear of it.</summary>
    protected virtual void OnActiveChanged() { }
    /// <summary>The node's last moment, at the end of the frame in which it was destroyed.</summary>
    protected virtual void OnDestroy() { }

    private protected override void Vanish()
    {
        Detach();
        MarkGone();
        RefreshActivity();
    }

    private protected override void Bury()
    {
        foreach (var component in components.ToArray()) component.DestroyNow();
        EngineLog.Guard(this, static node => node.OnDestroy());
        foreach (var child in children.ToArray()) child.DestroyNow();
    }

    void MarkGone()
    {
        Gone = true;
        foreach (var component in components) component.MarkGone();
        foreach (var child in children) child.MarkGone();
    }

    void BecomeRootOf(Scene scene)
    {
        rootOf = scene;
        scene.RootList.Add(this);
    }

    void Detach()
    {
        // PERF: searched from the end, where a node that was made a moment ago stands.
        if (Siblings is { } siblings) siblings.RemoveAt(siblings.LastIndexOf(this));
        var former = Parent;
        Parent = null;
        rootOf = null;
        former?.OnChildrenChanged();
    }

    void RefreshActivity()
    {
        if (ActiveInTree == ShouldBeActive) return;
        // The whole tree has its new state before the first component hears of it.
        SpreadActivity();
        SettleComponents();
    }

    bool ShouldBeActive => Active && !Gone && Parent is not { ActiveInTree: false };

    void SpreadActivity()
    {
        if (ActiveInTree == ShouldBeActive) return;
        ActiveInTree = !ActiveInTree;
        OnActiveChanged();
        for (var i = 0; i < children.Count; i++) children[i].SpreadActivity();
    }
}

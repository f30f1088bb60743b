using Brimvale.Engine.Particles;

namespace BV;

/// <summary>Holds the raid's effects. PERF: a fight starts dozens a second, so those that are over wait here for their next turn.</summary>
public sealed partial class VFXPool : Singleton<VFXPool>
{
    readonly Dictionary<object, Stack<PooledVFX>> shelves = new(ReferenceEqualityComparer.Instance);

    /// <summary>As good as new, and not yet playing.</summary>
    public static VFX Take(Effect template)
    {
        var vfx = Take(template, static (node, effect, shelf) => new VFX(node.Attach(new Emitter(effect)), shelf));
        vfx.Reset();
        return vfx;
    }

    public static LineRendererVFX Take(Func<Beam[]> template) =>
        Take(template, static (node, beams, shelf) => new LineRendererVFX(Array.ConvertAll(beams(), node.Attach), shelf));

    static T Take<TTemplate, T>(TTemplate template, Func<SceneNode, TTemplate, Stack<PooledVFX>, T> make)
        where TTemplate : class where T : PooledVFX
    {
        var pool = Instance
            ?? throw new InvalidOperationException($"Effects need the pool that {nameof(VFXManager)}.{nameof(VFXManager.Build)} makes.");
        if (!pool.shelves.TryGetValue(template, out var shelf)) pool.shelves[template] = shelf = [];
        if (shelf.TryPop(out var spare))
        {
            spare.Node.Active = true;
            return (T)spare;
        }
        var node = pool.Node.Add(new SceneNode(typeof(T).Name));
        return node.Attach(make(node, template, shelf));
    }
}

namespace BV;

/// <summary>An effect in the raid's scene, of whatever kind.</summary>
public class VFXClass : KYRMono
{
    /// <summary>The cast that started it is over, completed or not.</summary>
    public virtual void CastCancel() { }
}

/// <summary>
/// An effect that goes back to the <see cref="VFXPool"/> when it is over. Whoever wants it later keeps its <see cref="Handle"/>.
/// </summary>
public abstract class PooledVFX(Stack<PooledVFX> shelf) : VFXClass
{
    public VFXHandle Handle => new(this, Use);

    internal int Use { get; private set; }

    protected void Release()
    {
        Use++;
        Node.Active = false;
        shelf.Push(this);
    }

    /// <summary>Counts a timer down; true in the frame in which it runs out. null: no timer.</summary>
    protected static bool RunsOut(ref float? timer)
    {
        if (!((timer -= Time.Delta) <= 0)) return false;
        timer = null;
        return true;
    }
}

/// <summary>One use of an effect. It never leads to a later use of the same object.</summary>
public readonly struct VFXHandle(PooledVFX effect, int use)
{
    /// <summary>null: it is over.</summary>
    public PooledVFX? Effect => effect.Exists() && effect.Use == use ? effect : null;
}

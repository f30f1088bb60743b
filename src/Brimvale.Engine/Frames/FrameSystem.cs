namespace Brimvale.Engine;

/// <summary>Systems are called in this order at each of their places in the frame; so the interface is drawn over the scene.</summary>
public enum SystemOrder { Backdrop, Scene, Interface, Overlay }

/// <summary>
/// Machinery that serves many nodes and has its own places in the frame: the renderer, the interface, tweens, sound.
/// <see cref="FrameLoop.Use{T}"/> makes it when it is first needed; it ends with the run, after all nodes, while the window is still open.
/// </summary>
public abstract class FrameSystem
{
    public virtual SystemOrder Order => SystemOrder.Scene;

    /// <summary>Worker threads still make something that should be in the picture; loading screens and screenshots wait for it.</summary>
    public virtual bool IsPreparing => false;

    /// <summary><see cref="Input"/> holds this frame's state; nothing has stepped yet.</summary>
    protected internal virtual void HandleInput() { }
    /// <summary>After frame steps and routines, before late steps.</summary>
    protected internal virtual void Animate() { }
    /// <summary>After late steps; also without a window.</summary>
    protected internal virtual void Layout() { }
    /// <summary>Only in frames that are shown: the one place where the graphics card may be used.</summary>
    protected internal virtual void Draw() { }
    protected internal virtual void Shutdown() { }
}

using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>A picture that follows the pointer, held at the place where it was taken.</summary>
public class DraggableMono(Picture? picture = null) : Image(picture), IDraggable
{
    public void SetDraggable(bool draggable) => Touchable = draggable;

    bool IDraggable.TakesDrag(Vector2 movement) => true;

    public virtual void BeginDrag() { }
    public virtual void Drag(Vector2 pixel, Vector2 movement) => Position += ToWorld(movement) - ToWorld(Vector2.Zero);
    public virtual void EndDrag(Vector2 unitsPerSecond) { }
}

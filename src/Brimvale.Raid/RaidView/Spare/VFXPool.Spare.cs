namespace BV;

public sealed partial class VFXPool
{
    public int InUse => Node.Children.Count - shelves.Values.Sum(shelf => shelf.Count);
}

namespace BV.UI;

public sealed partial class MapStudio
{
    public bool IsIdle => wanted.Count == 0;
}

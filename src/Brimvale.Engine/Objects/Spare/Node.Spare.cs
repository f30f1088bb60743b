namespace Brimvale.Engine;

public partial class Node
{
    public int Layer { get; set; }
}

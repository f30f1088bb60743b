namespace BV;

public sealed partial record HairStylesList
{
    public int Length => Count;
}

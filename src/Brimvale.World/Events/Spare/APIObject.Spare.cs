namespace BV;

public abstract partial class APIObject
{
    public static bool CompareAPIObjects(APIObject? x, APIObject? y) => ReferenceEquals(x, y);
}

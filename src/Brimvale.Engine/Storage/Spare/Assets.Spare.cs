namespace Brimvale.Engine;

public static partial class Assets
{
    /// <summary>All that were loaded so far.</summary>
    public static IEnumerable<object> Loaded => Known.Values.Where(asset => asset.IsValueCreated).Select(asset => asset.Value);
}

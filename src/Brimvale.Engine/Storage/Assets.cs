namespace Brimvale.Engine;

/// <summary>Data by path. An asset is defined by the function that makes it, is made when it is first loaded, and is then shared.</summary>
public static partial class Assets
{
    static readonly Dictionary<string, Lazy<object>> Known = [];

    static Assets() => FrameLoop.Resetting += Known.Clear;

    public static void Define<T>(string path, Func<T> make) where T : class => Known[path] = new Lazy<object>(make);

    /// <summary>Settings lie at the root, under the name of their class.</summary>
    public static void Define<T>(Func<T> make) where T : class => Define(typeof(T).Name, make);

    /// <summary>null: nothing of that type lies there.</summary>
    public static T? Load<T>(string path) where T : class => Known.GetValueOrDefault(path)?.Value as T;
}

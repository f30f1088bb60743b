using System.Diagnostics;
using System.Reflection;

namespace KYR;

[AttributeUsage(AttributeTargets.Class)]
public sealed class ScriptableSingletonFolderAttribute(string folder) : Attribute
{
    public string folder { get; } = folder;
}

/// <summary>Settings that are loaded from <see cref="Assets"/> on first use.</summary>
public abstract partial class ScriptableObjectSingleton<T> where T : ScriptableObjectSingleton<T>
{
    const int SlowLoadMilliseconds = 500;

    static T? instance;

    static ScriptableObjectSingleton() => FrameLoop.Resetting += Refresh;

    /// <summary>null: no such asset is defined.</summary>
    public static T? Instance => instance ?? Load();

    public static bool HasAsset => (instance ??= Assets.Load<T>(PathName())) is not null;

    public static string PathName() =>
        typeof(T).GetCustomAttribute<ScriptableSingletonFolderAttribute>() is { } place
            ? $"{place.folder}/{typeof(T).Name}"
            : typeof(T).Name;

    public static void Refresh() => instance = null;

    protected virtual void OnInstanceLoaded() { }

    static T? Load()
    {
        var path = PathName();
        EngineLog.Info($"Loading {typeof(T).Name}'s singleton instance at '{path}'");
        var watch = Stopwatch.StartNew();
        instance = Assets.Load<T>(path);
        var milliseconds = watch.ElapsedMilliseconds;

        if (instance is not null) instance.OnInstanceLoaded();
        else EngineLog.Warning($"Can't load singleton at {path}. Make sure you've created it with the right name");
        if (milliseconds > SlowLoadMilliseconds) EngineLog.Warning($"Singleton '{path}' took {milliseconds} milliseconds to load.");
        return instance;
    }
}

using System.Diagnostics.CodeAnalysis;

namespace BV;

/// <summary>Something that lives in a game context, from <see cref="BVAPI.CreateObject{T}"/> until <see cref="Destroy"/>.</summary>
public abstract partial class APIObject
{
    /// <summary>
    /// Stays set after <see cref="Destroy"/>: a raise that had begun still calls the listeners of an object destroyed meanwhile.
    /// </summary>
    public BVAPI api { get; private set; } = null!;

    public bool Allocated { get; private set; }

    /// <summary>True for an object that exists and is not destroyed.</summary>
    public static implicit operator bool([NotNullWhen(true)] APIObject? apiObject) => apiObject is { Allocated: true };

    public static void DebugLog(string message) => CoreDebug.Log(message);
    public static void DebugLogWarning(string message) => CoreDebug.LogWarning(message);
    public static void DebugLogError(string message) => CoreDebug.LogError(message);

    public void SetBVAPI(BVAPI bvAPI) => api = bvAPI;

    public void ObjectAwake()
    {
        if (api is null) throw new InvalidOperationException("You cannot awake an APIObject without a context API.");
        if (Allocated) return;
        Allocated = true;
        Awake();
    }

    public void Destroy()
    {
        if (!Allocated) return;
        OnDestroy();
        Allocated = false;
        BVAPI.ReturnObject(this);
    }

    protected virtual void Awake() { }
    protected virtual void OnDestroy() { }
}

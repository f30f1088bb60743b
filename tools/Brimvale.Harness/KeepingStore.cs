using System.Text;

namespace Brimvale.Harness;

/// <summary>An object store in memory. Any thread may use it.</summary>
public sealed class KeepingStore : IObjectStore
{
    readonly SortedDictionary<string, string> objects = new(StringComparer.Ordinal);

    public string Host => "store.test";

    /// <summary>Whether the next put may go ahead, and when; null: at once.</summary>
    public Func<CancellationToken, Task<bool>>? Mood { get; set; }

    /// <summary>The objects are kept, but nobody hears of it.</summary>
    public bool LosesAnswers { get; set; }

    /// <summary>In the order of their keys.</summary>
    public List<string> Contents
    {
        get { lock (objects) return [.. objects.Values]; }
    }

    public async Task<bool> Put(string key, ReadOnlyMemory<byte> content, CancellationToken cancellation)
    {
        if (Mood is not null && !await Mood(cancellation)) return false;
        lock (objects) objects[key] = Encoding.UTF8.GetString(content.Span);
        return !LosesAnswers;
    }
}

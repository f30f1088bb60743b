using System.Collections.Concurrent;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>A place to fight in: its mood, and how to make its scenery.</summary>
/// <param name="build">Takes how lush to be: 1 for a graphics card, about a third where the processor draws. Runs on a worker thread.</param>
public sealed class Arena(string name, Func<float, Scenery> build)
{
    const float LightLushness = 0.33f;

    readonly ConcurrentDictionary<RenderProfile, Task<Scenery>> built = [];

    public static IReadOnlyList<Arena> All => field ??= [Clearing.Arena, .. StandIns.Select(Clearing.Arena.As)];

    // Not sculpted yet: they show the clearing.
    static string[] StandIns => ["jungle-throne", "frost-pass", "frost-hall", "ember-mine", "ember-forge"];

    Arena As(string other) => new(other, build) { Lighting = Lighting };

    public string Name { get; } = name;
    public required Lighting Lighting { get; init; }
    public PostProcessing PostProcessing { get; init; } = new();

    public static Arena? Named(string name) => All.FirstOrDefault(arena => arena.Name == name);

    /// <summary>Builds the scenery for the current profile in the background, once.</summary>
    public Task<Scenery> Load() =>
        built.GetOrAdd(RenderQuality.Current.Profile, profile => Task.Run(() => build(profile == RenderProfile.Full ? 1 : LightLushness)));
}

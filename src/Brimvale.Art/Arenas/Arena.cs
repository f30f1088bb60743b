using System.Collections.Concurrent;
using Brimvale.Art.Arenas.Building;
using Brimvale.Engine;
using Brimvale.Engine.Rendering;

namespace Brimvale.Art.Arenas;

/// <summary>A place to fight in: its mood, and how to make its scenery.</summary>
public sealed class Arena
{
    readonly ConcurrentDictionary<RenderProfile, Task<Scenery>> built = [];
    readonly Action<Site> sculpt;

    internal Arena(string name, Action<Site> sculpt)
    {
        Name = name;
        this.sculpt = sculpt;
    }

    /// <summary>The same place in another light. Both share one scenery, so this one takes neither time nor memory.</summary>
    internal Arena(string name, Arena place) : this(name, place.sculpt) => built = place.built;

    public static IReadOnlyList<Arena> All => field ??=
    [
        Clearing.Arena, Clearing.Glade, BananaThrone.Arena, MittenPass.Arena, MittenPass.Hamlet, Icebox.Arena,
        CinderMine.Arena, CinderMine.Grotto, BigOven.Arena,
    ];

    /// <summary>All places, and those of <see cref="Moods"/>.</summary>
    public static IReadOnlyList<Arena> InEveryLight => field ??= [.. All, .. Moods.All];

    /// <summary>Where every arena has a landmark: the main one at the way out, then the others from left to right.</summary>
    public static IReadOnlyList<Vector3> Landmarks { get; } =
    [
        Plan.Polar(0, Plan.LandmarkZ), .. ((int[])[-2, -1, 1, 2]).Select(step => Plan.Polar(step * Plan.LandmarkStep, Plan.LandmarkRadius)),
    ];

    public string Name { get; }
    public required Lighting Lighting { get; init; }
    public PostProcessing PostProcessing { get; init; } = new();

    public static Arena? Named(string name) => InEveryLight.FirstOrDefault(arena => arena.Name == name);

    /// <summary>Builds the scenery for the current profile in the background, once.</summary>
    public Task<Scenery> Load() => built.GetOrAdd(RenderQuality.Current.Profile, profile => Workers.Run(() => Build(profile)));

    public Scenery Build(RenderProfile profile) => Site.Build(profile, sculpt);
}

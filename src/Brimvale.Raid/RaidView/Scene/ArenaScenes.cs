using Brimvale.Art.Arenas;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>What is applied when an arena's scene has loaded.</summary>
public sealed record RaidSceneDataScriptable(string sceneName, ScriptableLightingSettings scriptableLightingSettings,
    PostProcessing postProcessingProfile);

/// <summary>One scene for each arena, under the arena's name.</summary>
public static class ArenaScenes
{
    public static List<RaidSceneDataScriptable> Data =>
        [.. Arena.InEveryLight.Select(
            arena => new RaidSceneDataScriptable(arena.Name, ScriptableLightingSettings.Of(arena.Lighting), arena.PostProcessing))];

    /// <summary>A load is done only once workers have made the scenery and its monsters. Without a window the scenes are empty.</summary>
    public static void Define()
    {
        foreach (var arena in Arena.InEveryLight)
            if (Window.IsOpen) Scenes.Define(arena.Name, () => arena.Load().Result.Instantiate(),
                () => Task.WhenAll(arena.Load(), MonsterTemplate.Preload(arena.Name)));
            else Scenes.Define(arena.Name, () => { });
    }

    /// <summary>Workers begin with what a raid there most likely leads through; the server may still draw another variant.</summary>
    public static void PrepareFor(RaidGate gate, ObjectMapper catalogue)
    {
        var arenas = gate.GetRaidInstanceGateDataFromIndex(0).Data(catalogue).RaidArenaDataIDs;
        foreach (var scene in arenas.SelectMany(arena => catalogue.Require<RaidArenaData>(arena).associatedScenes ?? []).Distinct())
            if (Scenes.IsDefined(scene)) Scenes.Prepare(scene);
    }
}

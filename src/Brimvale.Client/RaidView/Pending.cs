using Brimvale.Art.Arenas;
using Brimvale.Engine;
using Brimvale.Engine.Rendering;
using BV.CharacterCusto;
using BV.Gameplay;
using KYR;

namespace BV;

// Stand-ins that show an empty arena, until the raid's views take their place.
#pragma warning disable CA1822
public interface ICombatCamera;
public sealed class Player : Singleton<Player>;
public sealed class Podium { public void DisplayPodium() => SingletonBVAPI.Events.podiumDisplayed.Invoke(); }
public sealed class GameCamera : Singleton<GameCamera> { public void SetProstProcessingProfile(PostProcessing profile) { } }
public sealed class CharacterBehaviour : Component { public void Initialize(Character character) { } }
public sealed class CharacterAppearance : Component { public void ApplyCustomization(CharacterBodyCusto body, EquipmentAppearanceSet set, int role) { } }
public sealed class EquipmentAppearanceSet { public static EquipmentAppearanceSet FromData(EquipmentAppearanceSetData data, CharacterBodyGender gender) => new(); }
public sealed record ScriptableLightingSettings(Lighting Lighting) { public void SetSceneLightingParameters() => Lighting.Current = Lighting; }
public sealed record RaidSceneDataScriptable(string sceneName, ScriptableLightingSettings scriptableLightingSettings, PostProcessing postProcessingProfile);

public sealed class RaidViewBlackOverlay
{
    public void FadeIn(float seconds, Action? finished) => finished?.Invoke();
    public void FadeOut(float seconds, Action? finished) => finished?.Invoke();
    public void ForceToBlack() { }
}

public static class CharacterTemplates
{
    public static CharacterBehaviour Hero(bool female) => new SceneNode().Attach<CharacterBehaviour>();
    public static CharacterBehaviour Monster(int behaviourID) => Hero(false);
}

public static class ArenaScenes
{
    public static void Define()
    {
        foreach (var arena in Arena.All) Scenes.Define(arena.Name, () => arena.Load().Result.Instantiate(), arena.Load);
    }
}

public sealed class RaidStage
{
    public Podium podium { get; } = new();
    public RaidViewBlackOverlay blackOverlay { get; } = new();
    public List<RaidSceneDataScriptable> raidSceneDataScriptables { get; } = [.. Arena.All.Select(a => new RaidSceneDataScriptable(a.Name, new(a.Lighting), a.PostProcessing))];

    public static Task Preload(TeamMate[] teamMates) => Task.CompletedTask;

    public static RaidStage Build()
    {
        new SceneNode { Position = new(0, 6.5f, -12.5f), Rotation = Rotations.Euler(27, 0, 0) }.Attach<Camera>();
        return new();
    }
}

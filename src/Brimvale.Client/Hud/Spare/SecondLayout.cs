using Brimvale.Engine.Rendering;

namespace HUD;

/// <summary>
/// A raid with other controls, other life bars and another camera. The developer menu chooses it, for the raids that begin after that.
/// </summary>
public static class SecondLayout
{
    static SecondLayout() => FrameLoop.Resetting += () => IsChosen = false;

    /// <summary>Asked once, while a raid's scene is built. The guided first raids know the usual controls alone.</summary>
    public static bool IsChosen { get => field && !RunState.CurrentlyInOnBoarding; set; }

    [CheatFunction(CheatCategory.InGame, autoClose: true, CustomMenuDisplay = nameof(ShowChoice))]
    public static void SwitchRaidLayout() => IsChosen = !IsChosen;

    static string ShowChoice() => IsChosen ? "Raid layout: second" : "Raid layout: usual";

    /// <summary>Whatever moves <see cref="GameCamera"/>, in the fight and between two fights.</summary>
    public static void AddCameras(SceneNode root, Camera camera) => RaidStage.AddCameras(root, camera);

    public static void AddControls(Canvas canvas)
    {
        AddLifebars(canvas);
        RaidHud.AddWidget<WorldQTEManager>(canvas);
        AddDecks(canvas);
    }

    /// <summary>What shows the characters, and has the player aim at them.</summary>
    static void AddLifebars(Canvas canvas)
    {
        RaidHud.AddWidget<TouchHitBoxManager>(canvas);
    }

    /// <summary>Spells, mana, potions and the word that the hero is ready.</summary>
    static void AddDecks(Canvas canvas)
    {
    }
}

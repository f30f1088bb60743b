/*
 * Builds the stage, the HUD, the sounds and the node whose GameSchedulerView holds the stage.
 */
using Brimvale.Engine.Rendering;
using HUD;

namespace Brimvale.Raid;

/// <summary>All that stays from a raid's first arena to its last.</summary>
public static partial class RaidScene
{
    public static void Build()
    {
        Action<SceneNode, Camera> addCameras = RaidStage.AddCameras;
        Action<Canvas> addControls = RaidHud.AddControls;
        // Has to precede both builds, since it may replace either delegate; a partial method
        // without a body leaves the defaults.
        ChooseOtherLayout(ref addCameras, ref addControls);
        var stage = RaidStage.Build(addCameras);
        RaidHud.Build(addControls);
        RaidSounds.Build();
        new SceneNode("Raid").Attach(new GameSchedulerView { Stage = stage, deadPanel = new DeadPanel() });
    }

    static partial void ChooseOtherLayout(ref Action<SceneNode, Camera> addCameras, ref Action<Canvas> addControls);
}

using HUD;

namespace Brimvale.Raid;

/// <summary>All that stays from a raid's first arena to its last.</summary>
public static class RaidScene
{
    public static void Build()
    {
        bool second = SecondLayout.IsChosen;
        var stage = RaidStage.Build(second ? SecondLayout.AddCameras : RaidStage.AddCameras);
        RaidHud.Build(second ? SecondLayout.AddControls : RaidHud.AddControls);
        RaidSounds.Build();
        new SceneNode("Raid").Attach(new GameSchedulerView { Stage = stage, deadPanel = new DeadPanel() });
    }
}

using Brimvale.Client.Audio;
using HUD;

namespace Brimvale.Client.Session;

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

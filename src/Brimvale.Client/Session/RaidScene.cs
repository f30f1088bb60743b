using Brimvale.Client.Audio;

namespace Brimvale.Client.Session;

/// <summary>All that stays from a raid's first arena to its last.</summary>
public static class RaidScene
{
    public static void Build()
    {
        var stage = RaidStage.Build();
        HUD.RaidHud.Build();
        RaidSounds.Build();
        new SceneNode("Raid").Attach(new GameSchedulerView { Stage = stage, deadPanel = new DeadPanel() });
    }
}

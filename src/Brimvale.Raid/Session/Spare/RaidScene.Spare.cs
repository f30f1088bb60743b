using Brimvale.Engine.Rendering;
using HUD;

namespace Brimvale.Raid;

public static partial class RaidScene
{
    static partial void ChooseOtherLayout(ref Action<SceneNode, Camera> addCameras, ref Action<Canvas> addControls)
    {
        if (!SecondLayout.IsChosen) return;
        addCameras = SecondLayout.AddCameras;
        addControls = SecondLayout.AddControls;
    }
}

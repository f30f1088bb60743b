using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>For sculptors: logs the bones of a part whenever its flag is set.</summary>
public sealed class SkinnedMeshRendererDebugger : Component
{
    public SkinnedMeshRenderer? skinnedMeshRenderer;
    public bool debugBones;

    protected override void Step()
    {
        if (!debugBones) return;
        debugBones = false;
        if (skinnedMeshRenderer is null) EngineLog.Warning("Please specify a SkinnedMeshRenderer to debug its bones ID.");
        else foreach (var bone in Enum.GetValues<Bone>())
            EngineLog.Info($"{(int)bone} {bone} at {skinnedMeshRenderer.Figure.Kind.Skeleton[bone]}");
    }
}

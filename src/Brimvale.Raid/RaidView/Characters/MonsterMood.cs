using Brimvale.Art.Figures;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>Shuts the eyes of a fallen monster.</summary>
sealed class MonsterMood(CharacterBehaviour view, SkinnedMeshRenderer body) : Component
{
    bool shut;

    protected override void Step()
    {
        bool fallen = view.animator?.StateOf(CharacterAnimations.FateLayer) == CharacterAnimations.Dead;
        if (fallen == shut) return;
        shut = fallen;
        body.SetShapeWeight((int)FaceShape.BlinkL, shut ? 100 : 0);
    }
}

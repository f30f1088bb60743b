using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>
/// In a fight the player's hero and its target wear a line in the colour of their ring, and show as silhouettes through whatever hides
/// them.
/// </summary>
public sealed class LeadMarks : Component
{
    const float FadeSeconds = 0.15f;
    /// <summary>A figure that looks this much taller than another cannot be lost behind it.</summary>
    const float Dwarfing = 1.7f;

    protected override LateOrder LateOrder => LateOrder.Interface;

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player || GameCamera.Instance is not { } camera) return;
        bool fighting = SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        var target = CharacterBehaviour.FindCharacterBehaviourFromCharacter(player.currentTarget);
        bool targetOnTop = target != null && IsAtRisk(target, hero, camera.GetPosition());

        var views = CharacterBehaviour.characterBehaviourList;
        for (int i = 0; i < views.Count; i++)
        {
            var view = views[i];
            if (view.myCharacter is not { Allocated: true } character) continue;
            var color = view == hero ? GroundMarkers.Own : character.IsTeamHero ? GroundMarkers.Friend : GroundMarkers.Foe;
            bool leads = fighting && !character.isDead && (view == hero || view == target);
            // Nothing hides a boss, and his silhouette would only stain those who stand before him.
            Mark(view, color, leads, layer: character.isBoss ? 0 : !leads ? 0 : view == target == targetOnTop ? 2 : 1);
        }
    }

    /// <summary>Of the two leads only one can show through the other: the one that could be lost behind it.</summary>
    static bool IsAtRisk(CharacterBehaviour one, CharacterBehaviour other, Vector3 eye)
    {
        var own = Vector3.Distance(eye, one.GetFeetPosition());
        var others = Vector3.Distance(eye, other.GetFeetPosition());
        float taller = one.UITargetBounds.Y / own / (other.UITargetBounds.Y / others);
        return own > others ? taller < Dwarfing : taller * Dwarfing < 1;
    }

    static void Mark(CharacterBehaviour view, Vector3 color, bool leads, int layer)
    {
        foreach (var part in view.renderers)
        {
            float strength = Math.Clamp(part.Overrides.Contour.a + (leads ? Time.Delta : -Time.Delta) / FadeSeconds, 0, 1);
            part.Overrides.Contour = color.ToColor().WithAlpha(strength);
            part.Overrides.Silhouette = strength > 0 ? layer : 0;
        }
    }
}

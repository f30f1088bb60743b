using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>In a fight the player's hero and its target wear a line in the colour of their ring, and effects only tinge them.</summary>
public sealed class LeadMarks : Component
{
    const float FadeSeconds = 0.15f;

    protected override LateOrder LateOrder => LateOrder.Interface;

    protected override void LateStep()
    {
        if (Player.Instance is not { myCharacterBehaviour: { } hero } player) return;
        bool fighting = SingletonBVAPI.API.gameScheduler is { phase: GameScheduler.Phase.Combat, RaidFinished: false };
        var views = CharacterBehaviour.characterBehaviourList;
        for (int i = 0; i < views.Count; i++)
        {
            if (views[i] is not { myCharacter: { Allocated: true } character } view) continue;
            var color = view == hero ? GroundMarkers.Own : character.IsTeamHero ? GroundMarkers.Friend : GroundMarkers.Foe;
            Mark(view, color, fighting && !character.isDead && (view == hero || character == player.currentTarget));
        }
    }

    static void Mark(CharacterBehaviour view, Vector3 color, bool leads)
    {
        foreach (var part in view.renderers)
        {
            float strength = Math.Clamp(part.Overrides.Contour.a + (leads ? Time.Delta : -Time.Delta) / FadeSeconds, 0, 1);
            part.Overrides.Contour = color.ToColor().WithAlpha(strength);
            // PERF: a boss fills much of the picture, and no effect hides him.
            part.Overrides.StandsOut = !view.myCharacter!.isBoss;
        }
    }
}

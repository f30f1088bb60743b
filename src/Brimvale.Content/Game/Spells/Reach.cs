namespace Brimvale.Content.Game;

/// <summary>How far spells work, in game units from centre to centre.</summary>
static class Reach
{
    /// <summary>Enough for a hero and a boss to reach each other round their bellies.</summary>
    public const int Arm = 360;

    public const int WholeArena = 2 * GroundPlan.Radius + 200;

    /// <summary>For a spell that takes its caster to a foe: without it, the one would come down inside the other.</summary>
    public static readonly SpellIntValue LandsBefore = new(BV.Gameplay.Spell.WhenNotDraggedTargetPositionForwardOffsetKey, -1);
}

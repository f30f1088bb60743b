namespace HUD;

/// <summary>Where a spell goes that the player taps.</summary>
static class Aim
{
    /// <summary>Null without the target that the spell needs.</summary>
    /// <param name="keepsOff">An edge of the target lies farther out by the caster's own radius.</param>
    public static SpellCast? Cast(CharacterDeck deck, int slot, bool keepsOff = false)
    {
        if (Player.Instance is not { myCharacter: { } caster } player || deck.GetSpell(slot) is not { } spell) return null;
        var target = spell.CastTypeIsSelf() ? caster : player.currentTarget;
        int side = spell.CastTypeIsGround() ? Math.Sign(spell.WhenNotDraggedTargetPositionForwardOffset) : 0;
        if (target is null && (side != 0 || !spell.CastTypeIsGround())) return null;

        var position = target?.localGamePosition ?? Vector3i.zero;
        if (side != 0) position += ToFarEdge(caster, target!, target!.Radius + (keepsOff ? caster.Radius : 0)) * side;
        return new SpellCast(deck, target, position, slot, SingletonBVAPI.API.gameScheduler.CurrentTick);
    }

    /// <summary>From the target's centre to its edge that lies away from the caster.</summary>
    static Vector3i ToFarEdge(Character caster, Character target, int radius)
    {
        var way = target.localGamePosition - caster.localGamePosition;
        return way.intMagnitude == 0 ? Vector3i.zero : way * radius / way.intMagnitude;
    }
}

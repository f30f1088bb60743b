namespace Brimvale.Dev.Balance;

/// <summary>Presses any button that is lit, and then thinks for some seconds. Targets, markers and potions are for others.</summary>
public class Presser(BVAPI api, CareerType career, Random dice, int shortestPause, int longestPause) : StandIn(api, career)
{
    int nextCastTick;

    protected Random Dice => dice;

    protected override void Fight()
    {
        if (Now < nextCastTick || Me.IsCastingSpell()) return;
        var slot = dice.Next(Me.combatDeck.DeckLength);
        var target = Me.combatDeck.GetSpell(slot)!.CastTypeIsSelf() ? Me : Me.currentTarget;
        if (target is null || !Me.IsAbleToCastCombatSpell(slot, target)) return;

        CastCombatSpell(slot, target);
        nextCastTick = Now + dice.Next(shortestPause, longestPause + 1) * Api.gameParameters.ticksPerSecond;
    }
}

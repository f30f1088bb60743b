namespace Brimvale.Dev.Balance;

/// <summary>
/// Somebody in their first quarter of an hour: presses any button that is lit, half as often as the AI does,
/// and has yet to find out about targets, markers and potions.
/// </summary>
public sealed class Newcomer(BVAPI api, CareerType career, Random dice) : StandIn(api, career)
{
    const int ShortestPauseSeconds = 4, LongestPauseSeconds = 9;

    int nextCastTick;

    protected override void Fight()
    {
        if (Now < nextCastTick || Me.IsCastingSpell()) return;
        var slot = dice.Next(Me.combatDeck.DeckLength);
        var target = Me.combatDeck.GetSpell(slot)!.CastTypeIsSelf() ? Me : Me.currentTarget;
        if (target is null || !Me.IsAbleToCastCombatSpell(slot, target)) return;

        CastCombatSpell(slot, target);
        nextCastTick = Now + dice.Next(ShortestPauseSeconds, LongestPauseSeconds + 1) * Api.gameParameters.ticksPerSecond;
    }
}

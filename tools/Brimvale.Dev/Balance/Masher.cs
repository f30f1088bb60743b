namespace Brimvale.Dev.Balance;

/// <summary>Hits a random spell's key twice a second. Targets, markers and potions are for others.</summary>
public sealed class Masher(BVAPI api, CareerType career, Random dice) : StandIn(api, career)
{
    const int PauseTicks = 10;

    protected override void Fight()
    {
        if (Now % PauseTicks != 0) return;
        var slot = dice.Next(Me.combatDeck.DeckLength);
        var target = Me.combatDeck.GetSpell(slot)!.CastTypeIsSelf() ? Me : Me.currentTarget;
        if (target is not null && Me.IsAbleToCastCombatSpell(slot, target)) CastCombatSpell(slot, target);
    }
}

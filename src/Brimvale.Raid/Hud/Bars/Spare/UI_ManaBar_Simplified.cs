namespace HUD;

/// <summary>A mana bar that needs nobody: it hears of every cast.</summary>
public sealed class UI_ManaBar_Simplified : ManaGauges
{
    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.playerWantsToCastSpell, cast => { if (IsMine(cast)) SetGaugeCrunch(CostOf(cast)); });
        this.Listen(Events.castingSpell, cast => { if (IsMine(cast)) SetGaugeCrunch(0); });
    }

    static int CostOf(SpellCast cast) =>
        cast.deck.GetSpell(cast.spellIndex)?.GetManaCostAtRank(cast.deck.GetSpellRank(cast.spellIndex)) ?? 0;
    static bool IsMine(SpellCast cast) => Hero?.IsOwnerOfCharacterDeck(cast.deck) == true;
}

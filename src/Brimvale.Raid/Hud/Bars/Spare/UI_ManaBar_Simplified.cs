namespace HUD;

/// <summary>A mana bar that needs nobody: it hears of every cast.</summary>
public sealed class UI_ManaBar_Simplified : ManaGauges
{
    protected override void OnEnable()
    {
        base.OnEnable();
        this.Listen(Events.playerCastChanged, cast =>
        {
            if (HeroCast is { Stage: not CastStage.Finished } known) SetGaugeCrunch(known.Stage == CastStage.Wished ? CostOf(cast) : 0);
        });
    }

    static int CostOf(SpellCast cast) =>
        cast.deck.GetSpell(cast.spellIndex)?.GetManaCostAtRank(cast.deck.GetSpellRank(cast.spellIndex)) ?? 0;
}

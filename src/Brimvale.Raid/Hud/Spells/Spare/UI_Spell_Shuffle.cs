namespace HUD;

/// <summary>A spell for the target, whose cost the mana bar marks. A shuffled deck deals another one after each cast.</summary>
public class UI_Spell_Shuffle(UI_SpellsPanel panel, int slot) : UI_Spell_Deck(panel, slot)
{
    /// <summary>The slot keeps its spell.</summary>
    protected bool isStaticDeck { get; init; }

    protected override bool PlayerIsAbleToCastSpell() => Player.Instance?.IsAbleToCastCombatSpell(spellID) == true;
    protected override SpellCast? WishedCast() => MyDeck() is { } deck ? Aim.Cast(deck, spellID, keepsOff: true) : null;

    protected override void ShowCost(bool shown)
    {
        if (UI_ManaBar.Instance is not { } bar) return;
        if (!shown) bar.CancelManaUp();
        bar.SetGaugeCrunch(shown ? GetIntDisplayValue() : 0);
    }

    protected override void OnSpellCasted(SpellInDeck ended)
    {
        if (isStaticDeck && IsMine(ended)) FadeInNewSpell(spell!);
    }

    protected override void Step()
    {
        base.Step();
        if (cooldown && Hero is { } hero) manaIcon.FillAmount = (hero.mana + hero.currentManaRefillPercentage) / GetIntDisplayValue();
    }
}

/// <summary>The same for a deck that is never shuffled.</summary>
public sealed class UI_Spell_Static : UI_Spell_Shuffle
{
    public UI_Spell_Static(UI_SpellsPanel panel, int slot) : base(panel, slot) => isStaticDeck = true;
}

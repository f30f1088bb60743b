/*
 * Reports the deck's isCasting flag to callers outside the class.
 */
namespace HUD;

public sealed partial class UI_SpellDeck
{
    public bool IsCastingASpell() => isCasting;
}

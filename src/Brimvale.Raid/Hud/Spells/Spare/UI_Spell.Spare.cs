/*
 * Gives the cancelling of a cool-down a public name.
 */
namespace HUD;

public sealed partial class UI_Spell
{
    public void ResetSpell() => CancelSpellCoolDown();
}

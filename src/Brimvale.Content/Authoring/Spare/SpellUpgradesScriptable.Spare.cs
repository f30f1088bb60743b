/*
 * Answers true once a spell is set, and false while it is null.
 */
namespace Brimvale.Content.Authoring;

public sealed partial class SpellUpgradesScriptable
{
    public bool HideSpellUpgradesCosts() => spell is not null;
}

/*
 * Tells whether a spell has no upgrades; a null cost array counts as none.
 */
namespace BVModels;

public sealed partial class SpellUpgrades
{
    public bool IsEmpty() => GetNbOfUpgrades() == 0;
}

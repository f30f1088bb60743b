/*
 * Duplicates a character's infos, with decksIDs taken through GetCopy, since with alone carries it
 * over as is.
 */
namespace BV.Gameplay;

public sealed partial class CombatArea
{
    public partial record struct CharacterInfos
    {
        public readonly CharacterInfos CreateCopy() => this with { decksIDs = decksIDs.GetCopy() };
    }
}

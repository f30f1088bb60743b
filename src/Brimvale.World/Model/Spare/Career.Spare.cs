using BV;

namespace BVModels;

public sealed partial class Career
{
    public string Name => Type.ToString();

    /// <summary>The deck's spells in their places; null for one that the catalogue lacks.</summary>
    public List<Spell?> GetCombatSpells(BVAPI api) => SpellsDeck.ConvertAll(api.GetMappedObject<Spell>);
}

namespace BV;

public sealed partial class SpellDeckController
{
    public int GetSpellCount() => deck.Count;

    public GPSpellData[] GetSpellDeckIds()
    {
        deck.ForEach(id => EngineLog.Info($"GetSpellDeckIds:Spell id.{id}"));
        return [.. deck.Select(id => new GPSpellData { spellID = id })];
    }
}

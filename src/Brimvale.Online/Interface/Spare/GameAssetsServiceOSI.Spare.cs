/*
 * Gives direct access to game data: spell upgrades come from Source, the rest from Tables.
 */
namespace KYR.Online;

public sealed partial class GameAssetsServiceOSI
{
    public SpellUpgrades? GetSpellUpgradesForSpell(int spellID) => Source.GetSpellUpgradesForSpell(spellID);
    public GameParameters GetGameParameters() => Tables.Parameters;
    public AllResources GetAllResources() => Tables.Resources;
    public ObjectMapper GetCurrentObjectMapper() => Tables.Catalogue;
}

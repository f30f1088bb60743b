using static BVModels.ProfileDatabaseAction;

namespace KYR.Online;

public sealed class CareerPlugin() : ServicePlugin<CareerServices>(Routes.Career.Plugin, scene => new(scene));

/// <summary>Spells and equipment are named by their identifiers in decimal.</summary>
public sealed partial class CareerServices(Scene scene)
{
    public Task<bool> SpellsDeckActions(CareerType career, string spellId, ProfileDatabaseAction action, byte arg0, byte arg1) =>
        scene.Call(Routes.Career.SpellDeckActions).With(career).With(spellId).With(action).With(arg0).With(arg1).Answer<bool>();

    public Task<bool> AddSpellToDeck(CareerType career, string spellId) => SpellsDeckActions(career, spellId, Add, 0, 0);
    public Task<bool> ReplaceSpellInDeck(CareerType career, string spellId, int index) =>
        SpellsDeckActions(career, spellId, Replace, (byte)index, 0);

    // Cheats

    public Task<int> SetLevel(CareerType career, int level, string? secretKey) =>
        scene.Call(Routes.Career.LevelActions).With(career).With(level).With(secretKey).Answer<int>();
}

using static BVModels.ProfileDatabaseAction;

namespace KYR.Online;

public sealed class CareerPlugin() : ServicePlugin<CareerServices>(Routes.Career.Plugin, scene => new(scene));

/// <summary>Spells and equipment are named by their identifiers in decimal.</summary>
public sealed class CareerServices(Scene scene)
{
    public Task<bool> SpellsDeckActions(CareerType career, string spellId, ProfileDatabaseAction action, byte arg0, byte arg1) =>
        scene.Call(Routes.Career.SpellDeckActions).With(career).With(spellId).With(action).With(arg0).With(arg1).Answer<bool>();

    public Task<bool> AddSpellToDeck(CareerType career, string spellId) => SpellsDeckActions(career, spellId, Add, 0, 0);
    public Task<bool> RemoveSpellFromDeck(CareerType career, string spellId) => SpellsDeckActions(career, spellId, Remove, 0, 0);
    public Task<bool> ReplaceSpellInDeck(CareerType career, string spellId, int index) =>
        SpellsDeckActions(career, spellId, Replace, (byte)index, 0);

    public Task<bool> EquipmentActions(CareerType career, string equipmentId, ProfileDatabaseAction action) =>
        scene.Call(Routes.Career.EquipmentActions).With(career).With(equipmentId).With(action).Answer<bool>();

    public Task<bool> AddToEquipment(CareerType career, string equipmentId) => EquipmentActions(career, equipmentId, Add);
    public Task<bool> RemoveFromEquipment(CareerType career, string equipmentId) => EquipmentActions(career, equipmentId, Remove);

    public Task<CareerDTO?> AskCareer(CareerType career, CareerType askedCareerType) =>
        scene.Call(Routes.Career.AskCareer).With(career).With(askedCareerType).Answer<CareerDTO?>();

    // Cheats

    public Task<int> XpActions(CareerType career, int xpAmount, string? secretKey) =>
        scene.Call(Routes.Career.XpActions).With(career).With(xpAmount).With(secretKey).Answer<int>();

    public Task<int> AddXp(CareerType career, int xpAmount, string? secretKey) => XpActions(career, xpAmount, secretKey);
    public Task<int> RemoveXp(CareerType career, int xpAmount, string? secretKey) => XpActions(career, -xpAmount, secretKey);

    public Task<int> SetLevel(CareerType career, int level, string? secretKey) =>
        scene.Call(Routes.Career.LevelActions).With(career).With(level).With(secretKey).Answer<int>();
}

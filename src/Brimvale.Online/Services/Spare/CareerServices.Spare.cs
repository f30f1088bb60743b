/*
 * Adds deck, equipment and experience calls to the career service. The short helpers delegate to a
 * general action method, choosing Add or Remove, which the static using brings in by name. The
 * server's answer passes through unchanged.
 */
using static BVModels.ProfileDatabaseAction;

namespace KYR.Online;

public sealed partial class CareerServices
{
    /// <summary>
    /// The two trailing arguments are passed as 0 for a removal.
    /// </summary>
    public Task<bool> RemoveSpellFromDeck(CareerType career, string spellId) => SpellsDeckActions(career, spellId, Remove, 0, 0);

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
    /// <summary>
    /// Removal is an addition with the sign turned: an amount of 50 is sent as -50 on the same
    /// route.
    /// </summary>
    public Task<int> RemoveXp(CareerType career, int xpAmount, string? secretKey) => XpActions(career, -xpAmount, secretKey);
}

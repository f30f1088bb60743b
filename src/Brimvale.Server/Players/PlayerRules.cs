using BV.CharacterCusto;
using Profiles;
using Veltrane;

namespace Brimvale.Server.Players;

/// <summary>
/// What a player may do, for the length of one call. Every argument comes from the client and is checked here.
/// A request that the rules do not allow answers false where its route has such an answer, and else throws <see cref="ClientException"/>.
/// </summary>
/// <param name="luck">What chests hold, and which offers a day brings.</param>
public sealed partial class PlayerRules(string userId, PlayerState state, GameTables data, DateTime utcNow, Random luck)
{
    Profile Profile => state.Profile ?? throw new ClientException("Create a profile first.");
    Character Hero => Profile.Hero;
    ProfileInitializationData Start =>
        data.Parameters.profileInitializationData ?? throw new GameDataException("There is no starting profile.");

    public PlayerProfileDTO? GetProfile() => state.Profile?.Hero.ToProfileDTO(Profile.Id, userId);

    public PlayerProfileDTO CreateProfile(string? name, CareerType firstCareer)
    {
        if (state.Profile is not null) throw new ClientException("This player has a profile already.");
        if (!HeroName.IsValid(name)) throw new ClientException($"A name has 1 to {HeroName.MaxLength} visible characters.");
        if (!Enum.IsDefined(firstCareer)) throw new ClientException("There is no such career.");

        state.Profile = new() { Id = Guid.NewGuid().ToString("N") };
        Hero.Name = name;
        Hero.GlobalLevel = Start.initialGlobalLevel;
        Hero.GlobalXP = Start.initialGlobalXP;
        foreach (var type in Career.AllTypes) Hero.ReadOnlyCareers[type] = NewCareer(type);
        Hero.SetActiveCareer(firstCareer);
        Earn(Start.initialSoftCurrency, Start.initialHardCurrency);
        Start.GetInitialResources().ForEach(given => GiveResource(given.resourceID, given.amount));
        foreach (var chest in Start.GetInitialChests().Take(Inventory.chestSlots)) Hero.Inventory.GiveChest(new() { chestDataID = chest });
        ResetEquipment();
        return GetProfile()!;
    }

    /// <summary>The name confirms which hero is meant.</summary>
    public bool DeleteProfile(string? name)
    {
        if (state.Profile is null || Hero.Name != name) return false;
        state.Profile = null;
        state.Body = null;
        return true;
    }

    public CharacterBodyCusto? GetBody() => state.Body;

    public bool SaveBody(CharacterBodyCusto? body)
    {
        if (body is null || !Exists(body)) return false;
        state.Body = body;
        return true;
    }

    Career NewCareer(CareerType type) => new()
    {
        Type = type,
        Rank = Start.GetInitialRankForCareer(type),
        Xp = data.Levels.GetRequiredExperienceToPassCareerLevel(Start.GetInitialRankForCareer(type) - 1),
        SpellsDeck = [.. data.Parameters.GetStartCombatDeckForCareer(type, data.Catalogue).Select(spell => spell.spellID)],
    };

    // Other players' games draw this body, so it must be one that they know.
    static bool Exists(CharacterBodyCusto body) =>
        Enum.IsDefined(body.GetGender())
        && Enum.IsDefined((AllSkinColors)body.SkinColor) && Enum.IsDefined((AllHairColors)body.HairColor)
        && Enum.IsDefined((EyesColors)body.EyesColor)
        && (body.IsMale() ? IsStyle<AllMaleHairStyles>(body.HairStyleID) : IsStyle<AllFemaleHairStyles>(body.HairStyleID))
        && IsStyle<AllFacialHairStyles>(body.FacialHairStyleID);

    static bool IsStyle<TStyles>(int id) where TStyles : struct, Enum =>
        id >= CharacterBodyCusto.Bare && id < Enum.GetValues<TStyles>().Length - 1;
}

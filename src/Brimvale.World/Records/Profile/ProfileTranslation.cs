using Character = BVModels.Character;

namespace Profiles;

/// <summary>Between the profile's records and the model. A record that makes no whole hero is refused.</summary>
public static partial class TranslateData
{
    /// <param name="itemsDeckOf">The records carry no potions: every career gets its default ones.</param>
    /// <param name="context">Hears of the currencies as they are set.</param>
    public static Character ToCharacter(
        this PlayerProfileDTO profile, Func<CareerType, List<GPSpellData>> itemsDeckOf, BV.BVAPI? context = null)
    {
        var careers = (profile.Careers ?? []).ToCareers(itemsDeckOf);
        if (!careers.ContainsKey(profile.ActiveCareerType)) throw new InvalidDataException("Error when deserializing careers.");
        if (profile is not { Inventory: { Chests.Length: <= Inventory.chestSlots } held, SpellRanks: { } spellRanks })
            throw new InvalidDataException("The profile lacks its inventory or its spell ranks, or has too many chests.");

        var hero = new Character
        {
            Name = profile.Name ?? "",
            GlobalLevel = profile.Level,
            GlobalXP = profile.Xp,
            ReadOnlyCareers = careers,
            SpellRanks = spellRanks.ToDictionary(entry => int.Parse(entry.Key), entry => entry.Value),
            Inventory = { Context = context },
        };
        hero.SetActiveCareer(profile.ActiveCareerType);
        held.Chests.CopyTo(hero.Inventory.Chests, 0);
        foreach (var (id, amount) in held.Resources) hero.Inventory.GiveResource(int.Parse(id), amount);
        // Last, so that nobody hears of a hero who then turns out to be broken.
        hero.Inventory.SetSoftCurrency(held.SoftCurrency, SourceOfChange.InitFromServer);
        hero.Inventory.SetHardCurrency(held.HardCurrency, SourceOfChange.InitFromServer);
        return hero;
    }

    public static Dictionary<CareerType, Career> ToCareers(
        this Dictionary<CareerType, CareerDTO> careers, Func<CareerType, List<GPSpellData>> itemsDeckOf) =>
        careers.ToDictionary(entry => entry.Key, entry => entry.Value.ToCareer(itemsDeckOf));

    public static Career ToCareer(this CareerDTO career, Func<CareerType, List<GPSpellData>> itemsDeckOf) => new()
    {
        Type = career.Type,
        Rank = career.Level,
        Xp = career.Xp,
        SpellsDeck = TranslateListOfSpells(career.EquippedSpells),
        ItemsDeck = itemsDeckOf(career.Type),
    };

    public static List<int> TranslateListOfSpells(List<string> equippedSpells) =>
        equippedSpells.ConvertAll(TranslateSpellFromId);

    public static int TranslateSpellFromId(string? id) => id is null ? 0 : int.Parse(id);

    /// <summary>The content shares the record's list of resources.</summary>
    public static ChestContent ToChestContent(this ChestContentDTO dto) => new()
    {
        droppedSoftCurrency = dto.droppedSoftCurrency,
        droppedHardCurrency = dto.droppedHardCurrency,
        droppedResources = dto.droppedResources,
        droppedEquipments = dto.droppedEquipments.ConvertAll(ToEquipmentInstance),
    };

    public static EquipmentInstance ToEquipmentInstance(this EquipmentInstanceDTO dto) => new(dto.EquipmentDataID, dto.ColorID);

    public static CareerDTO ToCareerDTO(this Career career) =>
        new()
        {
            Type = career.Type, Level = career.Rank, Xp = (int)career.Xp,
            EquippedSpells = career.SpellsDeck.ConvertAll(id => id.ToString()),
        };

    public static PlayerProfileDTO ToProfileDTO(this Character hero, string? profileId, string playerId) => new()
    {
        Id = profileId,
        PlayerId = playerId,
        Name = hero.Name,
        Level = hero.GlobalLevel,
        Xp = hero.GlobalXP,
        ActiveCareerType = hero.CurrentActiveCareerType,
        Careers = hero.ReadOnlyCareers.ToDictionary(entry => entry.Key, entry => entry.Value.ToCareerDTO()),
        SpellRanks = hero.SpellRanks.ToDictionary(entry => entry.Key.ToString(), entry => entry.Value),
        Inventory = new()
        {
            SoftCurrency = hero.Inventory.SoftCurrency,
            HardCurrency = hero.Inventory.HardCurrency,
            Chests = hero.Inventory.Chests,
            Resources = hero.Inventory.Resources.ToDictionary(held => held.resourceID.ToString(), held => held.amount),
        },
    };
}

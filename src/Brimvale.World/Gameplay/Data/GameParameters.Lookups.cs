namespace BV.Gameplay;

// From the identifiers of the parameters to the catalogue's records.
public sealed partial class GameParameters
{
    ProfileInitializationData StartingProfile =>
        profileInitializationData ?? throw new GameDataException($"{GameDataReader.ParametersFile} has no profileInitializationData.");

    public CharacterParameters GetDefaultHeroCharacterParameters(int role, ObjectMapper objectMapper) =>
        objectMapper.Require<CharacterParameters>(defaultHeroCharacterParametersIDs[role]);

    public CharacterParameters GetHeroAICharacterParameters(int role, ObjectMapper objectMapper) =>
        objectMapper.Require<CharacterParameters>(heroAICharacterParametersIDs[role]);

    /// <summary>The last deck of the career serves all levels above it.</summary>
    public GPSpellData[] GetAICombatDeckForCharacter(int career, int level, ObjectMapper objectMapper)
    {
        var decks = career switch
        {
            (int)CareerType.Knight => knightAICombatDeckIDs,
            (int)CareerType.Wizard => wizardAICombatDeckIDs,
            (int)CareerType.Cook => cookAICombatDeckIDs,
            _ => throw new ArgumentOutOfRangeException(nameof(career), career, "There is no such career."),
        };
        if (decks.Length == 0) throw new GameDataException($"{GameDataReader.ParametersFile} has no AI deck for the {(CareerType)career}.");
        return Spells(decks[Math.Clamp(level, 0, decks.Length - 1)], objectMapper);
    }

    public GPSpellData[] GetDefaultItemsDeckForCareer(CareerType careerType, int rank, ObjectMapper objectMapper) =>
        Array.ConvertAll(Spells(StartingProfile.GetStartItemsDeckIDForCareer(careerType), objectMapper),
            item => item with { spellRank = rank });

    /// <summary>The catalogue's own array: copy it before changing it.</summary>
    public GPSpellData[] GetStartCombatDeckForCareer(CareerType careerType, ObjectMapper objectMapper) =>
        Spells(StartingProfile.GetStartCombatDeckIDForCareer(careerType), objectMapper);

    static GPSpellData[] Spells(int deckID, ObjectMapper objectMapper) => objectMapper.Require<SpellArray>(deckID).spells ?? [];
}

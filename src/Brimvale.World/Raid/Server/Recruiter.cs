using BV.CharacterCusto;

namespace BV.Gameplay;

/// <summary>Makes a raid's AI team-mates. It draws apart from the simulation; one seed always gives the same team.</summary>
public sealed class Recruiter(GameParameters parameters, ObjectMapper catalogue, int seed)
{
    /// <summary>The extra data that hands a hero to the AI.</summary>
    public const string PlayedByAI = """{"isAI":"1"}""";

    // Small seeds begin with small draws, and 0 never leaves 0.
    const uint Scatter = 2654435761;

    readonly Rand chance = new((uint)seed * Scatter | 1u << 31, 0, 0);

    /// <summary>Both bounds are included.</summary>
    public int Draw(int min, int max) => chance.Next(min, max);

    public TeamMate Recruit(CareerType career, int level) => new()
    {
        role = (int)career,
        playerLevel = level,
        careerLevel = level,
        pseudo = GetRandomPseudo(career),
        combatDeck = new(parameters.GetAICombatDeckForCharacter((int)career, level, catalogue)),
        itemsDeck = new(parameters.GetDefaultItemsDeckForCareer(career, level, catalogue)),
        characterParameters = parameters.GetHeroAICharacterParameters((int)career, catalogue),
        equipmentSet = new GPEquipmentSet(),
        characterBodyCusto = GetRandomCharacterCusto(),
        equipmentAppearanceSetData = GetRandomEquipmentAppearanceSetData(career),
        extraData = PlayedByAI,
    };

    CharacterBodyCusto GetRandomCharacterCusto() => CharacterBodyCusto.GenerateRandomCharacterBodyCusto(Draw);

    EquipmentAppearanceSetData GetRandomEquipmentAppearanceSetData(CareerType career) =>
        parameters.vorudAllAIVisualEquipments.GetRandomEquipmentAppearanceSetDataForJob(career, Draw);

    string GetRandomPseudo(CareerType career)
    {
        var names = career switch
        {
            CareerType.Knight => AIPseudos.knightPseudos,
            CareerType.Wizard => AIPseudos.wizardPseudos,
            _ => AIPseudos.cookPseudos,
        };
        return names[Draw(0, names.Count - 1)];
    }
}

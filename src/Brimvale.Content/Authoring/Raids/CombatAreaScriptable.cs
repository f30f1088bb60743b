/*
 * Converts the place of a fight and the waves of monsters into CombatAreaData and
 * AreaMonstersPattern. The two do not refer to each other: an arena names its combat area, and a
 * part of a raid brings arena and waves together. Within a wave, each EditorCharacterInfos
 * converts one monster.
 */
using BV.Gameplay;

namespace Brimvale.Content.Authoring;

public sealed class CombatAreaScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int combatAreaID { get => Identifier; init => Identifier = value; }
    public Vector3i position { get; init; }
    public required int radius { get; init; }
    public required Vector3i[] heroesStartPoints { get; init; }

    /// <summary>
    /// The ID is not among the values set here, though arenas refer to the area by it.
    /// </summary>
    public override object GenerateDataObject() =>
        new CombatAreaData { position = position, radius = radius, heroesStartPoints = heroesStartPoints };
}

/// <summary>One monster of a wave.</summary>
public sealed record EditorCharacterInfos(CharacterParametersScriptable characterParameters, int characterLevelOffset, Vector3i position)
{
    /// <summary>
    /// A null array stays null, while an empty one gives an empty array.
    /// </summary>
    public static CombatArea.CharacterInfos[]? GenerateCharactersInfos(EditorCharacterInfos[]? array) =>
        array?.Select(monster => monster.GenerateCharacterInfos()).ToArray();

    /// <summary>
    /// The decks come from the character's parameters, so two monsters with the same parameters
    /// fight with the same decks and can differ only in level offset and position.
    /// </summary>
    public CombatArea.CharacterInfos GenerateCharacterInfos() => new()
    {
        characterParametersID = characterParameters.characterParameterID,
        characterLevelOffset = characterLevelOffset,
        decksIDs = characterParameters.combatDecks.Identifiers(),
        position = position,
    };
}

/// <summary>A wave of monsters.</summary>
public sealed class MonstersPatternScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int monstersPatternID { get => Identifier; init => Identifier = value; }
    public required EditorCharacterInfos[] combatCharacters { get; init; }

    /// <summary>
    /// The null-forgiving mark rests on combatCharacters being required and not nullable, as only a
    /// null array gives null.
    /// </summary>
    public override object GenerateDataObject() =>
        new AreaMonstersPattern { combatCharacters = EditorCharacterInfos.GenerateCharactersInfos(combatCharacters)! };
}

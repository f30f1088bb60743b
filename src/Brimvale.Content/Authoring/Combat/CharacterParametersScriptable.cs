using BV.Gameplay;

namespace Brimvale.Content.Authoring;

/// <summary>Colours whatever a monster throws or casts.</summary>
public enum Element { Jungle, Frost, Ember }

/// <summary>How a monster is shown: the figure of that name, at that scale.</summary>
public sealed record MonsterLook(int behaviourID, string Figure, Picture Portrait, Element Element, float Scale = 1);

public sealed class CharacterParametersScriptable(string name, [CallerFilePath] string file = "") : ScriptableGameData(name, file)
{
    public int characterParameterID { get => Identifier; init => Identifier = value; }
    public bool randomID { get; init; } = true;
    public int fixedID { get; init; } = -1;
    public required string characterName { get; init; }
    /// <summary>Null for heroes, who look like their players and their equipment.</summary>
    public MonsterLook? Look { get; init; }
    public Character.Team team { get; init; }
    public bool isBoss { get; init; }
    public bool isElite { get; init; }
    public int characterHeight { get; init; }
    public int characterRadius { get; init; }
    public required CharacterBaseStatsScriptable characterBaseStatsScriptable { get; init; }
    /// <summary>By level; the last serves all higher levels.</summary>
    public DeckScriptable[] combatDecks { get; init; } = [];
    public DeckScriptable? itemsDeck { get; init; }
    public SpellEffectType autoAttackSpellEffectType { get; init; } = SpellEffectType.DamageHealth;
    public int autoAttackTravelDuration { get; init; } = 150;
    public int AIAttackMinDelay { get; init; } = 500;
    public int AIAttackMaxDelay { get; init; } = 1500;
    /// <summary>The threat it starts with in its enemies' tables: they go for the highest first.</summary>
    public int defaultThreat { get; init; } = 100;

    public override object GenerateDataObject() => GenerateParameters();

    public CharacterParameters GenerateParameters() => new()
    {
        randomID = randomID,
        fixedID = fixedID,
        characterName = characterName,
        behaviourID = Look?.behaviourID ?? 0,
        team = team,
        isBoss = isBoss,
        isElite = isElite,
        height = characterHeight,
        radius = characterRadius,
        characterBaseStatsID = characterBaseStatsScriptable.characterBaseStatsID,
        autoAttackSpellEffectType = autoAttackSpellEffectType,
        autoAttackTravelDuration = autoAttackTravelDuration,
        AIAttackMinDelay = AIAttackMinDelay,
        AIAttackMaxDelay = AIAttackMaxDelay,
        defaultThreat = defaultThreat,
    };
}

/// <summary>The page that introduces a monster when a new level lets players meet it.</summary>
public sealed class MonsterDescriptionScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public required string monsterType { get; init; }
    public required string monsterName { get; init; }
    public Color uiNameColor { get; init; } = new(1, 163 / 255f, 24 / 255f);
    public required Picture uiIcon { get; init; }
    public required string description { get; init; }
}

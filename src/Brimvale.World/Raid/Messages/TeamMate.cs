using BV.CharacterCusto;

namespace BV.Gameplay;

/// <summary>One hero of a raid, a player's or the AI's.</summary>
public sealed class TeamMate
{
    /// <summary>The player's global level, which is the hero's level in the simulation.</summary>
    public int playerLevel;

    /// <summary>The career as a number, and so the hero's place in the team.</summary>
    public int role;

    /// <summary>Only shown.</summary>
    public int careerLevel;

    public string? pseudo;
    public SpellArray combatDeck, itemsDeck;
    public CharacterParameters? characterParameters;
    public GPEquipmentSet? equipmentSet;
    public CharacterBodyCusto? characterBodyCusto;
    public EquipmentAppearanceSetData equipmentAppearanceSetData;

    /// <summary>null, or the JSON of a map from text to text.</summary>
    public string? extraData;

    public override string ToString() =>
        $"{{ Pseudo: {pseudo} Role: {(CareerType)role} Global lvl: {playerLevel} Career lvl: {careerLevel} Extra Data: '{extraData}' }}";
}

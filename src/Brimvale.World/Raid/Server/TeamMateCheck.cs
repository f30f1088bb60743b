using System.Text.Json;

namespace BV.Gameplay;

/// <summary>
/// A hero that a peer describes is built by every participant, so one that cannot be built must never reach the start message.
/// </summary>
static class TeamMateCheck
{
    const int HighestLevel = 1000, LongestName = 64, LargestDeck = 16;

    // What a player may say about itself. The simulation keeps state of its own in the same map, such as the points of a devil deal.
    static readonly string[] PlayersKeys =
    [
        Character.ExtraDataAIKey, Character.ExtraDataDrovikIDKey, Character.ExtraDataLegendKey, Character.ExtraDataAllowsFriendRequestsKey,
    ];

    /// <summary>The hero as it may enter the raid; null when it may not.</summary>
    public static TeamMate? Admit(TeamMate hero, ObjectMapper catalogue)
    {
        var sound = hero is { playerLevel: >= 0 and <= HighestLevel, careerLevel: >= 0 and <= HighestLevel }
            && hero.pseudo is null or { Length: <= LongestName }
            && hero.characterParameters is { randomID: false, team: Character.Team.Hero } parameters
            && parameters.fixedID == hero.role
            && catalogue.SafeGet(parameters.characterBaseStatsID) is CharacterBaseStats
            && IsKnown(hero.combatDeck, catalogue)
            && IsKnown(hero.itemsDeck, catalogue)
            && IsWhole(hero.equipmentSet);
        if (!sound) return null;
        hero.extraData = KeepPlayersKeys(hero.extraData);
        return hero;
    }

    static bool IsKnown(SpellArray deck, ObjectMapper catalogue) =>
        deck.Length <= LargestDeck && (deck.spells ?? []).All(spell => catalogue.SafeGet(spell.spellID) is Spell);

    static bool IsWhole(GPEquipmentSet? worn)
    {
        if (worn is null) return true;
        return worn.gpEquipments?.All(piece => piece is not null && AreWhole(piece.nativeCharms)) == true && AreWhole(worn.bonusEffects);
    }

    static bool AreWhole(GPCharm[]? charms) =>
        (charms ?? []).All(charm => charm is { AttributeName: not null } && charm.charmValue.GetDenominator() > 0);

    static string? KeepPlayersKeys(string? extraData)
    {
        if (string.IsNullOrEmpty(extraData)) return null;
        try
        {
            var entries = GameJson.Read<Dictionary<string, string>>(extraData);
            return GameJson.Write(entries.Where(entry => PlayersKeys.Contains(entry.Key)).ToDictionary());
        }
        catch (JsonException malformed)
        {
            CoreDebug.LogWarning($"[Server] A player's extra data cannot be read and is left out: {malformed.Message}");
            return null;
        }
    }
}

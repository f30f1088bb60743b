/*
 * Keeps texts in a dictionary and reads flags, counters and a percentage out of them. Numbers are
 * written and parsed with the invariant culture, so the device's language does not matter.
 * ReadExtraData replaces the whole dictionary when it succeeds, so values set before it are lost.
 */
using System.Globalization;
using System.Text.Json;

namespace BV.Gameplay;

// Texts by key: what a player's account says about the hero, and what spells note down to outlive their cast.
public sealed partial class Character
{
    public const string ExtraDataAIKey = "isAI";
    public const string ExtraDataDrovikIDKey = "DrovikID";
    public const string ExtraDataKYRDevKey = "KYRDev";
    public const string ExtraDataLegendKey = "DefeatedLegendaryBoss";
    public const string ExtraDataAllowsFriendRequestsKey = "AllowsFriendRequests";
    public const string DevilDealPointsKey = "DevilDealPoints";
    public const string DevilDealDamagePercentageKey = "DevilDealDamagePercentage";
    public const string ExplosiveDOTExtraDataKey = "ExplosiveDOTImmunityEndTick";

    Dictionary<string, string?> extraData = [];

    public bool ExtraDataContainsKey(string key) => extraData.ContainsKey(key);
    /// <summary>
    /// Null means either that the key is missing or that its value is null; ExtraDataContainsKey
    /// tells the two apart.
    /// </summary>
    public string? GetExtraDataValue(string key) => extraData.GetValueOrDefault(key);

    /// <summary>
    /// A missing, null, non-numeric or too large value gives 0: "7" is 7, while "7.5" and "true"
    /// are 0. The flags below are therefore off unless the text reads as exactly 1.
    /// </summary>
    public int SafeGetExtraDataInt(string key) =>
        int.TryParse(GetExtraDataValue(key), CultureInfo.InvariantCulture, out var value) ? value : 0;

    public void SetExtraDataValue(string key, string value) => extraData[key] = value;
    public void SetExtraDataValue(string key, int value) => SetExtraDataValue(key, value.ToString(CultureInfo.InvariantCulture));

    public bool IsHeroAI() => SafeGetExtraDataInt(ExtraDataAIKey) == 1;
    public bool AllowsFriendRequests() => SafeGetExtraDataInt(ExtraDataAllowsFriendRequestsKey) == 1;
    public string? GetDrovikID() => GetExtraDataValue(ExtraDataDrovikIDKey);

    public int GetDevilDealPoints() => SafeGetExtraDataInt(DevilDealPointsKey);
    public bool HasDevilDealPointsLeft() => GetDevilDealPoints() > 0;
    public bool CanUseDevilDealPoints(SpellEffect.EffectType effectType) => CanBeCritical(effectType) && HasDevilDealPointsLeft();
    /// <summary>
    /// Never goes below zero: removing 5 points from 3 leaves 0.
    /// </summary>
    public void SetDevilDealPoints(int points) => SetExtraDataValue(DevilDealPointsKey, Math.Max(0, points));
    public void AddDevilDealPoints(int points) => SetDevilDealPoints(GetDevilDealPoints() + points);
    public void RemoveDevilDealPoints(int points) => SetDevilDealPoints(GetDevilDealPoints() - points);

    /// <summary>
    /// Stored in hundredths, so 1/4 is kept as "25" and read back as 25/100. Anything finer than a
    /// hundredth is lost.
    /// </summary>
    public void SetDevilDealDamagePercentage(Rational damagePercentage) =>
        SetExtraDataValue(DevilDealDamagePercentageKey, damagePercentage.ToCenti());

    /// <summary>
    /// A percentage that was never set means the full value, whereas SafeGetExtraDataInt alone
    /// would give 0.
    /// </summary>
    public Rational GetDevilDealDamagePercentage() =>
        ExtraDataContainsKey(DevilDealDamagePercentageKey)
            ? new Rational(SafeGetExtraDataInt(DevilDealDamagePercentageKey), 100)
            : Rational.one;

    public void ResetDevilDealPoints()
    {
        // Adds no entry for a character that never had points.
        if (ExtraDataContainsKey(DevilDealPointsKey)) SetDevilDealPoints(0);
    }

    // The text comes from a peer: it may neither keep the raid from starting nor bring along what only spells grant.
    void ReadExtraData(string? json)
    {
        if (string.IsNullOrEmpty(json)) return;
        try
        {
            // The JSON text null gives an empty dictionary. If reading throws, the assignment does
            // not happen and the earlier dictionary stays.
            extraData = JsonSerializer.Deserialize<Dictionary<string, string?>>(json) ?? [];
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            DebugLogWarning("[Gameplay][Character] Extra data is not a JSON object of strings and is ignored.");
        }
        // Runs after a failed read as well; removing a key that is not there does nothing.
        extraData.Remove(DevilDealPointsKey);
        extraData.Remove(DevilDealDamagePercentageKey);
        extraData.Remove(ExplosiveDOTExtraDataKey);
    }
}

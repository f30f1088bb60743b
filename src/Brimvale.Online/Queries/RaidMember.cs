namespace BV;

/// <summary>One member of a raid group, as it is shown.</summary>
/// <param name="CareerLevel">From 0.</param>
/// <param name="Flags">Bits of <see cref="RaidGroupFlags"/>.</param>
public readonly partial record struct RaidMember(
    string? UserID, long raidGroupID, string? Name, CareerType Career, int CareerLevel, bool isReady = false, int Flags = 0);

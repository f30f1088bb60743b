using System.Text.Json.Serialization;

namespace BVModels;

/// <summary>
/// The player's hero between raids. It checks nothing and derives nothing: its owner compares experience with the level tables.
/// </summary>
public sealed partial class Character
{
    public int GlobalLevel;
    public long GlobalXP;
    public Dictionary<CareerType, Career> ReadOnlyCareers = [];
    public string Name = "";
    /// <summary>By spell; one without an entry has rank 0.</summary>
    public Dictionary<int, int> SpellRanks = [];
    public DateTimeOffset LastRecoltTime;
    public Inventory Inventory = new();

    [JsonInclude] CareerType currentActiveCareerType;

    public string Title { get; } = "Alpha Tester";

    public CareerType CurrentActiveCareerType => currentActiveCareerType;
    public Career? ActiveCareer => GetCareer(currentActiveCareerType);

    public Career? GetCareer(CareerType careerType) => ReadOnlyCareers.GetValueOrDefault(careerType);

    /// <summary>The type becomes active even if the hero has no such career.</summary>
    public Career? SetActiveCareer(CareerType careerType) => GetCareer(currentActiveCareerType = careerType);

    public int GetCareerRank(CareerType careerType) => ReadOnlyCareers[careerType].Rank;
    public long GetCareerXP(CareerType careerType) => ReadOnlyCareers[careerType].Xp;

    /// <returns>The new total.</returns>
    public long AddCareerXP(CareerType careerType, long xp) => ReadOnlyCareers[careerType].Xp += xp;

    public int GetCurrentCareerRank() => GetCareerRank(currentActiveCareerType);

    public int SafeSpellCurrentRank(int spellID) => SpellRanks.GetValueOrDefault(spellID);

    public void UpgradeSpellRank(int spellID) => SpellRanks[spellID] = SafeSpellCurrentRank(spellID) + 1;
}

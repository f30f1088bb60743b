/*
 * Rank and experience shortcuts, where the "Current" ones pass the active career to the method
 * that takes a career.
 */
namespace BVModels;

public sealed partial class Character
{
    /// <summary>
    /// Sets the rank itself, not a difference, and returns it; no range is checked here.
    /// </summary>
    public int ChangeCareerRank(CareerType careerType, int newLevel) => ReadOnlyCareers[careerType].Rank = newLevel;

    public long GetCurrentCareerXP() => GetCareerXP(currentActiveCareerType);
    public int ChangeCurrentCareerRank(int newLevel) => ChangeCareerRank(currentActiveCareerType, newLevel);
    public long AddCurrentCareerXP(long xp) => AddCareerXP(currentActiveCareerType, xp);

    public Dictionary<CareerType, int> GetCareersRanks() => Career.AllTypes.ToDictionary(career => career, GetCareerRank);
}

namespace BVModels;

/// <param name="requiredXPforNextLevel">The total at which the level is passed: experience is never reset.</param>
public record struct PlayerLevel(int level, long requiredXPforNextLevel);

/// <summary>The content of PlayerLevels.json: the tables of the hero's level and of a career's, indexed by level.</summary>
public sealed class PlayerLevels
{
    /// <summary>The experience required to pass the highest level.</summary>
    public const long Unreachable = -1;

    public PlayerLevel[] globalLevels = [];
    public PlayerLevel[] careerLevels = [];
    public int globalLevelMax;
    public int careerLevelMax;

    public int GetGlobalLevelMax() => globalLevelMax;
    public int GetCareerLevelMax() => careerLevelMax;

    public long GetRequiredExperienceToPassGlobalLevel(int currentLevel) => ExperienceToPass(currentLevel, globalLevels, globalLevelMax);
    public long GetRequiredExperienceToPassCareerLevel(int currentLevel) => ExperienceToPass(currentLevel, careerLevels, careerLevelMax);

    public int GetGlobalLevelForExperience(long experienceAmount) => LevelFor(experienceAmount, globalLevels, globalLevelMax);
    public int GetCareerLevelForExperience(long experienceAmount) => LevelFor(experienceAmount, careerLevels, careerLevelMax);

    static long ExperienceToPass(int level, PlayerLevel[] table, int highest) =>
        level < 0 ? 0 : level < highest ? table[level].requiredXPforNextLevel : Unreachable;

    static int LevelFor(long experience, PlayerLevel[] table, int highest) =>
        Array.FindIndex(table, entry => entry.requiredXPforNextLevel > experience) is >= 0 and var level ? level : highest;
}

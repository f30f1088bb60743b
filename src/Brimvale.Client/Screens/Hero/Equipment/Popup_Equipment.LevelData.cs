namespace BV.UI;

public sealed partial class Popup_Equipment
{
    /// <summary>Where the piece stands in its rank, and where the chosen components would take it. Levels count over all ranks.</summary>
    /// <param name="nextLevelsXPs">What each level that is left in the rank takes to pass, the present one first.</param>
    /// <param name="levelMax">The highest level of the rank.</param>
    public sealed class LevelData(int baseLevel, int baseXP, List<int> nextLevelsXPs, int levelMax)
    {
        public int baseLevel { get; } = Math.Min(baseLevel, levelMax);
        public int baseXP { get; } = baseXP;
        public int levelMax { get; } = levelMax;

        public int previewLevel { get; private set; } = Math.Min(baseLevel, levelMax);

        /// <summary>Chosen experience that has not become a level.</summary>
        public int previewUpgradeXP { get; private set; }

        /// <summary>What the previewed level takes to pass; -1 when the rank has no further one.</summary>
        public int previewNextLevelXP { get; private set; } = nextLevelsXPs.FirstOrDefault(-1);

        public bool isBaseLevelAtMax => baseLevel == levelMax;
        public bool isPreviewLevelingUp => baseLevel < previewLevel;
        public bool isPreviewLevelAtMax => previewLevel == levelMax;

        /// <summary>From where the piece stands to the rank's highest level.</summary>
        public long XPToMax => nextLevelsXPs.Sum(each => (long)each) - baseXP;

        /// <param name="totalNewXP">Of all chosen components.</param>
        public void SetTotalNewXP(int totalNewXP)
        {
            var levels = 0;
            var left = totalNewXP + baseXP;
            while (levels < nextLevelsXPs.Count && left >= nextLevelsXPs[levels]) left -= nextLevelsXPs[levels++];
            previewLevel = baseLevel + levels;
            previewUpgradeXP = levels == 0 ? totalNewXP : left;
            previewNextLevelXP = nextLevelsXPs.Count == 0 ? -1 : nextLevelsXPs[Math.Min(levels, nextLevelsXPs.Count - 1)];
        }
    }
}

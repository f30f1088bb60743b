namespace BV.UI;

public sealed partial class WaveReward
{
    public void SetLadderId(int ladderId, int rewardIndex)
    {
        this.ladderId = ladderId;
        this.rewardIndex = rewardIndex;
    }

    public void SetAnalyticsName(string name) => analyticsName = name;
}

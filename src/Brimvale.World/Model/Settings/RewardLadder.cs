namespace BVModels;

/// <summary>One step of a ladder: the shop's offer that it gives.</summary>
public record struct Reward(string? shopShortCode)
{
    public static Reward Empty => default;

    public readonly bool IsEmptyReward() => string.IsNullOrEmpty(shopShortCode);
}

/// <summary>The rewards of a daily raid, by wave.</summary>
public sealed partial class RewardLadder
{
    public int rewardLadderID;
    public Reward[] rewards = [];

    public int GetNbRewards() => rewards.Length;
    public int GetLastRewardIndex() => rewards.Length - 1;
    public Reward GetRewardAt(int index) => rewards[index];
    public Reward SafeGetRewardAt(int index) => index >= 0 && index < rewards.Length ? rewards[index] : Reward.Empty;
}

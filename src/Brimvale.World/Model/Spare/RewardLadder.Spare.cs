/*
 * Copies the rewards into a new list, so editing it leaves the ladder's array alone.
 */
namespace BVModels;

public sealed partial class RewardLadder
{
    public List<Reward> GetRewardsAsList() => [.. rewards];
}

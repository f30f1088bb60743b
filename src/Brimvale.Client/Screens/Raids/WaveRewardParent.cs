using KYR.Online;
using Scripts.InAppPurchase.ClientServerShared;

namespace BV.UI;

/// <summary>One wave of the daily raid: its number between the reward for those who came alone and that for groups.</summary>
public sealed class WaveRewardParent : RectNode
{
    public const float RowHeight = 156, NumberWidth = 132;

    /// <param name="isLocked">The day's best score has not reached the wave.</param>
    /// <param name="isDailyMaximum">It is the day's best.</param>
    public readonly record struct RewardUIData(Reward reward, int ladderId, int waveIndex, bool isLocked, bool isDailyMaximum)
    {
        static Shop Shop => OnlineServicesInterface.Instance.Shop;

        public bool IsTaken() => !Shop.DailyRaids.DailyRaidRewardCanBeClaimed(ladderId, waveIndex);
        public OfferBase? GetOffer() => reward.IsEmptyReward() ? null : Shop.RealShop.GetOfferByShortCode(reward.shopShortCode).Offer;
    }

    public WaveRewardParent(RewardUIData topReward, RewardUIData bottomReward, int waveIndex, bool waveHasBeenCompleted)
    {
        var color = waveHasBeenCompleted ? Theme.Go : Theme.Plain;
        var number = new Image(Mounts.Medallion(color)).Sized(96, 96)
            .With(new Label($"{waveIndex + 1}", Texts.SmallTitle).Fill(10, 0, 10, 4));
        this.With(
            new Image(Fittings.Chip) { Tint = color.Shade.WithAlpha(0.3f) }.Fill(Gap.Tight, 5, Gap.Tight, 5),
            new Row { Padding = new(Gap.Tight, 0) }.With(
                Cell(topReward, "Solo", "arrow-left"), number.Sized(NumberWidth - 36, 96), Cell(bottomReward, "Group", "arrow-right")));
    }

    /// <summary>An arrow points to the day's best.</summary>
    static RectNode Cell(RewardUIData data, string analyticsName, string arrow)
    {
        var cell = new RectNode().Stretched();
        if (data.GetOffer() is { } offer)
            cell.Add(new WaveReward(offer, data.ladderId, data.waveIndex, analyticsName)).Refresh(
                data.isLocked ? WaveReward.State.Locked : data.IsTaken() ? WaveReward.State.Taken : WaveReward.State.Available);
        bool left = arrow == "arrow-left";
        if (data.isDailyMaximum)
            cell.Add(Widgets.Icon(arrow, 60).Centered(left ? Point.Right : Point.Left, left ? -26 : 26, 0, 60, 60)).Bob(4);
        return cell;
    }
}

namespace Scripts.InAppPurchase.ClientServerShared;

public enum RewardStatus { AlreadyClaimed, CanBeClaimedNow, CannotBeClaimedForNow }

/// <summary>One player's progress on a row of rewards. Only the server changes it. The dates are points in time in seconds.</summary>
public sealed partial class LadderState(DateTime utcNow) : IRecord<LadderState>
{
    /// <summary>The last step reached; -1 before the first.</summary>
    public int CurrentStepCursor = -1;
    public long CreationDate = Calculator.ConvertToPointInTime(utcNow, DateTimeIntervalType.Seconds);
    public long LastAdvanceCursorDate;
    public long LastClientAccessDate;
    public long LastRewardClaimedDate;
    public List<int> AvailableToClaimList = [];
    public bool FinishedForEver;

    public static RecordLayout<LadderState> Layout => new()
    {
        r => ref r.AvailableToClaimList,
        r => ref r.CreationDate,
        r => ref r.CurrentStepCursor,
        r => ref r.FinishedForEver,
        r => ref r.LastAdvanceCursorDate,
        r => ref r.LastClientAccessDate,
        r => ref r.LastRewardClaimedDate,
    };

    public LadderState() : this(TimeProvider.System.GetUtcNow().UtcDateTime)
    {
    }

    public bool CanIClaimReward(int cursor) => AvailableToClaimList?.Contains(cursor) ?? false;

    /// <summary>A step that waits to be claimed can be, even beyond the cursor.</summary>
    public RewardStatus StatusOf(int step)
    {
        if (CanIClaimReward(step)) return RewardStatus.CanBeClaimedNow;
        return step > CurrentStepCursor ? RewardStatus.CannotBeClaimedForNow : RewardStatus.AlreadyClaimed;
    }

    /// <summary>The full instant, with its time of day.</summary>
    public DateTime GetCreationDay() => DateOf(CreationDate);

    static DateTime DateOf(long seconds) => Calculator.ConvertToDate(seconds, DateTimeIntervalType.Seconds);
}

public sealed class PlayerDailyRewards : IRecord<PlayerDailyRewards>
{
    public Dictionary<int, LadderState> LadderToState = [];

    public static RecordLayout<PlayerDailyRewards> Layout => new() { r => ref r.LadderToState };
}

/// <summary>The offers that the steps of the reward ladders name by short code.</summary>
public sealed class LadderRewardsSettings : IRecord<LadderRewardsSettings>
{
    public List<OfferCatalog> CatalogList = [];

    public static RecordLayout<LadderRewardsSettings> Layout => new() { r => ref r.CatalogList };
}

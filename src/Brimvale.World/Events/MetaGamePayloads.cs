using Scripts.InAppPurchase.ClientServerShared;
using Scripts.Transaction.ClientServerShared;

namespace BV;

/// <summary><c>Prec</c> is what held before, here and in the other changes.</summary>
public readonly record struct SpellRankChange(int SpellId, int Prec, int New, int SoftCurrencyRequired);

public readonly record struct CareerChange(CareerType Prec, CareerType New);

public readonly record struct CurrencyChange(long Prec, long New, string? source, object? Param0)
{
    public long Diff() => New - Prec;
}

public readonly record struct DailyRaidReward(int rewardIndex, string type);

public readonly record struct DailyLoginReward(string rewardShortcode, int day, bool isWelcomeReward);

public readonly record struct ChestOpening(int chestId, string origin);

/// <summary>Without a content the chest could not be opened.</summary>
public readonly record struct ChestContentData(int chestLevel, string chestOrigin, ChestContent? chestContent);

public readonly record struct MatchInfo(int MMState, string MatchId);

public enum PopupAction : byte { none, yes, no, close, cancel, pop }

public readonly record struct PopupInfo(string Id, PopupAction PopupAction);

public readonly record struct CompletedPurchase(string ShortCode, ProductPaymentType ProductPaymentType);

/// <summary>What the server made of a store's receipt. After a refusal the purchase is closed at the store.</summary>
public enum ReceiptState { Accepted, Refused, Pending }

public readonly record struct RealMoneyPurchase(string ShortCode, Transaction Transaction, ReceiptState ReceiptState, string? ErrorMessage);

public readonly record struct FailedPurchase(
    string ShortCode, ProductPaymentType productPaymentType, ErrorCode errorCode, string? ErrorMessage, bool StillPending);

public readonly record struct EquipmentInstanceChange(
    EquipmentInstance? formerEquipmentInstance, EquipmentInstance newEquipmentInstance, CareerType careerType);

public readonly record struct EquipmentRankUpgradeParams(int shardsCost, int equipmentId, int equipmentRank);

public readonly record struct FriendInviteSentInfo(string friendId, string result);

public readonly record struct InvitationAnswer(string friendId, string answer);

public readonly record struct RaidGroupMember(string UserId, long RaidGroupId);

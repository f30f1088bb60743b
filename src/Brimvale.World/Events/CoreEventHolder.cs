using BV;

namespace KYR.Core;

/// <summary>
/// The events through which the parts of the game meet: here those of the meta-game.
/// They are fields, because registration by name searches fields.
/// </summary>
public partial class CoreEventHolder(CoreEventSystem coreEventSystem)
{
    // Inventory and hero
    public readonly CoreEvent resourceInventoryChanged = new(coreEventSystem);
    public readonly CoreEvent equipmentInventoryChanged = new(coreEventSystem);
    public readonly CoreEvent characterLoaded = new(coreEventSystem);
    public readonly CharacterBodyCustoEvent characterCustoChanged = new(coreEventSystem); // not saved yet
    public readonly CharacterBodyCustoEvent characterCustoChangesSaved = new(coreEventSystem);

    // Spells
    public readonly CoreEvent metaGameDeckChanged = new(coreEventSystem);
    public readonly SpellEvent uiSpellClicked = new(coreEventSystem);
    public readonly SpellEvent spellReplaceModeOn = new(coreEventSystem);
    public readonly CoreEvent spellReplaceModeOff = new(coreEventSystem);
    public readonly IntEvent spellUpgradeRequest = new(coreEventSystem); // the spell's identifier
    public readonly SpellRankChangeEvent spellRankChanged = new(coreEventSystem);

    // Levels and careers
    public readonly CoreEvent playerGlobalExperienceChanged = new(coreEventSystem);
    public readonly CoreEvent playerGlobalLevelChanged = new(coreEventSystem);
    public readonly CareerEvent changeCareerRequest = new(coreEventSystem);
    public readonly CareerChangeEvent careerChanged = new(coreEventSystem);
    public readonly CareerEvent careerExperienceChanged = new(coreEventSystem);
    public readonly CareerEvent careerLevelChanged = new(coreEventSystem);

    // Entering and leaving a raid
    public readonly MatchMakingEventParams matchMakingParamsSelected = new(coreEventSystem);
    public readonly MatchMakingEventParams matchMakingRequested = new(coreEventSystem);
    public readonly MatchMakingEventParams matchMakingStarted = new(coreEventSystem);
    public readonly CoreEvent quitRaidCoroutine = new(coreEventSystem);

    // Rewards and currencies
    public readonly DailyRaidRewardEvent dailyRaidRewardClaimed = new(coreEventSystem);
    public readonly DailyLoginRewardEvent dailyLoginRewardClaimed = new(coreEventSystem);
    public readonly CurrencyChangeEvent softCurrencyChanged = new(coreEventSystem);
    public readonly CurrencyChangeEvent hardCurrencyChanged = new(coreEventSystem);

    // Chests
    public readonly ChestOpeningEvent chestOpeningRequest = new(coreEventSystem);
    public readonly IntEvent inventoryChestOpeningRequest = new(coreEventSystem); // the chest's slot
    public readonly ChestContentEvent chestContentReceived = new(coreEventSystem);
    public readonly CoreEvent inventoryChestChanged = new(coreEventSystem);

    // Keys and resources
    public readonly IntPairEvent BossRaidKeysChanged = new(coreEventSystem);
    public readonly ResourceAmountDataEvent inspectResourceRequest = new(coreEventSystem);
    public readonly ResourceAmountDataEvent sellResourceRequest = new(coreEventSystem);

    // Start-up
    public readonly CoreEvent cleanPreload = new(coreEventSystem);
    public readonly CoreEvent metagameAboutToStart = new(coreEventSystem);
    public readonly CoreEvent metagameStarted = new(coreEventSystem);
    public readonly CoreEvent showingLoadingScreen = new(coreEventSystem);
    public readonly CoreEvent hidingLoadingScreen = new(coreEventSystem);

    // Matches
    public readonly MMFoundEvent MMFound = new(coreEventSystem);
    public readonly MMTeamMatesReceivedEvent TeamMateListReceived = new(coreEventSystem);

    // Pop-ups and navigation
    public readonly CoreEvent UIPopupOpening = new(coreEventSystem);
    public readonly CoreEvent UIPopupClosing = new(coreEventSystem);
    public readonly CoreEvent UIPopupClosed = new(coreEventSystem);
    public readonly TrackedPopupClicked TrackedPopupClicked = new(coreEventSystem);
    public readonly UINavigationEvent uiNavigation = new(coreEventSystem); // the page's name

    // Profile and shop
    public readonly CoreEvent ProfileDeletion = new(coreEventSystem);
    public readonly CoreEvent fakeOfferAccepted = new(coreEventSystem);
    public readonly TransactionEvent unhandledPurchase = new(coreEventSystem);
    public readonly PurchaseCompletedEvent purchaseCompleted = new(coreEventSystem);
    public readonly RealMoneyPurchaseEvent realMoneyPurchase = new(coreEventSystem);
    public readonly CoreEvent DailyOffersChanged = new(coreEventSystem);
    public readonly PurchaseFailedEvent purchaseFailed = new(coreEventSystem);

    // Onboarding, loading and errors
    public readonly CoreEvent onOnBoardingCompleted = new(coreEventSystem);
    public readonly StringEvent errorOccured = new(coreEventSystem); // the logged message

    // Equipment
    public readonly EquipmentInstanceChangeEvent equipmentInstanceEquipRequest = new(coreEventSystem);
    public readonly IntEvent newEquipmentReceived = new(coreEventSystem); // the equipment's identifier
    public readonly IntEvent equipmentIDInspected = new(coreEventSystem); // the equipment's identifier
    public readonly EquipmentInstanceEvent equipmentInstanceWorn = new(coreEventSystem);
    public readonly EquipmentInstanceEvent showEquipmentInstancePopup = new(coreEventSystem);
    public readonly EquipmentUpgradeEvent equipmentLevelUpgradeRequest = new(coreEventSystem);
    public readonly IntEvent equipmentRankUpgradeRequest = new(coreEventSystem); // the equipment's identifier
    public readonly EquipmentRankUpgradeEvent equipmentRankUpgradeDone = new(coreEventSystem);
    public readonly EquipmentStateEvent equipmentStateChanged = new(coreEventSystem);
    public readonly CoreEvent equipmentSetShardsChanged = new(coreEventSystem);

    // Friends
    public readonly FriendEvent receivedFriendRequest = new(coreEventSystem);
    public readonly FriendEvent friendListFriendRemoved = new(coreEventSystem);
    public readonly FriendEvent friendListUpdated = new(coreEventSystem);
    public readonly FriendInviteSentEvent friendInviteSent = new(coreEventSystem);
    public readonly FriendAcceptedEvent friendInvitationAnswered = new(coreEventSystem);
    public readonly FriendRemovedEvent friendRemoved = new(coreEventSystem); // the friend's user id

    // Raid groups
    public readonly RaidGroupListChangedEvent raidGroupListChanged = new(coreEventSystem);
    public readonly RaidGroupAddedEvent raidGroupAdded = new(coreEventSystem);
    public readonly RaidGroupRemovedEvent raidGroupRemoved = new(coreEventSystem); // the group's id
    public readonly RaidGroupUpdatedEvent raidGroupUpdated = new(coreEventSystem);
    public readonly RaidGroupStartedEvent raidGroupStarted = new(coreEventSystem);
    public readonly RaidGroupMemberEvent userJoinedRaidGroup = new(coreEventSystem);
    public readonly RaidGroupMemberEvent userLeftRaidGroup = new(coreEventSystem);
    public readonly RaidGroupMemberEvent userKickedFromRaidGroup = new(coreEventSystem);
    public readonly CoreEvent raidGroupCreated = new(coreEventSystem);
    public readonly CoreEvent raidGroupJoined = new(coreEventSystem);

    // The raid view
    public readonly StartGameEvent raidSceneViewReady = new(coreEventSystem);

    public static implicit operator CoreEventHolder(RegisteringContext context) => (CoreEventHolder)context.Catalogue;
}

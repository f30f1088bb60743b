/*
 * Turns what happens in the menus into analytics records, from screens and popups to equipment,
 * chests, rewards and friends. HearTheMenu ties each game event to a listener; the listener
 * usually calls Record, which gets a prepared record from Sender and lets the listener fill in the
 * fields of its kind. Some state spans several events: the screens, the days of login in a row,
 * and the chest being opened with its new pieces. A chest needs its events in order: the request,
 * the new pieces, then the content.
 */
using BV.CharacterCusto;
using BV.UI;

namespace KYR.Online.DAT;

public sealed partial class DataAnalytics
{
    /// <summary>
    /// Both are saved because a run of days spans several starts of the game: each claim is
    /// compared with the date of the one before.
    /// </summary>
    static readonly SavedInt SuccessiveDays = new("successiveDays");
    static readonly SavedString LastLoginRewardClaimDate = new("lastLoginRewardClaimDate");

    /// <summary>The pieces that the player has just got for the first time. By the time a chest's content is told, they are his.</summary>
    readonly HashSet<int> newPieces = [];

    /// <summary>
    /// Kept from the request, since the record takes the chest's id and name from here and only its
    /// level and origin from the content.
    /// </summary>
    ChestOpening chestBeingOpened;

    void HearTheMenu(CoreEventHolder events)
    {
        Hear(events.metagameStarted, OnMetagameStarted);
        Hear(events.uiNavigation, OnUINavigation);
        Hear(events.TrackedPopupClicked, OnTrackedPopupClicked);
        Hear(events.errorOccured, OnErrorOccured);

        Hear(events.onFTUEStep, OnFTUEStep);
        Hear(events.playerCreated, OnCharacterCreated);
        // Sends no record: it resets the counters that later records would otherwise carry over
        // from the deleted profile.
        Hear(events.ProfileDeletion, DTPlayerPrefs.ForgetHero);
        Hear(events.characterCustoChangesSaved, OnCharacterCustoChanged);

        Hear(events.careerChanged, OnCareerChanged);
        // The event's argument is dropped, as the listener reads the rank from the hero.
        Hear(events.careerLevelChanged, _ => OnCareerLevelChanged());
        Hear(events.playerGlobalLevelChanged, RefreshCharacterLevel);
        Hear(events.spellRankChanged, OnSpellRankChanged);
        Hear(events.equipmentInstanceEquipRequest, OnEquipmentChanged);
        Hear(events.equipmentRankUpgradeDone, OnEquipmentRankUpgrade);

        Hear(events.chestOpeningRequest, OnChestOpeningRequest);
        Hear(events.newEquipmentReceived, piece => newPieces.Add(piece));
        Hear(events.chestContentReceived, OnChestContentReceived);
        Hear(events.dailyRaidRewardClaimed, OnDailyRaidRewardClaimed);
        Hear(events.dailyLoginRewardClaimed, OnDailyLoginRewardClaimed);

        Hear(events.friendInviteSent, OnFriendAdded);
        Hear(events.friendInvitationAnswered, OnFriendInvitationAnswered);
        Hear(events.friendRemoved, OnFriendRemoved);
        Hear(events.raidGroupCreated, OnGroupCreated);
        Hear(events.raidGroupJoined, OnGroupJoined);
    }

    /// <summary>
    /// When Sender makes no record, fill does not run, so a listener must not put anything in it
    /// that has to happen anyway. Otherwise fill writes straight into the record that Sender
    /// returned.
    /// </summary>
    static void Record(DAT_EventType eventType, Action<DTEvent>? fill = null)
    {
        if (Sender.PushNewEvent(eventType) is { } made) fill?.Invoke(made);
    }

    /// <summary>
    /// Needs a piece that exists and has equipment data; callers check for null themselves.
    /// </summary>
    static Equipment Describe(EquipmentInstance piece) => new(
        $"{piece.GetEquipmentType()}", piece.GetTotalEquipmentLevel(), (int)piece.GetEquipmentRarity(),
        piece.GetEquipmentData().EquipmentName);

    /// <summary>
    /// The casts turn the look's numbers into names of colours; a number that the enum does not
    /// define is written as digits. The style ids move up by one, so -1 becomes 0 and 0 becomes 1.
    /// </summary>
    static Customization GetCustomization(CharacterBodyCusto look) => new(
        $"{(EyesColors)look.EyesColor}", look.FacialHairStyleID + 1, $"{look.GetGender()}", $"{(AllHairColors)look.HairColor}",
        look.HairStyleID + 1, look.HideHeadGear ? 1 : 0, $"{(AllSkinColors)look.SkinColor}");

    static void OnTrackedPopupClicked(PopupInfo popup)
    {
        EngineLog.Info($"popupInfo:{popup.Id}");
        Record(DAT_EventType.popup, made =>
        {
            made.popup_id = popup.Id;
            made.popup_action = $"{popup.PopupAction}";
        });
    }

    /// <summary>
    /// The event brings only a text and no kind of error, hence Undef.
    /// </summary>
    static void OnErrorOccured(string message) => PushErrorEvent(ErrorType.Undef, message);

    static void OnFTUEStep(string step)
    {
        Record(DAT_EventType.FTUE_steps, made => made.step = step);
        EngineLog.Info($"FTUE Step: {step}");
    }

    static void OnCharacterCreated()
    {
        // Read before the record is asked for, so the log names the career even if no record is
        // made. A new character has left no career, so start and end are the same.
        var career = $"{BVCharacterController.CurrentCareerType}";
        Record(DAT_EventType.character_created, made => made.start_job = made.end_job = career);
        EngineLog.Info($"GenerateCharacterCreatedEvent: {career}".InRed());
    }

    static void OnCharacterCustoChanged(CharacterBodyCusto look) =>
        Record(DAT_EventType.customization_changed, made => made.choices = GetCustomization(look));

    static void OnCareerChanged(CareerChange change) =>
        Record(DAT_EventType.job_selection, made => (made.start_job, made.end_job) = ($"{change.Prec}", $"{change.New}"));

    /// <summary>
    /// Takes the rank from the hero at this moment, so he must already have the new one when the
    /// event is raised.
    /// </summary>
    static void OnCareerLevelChanged() =>
        Record(DAT_EventType.job_lvl_up, made => made.job_lvl_reached = BVCharacterController.Hero.GetCurrentCareerRank());

    /// <summary>
    /// The factory has just filled user_lvl from the hero, so it only needs copying. In a record
    /// made without a character both stay -1.
    /// </summary>
    static void RefreshCharacterLevel() => Record(DAT_EventType.user_lvl_up, made => made.user_lvl_reached = made.user_lvl);

    static void OnSpellRankChanged(SpellRankChange change) => Record(DAT_EventType.upgrade_spell, made =>
    {
        // A spell that the assets do not know leaves the id null, while its rank and cost are
        // still told.
        made.spell_id = Online.GameAssetsService.GetSpell(change.SpellId)?.spellName;
        made.spell_rank = change.New;
        made.sc_upgrade_cost = change.SoftCurrencyRequired;
    });

    static void OnEquipmentChanged(EquipmentInstanceChange change) => Record(DAT_EventType.equipment, made =>
    {
        // Only the former piece may be missing, as when nothing was worn before; the new one is
        // described without a check.
        made.former_equipment = change.formerEquipmentInstance is { } former ? Describe(former) : null;
        made.current_equipment = Describe(change.newEquipmentInstance);
    });

    static void OnEquipmentRankUpgrade(EquipmentRankUpgradeParams upgrade) => Record(DAT_EventType.upgrade_rank, made =>
    {
        made.equipment_id = upgrade.equipmentId;
        made.equipment_rank = upgrade.equipmentRank;
        made.shard_cost = upgrade.shardsCost;
    });

    static void OnDailyRaidRewardClaimed(DailyRaidReward claimed) => Record(DAT_EventType.daily_raid_reward, made =>
    {
        made.wave_claimed = claimed.rewardIndex;
        made.reward_type = claimed.type;
    });

    static void OnFriendAdded(FriendInviteSentInfo invitation) => Record(DAT_EventType.friend_added, made =>
    {
        made.friend_id = invitation.friendId;
        made.friend_result = invitation.result;
    });

    static void OnFriendInvitationAnswered(InvitationAnswer answered) => Record(DAT_EventType.friend_invitation, made =>
    {
        made.friend_id = answered.friendId;
        made.friend_answer = answered.answer;
    });

    static void OnFriendRemoved(string friend) => Record(DAT_EventType.friend_removed, made => made.friend_id = friend);

    static void OnGroupCreated() => Record(DAT_EventType.group_created);
    static void OnGroupJoined() => Record(DAT_EventType.group_joined);

    void OnMetagameStarted()
    {
        EngineLog.Info($"OnMetageStartedScreen: {LastScreen}");
        // Set after the log line, which still shows the screen from before. A return to the
        // previous screen now leads to the home page.
        LastScreen = HomePage;
    }

    void OnUINavigation(string target)
    {
        // Asking for the screen that is already shown is no navigation and leaves no record.
        if (target == CurrentScreen) return;
        // PreviousScreen is a request, not a screen: it is replaced by the last one, so the record
        // names where the player really goes.
        CurrentScreen = target == Page.PreviousScreen ? LastScreen : target;
        Record(DAT_EventType.UI_navigation, made => (made.start_screen, made.end_screen) = (LastScreen, CurrentScreen));
    }

    void OnChestOpeningRequest(ChestOpening opening)
    {
        chestBeingOpened = opening;
        // Pieces that came before this request, from another chest or elsewhere, must not be told
        // as new in this one.
        newPieces.Clear();
    }

    void OnChestContentReceived(ChestContentData chest)
    {
        if (chest.chestContent is not { } content)
        {
            // The server's fault, not one in here: it is worth a record.
            const string Fault = "[DataAnalytics] Received null ChestContent. Check server log.";
            EngineLog.Error(Fault);
            PushErrorEvent(ErrorType.Undef, Fault);
            return;
        }
        EngineLog.Info(nameof(OnChestContentReceived));
        EngineLog.Info("**Analytics.ChestContent*".InGreen());
        // A chest whose list of equipment is null is treated as one without equipment.
        var pieces = content.droppedEquipments ?? [];
        // Remove tests and strikes out in one step, so a piece that drops twice is told as new
        // once: with 7 in the set and two pieces of id 7, the first makes a record and the second
        // does not.
        foreach (var piece in pieces.Where(piece => newPieces.Remove(piece.EquipmentDataID)))
        {
            var definition = piece.GetEquipmentData();
            Record(DAT_EventType.new_equipment, made => made.gear_obtained = new(
                $"{definition.EquipmentType}", piece.GetEquipmentLevel(), piece.GetEquipmentRank(), definition.EquipmentName));
        }
        // This is only logged. The entry still goes into the record below, with a null name if the
        // assets know no resource 0.
        if (content.droppedResources?.Exists(dropped => dropped.resourceID == 0) == true) EngineLog.Error("Rsc ID is null !! !");
        Record(DAT_EventType.chest_opened, made =>
        {
            made.sc_earned = content.droppedSoftCurrency;
            made.hc_earned = content.droppedHardCurrency;
            made.rsc_earned = content.droppedResources?.ConvertAll(dropped =>
                new DAT_ResourceAmountData(Online.GameAssetsService.GetResource(dropped.resourceID)?.Name, dropped.amount));
            // An unknown chest gives a null name, but its id is still recorded.
            made.chest_name = Online.GameAssetsService.GetChestData(chestBeingOpened.chestId)?.displayName;
            made.chest_id = chestBeingOpened.chestId;
            made.chest_lvl = chest.chestLevel;
            made.chest_origin = chest.chestOrigin;
            // Set only when there is something to list; otherwise the field stays null and is left
            // out of the message.
            if (pieces.Count > 0) made.equipmentList = pieces.ConvertAll(Describe);
        });
    }

    static void OnDailyLoginRewardClaimed(DailyLoginReward claimed)
    {
        // Cut to the date, so that claims at 23:50 and at 00:10 count as a day apart and not as 20
        // minutes.
        var today = Time.Clock.GetLocalNow().Date;
        // With no readable date, as at the first claim, the count stays as it is. Otherwise the
        // days between the claims decide: with 3 saved, a claim on the next day gives 4, one two
        // or more days later gives 0, and another on the same day, or after the clock was set
        // back, leaves 3.
        if (DateTime.TryParse(LastLoginRewardClaimDate, out var last))
            SuccessiveDays.Value = (today - last).Days switch { > 1 => 0, 1 => SuccessiveDays + 1, _ => SuccessiveDays };
        // Stored only after the comparison, which needs the former date.
        LastLoginRewardClaimDate.Value = $"{today}";
        // Made last, so that it carries the count that has just been brought up to date.
        Record(DAT_EventType.daily_login, made =>
        {
            made.reward = claimed.rewardShortcode;
            made.dailybonus_day = claimed.day;
            made.welcome_reward = claimed.isWelcomeReward ? 1 : 0;
            made.dailybonus_successive_days = SuccessiveDays;
        });
    }
}

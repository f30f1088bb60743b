/*
 * Defines the one record type that all kinds of analytics events share, with the small types that
 * it carries. DTEventFactory keeps one DTEvent as a template, clones it for each event and sets
 * the name and dates; the listener that asked for the record then fills the fields of its kind.
 * What a kind does not use keeps its initial value.
 */
namespace KYR.Online.DAT;

/// <summary>What a record tells of. The record carries the name.</summary>
public enum DAT_EventType
{
    /// <summary>
    /// The factory writes a member's name as text into event_name, so renaming one changes the data
    /// that is sent, while its number plays no part there.
    /// </summary>
    session_start, raid_search, raid_start, raid_end, raid_spell, raid_potion, chest_opened, upgrade_spell, job_selection, user_lvl_up,
    job_lvl_up, currency_change, player_death, mob_death, wave_end, popup, equipment, new_equipment, character_created, begin_game_step,
    end_game_step, error, lose_focus, UI_navigation, friend_added, friend_invitation, friend_removed, group_created, group_joined,
    upgrade_rank, customization_changed, soft_transaction, hard_transaction, money_transaction, FTUE_steps, daily_raid_reward, daily_login,
}

/// <summary>
/// One record of what happened in the game, flat, as the analytics read it: names, types and order are theirs. What is empty or -1 is
/// not set, and is left out of the message.
/// </summary>
public sealed class DTEvent
{
    /// <summary>
    /// Stays as it is in the template; the factory overwrites it in each clone.
    /// </summary>
    public string event_name = "unknown";
    public string? user_id;
    public long event_timestamp = -1;
    /// <summary>
    /// These two start at 0, which by the rule above is a value and not a gap.
    /// </summary>
    public int session_id, session_idx;
    public string? event_id, connection_type;
    public int battery_lvl = -1;
    public string? device, manufacturer, os_version;
    /// <summary>
    /// fps and FTUE also start at 0. The factory sets FTUE to 1 while the onboarding is under way
    /// and otherwise to 0.
    /// </summary>
    public int fps, FTUE, jailbroken = -1, user_start_date = -1, game_version = -1;
    public string? app_version, dat_version_name, platform;
    /// <summary>
    /// paying_user is a flag in three states: 1 for yes, 0 for no, -1 for not set.
    /// </summary>
    public int cumulated_session_time = -1, active_session_time = -1, paying_user = -1;
    /// <summary>
    /// The first is taken in UTC and the second in local time, so around midnight they can be a day
    /// apart.
    /// </summary>
    public string? event_date, event_local_date;

    // The hero
    public int user_lvl = -1;
    public string? current_job;
    /// <summary>
    /// The hero's rank in each of the three careers, whichever of them is active.
    /// </summary>
    public int knight_lvl = -1, wizard_lvl = -1, cook_lvl = -1;
    /// <summary>
    /// The balances are long but the lifetime totals int, because their counters are capped at
    /// int.MaxValue.
    /// </summary>
    public long current_soft_currency = -1;
    public int lifetime_soft_currency = -1;
    public long current_hard_currency = -1;
    public int lifetime_hard_currency = -1, raid_success_count = -1, raid_failure_count = -1;
    public string? culture, region;
    public long loading_time = -1, raid_qtime = -1;
    public int focus = -1;

    // Raids
    public string? raid_name, raid_map_id, step, raid_type;
    public int raid_lvl = -1;
    public string? player_id;
    public int raid_player_idx = -1;
    public List<RaidCard>? raid_deck;
    public List<RaidTeamMate>? raid_team;
    public List<Mob>? wave_pattern;
    public string? raid_pattern;
    public int raid_duration = -1, raid_time = -1, wave_duration = -1, raid_tick = -1, wipe = -1;
    public UserStats? user_stats, user_base_stats;
    public string? popup_id, popup_action;
    public long raid_id = -1;
    public string? raid_result, spell_id;
    public int spell_rank = -1, sc_upgrade_cost = -1, wave_index = -1;
    public string? target_player_id, target_mob_name;
    public int cancel = -1, mob_spell_canceled = -1;

    // Careers, rewards and chests
    public string? start_job, end_job;
    /// <summary>
    /// Takes the index of the claimed reward. As -1 marks the gap, an index of 0 is still told.
    /// </summary>
    public int wave_claimed = -1;
    public string? reward_type, reward;
    /// <summary>
    /// The successive days count from 0: a claim on the day after the first one gives 1.
    /// </summary>
    public int dailybonus_day = -1, dailybonus_successive_days = -1, welcome_reward = -1;
    /// <summary>
    /// For a chest without hard currency hc_earned is 0 and is sent; for events that have nothing
    /// to do with earnings it stays -1.
    /// </summary>
    public long sc_earned = -1, hc_earned = -1;
    public List<DAT_ResourceAmountData>? rsc_earned;
    public string? chest_name;
    public int chest_id = -1, chest_lvl = -1;
    public string? chest_origin;
    public long soft_currency_change = -1, hard_currency_change = -1;
    /// <summary>
    /// equipmentList stays null for a chest without equipment, so it is left out and not sent as an
    /// empty list.
    /// </summary>
    public List<Equipment>? equipmentList, equipment_worn;
    public int equipment_id = -1, equipment_rank = -1, shard_cost = -1;
    /// <summary>
    /// The former piece is null when the new one replaces nothing.
    /// </summary>
    public Equipment? former_equipment, current_equipment;
    public string? source_change;
    public int job_lvl_reached = -1, user_lvl_reached = -1;
    public string? dead_player_job;
    public GearObtained? gear_obtained;

    // The session, deaths, errors and screens
    public string? ip_address_IPV4, client_country, ping, killer_name;
    public int dead_character_id = -1;
    public string? target_id, error_type, error_message, error_stack, game_step;
    public int step_duration = -1;
    public string? start_screen, end_screen;

    // Friends, looks and purchases
    public string? friend_id, friend_result, friend_answer;
    public int friend_based = -1;
    public Customization? choices;
    public string? transaction_type, item_purchased;
    public int item_amount = -1, currency_spent = -1;
    /// <summary>
    /// The real amounts are text, unlike currency_spent above.
    /// </summary>
    public string? currency_type, real_amount_spent, real_converted_amount, receipt, transaction_id, transaction_error;
    public string? transaction_uiap_error;

    /// <summary>For a template, which has no lists: those would be shared.</summary>
    public DTEvent Clone() => (DTEvent)MemberwiseClone();
}

/// <summary>
/// Level is the piece's total level. Rarity is the number behind the enum, so renumbering the
/// rarities would change what records mean.
/// </summary>
public sealed record Equipment(string EType, int Level, int Rarity, string Name);

/// <summary>
/// Level and rank stand apart here, where Equipment has one total level.
/// </summary>
public sealed record GearObtained(string EType, int level, int rank, string name);

public sealed record Mob(int unique_id, string? name);

public sealed record RaidCard(string spell_id, int rank);

public sealed record RaidTeamMate(string? name, string job, int job_lvl);

/// <summary>
/// The style ids are one higher than in the look itself: -1 there is 0 here, and 0 is 1.
/// hide_head_gear is 1 or 0.
/// </summary>
public sealed record Customization(
    string eyes_color, int facial_hair_style_id, string gender, string hair_color, int hair_style_id, int hide_head_gear,
    string skin_color);

/// <summary>
/// The name is null when the game's assets do not know the resource; the amount is told all the
/// same.
/// </summary>
public readonly record struct DAT_ResourceAmountData(string? resourceName, int amount);

public sealed record UserStats(
    int Health, int MaxMana, int ManaRegen, int MoveSpeed, int PhysicalPower, int PhysicalResistance, int CriticalChance,
    int CriticalDamage, int AutoAttackDamage, int AutoAttackSpeed)
{
    /// <summary>
    /// Power becomes PhysicalPower and Armor becomes PhysicalResistance. The values are passed by
    /// position, so two swapped ones would compile and silently falsify the records: keep the order
    /// of the parameters.
    /// </summary>
    public static UserStats Create(StaticAttributesValues attributes) => new(
        attributes.Health, attributes.MaxMana, attributes.ManaRegen, attributes.MoveSpeed, attributes.Power, attributes.Armor,
        attributes.CriticalChance, attributes.CriticalDamage, attributes.AutoAttackDamage, attributes.AutoAttackSpeed);
}

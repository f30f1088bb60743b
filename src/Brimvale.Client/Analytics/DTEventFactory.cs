/*
 * Makes an analytics record by refreshing a template and cloning it. The constructor fills in what
 * stays the same, such as the player's id, the system and the version. CreateEvent then writes the
 * counters, the connection and, if the factory works with a character, the hero's state into that
 * template before it is copied. Nothing locks the template, so records must be made one at a time.
 */
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace KYR.Online.DAT;

/// <summary>Makes every record from one template, which knows the device and, with a character, the hero.</summary>
public sealed class DTEventFactory
{
    const int SecondsBetweenLooks = 5;

    static readonly SavedString PlayerId = new("AnalyticsPlayerId", shared: true);

    readonly DTEvent defaultEvent = new();
    readonly bool isInNoCharacterMode;
    /// <summary>
    /// Written by a pool thread and read by the one that makes records, hence volatile. It is true
    /// until the first look is done, so the first record says LAN.
    /// </summary>
    volatile bool isConnected = true;
    float nextLook;

    public DTEventFactory(bool noCharacterMode)
    {
        isInNoCharacterMode = noCharacterMode;
        try
        {
            BuildDefaultEvent();
        }
        catch (Exception failure)
        {
            // What is filled by then is good enough.
            EngineLog.Error($"DTEventFactory: {failure}");
        }
    }

    /// <summary>Random, and made for this alone: the login must not be found out from it.</summary>
    public static string GetPlayerID()
    {
        // Made at the first call and saved, so later calls give the same id.
        if (PlayerId.Value.Length == 0) PlayerId.Value = $"{Guid.NewGuid()}";
        return PlayerId;
    }

    /// <summary>Null: there is no hero.</summary>
    public DTEvent? CreateEvent(DAT_EventType eventType) =>
        isInNoCharacterMode ? CreateFTUEEvent(eventType) : CreateClassicEvent(eventType);

    /// <summary>
    /// FillHero has to run first, because it writes into the template that CreateFTUEEvent copies.
    /// </summary>
    DTEvent? CreateClassicEvent(DAT_EventType eventType) => FillHero() ? CreateFTUEEvent(eventType) : null;

    /// <summary>In the tutorial a record knows no more than this.</summary>
    DTEvent CreateFTUEEvent(DAT_EventType eventType)
    {
        // Another name for the same object, not a copy: what is written here stays in the template
        // until the next record overwrites it.
        var template = defaultEvent;
        template.lifetime_soft_currency = DTPlayerPrefs.LifetimeSoftCurrency.Value;
        template.lifetime_hard_currency = DTPlayerPrefs.LifetimeHardCurrency.Value;
        template.raid_failure_count = DTPlayerPrefs.RaidFailureCount.Value;
        template.raid_success_count = DTPlayerPrefs.RaidSuccessCount.Value;
        // Both a finished onboarding and one not yet begun give 0; only the phases between them
        // give 1.
        template.FTUE = OnBoardingPhases.GetPlayerOnBoardingPhase()
            is OnBoardingPhases.OnBoardingPhase_Completed or OnBoardingPhases.OnBoardingPhase_NotStarted ? 0 : 1;
        template.paying_user = Shop.HasBoughtWithRealMoney ? 1 : 0;
        FillCnxType();

        // The template must be up to date by here. From here on only the copy may be written to,
        // or one event's values would turn up in later records.
        var made = template.Clone();
        made.event_name = $"{eventType}";
        made.event_date = $"{Time.UtcNow:M/d/yyyy}";
        made.event_local_date = $"{Time.Clock.GetLocalNow():M/d/yyyy}";
        return made;
    }

    void BuildDefaultEvent()
    {
        var template = defaultEvent;
        // The id comes first: if a later line throws, the constructor keeps the template as it is,
        // and records still say whose they are.
        template.user_id = GetPlayerID();
        template.platform = $"{Platform.Id}";
        template.device = "Desktop";
        template.os_version = RuntimeInformation.OSDescription;
        template.culture = $"{LocalizationHelpers.DeviceLanguage}";
        template.game_version = OnlineConstantValues.GameVersionNumber;
        template.dat_version_name = $"public_{OnlineConstantValues.DataAnalyticsVersion}";
        template.app_version = typeof(DTEventFactory).Assembly.GetName().Version?.ToString(3);

        // 0 means that no start date has been saved. The first run stores the present time, and
        // later runs read it back.
        if (DTPlayerPrefs.UserStartDateTS.Value == 0) DTPlayerPrefs.UserStartDateTS.Value = (int)TimeStampFactory.ComputeTimeStamp();
        template.user_start_date = DTPlayerPrefs.UserStartDateTS.Value;
    }

    /// <summary>Looking takes the system a millisecond: another thread does it now and then.</summary>
    void FillCnxType()
    {
        // Tells what the last finished look found. A look started below shows only in a later
        // record.
        defaultEvent.connection_type = isConnected ? "LAN" : "NotReachable";
        if (Time.RealNow < nextLook) return;
        // Moved on before the task starts, so calls within the next 5 seconds do not start another
        // look.
        nextLook = Time.RealNow + SecondsBetweenLooks;
        _ = Task.Run(() => isConnected = NetworkInterface.GetIsNetworkAvailable());
    }

    bool FillHero()
    {
        // Exists is asked first, because Instance is used without a null check. A controller that
        // has no character yet counts as no hero.
        if (!BVCharacterController.Exists || BVCharacterController.Instance.GetCharacter() is not { } hero)
        {
            EngineLog.Error("DataAnalytics.Character was not loaded => abort".InRed());
            return false;
        }
        var template = defaultEvent;
        // Without a user data controller the index is 0, and the record is still made.
        template.session_idx = UserDataController.Instance?.SessionIdx ?? 0;
        template.current_soft_currency = hero.Inventory.SoftCurrency;
        template.current_hard_currency = hero.Inventory.HardCurrency;
        template.user_lvl = hero.GlobalLevel;
        template.current_job = $"{hero.CurrentActiveCareerType}";
        template.knight_lvl = hero.GetCareerRank(CareerType.Knight);
        template.cook_lvl = hero.GetCareerRank(CareerType.Cook);
        template.wizard_lvl = hero.GetCareerRank(CareerType.Wizard);
        return true;
    }
}

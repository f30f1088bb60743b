using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace BV;

/// <summary>
/// Owns the player's profile between raids. Screens raise requests; it checks them, tells the server, changes the model and announces
/// the change. It must not be touched before the game context exists, or it hears nothing. For the main thread.
/// </summary>
public sealed partial class BVCharacterController : AutoSingleton<BVCharacterController>
{
    const string NoCharacter = "BVCharacterController.No character loaded";

    Controllers? controllers;
    CharacterBodyCusto? characterCusto;

    /// <summary>The controllers of equipment, keys and statistics exist.</summary>
    public bool Initialized { get; private set; }

    public bool CharacterLoaded => character is not null;
    public Character? character { get; private set; }

    public UpgradableEquipmentController EquipmentController => Existing.Equipment;
    public GeneratorsController GeneratorsController => Existing.Generators;
    public FriendsController FriendsController { get; } = new();
    public StaticStatsController StaticStats => Existing.StaticStats;

    /// <summary>Null until a hero is loaded.</summary>
    public CareerController? CareerController { get; private set; }

    public static CareerType CurrentCareerType => Hero.CurrentActiveCareerType;

    public static int Level
    {
        get => Hero.GlobalLevel;
        set => Hero.GlobalLevel = value;
    }

    /// <summary>For code that runs only once a hero is loaded.</summary>
    public static Character Hero => Instance.character ?? throw new InvalidOperationException(NoCharacter);

    internal static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    internal static GameTables Tables => Online.GameAssetsService.Tables;
    static CoreEventHolder Events => SingletonBVAPI.Events;

    Controllers Existing => controllers
        ?? throw new InvalidOperationException("The profile's controllers exist from InitializeJob to Clear.");

    public static string GetName() => Hero.Name;

    public static string GetTextColoredName()
    {
        return BVViewExtensions.GetColoredDisplayName(
            GetName(), isFriend: false, Has(Gameplay.Character.ExtraDataKYRDevKey), Has(Gameplay.Character.ExtraDataLegendKey));

        static bool Has(string mark) => UserDataController.Instance is { } data && data.ContainsKey(mark) && data.GetInt(mark, 0) == 1;
    }

    public static ChestInstance?[] SafeGetCurrentChests() =>
        Exists && Instance.character is { } hero ? [.. hero.Inventory.Chests] : new ChestInstance?[Inventory.chestSlots];

    public Character? GetCharacter() => character;
    public int GetSpellCurrentRank(int spellID) => character?.SafeSpellCurrentRank(spellID) ?? 0;

    /// <summary>It goes on when the equipment cannot be fetched: ask <see cref="PlayerEquipment.IsReady"/>.</summary>
    public IEnumerator InitializeJob()
    {
        if (Initialized)
        {
            EngineLog.Error("Already initialized");
            yield break;
        }
        var equipment = new UpgradableEquipmentController(this);
        controllers = new(equipment, new(this), new(equipment));
        yield return equipment.InitializeJob();
        yield return FriendsController.InitializeJob();
        Initialized = true;
    }

    /// <summary>A success without a result: the player has no hero yet.</summary>
    public JobContextWithResult<Character?> LoadCharacter() =>
        AskInTurn<Character?>(() => Job.Jobifier!.CreateSeqJob(Online.Character.LoadCharacter));

    /// <summary>Once the hero is made, this device forgets the one before. Pass him on to <see cref="SetCharacterModel"/>.</summary>
    public JobContextWithResult<Character> CreateNewCharacter(string name, CareerType career) => Job.Jobifier!.CreateSeqJob(async () =>
    {
        // Offline the old hero's records lie in the preferences, and the new one's go there.
        var offline = OnlineServicesInterface.OfflineMode;
        if (offline) ForgetFormerHero();
        var hero = await Online.Character.CreateNewProfileTask(name, career) ?? throw new OnlineException("The server made no hero.");
        if (offline) StartRoutine(EquipmentController.SyncWithServer());
        else ForgetFormerHero();
        return hero;
    });

    /// <summary>It ends when the keys are fetched, or could not be: ask <see cref="GeneratorsController.IsReady"/>.</summary>
    public IEnumerator SetCharacterModel(Character? model)
    {
        if (model is null)
        {
            EngineLog.Error("Loaded null Character.");
            yield break;
        }
        character = model;
        CareerController = new(model.ActiveCareer!);
        Events.characterLoaded.Invoke();
        yield return GeneratorsController.Start();
    }

    /// <summary>A copy.</summary>
    public CharacterBodyCusto? GetCharacterCusto() => characterCusto?.CreateCopy();

    public void SetCharacterCustoWithoutSaving(CharacterBodyCusto? custo)
    {
        if (custo is null) EngineLog.Error("Tried to set a null CharacterBodyCusto.");
        else Events.characterCustoChanged.Invoke(characterCusto = custo.CreateCopy());
    }

    /// <summary>The looks change once they are stored; the job says whether they are.</summary>
    public JobContext SaveCharacterCusto(CharacterBodyCusto? custo)
    {
        var wanted = custo?.CreateCopy();
        var saving = Online.CharacterCusto.SaveCharacterCusto(wanted);
        StartRoutine(WearWhenSaved());
        return saving;

        IEnumerator WearWhenSaved()
        {
            yield return saving.WaitUntilFinished();
            if (!saving.IsSuccessful) yield break;
            SetCharacterCustoWithoutSaving(wanted);
            Events.characterCustoChangesSaved.Invoke(wanted!);
        }
    }

    /// <summary>Forgets the profile and hears no more requests. What is saved on the device stays.</summary>
    public void Clear()
    {
        EngineLog.Info("Clear Character controller");
        SingletonBVAPI.UnregisterFromAllEvents(this);
        FriendsController.Destroy();
        StopAllRoutines();
        ClearFreshlyUnlockedEquipments();
        character = null;
        characterCusto = null;
        CareerController = null;
        Initialized = false;
        controllers = null;
    }

    protected override bool ShouldAutoDestroyIfInstanceExists() => true;

    protected override void OnCreate()
    {
        if (!SingletonBVAPI.IsReady) return;
        base.OnCreate();
        if (!this.Exists()) return;
        ListenForRequests();
        ListenForReminders();
    }

    protected override void OnQuit()
    {
        if (character?.Inventory.GetNbChests() > 0) ScheduleSystemNotificationOpenChest();
        base.OnQuit();
    }

    protected override void OnDestroy() => Clear();

    sealed record Controllers(UpgradableEquipmentController Equipment, GeneratorsController Generators, StaticStatsController StaticStats);
}

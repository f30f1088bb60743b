/*
 * Stands in for the server offline, reading and writing the objects that FakeData caches. Each
 * load returns the stored object or makes and stores a starting one, and the game then changes
 * that same object in place. In offline mode OnEnable listens to the events that report such
 * changes, which only set a flag. LateStep and OnDisable write everything out if the flag is set,
 * so a change that raises none of these events is not stored by itself.
 */
using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace KYR.Online;

/// <summary>Answers in the server's place while the game is offline, and keeps the player's progress on this device.</summary>
public sealed partial class OnlineServicesProxy : AutoSingleton<OnlineServicesProxy>
{
    bool changed;

    /// <summary>
    /// Made on first use, because it needs the loaded game tables, and then kept, so that loads and
    /// saves work on the same cached objects.
    /// </summary>
    public FakeData fakeData => field ??= new(OnlineServicesInterface.Instance.GameAssetsService.Tables);

    /// <summary>The stored hero; the first load makes one.</summary>
    public Character LoadCharacter()
    {
        var hero = fakeData.savedCharacter.Value ??= fakeData.CreateFakeCharacter();
        hero.Inventory.Context = SingletonBVAPI.API;
        return hero;
    }

    /// <summary>He takes the place of the stored one.</summary>
    public Character CreateCharacter(string name, CareerType careerType)
    {
        // Only the character is replaced; the stored look, equipment states, worn pieces and
        // shards stay as they are.
        var hero = fakeData.CreateFakeCharacter();
        hero.Name = name;
        hero.SetActiveCareer(careerType);
        return fakeData.savedCharacter.Value = hero;
    }

    public CharacterBodyCusto LoadCharacterCusto() =>
        fakeData.characterBodyCusto.Value ??= CharacterBodyCusto.GenerateRandomCharacterBodyCusto();

    public void SaveCharacterCusto(CharacterBodyCusto custo) => fakeData.characterBodyCusto.Value = custo;

    /// <summary>
    /// This and the next two getters each take one part of a starting wardrobe, and only when their
    /// own part is not stored yet.
    /// </summary>
    public EquipmentStateStoreDTO GetEquipementStatesSnapshot() =>
        fakeData.savedEquipmentStateStoreDTO.Value ??= fakeData.CreateStartingWardrobe().States;

    public ShardsCollectionDTO GetShardsCollection() =>
        fakeData.savedShardsCollectionDTO.Value ??= fakeData.CreateStartingWardrobe().Shards;

    public EquipmentsWornDTO GetEquipmentsWorn() => fakeData.savedEquipmentsWornDTO.Value ??= fakeData.CreateStartingWardrobe().Worn;

    /// <summary>
    /// Calls back before it returns, with no frame in between.
    /// </summary>
    public static void SwitchCareer(CareerType newCareerType, Action<CareerType> onFinished) => onFinished(newCareerType);

    public static IEnumerator SellResource(JobContext jobContext) => Agree(jobContext);

    /// <summary>
    /// Succeeds one frame later and changes no game data; the gold and resources of a sale are left
    /// to the caller.
    /// </summary>
    static IEnumerator Agree(JobContext jobContext)
    {
        yield return null;
        jobContext.SetSuccessful();
    }

    protected override void OnEnable()
    {
        if (!OnlineServicesInterface.OfflineMode) return;
        var events = SingletonBVAPI.Events;
        CoreEventBase[] changes =
        [
            events.softCurrencyChanged, events.hardCurrencyChanged, events.resourceInventoryChanged, events.inventoryChestChanged,
            events.playerGlobalExperienceChanged, events.careerExperienceChanged, events.careerChanged, events.spellRankChanged,
            events.metaGameDeckChanged, events.equipmentInventoryChanged, events.equipmentStateChanged, events.equipmentSetShardsChanged,
        ];
        foreach (var change in changes) this.Listen(change, () => changed = true);
    }

    // Late, so that a change is stored once and whole, however many events it raises.
    protected override void LateStep() => SaveChanges();

    /// <summary>
    /// Stores a change raised after the last LateStep.
    /// </summary>
    protected override void OnDisable() => SaveChanges();

    void SaveChanges()
    {
        if (!changed) return;
        changed = false;
        fakeData.SaveCurrentFakeCharacter();
    }
}

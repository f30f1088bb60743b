using BV.ProgressiveEquipment;

namespace KYR.Online;

/// <summary>
/// The offline save, and what the game makes up where no server says otherwise. The game changes the very objects that are cached
/// here, so only one of these may be in use: <see cref="OnlineServicesProxy.fakeData"/>.
/// </summary>
public sealed class FakeData(GameTables data)
{
    const int StartingGold = 100_000, StartingCrystal = 1000, StartingResources = 5000, NameDigits = 4;

    public readonly SavedJson<Character> savedCharacter = new("FakeData_Offline_SavedCharacter");
    public readonly SavedCharacterBodyCusto characterBodyCusto = new("FakeData_Offline_SavedCharacterBodyCusto");
    public readonly SavedJson<EquipmentStateStoreDTO> savedEquipmentStateStoreDTO = new("FakeData_Offline_SavedEquipmentStateStoreDTO");
    public readonly SavedJson<EquipmentsWornDTO> savedEquipmentsWornDTO = new("FakeData_Offline_SavedEquipmentsWornDTO");
    public readonly SavedJson<ShardsCollectionDTO> savedShardsCollectionDTO = new("FakeData_Offline_SavedShardsCollectionDTO");

    public Wardrobe CreateStartingWardrobe() => Wardrobe.Starting(data);

    /// <summary>Writes what the game has changed in the saved objects.</summary>
    public void SaveCurrentFakeCharacter()
    {
        savedCharacter.ForceSave();
        characterBodyCusto.ForceSave();
        savedEquipmentStateStoreDTO.ForceSave();
        savedEquipmentsWornDTO.ForceSave();
        savedShardsCollectionDTO.ForceSave();
    }

    /// <summary>Rich, since no raid will ever bring him anything. He is not stored.</summary>
    public Character CreateFakeCharacter()
    {
        EngineLog.Info("Offline.Starting fake character".InGreen());
        var hero = new Character
        {
            Name = $"[Offline] {DeviceIdentifierLogin.GetIdentifier()[^NameDigits..]}",
            Inventory = CreateFakeInventory(),
            ReadOnlyCareers = Career.AllTypes.ToDictionary(type => type, CreateFakeCareer),
        };
        hero.SetActiveCareer(GameParametersScriptable.Instance!.forcedOfflineRole);
        EngineLog.Info("Fake Character.Careers created");
        return hero;
    }

    /// <summary>Null: the catalogue has no such chest.</summary>
    public ChestContent? GetChestContent(ChestInstance chest) => chest.GenerateChestContent(data, Random.Shared);

    /// <summary>The career's default potions. A profile from the server names none, so this serves online too.</summary>
    public List<GPSpellData> CreateFakeItemsDeck(CareerType careerType) =>
        [.. data.Parameters.GetDefaultItemsDeckForCareer(careerType, rank: 0, data.Catalogue)];

    Inventory CreateFakeInventory()
    {
        EngineLog.Info("Creating fake inventory");
        var inventory = new Inventory { Context = SingletonBVAPI.API };
        inventory.SetSoftCurrency(StartingGold, SourceOfChange.FakeInit);
        inventory.SetHardCurrency(StartingCrystal, SourceOfChange.FakeInit);
        foreach (var chest in (data.Parameters.profileInitializationData?.initialChests ?? []).Take(Inventory.chestSlots))
            inventory.GiveChest(new() { chestDataID = chest });
        EngineLog.Info("Creating Fake Resources");
        foreach (var resource in Career.AllTypes.SelectMany(type => data.Parameters.careerResourcesData?.GetResourcesOfCareer(type) ?? []))
            inventory.GiveResource(resource, StartingResources);
        EngineLog.Info("Fake Resources Created");
        EngineLog.Info("Inventory created");
        return inventory;
    }

    Career CreateFakeCareer(CareerType type)
    {
        EngineLog.Info($"FakeCareer: Creating a fake {type}");
        return new()
        {
            Type = type,
            SpellsDeck = [.. data.Parameters.GetStartCombatDeckForCareer(type, data.Catalogue).Select(spell => spell.spellID)],
            ItemsDeck = CreateFakeItemsDeck(type),
        };
    }
}

namespace BV;

// What only this device knows of the hero.
public sealed partial class BVCharacterController
{
    /// <summary>Chosen while the hero was made, and kept for as long as the server may not have it.</summary>
    public static readonly SavedCharacterBodyCusto FirstLook = new("OnBoarding_SelectedCharacterBodyCusto");

    /// <summary>Unlocked, and not looked at yet.</summary>
    public SavedListInt NewEquipmentIDsOfSession { get; } = new("NewEquipmentIDsOfSession");

    /// <summary>Unlocked by the chest that is being shown.</summary>
    public List<int> FreshlyUnlockedEquipments { get; } = [];

    public bool IsEquipmentNew(int equipmentID) => NewEquipmentIDsOfSession.Contains(equipmentID);

    public void AddToNewEquipmentsOfSession(List<int> equipmentIDs) => equipmentIDs.ForEach(AddToNewEquipmentsOfSession);

    public void AddToNewEquipmentsOfSession(int equipmentID)
    {
        NewEquipmentIDsOfSession.Add(equipmentID);
        Events.newEquipmentReceived.Invoke(equipmentID);
    }

    public void RemoveFromNewEquipmentsOfSession(int equipmentID)
    {
        if (!IsEquipmentNew(equipmentID)) return;
        NewEquipmentIDsOfSession.Remove(equipmentID);
        Events.equipmentIDInspected.Invoke(equipmentID);
    }

    public bool IsEquipmentFreshlyUnlocked(int equipmentID) => FreshlyUnlockedEquipments.Contains(equipmentID);
    public void AddToFreshlyUnlockedEquipments(int equipmentID) => FreshlyUnlockedEquipments.Add(equipmentID);
    public void RemoveFromFreshlyUnlockedEquipments(int equipmentID) => FreshlyUnlockedEquipments.Remove(equipmentID);
    public void ClearFreshlyUnlockedEquipments() => FreshlyUnlockedEquipments.Clear();

    public static int GetAllTimeBestScoreForRaid(int raidRegionID, int raidCounterID, int raidGateID) =>
        BestScore(raidRegionID, raidCounterID, raidGateID);

    public static void SafeSetAllTimeBestScoreForRaid(int raidRegionID, int raidCounterID, int raidGateID, int score)
    {
        var best = BestScore(raidRegionID, raidCounterID, raidGateID);
        if (score > best) best.Value = score;
    }

    /// <summary>
    /// The person's settings, and his heroes on other servers, stay. So does the local profile's name, which opens the developer menu.
    /// </summary>
    public static void WipeAllPlayerPrefs()
    {
        var profile = PlayerData.CurrentProfileName;
        Preferences.ForgetHero();
        if (profile.Length > 0) PlayerData.CurrentProfileName = profile;
    }

    /// <summary>
    /// The look was chosen for the new one. Where nobody waits for his making any more, the next loading gives it to him.
    /// </summary>
    static void ForgetFormerHero()
    {
        var look = FirstLook.Value;
        WipeAllPlayerPrefs();
        if (look is not null) FirstLook.Value = look;
    }

    static SavedInt BestScore(int region, int counter, int gate) => new($"{region}-{counter}-{gate}-BestScore");
}

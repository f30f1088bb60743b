using KYR.Online;

namespace Brimvale.Client.Developer;

/// <summary>What the server does for developers, if it was started for them. The menu is then loaded anew, and shows it.</summary>
public static class ServerCheats
{
    static Routine? reload;

    static GeneratorsController Keys => BVCharacterController.Instance.GeneratorsController;

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void AddSoftCurrency(int amount) => Ask<InventoryServices>((inventory, key) => inventory.AddSoftCurrency(amount, key));

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void AddHardCurrency(int amount) => Ask<InventoryServices>((inventory, key) => inventory.AddHardCurrency(amount, key));

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void AddLevel(int levels) => Ask<ProfileService>((profile, key) => profile.AddLevel(levels, key));

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void SetCareerLevel(int level) =>
        Ask<CareerServices>((careers, key) => careers.SetLevel(BVCharacterController.Hero.CurrentActiveCareerType, level, key));

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void GiveCheatChest(int chestLevel) => Ask<RewardServices>((rewards, key) => rewards.GiveCheatChest(chestLevel, key));

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void ResetEquipementsToDefault() =>
        Ask<UpgradableEquipmentService>((equipment, key) => equipment.ResetEquipementsToDefault(key));

    /// <summary>For every player of the server, and for good.</summary>
    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void MoveClock(float hours) => Ask<DevService>((server, key) => server.MoveClock(TimeSpan.FromHours(hours), key));

    // The hero's keys have their own way there, which tells the screens.

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void GiveMaxTokens() => Keys.RequestMaxTokens();

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void ClearGenerators() => Keys.RequestClearTokens();

    [CheatFunction(CheatCategory.Data, autoClose: true)]
    public static void ResetGeneratorsToDefault() => Keys.RequestResetGeneratorsToDefault();

    static async void Ask<T>(Func<T, string?, Task> cheat) where T : class
    {
        try
        {
            await cheat(await OnlineServices.Get<T>(), OnlineConstantValues.SharedKey);
            BrimvaleCheatManager.Instance.StopAndStartCoroutine(ref reload, ReloadMenu());
        }
        catch (Exception failure)
        {
            CheatMessages.Display(RichText.Neutralise(failure.Message).InRed());
        }
    }

    /// <summary>One that is being loaded may have asked too early, and is loaded again. After a raid it is anyway.</summary>
    static IEnumerator ReloadMenu()
    {
        while (GameLoader.IsRestarting || (GameStart.Exists && !GameStart.MetaGameLoaded)) yield return null;
        if (GameStart.MetaGameLoaded) GameLoader.SoftReloadMetaGame();
    }
}

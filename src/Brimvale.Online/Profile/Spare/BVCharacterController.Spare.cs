namespace BV;

public sealed partial class BVCharacterController
{
    public static long GlobalXP => Hero.GlobalXP;

    public static Inventory? CharacterInventory
    {
        get
        {
            if (!Instance.CharacterLoaded) EngineLog.Error(NoCharacter);
            return Instance.character?.Inventory;
        }
    }

    public static void CreateSingleton() => Create();

    public void CancelSystemNotificationDailyRaid() => dailyRaidReminder.Cancel();

    public static string GetTile() => Hero.Title;

    public static void AddCurrentCareerXP(long xp) => AddCareerXP(xp, CurrentCareerType);

    public void ExecuteActionNextFrame(Action? action) => StartRoutine(NextFrame(action));
}

namespace KYR.Online.DAT;

/// <summary>
/// What analytics count on this device. It belongs to the person, not to a hero: the heroes' preferences are wiped with them.
/// </summary>
public static partial class DTPlayerPrefs
{
    public static readonly Counter RaidFailureCount = new("RaidFailureCount"), RaidSuccessCount = new("RaidSuccessCount"),
        LifetimeSoftCurrency = new("LifetimeSoftCurrency"), LifetimeHardCurrency = new("LifetimeHardCurrency"),
        UserStartDateTS = new("UserStartDateTS");

    public static void ForgetHero()
    {
        RaidFailureCount.Value = RaidSuccessCount.Value = LifetimeSoftCurrency.Value = 0;
        ForgetFormer();
    }

    static partial void ForgetFormer();

    public sealed class Counter(string key) : SavedInt(key, shared: true)
    {
        public void Add(long gain) => Value = (int)Math.Min(Value + gain, int.MaxValue);
    }
}

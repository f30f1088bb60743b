using KYR.Online;

namespace BV;

/// <summary>
/// An online raid that this game has begun and not seen the end of. It is noted on disk, so that a player whose game was closed in its
/// middle learns at his return what became of it.
/// </summary>
public static class UnfinishedRaid
{
    public const string Key = "UnfinishedRaid";
    const int Alone = 1, WithOthers = 2;

    /// <summary>In the running online raid, or in the last one.</summary>
    public static bool HasCompany => GameSessionProxy.Instance.teamMateList.Count > 1;

    public static void Begin() => Preferences.Store.SetInt(Key, HasCompany ? WithOthers : Alone);

    public static void End()
    {
        if (Preferences.Store.HasKey(Key)) Preferences.Store.DeleteKey(Key);
    }

    /// <summary>In the next menu.</summary>
    public static void Tell()
    {
        var company = Preferences.Store.GetInt(Key);
        End();
        if (company == 0) return;
        if (company == WithOthers)
            StartupNotices.Add("They fought on without you",
                "Your game was closed in the middle of a raid, so the AI took your place. Nobody can go back into a raid that he has left, "
                    + "and there is no chest for it.");
        else
            StartupNotices.Add("That raid is over",
                "Your game was closed in the middle of it. A raid ends when its last player leaves, and there is no chest for it.");
    }
}

using KYR.Online;

namespace BV;

/// <summary>
/// An online raid that this game has begun and not seen the end of. It is noted on disk, so that a player whose game was closed in its
/// middle, or lost the server there, learns at his return what became of it.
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
        StartupNotices.Add("That raid is over for you",
            "Your game was closed, or lost the server, in the middle of a raid. Nobody can go back into one, and there is no chest for it."
                + (company == WithOthers ? " If the others fight on, the AI plays your hero." : ""));
    }
}

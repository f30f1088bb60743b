using System.Security.Cryptography;
using System.Text;
using Brimvale.Net.Login;
using KYR.Online;

namespace Brimvale.Client.Startup;

/// <summary>
/// This game's hold on the folder of its saves. A second game there would run a second server on the same store, or log the first out.
/// </summary>
public sealed class DataFolder : IDisposable
{
    const string Heroes = "heroes", Own = "own", Offline = "offline";

    readonly List<IDisposable> held = [];
    readonly Dictionary<string, PreferenceStore> opened = [];
    bool hasTold;

    /// <summary>Whether this person has been on a server: he has a file for each.</summary>
    public static bool HasBeenOnServers => Path.Combine(Platform.DataFolder, Heroes) is var folder && Directory.Exists(folder)
        && Directory.EnumerateFiles(folder, "*", new EnumerationOptions { IgnoreInaccessible = true })
            .Any(static file => !Path.HasExtension(file) && Path.GetFileName(file) is not (Own or Offline));

    /// <summary>Takes the folder, and puts in the person's preferences.</summary>
    /// <returns>False: another game has it.</returns>
    public bool TryOpen()
    {
        var mark = Path.Combine(Platform.DataFolder, "in-use");
        try
        {
            Directory.CreateDirectory(Platform.DataFolder);
            // Others could hold it too, if they could read it.
            held.Add(BusyFiles.Insist(() => SecretFile.Open(mark, FileMode.OpenOrCreate, FileAccess.Read)));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Otherwise nothing can be written here, of which the preferences will tell.
            if (failure is IOException && File.Exists(mark)) return false;
        }
        Preferences.Shared = Open("preferences");
        return true;
    }

    /// <summary>Puts in the preferences of his hero on the chosen server, which may be another one after a restart.</summary>
    public void OpenHero() => Preferences.Store = Open(Path.Combine(Heroes, ServerName()));

    public void Dispose() => held.ForEach(thing => thing.Dispose());

    /// <summary>A server on the local network is known by its certificate: its address may be another one next week.</summary>
    static string ServerName()
    {
        if (OnlineServicesInterface.OfflineMode) return Offline;
        if (OnlineConstantValues.ServerEndpoints.Min() is not { } address) return Own;
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri)) address = uri.UserInfo is [_, ..] pin ? pin : uri.Authority;
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address)))[..16];
    }

    PreferenceStore Open(string name)
    {
        if (opened.TryGetValue(name, out var store)) return store;
        opened[name] = store = PreferenceStore.Open(Path.Combine(Platform.DataFolder, name));
        held.Add(store);
        if (store.Trouble is { } trouble && !hasTold) Tell(trouble);
        return store;
    }

    void Tell(PreferenceTrouble trouble)
    {
        hasTold = true;
        if (trouble == PreferenceTrouble.Damaged)
            StartupNotices.Add("Settings damaged", "Some of your settings were lost. The damaged file has been set aside.");
        else StartupNotices.Add("Settings not saved", "Your settings cannot be saved this time. Is the disk full or write-protected?");
    }
}

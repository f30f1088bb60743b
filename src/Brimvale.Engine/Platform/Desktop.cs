using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brimvale.Engine;

/// <summary>
/// A desktop has a clipboard and a browser. Of all else it says at once that it is not there, and nothing leaves the machine.
/// </summary>
sealed class Desktop : IClipboard, IBrowser, IToaster, IShareSheet, INotifications, IPurchaseStore, IGameService, IEventSink
{
    /// <summary>Not from the culture: the game runs with the invariant one.</summary>
    public static string ReadLocale()
    {
        foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } locale) return locale;
        if (!OperatingSystem.IsWindows()) return "";
        var letters = new char[85];
        return new(letters, 0, Math.Max(0, GetUserDefaultLocaleName(letters, letters.Length) - 1));

        [DllImport("kernel32", CharSet = CharSet.Unicode)]
        static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
    }

    /// <summary>Without a window the text stays in this process.</summary>
    public string Text
    {
        get => Window.IsOpen ? Raylib.GetClipboardText_() ?? "" : field;
        set
        {
            field = value;
            if (Window.IsOpen) Raylib.SetClipboardText(value);
        }
    } = "";

    public bool Open(Uri address)
    {
        try
        {
            if (Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }) is { } opener) _ = Watch(opener);
            return true;
        }
        catch (Win32Exception failure)
        {
            HandOver(failure.Message);
            return false;
        }

        // The system's opener starts well enough, and only then finds no browser.
        async Task Watch(Process opener)
        {
            using (opener)
            {
                await opener.WaitForExitAsync();
                if (opener.ExitCode != 0) HandOver($"the opener ended with {opener.ExitCode}");
            }
        }

        void HandOver(string reason)
        {
            EngineLog.Warning($"No browser opens {address}: {reason}");
            Text = address.AbsoluteUri;
            Platform.Toaster.Toast("No browser opened. The address is on your clipboard.");
        }
    }

    public void Toast(string text) => EngineLog.Info(text);

    /// <summary>The nearest thing to sharing: the text is ready to be pasted.</summary>
    public bool Share(string text, string? picturePath)
    {
        Text = picturePath == null ? text : $"{text}\n{picturePath}";
        return true;
    }

    public bool Schedule(int id, TimeSpan delay, string title, string text) => false;
    public void Cancel(int id) { }
    public void CancelAll() { }

    public Task<StoreStock> Initialize(IReadOnlyList<string> productIds) => Task.FromResult(new StoreStock([], []));

    public Task<Purchase> Buy(string productId) => Task.FromResult(new Purchase(productId, PurchaseFailureReason.PurchasingUnavailable));
    public void Confirm(Purchase purchase) { }

    public Task<string?> SignIn(bool silently) => Task.FromResult<string?>(null);

    public bool IsAvailable => false;
    public void Report(string name, IReadOnlyDictionary<string, string> details) { }
}

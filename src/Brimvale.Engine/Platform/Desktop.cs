using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brimvale.Engine;

/// <summary>
/// A desktop has a clipboard and a browser. Of all else it says at once that it is not there, and nothing leaves the machine.
/// </summary>
sealed class Desktop : IClipboard, IBrowser, IToaster, IShareSheet, IPurchaseStore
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
        get
        {
            if (!Window.IsOpen) return field;
            // It would complain of a clipboard that is empty or holds no text.
            Raylib.SetTraceLogLevel(TraceLogLevel.Error);
            var text = Raylib.GetClipboardText_() ?? "";
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
            return text;
        }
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
            // Not the whole address: what follows the host may be a secret.
            EngineLog.Warning($"No browser opens {address.Host}: {reason}");
            Text = address.AbsoluteUri;
            Platform.Toaster.Toast("No browser opened. The address is on your clipboard.");
        }
    }

    public void Toast(string text) => EngineLog.Info(text);

    /// <summary>The nearest thing to sharing: the picture lies among the player's own, and the text is ready to be pasted.</summary>
    public bool Share(string text, string? picturePath)
    {
        if (text.Length > 0) Text = text;
        if (picturePath is null) return true;
        try
        {
            var folder = Directory.CreateDirectory(Platform.PicturesFolder).FullName;
            var name = $"Brimvale {Time.Clock.GetLocalNow():yyyy-MM-dd HH.mm.ss.fff}{Path.GetExtension(picturePath)}";
            File.Copy(picturePath, Path.Combine(folder, name));
            Platform.Toaster.Toast($"The picture is in {folder}.");
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            EngineLog.Warning($"The picture was not copied: {failure.Message}");
            Platform.Toaster.Toast("The picture could not be saved.");
            return false;
        }
    }

    public Task<StoreStock> Initialize(IReadOnlyList<string> productIds) => Task.FromResult(new StoreStock([], []));

    public Task<Purchase> Buy(string productId) => Task.FromResult(new Purchase(productId, PurchaseFailureReason.PurchasingUnavailable));
    public void Confirm(Purchase purchase) { }
}

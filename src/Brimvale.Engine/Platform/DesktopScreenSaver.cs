using System.Diagnostics;
using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Brimvale.Engine;

/// <summary>The desktop forgets a request when the connection that made it ends, so none outlives the game.</summary>
sealed class DesktopScreenSaver : IScreenSaver
{
    const uint FromNowOn = 0x8000_0000, DisplayIsNeeded = 2;

    TaskCompletionSource? release;

    public bool IsHeldOff
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (OperatingSystem.IsWindows()) SetThreadExecutionState(value ? FromNowOn | DisplayIsNeeded : FromNowOn);
            release?.SetResult();
            release = value && Window.IsOpen && !OperatingSystem.IsWindows() ? new() : null;
            if (release is { } until) _ = HoldOff(until.Task);
        }
    }

    /// <summary>Windows keeps a request for each thread, until that ends or asks otherwise.</summary>
    [DllImport("kernel32")]
    static extern void SetThreadExecutionState(uint wish);

    static async Task HoldOff(Task until)
    {
        const string Service = "org.freedesktop.ScreenSaver", Path = "/org/freedesktop/ScreenSaver";
        try
        {
            if (OperatingSystem.IsMacOS())
            {
                using var awake = Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);
                await until.ConfigureAwait(false);
                awake.Kill();
                return;
            }
            var bus = DBusAddress.Session ?? throw new PlatformNotSupportedException("there is no session bus.");
            using var connection = new DBusConnection(bus);
            await connection.ConnectAsync().ConfigureAwait(false);
            await connection.CallMethodAsync(Call(connection)).ConfigureAwait(false);
            await until.ConfigureAwait(false);
        }
        catch (Exception failure)
        {
            EngineLog.Info($"The screen saver cannot be held off: {failure.Message}");
        }

        static MessageBuffer Call(DBusConnection connection)
        {
            using var writer = connection.GetMessageWriter();
            writer.WriteMethodCallHeader(Service, Path, Service, "Inhibit", "ss");
            writer.WriteString("Brimvale");
            writer.WriteString("Playing");
            return writer.CreateMessage();
        }
    }
}

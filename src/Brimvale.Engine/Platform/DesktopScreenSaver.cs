using Tmds.DBus.Protocol;

namespace Brimvale.Engine;

/// <summary>The desktop forgets a request when the connection that made it ends, so none outlives the game.</summary>
sealed class DesktopScreenSaver : IScreenSaver
{
    TaskCompletionSource? release;

    public bool IsHeldOff
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            release?.SetResult();
            release = value && Window.IsOpen ? new() : null;
            if (release is { } until) _ = HoldOff(until.Task);
        }
    }

    static async Task HoldOff(Task until)
    {
        const string Service = "org.freedesktop.ScreenSaver", Path = "/org/freedesktop/ScreenSaver";
        try
        {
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

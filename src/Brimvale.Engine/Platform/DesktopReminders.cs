using System.Security;
using Tmds.DBus.Protocol;

namespace Brimvale.Engine;

/// <summary>
/// A desktop can show a notice now but not later, and nothing of the game is left running when it quits: so a reminder comes while the game
/// runs, or never.
/// </summary>
sealed class DesktopReminders : FrameSystem, INotifications
{
    readonly Dictionary<int, (DateTime Due, string Title, string Text)> waiting = [];

    public bool Schedule(int id, TimeSpan delay, string title, string text)
    {
        waiting[id] = (Time.UtcNow + delay, title, text);
        return true;
    }

    public void Cancel(int id) => waiting.Remove(id);
    public void CancelAll() => waiting.Clear();

    protected internal override void HandleInput()
    {
        if (waiting.Count == 0) return;
        var now = Time.UtcNow;
        foreach (var (id, (due, title, text)) in waiting)
        {
            if (due > now) continue;
            // Removing is the one change that the loop allows.
            waiting.Remove(id);
            _ = Show(title, text);
        }
    }

    static async Task Show(string title, string text)
    {
        try
        {
            await Notify(title, text);
        }
        catch (Exception failure)
        {
            EngineLog.Info($"The system shows no notices: {failure.Message}");
            Platform.Toaster.Toast($"{title} {text}");
        }
    }

    /// <summary>At once.</summary>
    public static async Task Notify(string title, string text)
    {
        const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";
        const int SystemsOwnDuration = -1;

        var bus = DBusAddress.Session ?? throw new PlatformNotSupportedException("there is no session bus.");
        using var connection = new DBusConnection(bus);
        await connection.ConnectAsync();
        await connection.CallMethodAsync(Call());

        MessageBuffer Call()
        {
            using var writer = connection.GetMessageWriter();
            writer.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
            writer.WriteString("Brimvale");
            writer.WriteUInt32(0);
            writer.WriteString("");
            writer.WriteString(title);
            // Unlike the title, the text is markup.
            writer.WriteString(SecurityElement.Escape(text));
            writer.WriteArray(Array.Empty<string>());
            writer.WriteDictionaryEnd(writer.WriteDictionaryStart());
            writer.WriteInt32(SystemsOwnDuration);
            return writer.CreateMessage();
        }
    }
}

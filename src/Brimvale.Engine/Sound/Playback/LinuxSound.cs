using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>What the sound library leaves open on Linux.</summary>
static class LinuxSound
{
    /// <summary>
    /// Milliseconds of sound that the server keeps ready. Less makes holes while the computer is busy, more would make a click come late.
    /// </summary>
    const string Latency = "60";
    const int HighPriority = -11;
    /// <summary>SIGURG: whoever does not listen for it never notices it.</summary>
    const int Nudge = 23;

    static PosixSignalRegistration? nudged;
    static int thread;

    public static unsafe void SetUp()
    {
        // The server's own library reads these, to which .NET's variables do not get through. The player's wishes stay.
        setenv("PULSE_LATENCY_MSEC", Latency, overwrite: 0);
        setenv("PULSE_PROP_application.name", "Brimvale", overwrite: 0);
        nudged ??= PosixSignalRegistration.Create((PosixSignal)Nudge, static _ => { });
        // The other one would fill the console with its search for a card.
        if (NativeLibrary.TryLoad("libasound.so.2", out var library))
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)NativeLibrary.GetExport(library, "snd_lib_error_set_handler"))(
                &IgnoreComplaint);

        [DllImport("libc", CharSet = CharSet.Ansi)]
        static extern void setenv(string name, string value, int overwrite);
    }

    /// <summary>
    /// The calling thread plays the sound, and goes before other programs. A player may not grant that, but his desktop does.
    /// </summary>
    public static void EnterThread()
    {
        const int Threads = 0;
        thread = gettid();
        if (setpriority(Threads, thread, HighPriority) != 0) _ = AskDesktop(thread);

        [DllImport("libc")]
        static extern int setpriority(int kind, int who, int priority);

        [DllImport("libc")]
        static extern int gettid();
    }

    /// <summary>
    /// Without its server that thread sleeps for ever, and whoever closes the card waits for it. A signal ends its sleep.
    /// </summary>
    public static void WakeThread()
    {
        _ = tgkill(Environment.ProcessId, thread, Nudge);

        [DllImport("libc")]
        static extern int tgkill(int process, int thread, int signal);
    }

    static async Task AskDesktop(int thread)
    {
        const string Service = "org.freedesktop.RealtimeKit1", Path = "/org/freedesktop/RealtimeKit1";
        try
        {
            using var connection = new DBusConnection(DBusAddress.System!);
            await connection.ConnectAsync().ConfigureAwait(false);
            await connection.CallMethodAsync(Call(connection)).ConfigureAwait(false);
        }
        catch (Exception refusal)
        {
            EngineLog.Info($"Sound has no higher priority than other programs: {refusal.Message}");
        }

        MessageBuffer Call(DBusConnection connection)
        {
            using var writer = connection.GetMessageWriter();
            writer.WriteMethodCallHeader(Service, Path, Service, "MakeThreadHighPriority", "ti");
            writer.WriteUInt64((ulong)thread);
            writer.WriteInt32(HighPriority);
            return writer.CreateMessage();
        }
    }

    [UnmanagedCallersOnly]
    static void IgnoreComplaint() { }
}

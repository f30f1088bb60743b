using System.Runtime.InteropServices;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// The sound server of most Linux desktops. Whenever the sound library asks it in vain for a card, it loses memory and open files. So
/// whoever asks again and again asks here first.
/// </summary>
static class PulseServer
{
    const string Library = "libpulse-simple.so.0";
    const int Playback = 1, Floats = 5;

    static bool wasThere;

    /// <summary>Whether a card is likely to be found. A server that hangs keeps its callers waiting.</summary>
    public static bool HasCard()
    {
        // Then the sound library does not ask it either.
        if (!NativeLibrary.TryLoad(Library, out _)) return true;
        var format = new Format(Floats, Clip.Rate, Channels: 2);
        var stream = pa_simple_new(server: 0, "Brimvale", Playback, device: 0, "Brimvale", format, map: 0, buffer: 0, error: 0);
        // While it restarts, the bare card must stay free for it.
        if (stream == 0) return !wasThere && Directory.Exists("/dev/snd");
        pa_simple_free(stream);
        return wasThere = true;
    }

    [DllImport(Library, CharSet = CharSet.Ansi)]
    static extern nint pa_simple_new(
        nint server, string program, int direction, nint device, string stream, in Format format, nint map, nint buffer, nint error);

    [DllImport(Library)]
    static extern void pa_simple_free(nint stream);

    readonly record struct Format(int Sample, int Rate, byte Channels);
}

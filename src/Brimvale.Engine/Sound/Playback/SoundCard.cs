using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brimvale.Engine.Sound.Synth;
using Raylib_cs;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// The system's usual sound card. Headphones may come late, and a sound server may restart: where nothing is asked for any more, the
/// card is opened anew. All of that happens on a thread of its own, since a sound server that hangs would hold up the game.
/// </summary>
sealed class SoundCard : IDisposable
{
    /// <summary>What the sound library leaves of a stream that plays in the middle.</summary>
    const float MiddleGain = 0.6875f;

    static readonly TimeSpan Glance = TimeSpan.FromSeconds(1), LongestSilence = TimeSpan.FromSeconds(2),
        LongestClosing = TimeSpan.FromSeconds(0.3), LongestFarewell = TimeSpan.FromSeconds(2);

    static volatile SoundCard? open;

    [ThreadStatic]
    static bool isKnown;

    readonly SoundSystem system;
    readonly ManualResetEventSlim closing = new();
    readonly Thread watch;
    AudioStream stream;
    long lastAsked;

    public SoundCard(SoundSystem system)
    {
        this.system = system;
        if (OperatingSystem.IsLinux()) LinuxSound.SetUp();
        watch = new Thread(Watch) { IsBackground = true, Name = nameof(SoundCard) };
        watch.Start();
    }

    bool IsPlaying => open == this && Stopwatch.GetElapsedTime(Volatile.Read(ref lastAsked)) < LongestSilence;

    public void Dispose()
    {
        closing.Set();
        watch.Join(LongestFarewell);
    }

    void Watch()
    {
        for (Open(); !closing.Wait(Glance);)
        {
            if (IsPlaying) continue;
            // Its complaints would come every second.
            Raylib.SetTraceLogLevel(TraceLogLevel.None);
            Close();
            Open();
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        }
        Close();
    }

    unsafe void Open()
    {
        if (OperatingSystem.IsLinux() && !PulseServer.HasCard()) return;
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return;
        lastAsked = Stopwatch.GetTimestamp();
        open = this;
        stream = Raylib.LoadAudioStream(Clip.Rate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamVolume(stream, 1 / MiddleGain);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        // Before the card's thread moves the voices, the game's leaves them alone.
        system.IsHeard = true;
        Raylib.PlayAudioStream(stream);
    }

    void Close()
    {
        if (open != this) return;
        using var alarm = new Timer(static _ =>
        {
            if (OperatingSystem.IsLinux()) LinuxSound.WakeThread();
        }, null, LongestClosing, LongestClosing);
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        open = null;
        // Not before: from now on the game's thread moves the voices.
        system.IsHeard = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Fill(void* buffer, uint frames)
    {
        if (open is not { } card) return;
        if (!isKnown)
        {
            isKnown = true;
            if (OperatingSystem.IsLinux()) LinuxSound.EnterThread();
        }
        Volatile.Write(ref card.lastAsked, Stopwatch.GetTimestamp());
        card.system.Mix(new Span<Vector2>(buffer, (int)frames));
    }
}

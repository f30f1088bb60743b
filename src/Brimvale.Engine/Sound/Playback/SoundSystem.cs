using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brimvale.Engine.Sound.Synth;
using Raylib_cs;

namespace Brimvale.Engine.Sound.Playback;

/// <summary>
/// Mixes the voices on the sound card's own thread, so that a long frame never makes the music stutter.
/// Without a card the voices still run their course, in silence.
/// </summary>
public sealed class SoundSystem : FrameSystem
{
    /// <summary>Above this level the mix is bent rather than cut.</summary>
    const float Knee = 0.8f;

    static volatile SoundSystem? onDevice;

    readonly List<Playhead> playing = [];
    readonly Lock gate = new();
    AudioStream stream;

    /// <summary>Somebody calls <see cref="Mix"/>: the sound card, or a recording.</summary>
    public bool IsHeard { get; set; }

    /// <returns>False: there is no sound card, which is no error.</returns>
    public unsafe bool OpenDevice()
    {
        if (onDevice == this) return true;
        // Linux's sound library would fill the console with its search for a card.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var library))
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)NativeLibrary.GetExport(library, "snd_lib_error_set_handler"))(
                &IgnoreComplaint);
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return false;
        onDevice = this;
        IsHeard = true;
        stream = Raylib.LoadAudioStream(Clip.Rate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(stream, &FillDeviceBuffer);
        Raylib.PlayAudioStream(stream);
        return true;
    }

    /// <summary>The next samples; X is left, Y right.</summary>
    public void Mix(Span<Vector2> block)
    {
        block.Clear();
        lock (gate)
            foreach (var playhead in playing) playhead.AddTo(block);
        foreach (ref var sample in MemoryMarshal.Cast<Vector2, float>(block))
            if (MathF.Abs(sample) > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((MathF.Abs(sample) - Knee) / (1 - Knee)), sample);
    }

    internal void Start(Playhead playhead)
    {
        lock (gate) playing.Add(playhead);
    }

    protected internal override void Layout()
    {
        lock (gate)
        {
            playing.RemoveAll(static playhead => playhead.HasEnded);
            foreach (var playhead in playing) playhead.Follow();
        }
    }

    protected internal override void HandleInput()
    {
        if (IsHeard) return;
        foreach (var playhead in playing) playhead.Skip(Time.RealDelta);
    }

    protected internal override void Shutdown()
    {
        if (onDevice != this) return;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        onDevice = null;
    }

    [UnmanagedCallersOnly]
    static void IgnoreComplaint() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void FillDeviceBuffer(void* buffer, uint frames) => onDevice?.Mix(new Span<Vector2>(buffer, (int)frames));
}

using System.Diagnostics;
using System.Runtime.InteropServices;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Dev.Evening;

/// <summary>A sound card that exists only in memory, and a tape that runs from its first moment to its last.</summary>
public sealed class VirtualSoundCard : IDisposable
{
    const int BytesPerSecond = Clip.Rate * 2 * sizeof(short);
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    readonly Process server, recorder;
    readonly Thread listening;
    readonly MemoryStream tape = new();
    /// <summary>What came soonest tells best when the tape began: on a busy machine sound is late, but never early.</summary>
    long begin = long.MaxValue;

    /// <param name="folder">For the sound server's own files.</param>
    public VirtualSoundCard(string folder)
    {
        Directory.CreateDirectory(folder);
        var socket = Path.Combine(folder, "socket");
        Address = $"unix:{socket}";
        // No settings of this machine's. It ends by itself soon after its last listener, even if nobody is left to stop it.
        server = Start(folder, "pulseaudio", "-n", "--daemonize=no", "--use-pid-file=no", "--disable-shm", "--exit-idle-time=30",
            "--log-level=error",
            "-L", $"module-null-sink sink_name=ears rate={Clip.Rate}",
            "-L", $"module-native-protocol-unix auth-anonymous=1 socket={socket}");
        Await(server, () => File.Exists(socket));
        recorder = Start(folder, "parec", $"--server={Address}", "--device=ears.monitor", "--format=s16le", $"--rate={Clip.Rate}",
            "--channels=2", "--latency-msec=20");
        listening = new Thread(Listen) { IsBackground = true, Name = nameof(VirtualSoundCard) };
        listening.Start();
        Await(recorder, () => Volatile.Read(ref begin) != long.MaxValue);
    }

    /// <summary>For the variable PULSE_SERVER.</summary>
    public string Address { get; }

    /// <summary>Seconds on the tape.</summary>
    public float Now => (float)Stopwatch.GetElapsedTime(Volatile.Read(ref begin)).TotalSeconds;

    /// <summary>The sound server still takes calls, but answers nobody any more. The tape ends here.</summary>
    public void Hang()
    {
        const int Stop = 19;
        _ = kill(server.Id, Stop);

        [DllImport("libc")]
        static extern int kill(int process, int signal);
    }

    /// <summary>Ends the recording.</summary>
    public Clip TakeTape()
    {
        recorder.Kill();
        listening.Join();
        var samples = MemoryMarshal.Cast<byte, short>(tape.GetBuffer().AsSpan(0, (int)tape.Length));
        var clip = new Clip(samples.Length / 2);
        for (var i = 0; i < clip.Length; i++)
        {
            clip.Left[i] = samples[2 * i] / 32768f;
            clip.Right[i] = samples[2 * i + 1] / 32768f;
        }
        return clip;
    }

    public void Dispose()
    {
        foreach (var process in (ReadOnlySpan<Process>)[recorder, server])
        {
            if (!process.HasExited) process.Kill();
            process.WaitForExit();
            process.Dispose();
        }
    }

    static void Await(Process process, Func<bool> isReady)
    {
        for (var waiting = Stopwatch.StartNew(); !isReady(); Thread.Sleep(10))
            if (process.HasExited || waiting.Elapsed > Patience) throw new IOException("The virtual sound card did not start.");
    }

    static Process Start(string folder, string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true };
        foreach (var variable in (ReadOnlySpan<string>)["HOME", "XDG_RUNTIME_DIR", "PULSE_RUNTIME_PATH", "PULSE_STATE_PATH"])
            start.Environment[variable] = folder;
        return Process.Start(start)!;
    }

    void Listen()
    {
        var block = new byte[BytesPerSecond / 10];
        while (recorder.StandardOutput.BaseStream.Read(block) is > 0 and var length)
        {
            tape.Write(block.AsSpan(0, length));
            var age = Stopwatch.Frequency * tape.Length / BytesPerSecond;
            Volatile.Write(ref begin, Math.Min(begin, Stopwatch.GetTimestamp() - age));
        }
    }
}

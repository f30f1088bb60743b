using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;
using Brimvale.Server;

namespace Brimvale.Dev.Online;

/// <summary>brimvale-server in a process of its own, on loopback and in developer mode. Disposing it kills it without warning.</summary>
public sealed class ServerProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    readonly Process process;
    readonly TaskCompletionSource ready = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly Channel<long> heapSizes = Channel.CreateUnbounded<long>();

    /// <param name="port">For TCP and UDP alike.</param>
    public ServerProcess(int port, params string[] settings)
    {
        Port = port;
        var hook = typeof(StartupHook).Assembly.Location;
        string[] arguments =
        [
            // The hook's list of libraries, which includes the server's.
            "exec", "--depsfile", Path.ChangeExtension(hook, "deps.json"),
            typeof(GameServer).Assembly.Location, $"--WebPort={port}", $"--GamePort={port}", "--Developer=true", .. settings,
        ];
        process = new Process
        {
            StartInfo = new("dotnet", arguments)
            {
                RedirectStandardInput = true,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                Environment = { ["DOTNET_STARTUP_HOOKS"] = hook },
            },
        };
        // What ./dev grants the bots is not for the server that they measure.
        process.StartInfo.Environment.Remove("DOTNET_GCgen0size");
        process.StartInfo.Environment.Remove("DOTNET_ThreadPool_UnfairSemaphoreSpinLimit");
        process.OutputDataReceived += (_, line) => Hear(line.Data);
        process.ErrorDataReceived += (_, line) => Hear(line.Data);
        process.Start();
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    public int Port { get; }
    public Uri Url => new($"http://127.0.0.1:{Port}/");
    public bool IsAlive => !process.HasExited;
    public Task Ready => ready.Task;

    /// <summary>Whatever it has logged.</summary>
    public ConcurrentQueue<string> Log { get; } = new();

    public static async Task<ServerProcess> Start(int port, params string[] settings)
    {
        var server = new ServerProcess(port, settings);
        await server.ready.Task.WaitAsync(Patience);
        return server;
    }

    /// <summary>Below the range from which the system hands out ports, so that it stays free while a server is down.</summary>
    public static int FreePort()
    {
        while (true)
        {
            var address = new IPEndPoint(IPAddress.Loopback, Random.Shared.Next(20_000, 32_000));
            try
            {
                using var tcp = new TcpListener(address);
                tcp.Start();
                using var udp = new UdpClient(address);
                return address.Port;
            }
            catch (SocketException)
            {
                // Taken; there are thousands more.
            }
        }
    }

    /// <summary>In bytes: the managed heap after a full collection, and all that the process has in memory.</summary>
    public async Task<(long Heap, long Resident)> Memory()
    {
        await process.StandardInput.WriteLineAsync();
        var heap = await heapSizes.Reader.ReadAsync().AsTask().WaitAsync(Patience);
        process.Refresh();
        return (heap, process.WorkingSet64);
    }

    /// <summary>How many ports it listens at for TCP. Only Linux tells.</summary>
    public int CountTcpPorts()
    {
        const string Listening = "0A";
        const int State = 3, Inode = 9;
        var own = new DirectoryInfo($"/proc/{process.Id}/fd").GetFiles().Select(handle => handle.LinkTarget).ToHashSet();
        return ((string[])["tcp", "tcp6"]).SelectMany(family => File.ReadLines($"/proc/{process.Id}/net/{family}").Skip(1))
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Count(socket => socket[State] == Listening && own.Contains($"socket:[{socket[Inode]}]"));
    }

    public TimeSpan ProcessorTime() => process.TotalProcessorTime;

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
    }

    void Hear(string? line)
    {
        if (line is null) ready.TrySetException(new IOException($"The server ended before it was ready: {string.Join('\n', Log)}"));
        else if (line.StartsWith(GameServer.ReadyLine, StringComparison.Ordinal)) ready.TrySetResult();
        else if (line.StartsWith(StartupHook.HeapLine, StringComparison.Ordinal))
            heapSizes.Writer.TryWrite(long.Parse(line[StartupHook.HeapLine.Length..]));
        else Log.Enqueue(line);
    }
}

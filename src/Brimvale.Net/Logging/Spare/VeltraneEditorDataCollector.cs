using System.Collections.Concurrent;
using System.Globalization;
using KYR.Core;
using Veltrane.Plugins.Authentication;

namespace Veltrane;

/// <summary>Every watched client of the process, for a viewer outside the game.</summary>
public sealed class VeltraneEditorDataCollector
{
    public readonly ConcurrentDictionary<string, VeltraneClientViewModel> clients = new();

    public static VeltraneEditorDataCollector Instance { get; } = new();

    /// <summary>The average is that of the last message alone until a viewer keeps a chart of it.</summary>
    public static void GetDataStatistics(Stream stream, VeltraneClientViewModel? clientVM, VeltraneRouteViewModel route)
    {
        route.sizeStack += stream.Length;
        route.messageNbr++;
        route.averageSize = route.averageSizeChart is []
            ? stream.Length
            : (route.averageSize * (route.messageNbr - 1) + stream.Length) / route.messageNbr;
    }
}

public sealed class VeltraneClientViewModel(string id, Client client)
{
    const string Unknown = "system";

    readonly ConcurrentQueue<string> messageExport = new();

    public readonly ConcurrentDictionary<string, VeltraneSceneViewModel> scenes = new();
    public readonly VeltraneEditorLogViewModel log = new();

    /// <summary>Whether messages are written down. Only a viewer sets it.</summary>
    public bool exportLogs;

    /// <summary>A part of the file's name.</summary>
    public string dateOfRecord = "";

    public string id { get; } = id;
    public Client client { get; } = client;

    public void WritePacketLog(bool isPacketIncoming, string? scene, string? route, byte[] data)
    {
        // It carries the logins, and the tokens of all other scenes.
        if (scene == AuthenticationService.SCENE_ID) return;
        var time = DateTime.UtcNow.ToString("yyyy-MM dd:HH:mm:ss.fff", CultureInfo.InvariantCulture);
        var direction = isPacketIncoming ? "R" : "S";
        var bytes = BitConverter.ToString(data).Replace('-', ' ');
        messageExport.Enqueue(string.Join('\t', time, client.Clock, direction, Named(scene), Named(route), bytes));
    }

    /// <summary>Appends the lines that wait to a file in the current folder. Without any there is no file.</summary>
    public void WriteLog()
    {
        if (messageExport.IsEmpty) return;
        using var file = File.AppendText($"Message_Logs_{dateOfRecord}_{id}.log");
        while (messageExport.TryDequeue(out var line)) file.WriteLine(line);
    }

    static string Named(string? name) => string.IsNullOrEmpty(name) ? Unknown : name;
}

public sealed class VeltraneSceneViewModel(Scene scene)
{
    public readonly ConcurrentDictionary<string, VeltraneRouteViewModel> routes = new();

    /// <summary>The routes on which the server receives.</summary>
    public readonly ConcurrentDictionary<string, VeltraneRouteViewModel> remotes =
        new(scene.RemoteRoutes.Select(route => KeyValuePair.Create(route.Name, new VeltraneRouteViewModel(route))));

    public readonly VeltraneEditorLogViewModel log = new();
    public bool connected;

    public Scene scene { get; } = scene;

    /// <summary>One of <see cref="routes"/>, which misses those that were made before this object or for typed messages.</summary>
    public VeltraneRouteViewModel? FindRoute(ushort handle)
    {
        var found = scene.LocalRoutes.FirstOrDefault(route => route.Handle == handle);
        return found is null ? null : routes.GetOrAdd(found.Name, _ => new(found));
    }
}

public sealed class VeltraneRouteViewModel(Route route)
{
    // For a viewer to fill

    public readonly AnimationCurve curve = new();
    public readonly List<float> dataChart = [], averageSizeChart = [], messageNbrChart = [];

    /// <summary>In bytes, like <see cref="averageSize"/>.</summary>
    public float sizeStack;

    public float messageNbr, averageSize;

    public string Name => route.Name;
    public ushort Handle => route.Handle;
}

public readonly record struct VeltraneEditorLog(string logLevel, string? message);

public sealed class VeltraneEditorLogViewModel
{
    public readonly ConcurrentQueue<VeltraneEditorLog> log = new();

    public void Clear() => log.Clear();
}

using System.Text;
using KYR.Core;

namespace Brimvale.Server.GameData;

public sealed record GameDataFile(string Name, byte[] Content, string Hash);

/// <summary>The seven files as they were at one time.</summary>
public sealed record GameDataEdition(GameTables Tables, IReadOnlyDictionary<string, GameDataFile> Files)
{
    /// <summary>
    /// Changes with every file by which the server judges. The one left out holds news for players, which must not send them away.
    /// </summary>
    public string Rules { get; } = MD5Tools.GetMD5Hash(
        string.Concat(GameTables.FileNames.Where(name => name != GameTables.MiscFile).Select(name => Files[name].Hash)));
}

/// <summary>
/// The game data that the server plays by and hands out. Edited files take effect without a restart, once all seven can be read.
/// </summary>
public sealed partial class GameDataShelf
{
    readonly string folder;
    readonly ILogger log;
    readonly Lock reading = new();
    volatile GameDataEdition latest;
    List<(DateTime Written, long Length)> seen = [];

    public GameDataShelf(ServerSettings settings, ILogger<GameDataShelf> log)
    {
        folder = settings.GameData;
        this.log = log;
        latest = Read(Stamps());
    }

    /// <summary>Changed files have been taken up.</summary>
    public event Action? Renewed;

    public GameDataEdition Latest => latest;
    public GameTables Tables => latest.Tables;

    /// <inheritdoc cref="GameDataEdition.Rules"/>
    public string Rules => latest.Rules;

    public GameDataFile? Find(string? name) => name is null ? null : latest.Files.GetValueOrDefault(name);

    public void Refresh()
    {
        lock (reading)
        {
            try
            {
                var stamps = Stamps();
                if (stamps.SequenceEqual(seen)) return;
                latest = Read(stamps);
                LogRenewed(log, folder);
                Renewed?.Invoke();
            }
            catch (Exception failure) when (failure is GameDataException or IOException or UnauthorizedAccessException)
            {
                LogKept(log, failure.Message);
            }
        }
    }

    List<(DateTime, long)> Stamps() => GameTables.FileNames
        .Select(name => new FileInfo(Path.Combine(folder, name)))
        .Select(file => (file.LastWriteTimeUtc, file.Exists ? file.Length : -1))
        .ToList();

    GameDataEdition Read(List<(DateTime, long)> stamps)
    {
        // As text, which drops a byte-order mark: clients hash the text, not the bytes on our disk.
        var texts = GameTables.FileNames.ToDictionary(name => name, name => File.ReadAllText(Path.Combine(folder, name)));
        // Not before: what the system withholds for a moment is asked for again, and broken texts only once they have changed.
        seen = stamps;
        var files = texts.Select(file => new GameDataFile(file.Key, Encoding.UTF8.GetBytes(file.Value), MD5Tools.GetMD5Hash(file.Value)));
        return new(new GameTables(name => texts[name]), files.ToDictionary(file => file.Name));
    }

    [LoggerMessage(Level = LogLevel.Information, Message = "The game data in {Folder} has changed and is in use now.")]
    private static partial void LogRenewed(ILogger log, string folder);

    [LoggerMessage(Level = LogLevel.Warning, Message = "The game data cannot be read, so the earlier stays in use: {Reason}")]
    private static partial void LogKept(ILogger log, string reason);
}

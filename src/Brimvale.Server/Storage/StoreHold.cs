using Brimvale.Net.Login;

namespace Brimvale.Server.Storage;

/// <summary>
/// One server's hold on its SQLite file. It keeps its players' rows in memory, so two on one file would each play on by old ones.
/// </summary>
sealed class StoreHold : IDisposable
{
    readonly FileStream mark;

    /// <exception cref="StoreInUseException">Another server has it.</exception>
    public StoreHold(string store)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(store))!);
        // Beside the file itself, for another server may know it by a link. Not that file: it can be backed up while the server runs.
        var file = new FileInfo(store).LinkTarget is null ? store : File.ResolveLinkTarget(store, returnFinalTarget: true)!.FullName;
        var path = $"{file}.in-use";
        try
        {
            // Others could hold it too, if they could read it.
            mark = SecretFile.Open(path, FileMode.OpenOrCreate, FileAccess.Read);
        }
        catch (IOException) when (File.Exists(path))
        {
            throw new StoreInUseException(store);
        }
        // SQLite would let everybody read a new one, and makes its journal as open as the file.
        if (!File.Exists(file)) SecretFile.Open(file, FileMode.CreateNew, FileAccess.Write).Dispose();
        foreach (var part in (string[])["", "-wal", "-shm"]) SecretFile.Hide(file + part);
    }

    public void Dispose() => mark.Dispose();
}

/// <summary>What is wrong with a store, with its path and in words for whoever runs the server.</summary>
public class StoreException(string message) : IOException(message);

public sealed class StoreInUseException(string store) : StoreException(
    $"Close the other server or game on this computer first.\n(To run both, name another --Store than {store}.)");

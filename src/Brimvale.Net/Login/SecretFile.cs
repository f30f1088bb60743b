using System.Text;
using KYR.Core;

namespace Brimvale.Net.Login;

/// <summary>Files that only their owner may read. On Windows that is up to their folder, and a user's data folder is his own.</summary>
public static class SecretFile
{
    const UnixFileMode OwnersAlone = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Whole or not at all, readable by its owner alone; of two programs that start together the first wins.</summary>
    public static void CreateIfMissing(string path, Func<string> text)
    {
        if (File.Exists(path))
        {
            Hide(path);
            return;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // First: where the system refuses a key, there must be no file.
        var content = Encoding.ASCII.GetBytes(text());
        var draft = $"{path}.{Guid.NewGuid():N}";
        try
        {
            using (var file = Open(draft, FileMode.CreateNew, FileAccess.Write))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            BusyFiles.Insist(() => TryMove(draft, path));
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>For this process alone.</summary>
    public static FileStream Open(string path, FileMode mode, FileAccess access)
    {
        Hide(path);
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = FileShare.None };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnersAlone;
        return new(path, options);
    }

    /// <summary>
    /// For one that may be older than this care. What belongs to another user is his to share, and some disks are read-only or know no
    /// owners: whoever can read his file goes on.
    /// </summary>
    public static void Hide(string path)
    {
        if (OperatingSystem.IsWindows() || !File.Exists(path)) return;
        try
        {
            if (File.GetUnixFileMode(path) != OwnersAlone) File.SetUnixFileMode(path, OwnersAlone);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
        }
    }

    static bool TryMove(string draft, string path)
    {
        try
        {
            File.Move(draft, path, overwrite: false);
            return true;
        }
        catch (IOException) when (File.Exists(path))
        {
            return false;
        }
    }
}

using System.Text;
using KYR.Core;

namespace Brimvale.Net.Login;

public static class SecretFile
{
    /// <summary>Whole or not at all, readable by its owner alone; of two programs that start together the first wins.</summary>
    public static void CreateIfMissing(string path, Func<string> text)
    {
        if (File.Exists(path)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // First: where the system refuses a key, there must be no file.
        var content = Encoding.ASCII.GetBytes(text());
        var draft = $"{path}.{Guid.NewGuid():N}";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(draft, options))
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

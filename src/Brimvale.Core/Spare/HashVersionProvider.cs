using System.Security.Cryptography;
using System.Text;

namespace KYR.Core;

public static class HashVersionProvider
{
    /// <summary>Of a file's bytes, or of the hashes of the files directly in a folder; empty for a path that is neither.</summary>
    public static string GetHashVersion(string filePath)
    {
        if (File.Exists(filePath)) return MD5Tools.GetMD5Hash(File.ReadAllBytes(filePath));
        return Directory.Exists(filePath) ? MD5Tools.GetMD5Hash(string.Concat(Directory.GetFiles(filePath).Select(GetHashVersion))) : "";
    }

    public static string GetMD5Hash(MD5 md5, string text) => Convert.ToHexString(md5.ComputeHash(Encoding.UTF8.GetBytes(text)));

    /// <summary>Of the rest of the stream, which it closes.</summary>
    public static string GetMD5Hash(MD5 md5, Stream stream)
    {
        using (stream) return Convert.ToHexString(md5.ComputeHash(stream));
    }

    public static string GetHashVersionFromObject<T>(T obj) where T : class => MD5Tools.GetMD5Hash(BinaryObjectForm.Write(obj));
}

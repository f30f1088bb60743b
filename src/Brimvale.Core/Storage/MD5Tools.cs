using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace KYR.Core;

/// <summary>The fingerprint by which client and server compare game-data files: 32 upper-case hexadecimal digits.</summary>
public static class MD5Tools
{
    public static string GetMD5Hash(string input) => GetMD5Hash(Encoding.UTF8.GetBytes(input));

    [SuppressMessage("Security", "CA5351", Justification = "It tells versions of a file apart; TLS keeps the file from being swapped.")]
    public static string GetMD5Hash(byte[] input) => Convert.ToHexString(MD5.HashData(input));
}

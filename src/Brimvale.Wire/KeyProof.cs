using System.Security.Cryptography;
using System.Text;

namespace Brimvale.Wire;

/// <summary>
/// By this a server shows a game that it knows the developers' key. Only then does the game send it: a stranger would learn it.
/// </summary>
public sealed class KeyProof(string key)
{
    /// <summary>Whoever may log in can try out keys on the answer, so each try must cost him something.</summary>
    const int Rounds = 200_000;

    readonly Lazy<byte[]> stretched = new(() =>
        Rfc2898DeriveBytes.Pbkdf2(key, "brimvale developer"u8, Rounds, HashAlgorithmName.SHA256, HMACSHA256.HashSizeInBytes));

    /// <param name="token">The one with which the game has entered the scene. It is this server's, so nobody can pass the proof on.</param>
    public string For(string token) => Convert.ToHexString(HMACSHA256.HashData(stretched.Value, Encoding.UTF8.GetBytes(token)));
}

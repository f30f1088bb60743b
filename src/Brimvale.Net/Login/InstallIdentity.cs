using System.Security.Cryptography;
using System.Text;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Net.Login;

/// <summary>
/// Who this install is: a key pair whose private half never leaves the machine. A login proves it by signing its
/// connection token, which the server accepts on one connection only, so an overheard login is worth nothing.
/// </summary>
public sealed class InstallIdentity : IDisposable
{
    public const string LoginType = "deviceidentifier";
    public const string IdentifierKey = "deviceidentifier", PublicKeyKey = "publickey", SignatureKey = "signature";

    const int KeyBits = 256;
    const int MaxParameterLength = 256;

    readonly ECDsa key;
    readonly byte[] publicKey;

    InstallIdentity(ECDsa key)
    {
        this.key = key;
        publicKey = key.ExportSubjectPublicKeyInfo();
        Identifier = IdentifierOf(publicKey);
    }

    /// <summary>The hash of the public key.</summary>
    public string Identifier { get; }

    /// <summary>Makes an empty key. Wine has none, so a trial there puts in its own.</summary>
    public static Func<ECDsa> KeyMaker { get; set; } = ECDsa.Create;

    public static InstallIdentity CreateNew()
    {
        var key = KeyMaker();
        key.GenerateKey(ECCurve.NamedCurves.nistP256);
        return new(key);
    }

    /// <exception cref="InvalidDataException">The file is damaged. It is left alone, because a new key would be a new player.</exception>
    /// <exception cref="CryptographicException">The system has no such keys.</exception>
    public static InstallIdentity LoadOrCreate(string path)
    {
        SecretFile.CreateIfMissing(path, NewPem);
        var key = KeyMaker();
        try
        {
            key.ImportFromPem(File.ReadAllText(path));
            return new InstallIdentity(key);
        }
        catch (Exception failure) when (failure is ArgumentException or CryptographicException)
        {
            key.Dispose();
            // A system that has no such keys refuses the best file, and this too.
            CreateNew().Dispose();
            throw new InvalidDataException($"{path} is damaged. Put a copy of it back, or delete it to start as a new player.", failure);
        }
    }

    public AuthParameters LoginParameters() => new() { Type = LoginType, Parameters = { [IdentifierKey] = Identifier } };

    /// <summary>A copy of the parameters with the proof for this token added.</summary>
    public AuthParameters Sign(AuthParameters parameters, string token)
    {
        byte[] signature;
        lock (key) signature = key.SignData(Challenge(token), HashAlgorithmName.SHA256);
        return new AuthParameters
        {
            Type = parameters.Type,
            Parameters = new(parameters.Parameters)
            {
                [PublicKeyKey] = Convert.ToBase64String(publicKey),
                [SignatureKey] = Convert.ToBase64String(signature),
            },
        };
    }

    /// <returns>The identifier that the parameters prove for this token, or null.</returns>
    public static string? Verify(AuthParameters? login, string token)
    {
        if (login is not { Type: LoginType, Parameters: { } values }) return null;
        if (values.GetValueOrDefault(PublicKeyKey) is not { Length: <= MaxParameterLength } publicKey) return null;
        if (values.GetValueOrDefault(SignatureKey) is not { Length: <= MaxParameterLength } signature) return null;
        try
        {
            var keyBytes = Convert.FromBase64String(publicKey);
            var identifier = IdentifierOf(keyBytes);
            if (identifier != values.GetValueOrDefault(IdentifierKey)) return null;
            using var key = KeyMaker();
            key.ImportSubjectPublicKeyInfo(keyBytes, out _);
            if (key.KeySize != KeyBits) return null;
            return key.VerifyData(Challenge(token), Convert.FromBase64String(signature), HashAlgorithmName.SHA256) ? identifier : null;
        }
        catch (Exception failure) when (failure is FormatException or CryptographicException or PlatformNotSupportedException)
        {
            return null;
        }
    }

    public void Dispose() => key.Dispose();

    static string IdentifierOf(byte[] publicKey) => Convert.ToHexStringLower(SHA256.HashData(publicKey));

    static byte[] Challenge(string token) => Encoding.UTF8.GetBytes($"brimvale login\n{token}");

    static string NewPem()
    {
        using var fresh = CreateNew();
        return fresh.key.ExportPkcs8PrivateKeyPem();
    }
}

using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Brimvale.Net.Login;
using Microsoft.AspNetCore.Server.Kestrel.Https;

namespace Brimvale.Server.Hosting;

/// <summary>What the server shows for TLS: its host's certificate, or one of its own making.</summary>
static class ServerCertificate
{
    const int YearsValid = 100;

    /// <returns>Null for a server that speaks plain HTTP, on this machine only.</returns>
    public static HttpsConnectionAdapterOptions? For(ServerSettings settings)
    {
        if (settings.Certificate is { } given) return Load(given, settings.CertificateKey);
        if (!settings.MakesOwnCertificate) return null;
        // Kept, so that friends can use tomorrow the address that they were given today.
        var own = Path.ChangeExtension(settings.Store, "pem");
        try
        {
            SecretFile.CreateIfMissing(own, MakePem);
        }
        catch (CryptographicException refusal)
        {
            throw new SettingsException($"This system makes no certificate ({refusal.Message}). Name one of your own as Certificate.");
        }
        try
        {
            return Load(own, keyPath: null);
        }
        catch (Exception failure) when (failure is CryptographicException or ArgumentException)
        {
            throw new SettingsException(
                $"{own} cannot be used ({failure.Message}). If it is damaged, delete it, and give your friends the new address.");
        }
    }

    public static X509Certificate2 FromPem(string pem)
    {
        using var withKey = X509Certificate2.CreateFromPem(pem, pem);
        return Reload(withKey);
    }

    /// <summary>A new certificate with its key.</summary>
    public static string MakePem()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var now = DateTimeOffset.UtcNow;
        using var certificate = new CertificateRequest("CN=Brimvale", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(now.AddDays(-1), now.AddYears(YearsValid));
        return $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n";
    }

    static HttpsConnectionAdapterOptions Load(string certificatePath, string? keyPath)
    {
        var chain = new X509Certificate2Collection();
        chain.ImportFromPemFile(certificatePath);
        using var withKey = X509Certificate2.CreateFromPemFile(certificatePath, keyPath);
        return new() { ServerCertificate = Reload(withKey), ServerCertificateChain = chain };
    }

    // Windows cannot serve with a key that was only read from text.
    static X509Certificate2 Reload(X509Certificate2 withKey) =>
        X509CertificateLoader.LoadPkcs12(withKey.Export(X509ContentType.Pkcs12), null);
}

/*
 * Uploads batches of analytics to an S3 bucket that is described by four environment variables.
 * FromEnvironment makes the store or returns null, and Put then sends one batch under its key and
 * tells whether the store took it.
 */
using System.Net;
using Brimvale.Net.Web;

namespace KYR.Online.DAT;

/// <summary>The object store that this install's environment names. Without one the game records nothing.</summary>
public sealed partial class AnalyticsBucket(Uri address, string region, string accessKey, string secretKey) : IObjectStore
{
    public S3Bucket Bucket { get; } = new(address, region, accessKey, secretKey);
    public string Host => address.Authority;

    public static AnalyticsBucket? FromEnvironment()
    {
        // No bucket is the quiet case. Once one is named, a bad address or a missing setting is
        // logged as an error.
        if (Named("BUCKET") is not { } bucket) return null;
        if (Uri.TryCreate(bucket, UriKind.Absolute, out var address) && WebAccess.IsSafe(address)
            && (Named("REGION"), Named("KEY"), Named("SECRET")) is ({ } region, { } key, { } secret))
            return new(address, region, key, secret);
        EngineLog.Error("Analytics are off: BRIMVALE_ANALYTICS_BUCKET is no https address, or _REGION, _KEY or _SECRET is missing.");
        return null;

        // A variable that is set but empty counts as missing.
        static string? Named(string setting) =>
            Environment.GetEnvironmentVariable($"BRIMVALE_ANALYTICS_{setting}") is { Length: > 0 } value ? value : null;
    }

    /// <summary>
    /// A refusal by the store gives false, but an exception from the request, a cancellation
    /// included, goes on to the caller.
    /// </summary>
    public async Task<bool> Put(string key, ReadOnlyMemory<byte> content, CancellationToken cancellation)
    {
        using var answer = await Bucket.SendRequest(HttpMethod.Put, key, content.ToArray(), cancellation).ConfigureAwait(false);
        Tell(answer.StatusCode);
        if (!answer.IsSuccessStatusCode) EngineLog.Error($"The analytics store refuses a batch: {answer.StatusCode}");
        return answer.IsSuccessStatusCode;
    }

    static partial void Tell(HttpStatusCode status);
}

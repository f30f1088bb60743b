using System.Security.Cryptography;
using System.Text;
using Brimvale.Net.Web;

namespace BVModels;

/// <summary>
/// Signs requests to a cloud object store (signature version 4) and sends them. The default credentials are placeholders.
/// </summary>
public sealed class S3Bucket(Uri bucket, string region, string accessKey = "ACCESS_KEY", string secretKey = "SECRET_KEY")
{
    const string Algorithm = "AWS4-HMAC-SHA256", SignedHeaders = "host;x-amz-content-sha256;x-amz-date";

    // Without its closing slash a key would replace the bucket's name.
    readonly Uri bucket = bucket.AbsolutePath.EndsWith('/') ? bucket : new(bucket, $"{bucket.AbsolutePath}/");

    /// <exception cref="ArgumentException">The key would lead out of the bucket.</exception>
    public async Task<HttpResponseMessage> SendRequest(HttpMethod method, string objectKey, byte[] body, CancellationToken token)
    {
        var steps = objectKey.TrimStart('/').Split('/');
        if (steps.Any(step => step is "." or "..")) throw new ArgumentException($"\"{objectKey}\" is no object's key.");
        var address = new Uri(bucket, string.Join('/', steps.Select(Uri.EscapeDataString)));
        using var request = new HttpRequestMessage(method, address) { Content = new ByteArrayContent(body) };
        Sign(request, address, Hash(body), DateTime.UtcNow);
        return await WebAccess.Shared.For(address).SendAsync(request, token).ConfigureAwait(false);
    }

    void Sign(HttpRequestMessage request, Uri address, string bodyHash, DateTime utcNow)
    {
        var time = $"{utcNow:yyyyMMdd'T'HHmmss'Z'}";
        var scope = $"{utcNow:yyyyMMdd}/{region}/s3/aws4_request";
        var headers = $"host:{address.Authority}\nx-amz-content-sha256:{bodyHash}\nx-amz-date:{time}\n";
        var canonical = Encoding.UTF8.GetBytes($"{request.Method}\n{address.AbsolutePath}\n\n{headers}\n{SignedHeaders}\n{bodyHash}");
        var key = scope.Split('/').Aggregate(Encoding.UTF8.GetBytes($"AWS4{secretKey}"), Mac);
        var signature = Convert.ToHexStringLower(Mac(key, $"{Algorithm}\n{time}\n{scope}\n{Hash(canonical)}"));

        request.Headers.Add("x-amz-content-sha256", bodyHash);
        request.Headers.Add("x-amz-date", time);
        request.Headers.Authorization =
            new(Algorithm, $"Credential={accessKey}/{scope}, SignedHeaders={SignedHeaders}, Signature={signature}");
    }

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    static byte[] Mac(byte[] key, string text) => HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(text));
}

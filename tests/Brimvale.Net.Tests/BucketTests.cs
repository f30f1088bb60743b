/*
 * Checks the path that S3Bucket really sends, by listening on a local port and reading the first
 * line of the request; keys that would leave the bucket must fail instead.
 */
using System.Net;
using System.Net.Sockets;
using BVModels;

namespace Brimvale.Net.Tests;

public sealed class BucketTests
{
    [Theory]
    [InlineData("analytics", "a b/c.json", "/analytics/a%20b/c.json")]
    [InlineData("analytics/", "/c.json", "/analytics/c.json")]
    [InlineData("analytics", "", "/analytics/")]
    [InlineData("analytics", "../other/c.json", null)]
    [InlineData("analytics/", "a/../../other/c.json", null)]
    public async Task No_key_leads_out_of_its_bucket(string bucket, string key, string? path)
    {
        // Port 0 lets the system pick a free one, which LocalEndpoint then tells.
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        var address = new Uri($"http://{server.LocalEndpoint}/{bucket}");
        // Not awaited yet, as it can't end before the answer below. A refusal has to come through
        // the task, since the call stands outside the assertion.
        var request = new S3Bucket(address, "eu-west-1").SendRequest(HttpMethod.Put, key, [], TestContext.Current.CancellationToken);
        if (path is null)
        {
            await Assert.ThrowsAsync<ArgumentException>(() => request);
            return;
        }
        using var connection = await server.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
        var stream = connection.GetStream();
        Assert.Equal($"PUT {path} HTTP/1.1", await new StreamReader(stream).ReadLineAsync(TestContext.Current.CancellationToken));
        // The length of 0 tells the client that the answer is complete.
        stream.Write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8);
        (await request).Dispose();
    }
}

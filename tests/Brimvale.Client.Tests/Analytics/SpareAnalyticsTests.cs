using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Kyr.Analytics.Test;
using KYR.Online.DAT;

namespace Brimvale.Client.Tests.Analytics;

public sealed class SpareAnalyticsTests : IDisposable
{
    const string EchoService = "BRIMVALE_ADDRESS_ECHO";

    readonly HeadlessRun run = new();

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(EchoService, null);
        run.Dispose();
    }

    [Theory]
    [InlineData("200 OK", "<body>Current address: 192.0.2.7</body>", "192.0.2.7")]
    [InlineData("200 OK", "Nothing to see", null)]
    [InlineData("500 Broken", "Current address: 192.0.2.7<", null)]
    [InlineData(null, "", null)]
    public async Task The_public_address_is_what_the_named_service_says(string? status, string page, string? address)
    {
        using var service = new TcpListener(IPAddress.Loopback, 0);
        service.Start();
        if (status is not null) Environment.SetEnvironmentVariable(EchoService, $"http://{service.LocalEndpoint}/");
        var response = new IPManager.PublicIpResponse();
        new Node().Attach<KYRMono>().StartRoutine(IPManager.ResolvePublicIp(response));
        if (status is not null)
        {
            using var visitor = await service.AcceptTcpClientAsync(TestContext.Current.CancellationToken);
            using var answer = new StreamWriter(visitor.GetStream());
            answer.Write($"HTTP/1.1 {status}\r\nContent-Length: {page.Length}\r\n\r\n{page}");
        }
        run.RunUntil(() => response.Ip is not null);
        Assert.Equal((address is not null, address ?? "Error"), (response.Success, response.Ip));
        Assert.Equal(address is null, response.ErrorMsg is not null);
    }

    [Fact]
    public void Typed_records_are_stamped_and_leave_unless_the_flush_is_faked()
    {
        foreach (var isFake in new[] { true, false })
        {
            var store = new KeepingStore();
            var sender = new EventSender<Sneeze>(store, new(), new(), "somebody", EventSenderConfig.Default() with { FakeFlush = isFake });
            run.Step();
            sender.PushNewEvent(new() { loudness = 9 });
            sender.Update();
            Assert.Equal(!isFake, run.TryRunUntil(() => store.Contents.Count == 1, atMostSeconds: isFake ? 0.2f : 20));
            if (isFake) continue;
            var record = JsonNode.Parse(store.Contents[0])!["events"]![0]!;
            Assert.Equal((9, false, false), ((int)record["loudness"]!, record["event_id"] is null, record["event_timestamp"] is null));
        }
    }

    sealed class Sneeze : AnalyticEventBase
    {
        public int loudness;
    }
}

using System.Net;
using Brimvale.Net.Peers;
using KYR.Core.Records;

namespace Brimvale.Net.Tests;

public sealed class RequestTests
{
    [Fact]
    public async Task A_module_answers_the_other_ends_requests()
    {
        var link = new RecordingLink();
        var dispatcher = new DefaultPacketDispatcher(failure => Assert.Fail(failure.Message));
        var serializer = new MsgPackSerializer(new());
        dispatcher.AddProcessor(new RequestProcessor(serializer, NullLogger.Instance, modules => modules.Service(90, async request =>
        {
            var number = request.InputStream.ReadUInt8();
            if (number == 0) throw new ClientException("No");
            request.Send(frame => frame.WriteByte((byte)(number + 1)));
        })));

        var connection = new RakNetConnection(link, id: 1);
        foreach (var number in new byte[] { 7, 0 }) dispatcher.DispatchPacket(new(connection, new MemoryStream([90, 5, 1, number])));
        var handled = Signal.Of<bool>();
        dispatcher.AfterPackets(() => handled.SetResult(true));
        await handled.Soon();

        Assert.Equal(["89050108", "8A050101", "8B0501A24E6F"], link.Frames);
    }

    sealed class RecordingLink : IPeerLink
    {
        public List<string> Frames { get; } = [];
        public IPEndPoint Remote { get; } = new(IPAddress.Loopback, 1);
        public bool IsOpen => true;
        public int Ping => 0;
        public int Backlog => 0;
        public float LossRate => 0;
        public bool ResendsEagerly { get; set; }
        public object? Tag { get; set; }

        public bool Send(ReadOnlySpan<byte> message, PacketReliability reliability, PacketPriority priority)
        {
            Frames.Add(Convert.ToHexString(message));
            return true;
        }

        public void Close(string reason)
        {
        }
    }
}

using System.Net;
using System.Net.Sockets;
using System.Text;
using Brimvale.Dev.Benches;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

sealed class WebVandal(ServerProcess server) : IVandal
{
    static readonly TimeSpan AnswerTime = TimeSpan.FromMilliseconds(50);

    static readonly string[] Requests =
    [
        "POST /kyr-bv/dev/scenes/authenticator/token HTTP/1.1\r\nHost: vale\r\nContent-Length: 1\r\n\r\nx",
        "POST /kyr-bv/dev/scenes/services/token HTTP/1.1\r\nHost: vale\r\nTransfer-Encoding: chunked\r\n\r\nffffff\r\nx",
        "GET /gamedata/PlayerLevels.json HTTP/1.1\r\nHost: vale\r\nRange: bytes=9-1\r\n\r\n",
        "GET /gamedata/..%2F..%2Fstore.db HTTP/1.1\r\nHost: vale\r\nContent-Length: 99999999999\r\n\r\n",
    ];

    int requests;

    public async Task Round()
    {
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(IPAddress.Loopback, server.Port);
            await socket.SendAsync(Dice.Next(4) == 0 ? Noise(50_000) : Spoil(Encoding.ASCII.GetBytes(Any(Requests))));
            requests++;
            await socket.ReceiveAsync(new byte[1000]).WaitAsync(AnswerTime);
        }
        catch (Exception failure) when (failure is SocketException or TimeoutException)
        {
            // Hanging up and keeping silent are both fair answers.
        }
    }

    public Task Report(Aims aims)
    {
        aims.Note($"{requests} spoilt HTTP requests");
        return Task.CompletedTask;
    }
}

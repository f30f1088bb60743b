using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Brimvale.Net.Login;
using BV.CharacterCusto;
using KYR.Core.Records;
using Veltrane;
using Veltrane.Dto;

namespace Brimvale.Dev.Online;

/// <summary>Three of them: one spoils datagrams, one HTTP requests, and one logs in properly and then sends nonsense.</summary>
public sealed class Vandals(ServerProcess server, byte[][] overheard)
{
    const int Volley = 50, MaxDatagram = 1400;

    static readonly TimeSpan Breath = TimeSpan.FromMilliseconds(10), AnswerTime = TimeSpan.FromMilliseconds(50);
    static readonly Random Dice = Random.Shared;
    static readonly MsgPackSerializer Serializer = new(Protocol.Codecs);

    static readonly string[] Requests =
    [
        "POST /kyr-bv/dev/scenes/authenticator/token HTTP/1.1\r\nHost: vale\r\nContent-Length: 1\r\n\r\nx",
        "POST /kyr-bv/dev/scenes/services/token HTTP/1.1\r\nHost: vale\r\nTransfer-Encoding: chunked\r\n\r\nffffff\r\nx",
        "GET /gamedata/PlayerLevels.json HTTP/1.1\r\nHost: vale\r\nRange: bytes=9-1\r\n\r\n",
        "GET /gamedata/..%2F..%2Fstore.db HTTP/1.1\r\nHost: vale\r\nContent-Length: 99999999999\r\n\r\n",
    ];

    readonly IPEndPoint target = new(IPAddress.Loopback, server.Port);
    readonly InstallIdentity insider = InstallIdentity.CreateNew();
    readonly int[] knownIds = [.. Packaged.Tables.Catalogue.Keys, .. Packaged.Tables.Resources.Keys];
    int datagrams, requests, frames;

    /// <summary>Overhears an honest login, to have something to spoil.</summary>
    public static async Task<Vandals> Listen(ServerProcess server)
    {
        ConcurrentQueue<byte[]> overheard = [];
        using var relay = new Relay(server.Port, (datagram, toServer) =>
        {
            if (toServer) overheard.Enqueue(datagram);
            return TimeSpan.Zero;
        });
        using var victim = new Bot(server.Url, adjust: config => config.AddPlugin(relay));
        await victim.Enter();
        return new Vandals(server, [.. overheard]);
    }

    public Task Assault(TimeSpan duration) => Task.WhenAll(new[] { SpoilDatagrams, SpoilRequest, SendNonsense }.Select(async round =>
    {
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < duration; await Task.Delay(Breath)) await round();
    }));

    public override string ToString() =>
        $"{datagrams} random and spoilt datagrams, {requests} HTTP requests, {frames} frames of a player who is logged in";

    async Task SpoilDatagrams()
    {
        using var socket = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        // The first is the handshake; left whole, it opens a link on which the rest is taken seriously.
        byte[][] session = [overheard[0], .. overheard.Select(datagram => Dice.Next(3) == 0 ? Spoil(datagram) : datagram)];
        foreach (var datagram in session.Concat(
            Enumerable.Range(0, Volley).Select(_ => Dice.Next(2) == 0 ? Noise(MaxDatagram) : Spoil(Any(overheard)))))
        {
            await socket.SendAsync(datagram, target);
            datagrams++;
        }
    }

    async Task SpoilRequest()
    {
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(target);
            await socket.SendAsync(Dice.Next(4) == 0 ? Noise(50_000) : Spoil(Encoding.ASCII.GetBytes(Any(Requests))));
            requests++;
            await socket.ReceiveAsync(new byte[MaxDatagram]).WaitAsync(AnswerTime);
        }
        catch (Exception failure) when (failure is SocketException or TimeoutException)
        {
            // Hanging up and keeping silent are both fair answers.
        }
    }

    async Task SendNonsense()
    {
        using var bot = new Bot(server.Url, insider);
        try
        {
            await bot.Enter();
        }
        catch (ClientException)
        {
            // A slow server was still working through his last visit, which made him a hero just now.
        }
        var services = await bot.Client.Scenes.GetAndConnectScene(Protocol.ServicesScene);
        Veltrane.Scene[] scenes = [await bot.Login.Login(), services, services, services];
        for (var i = 0; i < 10 * Volley; i++, frames++)
        {
            var scene = Any(scenes);
            byte[] call = [(byte)i, (byte)(0x80 + i / 256), .. Enumerable.Range(0, Dice.Next(7)).SelectMany(_ => Argument())];
            var payload = Dice.Next(4) == 0 ? Spoil(call) : call;
            scene.SendPacket(Any([.. scene.RemoteRoutes]).Name, frame => frame.Write(payload),
                reliability: PacketReliability.RELIABLE_ORDERED);
        }
        // Stays until the server has worked through it all. The call itself is dropped if a spoilt one took its id.
        await Task.WhenAny(services.RpcTask(Routes.Profiles.GetGameVersionNumber), Task.Delay(100 * Breath));

        // Last, because some of these do work, and throw the vandal out of his scene.
        var joining = Serializer.Serialize(new ConnectToSceneMsg { Token = services.Token, Routes = [new() { Name = "door" }] });
        for (var i = 0; i < Volley; i++, frames++)
        {
            byte[] request = [(byte)Any(Enum.GetValues<SystemRequestIDTypes>()), 0, 9, .. Dice.Next(3) == 0 ? Argument() : joining];
            services.HostConnection.SendSystem(Dice.Next(4) == 0 ? (byte)Dice.Next(256) : (byte)MessageIDTypes.ID_SYSTEM_REQUEST,
                frame => frame.Write(Spoil(request)));
        }
        await Task.Delay(AnswerTime);
    }

    /// <summary>Well-formed and nearly sensible, to get past the reader and into the rules.</summary>
    byte[] Argument() => Dice.Next(9) switch
    {
        0 => Serializer.Serialize(Any([0, 1, -1, int.MinValue, int.MaxValue, long.MinValue, long.MaxValue])),
        1 => Serializer.Serialize(Dice.Next(-2, 6)),
        2 => Serializer.Serialize(Any(knownIds)),
        3 => Serializer.Serialize($"{Any(knownIds)}"),
        4 or 5 => Serializer.Serialize(
            Any([null, "", "Bot", "Knight", "Cook", "Add", "Remove", "Replace", "Soft", "Resources", "7", "gamedata"])),
        6 => Serializer.Serialize(new CharacterBodyCusto { HairStyleID = Dice.Next(-3, 20), Gender = (byte)Dice.Next(3) }),
        7 => Serializer.Serialize(Dice.GetItems(knownIds, Dice.Next(7))),
        _ => Serializer.Serialize(Any(Enum.GetValues<CareerType>())),
    };

    static byte[] Spoil(byte[] original)
    {
        var bytes = Dice.Next(4) switch
        {
            0 => original[..(1 + Dice.Next(original.Length))],
            1 => [.. original, .. Noise(64)],
            _ => [.. original],
        };
        for (var changes = Dice.Next(4); changes > 0; changes--)
            bytes[Dice.Next(bytes.Length)] = Any([(byte)Dice.Next(256), (byte)0, (byte)0xFF, (byte)0xDD]);
        return bytes;
    }

    static byte[] Noise(int mostBytes)
    {
        var bytes = new byte[1 + Dice.Next(mostBytes)];
        Dice.NextBytes(bytes);
        return bytes;
    }

    static T Any<T>(T[] choices) => choices[Dice.Next(choices.Length)];
}

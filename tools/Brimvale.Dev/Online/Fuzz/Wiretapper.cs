using System.Collections.Concurrent;
using Brimvale.Dev.Benches;
using Brimvale.Net.Peers;
using KYR.Online;
using Veltrane;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>
/// Hears all that one player and his server say, and speaks to each from the other's address: repeats, spoils and forges.
/// </summary>
sealed class Wiretapper : IVandal, IDisposable
{
    const int Volley = 25, MostKept = 200;

    readonly ConcurrentQueue<(byte[] Datagram, bool ToServer)> overheard = [];
    readonly Relay relay;
    readonly Bot victim;
    byte[] deletion = [];
    long gold;
    int sent, losses;

    public Wiretapper(ServerProcess server)
    {
        relay = new Relay(server.Port, (datagram, toServer) =>
        {
            if (overheard.Count < MostKept) overheard.Enqueue((datagram, toServer));
            return TimeSpan.Zero;
        });
        victim = new Bot(server.Url, adjust: config => config.AddPlugin(relay));
        victim.Client.OnDisconnected += _ => losses++;
    }

    public async Task Listen()
    {
        gold = (await victim.Enter()).Inventory!.SoftCurrency + 1;
        var services = await victim.Client.Scenes.GetAndConnectScene(Protocol.ServicesScene);
        // The library itself would notice a reliable message that comes twice. This one pays each time.
        services.SendPacket(Routes.Inventory.CurrencyActions, frame =>
        {
            frame.WriteUInt16(ushort.MaxValue);
            services.Host.Serializer().Serialize(CurrencyType.Soft, frame);
            services.Host.Serializer().Serialize(1L, frame);
            services.Host.Serializer().Serialize<string?>(null, frame);
        }, reliability: PacketReliability.UNRELIABLE);
        // An unreliable packet: scene, route, call id, and nil for whatever may be asked.
        deletion = [0, services.Handle, (byte)services.FindRemoteRoute(Routes.Profiles.DeleteProfile)!.Handle, 0, 0, 0x80, 0xC0, 0xC0];
    }

    public async Task Round()
    {
        var known = overheard.ToArray();
        for (var i = 0; i < Volley; i++, sent += 3)
        {
            var (datagram, toServer) = Any(known);
            await relay.Inject(datagram, toServer);
            await relay.Inject(Spoil(datagram), Dice.Next(4) == 0 ? !toServer : toServer);
            await relay.Inject(Dice.Next(2) == 0 ? deletion : [.. Spoil(datagram).Take(SealLayer.Overhead), .. deletion], toServer: true);
        }
    }

    public async Task Report(Aims aims)
    {
        var now = (await (await victim.Get<ProfileService>()).GetProfile())?.Inventory!.SoftCurrency;
        var harm = now is null ? "his hero is GONE" : $"{now - gold} gold too much, cut off {losses} times";
        aims.Report($"{sent} datagrams repeated, spoilt or forged on a player's line: {harm}", "none acts", now == gold && losses == 0);
    }

    public void Dispose()
    {
        victim.Dispose();
        relay.Dispose();
    }
}

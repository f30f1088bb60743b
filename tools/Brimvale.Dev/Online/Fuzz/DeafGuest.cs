using System.Diagnostics;
using Brimvale.Dev.Benches;
using Brimvale.Net.Peers;
using KYR.Core.Records;
using KYR.Online;
using Veltrane;
using Veltrane.Dto;

namespace Brimvale.Dev.Online;

/// <summary>Asks for a lot, hears nothing of it and so confirms nothing, but pings on. By turns without a login and with one.</summary>
sealed class DeafGuest(ServerProcess server) : IVandal
{
    const int Requests = 40;

    /// <summary>Under its seal. Pings and their answers are smaller still, and whatever carries a message is larger.</summary>
    const int Confirmation = 13 + SealLayer.Overhead;

    static readonly TimeSpan Stay = TimeSpan.FromSeconds(5);
    static readonly MsgPackMapSerializer Serializer = new(Protocol.Codecs);

    readonly Tally strangers = new(), players = new();

    public Task Round() => Task.WhenAll(
        Visit(strangers, async bot =>
        {
            var login = await bot.Client.Scenes.ConnectToPublicScene("authenticator");
            var request = Serializer.Serialize(new SceneInfosRequestDto { Token = login.Token });
            return number => login.HostConnection.SendSystem((byte)MessageIDTypes.ID_SYSTEM_REQUEST,
                frame => frame.Write([(byte)SystemRequestIDTypes.ID_GET_SCENE_INFOS, (byte)number, byte.MaxValue, .. request]));
        }),
        Visit(players, async bot =>
        {
            await bot.Enter();
            var profiles = await bot.Get<ProfileService>();
            return _ => profiles.GetProfile();
        }));

    public Task Report(Aims aims)
    {
        aims.Report($"guests who confirm nothing: without a login each {strangers}", "what he sends, and 2 kB/s",
            strangers.Drawn <= strangers.Sent + 2 * strangers.Milliseconds);
        aims.Report($"  logged in each {players}", "under 5 kB/s", players.Drawn < 5 * players.Milliseconds);
        return Task.CompletedTask;
    }

    async Task Visit(Tally tally, Func<Bot, Task<Action<int>>> enter)
    {
        var isDeaf = false;
        using var relay = new Relay(server.Port, (datagram, toServer) =>
        {
            if (toServer) Interlocked.Add(ref tally.Sent, datagram.Length);
            else if (isDeaf) Interlocked.Add(ref tally.Drawn, datagram.Length);
            return isDeaf && !toServer && datagram.Length > Confirmation ? null : TimeSpan.Zero;
        });
        using var bot = new Bot(server.Url, adjust: config => config.AddPlugin(relay));
        var ask = await enter(bot);
        tally.Guests++;
        var watch = Stopwatch.StartNew();
        isDeaf = true;
        for (var i = 0; i < Requests; i++) ask(i);
        await Task.Delay(Stay);
        // On a busy machine it can be much longer.
        tally.Milliseconds += watch.ElapsedMilliseconds;
    }

    sealed class Tally
    {
        public int Guests;
        public long Sent, Drawn, Milliseconds;

        public override string ToString() =>
            $"sent {Sent / 1e3 / Guests:F1} kB and drew {Drawn / 1e3 / Guests:F1} in {Milliseconds / 1e3 / Guests:F0} s";
    }
}

using System.Text;
using System.Text.RegularExpressions;
using Brimvale.Dev.Benches;
using KYR.Online;
using Veltrane;
using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>Raid after raid, two of a group send nonsense on the raid's scene until they are sent away. The third must play on.</summary>
sealed partial class Gatecrashers(Party party) : IVandal
{
    const int Ticks = 200, EachTick = 12;

    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);
    static readonly string[] Extremes = ["0", "1", "2", "-1", "-2", "2147483647", "-2147483648", "65536"];

    static readonly (MyMsgType Type, GPMessageBase Message)[] Samples =
    [
        (MyMsgType.CharacterChangingTarget, new CharacterTargetMessage()),
        (MyMsgType.CastingSpell, new CastingSpellMessage()),
        (MyMsgType.InteractionWithQTE, new InteractionWithQTEMessage()),
        (MyMsgType.CharacterSimpleCommand, new CharacterSimpleCommandMessage()),
        (MyMsgType.PlayerData, new PlayerDataMessage()),
        (MyMsgType.ServerTick, new ServerTick { events = [ServerEvent.raidFinished] }),
    ];

    int raids, spoilt, messages;

    public async Task Round()
    {
        await party.StartGroup(Packaged.Gates[0]);
        var plays = party.Members.Select(bot => new BotRaid(bot)).ToArray();
        var honest = plays[raids++ % plays.Length];
        var lasted = false;
        foreach (var (raid, bot) in plays.Zip(party.Members))
        {
            raid.TickArrived += tick =>
            {
                if (tick.currentTick == Ticks) raid.Quit();
                if (raid == honest) lasted |= tick.currentTick == Ticks;
                else if (tick.currentTick < Ticks) Pester(raid, bot, breaksForm: tick.currentTick > Ticks * 3 / 4);
            };
        }
        await Task.WhenAll(plays.Select(raid => raid.Play(Packaged.Gates[0]))).WaitAsync(Patience);
        if (!lasted || honest.Errors is not []) spoilt++;
    }

    public Task Report(Aims aims)
    {
        aims.Report($"{messages} senseless messages in {raids} raids: {spoilt} of them spoilt for the honest player", "none", spoilt == 0);
        return Task.CompletedTask;
    }

    /// <param name="breaksForm">What cannot be read costs the sender his place, so that comes last.</param>
    void Pester(BotRaid raid, Bot bot, bool breaksForm)
    {
        if (bot.Client.Scenes.GetConnectedScene(raid.RaidId!) is not { Connected: true } scene) return;
        // Numbers that mean something in this raid get past the first checks.
        int[] known = [raid.Hero.characterID, raid.Hero.combatDeck.DeckID, raid.Hero.itemsDeck!.DeckID,
            Any(raid.World.CharacterList).characterID];
        var stub = scene.DependencyResolver.Resolve<RaidSessionService>();
        for (var i = 0; i < EachTick; i++)
        {
            var (type, sample) = Any(Samples);
            var body = Number().Replace(sample.Serialize(), _ => Dice.Next(2) == 0 ? Any(Extremes) : $"{Any(known)}");
            if (breaksForm && Dice.Next(EachTick) == 0)
            {
                type = (MyMsgType)Dice.Next(256);
                body = Encoding.UTF8.GetString(Noise(2000));
            }
            else if (breaksForm && Dice.Next(EachTick) == 0) body = Encoding.UTF8.GetString(Spoil(Encoding.UTF8.GetBytes(body)));
            stub.SendRaidCSMsg(new(type, body));
        }
        scene.SendPacket(Any([.. scene.RemoteRoutes]).Name, frame => frame.Write(breaksForm ? Noise(20) : []));
        Interlocked.Add(ref messages, EachTick + 1);
    }

    [GeneratedRegex(@"-?\d+")]
    private static partial Regex Number();
}

using static BV.Gameplay.CharacterSimpleCommandInput;

namespace Brimvale.Harness;

/// <summary>
/// One raid of a <see cref="Bot"/> that keeps no world, so that thousands fit into one process. It tells from the ticks what is going on,
/// and steers its hero about as often as the game's AI would. Some of its inputs come too late, as a player's do.
/// </summary>
public sealed class BlindRaid(Bot bot) : RaidSeat(bot)
{
    /// <summary>In ticks. Without an answer by then the target is gone, or the mana short.</summary>
    const int CastPatience = 40, PauseAfterRefusal = 20;

    static readonly GameParameters Rules = Packaged.Tables.Parameters;

    readonly List<int> monsters = [];
    int role, deck, aim, getReadyAt, castAt, castWaitsSince;
    (Spell Spell, int CoolDown, int ReadyAt)[] slots = [];
    (int Shortest, int Longest) pause;

    protected override void Hear(MyMsgType type, string body)
    {
        if (type == MyMsgType.GivenRole) role = GPMessageBase.DeserializeAs<IntMessage>(body).value;
        else if (type == MyMsgType.StartGame) Start(GPMessageBase.DeserializeAs<StartGameMessage>(body).teamMates);
        else if (type == MyMsgType.ServerTick)
        {
            var tick = GPMessageBase.DeserializeAs<ServerTick>(body);
            Announce(tick);
            if (!tick.IsEmpty) Follow(tick);
            if (tick.events?.Any(turn => turn == ServerEvent.raidFailed || turn == ServerEvent.raidFinished) == true) EndDecided();
            else Act(tick.currentTick);
        }
    }

    void Start(TeamMate[] team)
    {
        // The world numbers its decks as it builds the team: each hero's spells, then his potions.
        deck = -2 - 2 * Array.FindIndex(team, hero => hero.role == role);
        var me = team.First(hero => hero.role == role);
        slots = [.. (me.combatDeck.spells ?? []).Select(slot =>
        {
            var spell = Packaged.Tables.Catalogue.Require<Spell>(slot.spellID);
            return (spell, Ticks(spell.GetCoolDownDurationAtRank(slot.spellRank)) + 1, 0);
        })];
        pause = (Ticks(me.characterParameters!.AIAttackMinDelay), Ticks(me.characterParameters.AIAttackMaxDelay));
        Send(MyMsgType.PlayerReady, new IntMessage());
    }

    void Follow(ServerTick tick)
    {
        var now = tick.currentTick;
        if (tick.events?.Contains(ServerEvent.beginRaidNode) == true)
        {
            monsters.Clear();
            castWaitsSince = aim = 0;
            getReadyAt = now + Ticks(Random.Shared.Next(Rules.getReadyAIminDelay, Rules.getReadyAImaxDelay));
        }
        // Only monsters have negative identifiers, and each chooses a target as it comes.
        foreach (var choice in tick.characterTargetInputs ?? [])
            if (choice.characterID < 0 && !monsters.Contains(choice.characterID)) monsters.Add(choice.characterID);
        foreach (var cast in tick.castingSpellsInputs ?? [])
        {
            if (cast.characterDeckID != deck) continue;
            slots[cast.spellIndex].ReadyAt = now + slots[cast.spellIndex].CoolDown;
            castWaitsSince = 0;
            castAt = now + Random.Shared.Next(pause.Shortest, pause.Longest);
        }
    }

    void Act(int now)
    {
        if (monsters is [])
        {
            if (now == getReadyAt) Send(MyMsgType.CharacterSimpleCommand,
                new CharacterSimpleCommandMessage { characterSimpleCommand = new(now, role, ReadyUpCommand) });
            return;
        }
        if (castWaitsSince > 0)
        {
            if (now < castWaitsSince + CastPatience) return;
            castWaitsSince = 0;
            castAt = now + PauseAfterRefusal;
            monsters.Remove(aim);
        }
        else if (!monsters.Contains(aim))
        {
            aim = monsters[Random.Shared.Next(monsters.Count)];
            Send(MyMsgType.CharacterChangingTarget, new CharacterTargetMessage { characterTargetInput = new(now, role, aim) });
        }
        else if (now >= castAt) Cast(now);
    }

    void Cast(int now)
    {
        var slot = Random.Shared.Next(slots.Length);
        if (slots[slot].ReadyAt > now) return;
        var spell = slots[slot].Spell;
        var target = spell.castType == Spell.CastType.Self || spell.targetType == CharacterBaseStats.TargetType.Allies ? role : aim;
        castWaitsSince = now;
        Send(MyMsgType.CastingSpell, new CastingSpellMessage { castingSpellInput = new(now, deck, target, default, slot) });
    }

    static int Ticks(int milliseconds) => milliseconds.MilliToTick(Rules);
}

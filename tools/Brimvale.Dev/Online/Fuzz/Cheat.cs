using static Brimvale.Dev.Online.Rubbish;

namespace Brimvale.Dev.Online;

/// <summary>
/// In every tick he casts whatever is in his decks at anybody, taps every open marker again, and calls for the next fight. What the
/// host has let through is read from the ticks, each against the world before it.
/// </summary>
sealed class Cheat
{
    const int CastsEachTick = 4, TargetsEachTick = 8;

    /// <summary>An honest player names two with a tap after a cast that has ended early. More only make the ticks of all larger.</summary>
    const int TargetsOfTwoTaps = 4;

    readonly BotRaid raid;
    readonly List<QTEParams> markers = [];
    readonly HashSet<(int Marker, int Entity)> taps = [];
    int readyCalls;

    public Cheat(BotRaid raid)
    {
        this.raid = raid;
        raid.Events.QTECreated.AddListener(markers.Add, this);
        raid.Events.QTEDestroyed.AddListener(marker => markers.RemoveAll(open => open.QTEID == marker.QTEID), this);
        raid.TickArrived += Judge;
        raid.TickArrived += Try;
    }

    public List<string> Gains { get; } = [];

    // A cheat who never had the chance proves nothing.
    public int CastsWithoutMana { get; private set; }
    public int SecondTaps { get; private set; }

    void Try(ServerTick tick)
    {
        var hero = raid.Hero;
        var now = tick.currentTick;
        for (var i = 0; i < CastsEachTick; i++)
        {
            var deck = i == 0 ? hero.itemsDeck! : hero.combatDeck;
            var target = Any(raid.World.CharacterList);
            var slot = Dice.Next(deck.DeckLength);
            if (deck.CanBeCasted(slot) && !CanPay(deck, slot)) CastsWithoutMana++;
            raid.Send(MyMsgType.CastingSpell,
                new CastingSpellMessage { castingSpellInput = new(now, deck.DeckID, target.characterID, target.localGamePosition, slot) });
        }
        for (var i = 0; i < TargetsEachTick; i++)
        {
            var target = Any(raid.World.CharacterList).characterID;
            raid.Send(MyMsgType.CharacterChangingTarget,
                new CharacterTargetMessage { characterTargetInput = new(now, hero.characterID, target) });
        }
        raid.Command(CharacterSimpleCommandInput.ReadyUpCommand);
        raid.Command(CharacterSimpleCommandInput.SkipCurrentNodeCommand, key: "please");
        if (markers is [] || Any(markers) is not { entitiesOnWhichToSpawnQTE: [_, ..] entities } marker) return;
        var tap = new InteractionWithQTEInput(now, marker.QTEID, hero.characterID, Any(entities).GetEntityID());
        if (taps.Contains((tap.QTEID, tap.entityID))) SecondTaps++;
        raid.Send(MyMsgType.InteractionWithQTE, new InteractionWithQTEMessage { interactionWithQTEInput = tap });
    }

    void Judge(ServerTick tick)
    {
        var hero = raid.Hero;
        var inFight = raid.World.phase == GameScheduler.Phase.Combat;
        foreach (var deck in new[] { hero.combatDeck, hero.itemsDeck! })
        {
            foreach (var (earlier, cast) in (tick.castingSpellsInputs ?? []).Where(cast => cast.characterDeckID == deck.DeckID).Index())
            {
                if (earlier > 0 || !deck.CanBeCasted(cast.spellIndex) || !CanPay(deck, cast.spellIndex)) Gains.Add("a free cast");
                if (inFight && deck == hero.itemsDeck) Gains.Add("a potion in a fight");
            }
        }
        if (tick.characterTargetInputs?.Count(aim => aim.characterID == hero.characterID) > TargetsOfTwoTaps)
            Gains.Add("a flood of targets");
        foreach (var tap in tick.interactionWithQTEInputs ?? [])
            if (tap.interactionCharacterID == hero.characterID && !taps.Add((tap.QTEID, tap.entityID))) Gains.Add("a second tap");
        if (inFight) readyCalls = 0;
        foreach (var command in tick.characterSimpleCommandInputs ?? [])
        {
            if (command.command != CharacterSimpleCommandInput.ReadyUpCommand) Gains.Add("a skip");
            else if (command.characterID == hero.characterID && ++readyCalls > 1) Gains.Add("a second voice at camp");
        }
    }

    bool CanPay(CharacterDeck deck, int slot) => raid.Hero.mana >= deck.GetSpell(slot)?.GetManaCostAtRank(deck.GetSpellRank(slot));
}

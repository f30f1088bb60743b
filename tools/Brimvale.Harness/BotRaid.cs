using static BV.Gameplay.CharacterSimpleCommandInput;

namespace Brimvale.Harness;

/// <summary>
/// One raid of a <see cref="Bot"/>, over the real wire. It keeps a world of its own, compares the host's hashes, and lets the game's AI
/// play its hero there; the wishes go out as a player's inputs would. Ticks are processed as they arrive, on the connection's thread.
/// </summary>
public sealed class BotRaid(Bot bot) : RaidSeat(bot)
{
    readonly BVAPI api = new(Packaged.Tables.Parameters, Packaged.Tables.Catalogue);
    readonly TaskCompletionSource started = new(TaskCreationOptions.RunContinuationsAsynchronously);
    readonly TaskCompletionSource begun = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>False: it never finishes loading.</summary>
    public bool GetsReady { get; init; } = true;

    /// <summary>False: its hero does nothing but what is sent by hand.</summary>
    public bool Plays { get; init; } = true;

    /// <summary>With the server's developer key it skips every node, and so wins within seconds.</summary>
    public string? SkipKey { get; init; }

    /// <summary>The host has named the team.</summary>
    public Task Started => started.Task;

    /// <summary>The first tick has come.</summary>
    public Task Begun => begun.Task;

    public GameScheduler World => api.gameScheduler;
    public CoreEventHolder Events => api.Events;
    public Character Hero => World.Heroes[World.playerCharacterID];

    /// <summary>What its simulation has logged, a differing hash above all.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>When its cast that has not come back yet was made. As on a player's controls, there is one at a time.</summary>
    public int? CastWaitsSince { get; private set; }

    /// <inheritdoc cref="RaidSeat.Take"/>
    public async Task<RaidOutcome> Play(RaidChoice gate)
    {
        await Take(gate);
        return RaidOutcome.Of(World);
    }

    public void Command(int command, string? key = null) => Send(MyMsgType.CharacterSimpleCommand,
        new CharacterSimpleCommandMessage { characterSimpleCommand = new(World.CurrentTick, Hero.characterID, command, key) });

    protected override void Hear(MyMsgType type, string body)
    {
        using var log = CoreDebug.Divert(Errors.Add);
        if (type == MyMsgType.GivenRole) World.playerCharacterID = GPMessageBase.DeserializeAs<IntMessage>(body).value;
        else if (type == MyMsgType.StartGame) Start(GPMessageBase.DeserializeAs<StartGameMessage>(body));
        else if (type == MyMsgType.ServerTick)
        {
            var tick = GPMessageBase.DeserializeAs<ServerTick>(body);
            Announce(tick);
            World.ProcessServerTick(tick);
            begun.TrySetResult();
        }
        else if (type == MyMsgType.Error) World.CompareWith(GPMessageBase.DeserializeAs<StateMessage>(body));
        if (World.RaidFinished) EndDecided();
    }

    void Start(StartGameMessage start)
    {
        new RaidRecording { start = start }.Begin(api);
        api.Events.worldDesynchronised.AddListener(tick => Send(MyMsgType.Error, new StateMessage { tick = tick }), this);
        if (Plays) HandToAI();
        if (SkipKey is not null) api.Events.raidNodeStarted.AddListener(_ => Command(SkipCurrentNodeCommand, SkipKey), this);
        started.SetResult();
        if (GetsReady) Send(MyMsgType.PlayerReady, new IntMessage());
    }

    void HandToAI()
    {
        api.CreateObject<CharacterAI>().Initialize(Hero);
        using var registering = api.eventSystem.Context(this);
        CoreEventHolder events = registering;
        events.characterAIWantsToChangeTarget.AddListener(wish =>
            Send(MyMsgType.CharacterChangingTarget, new CharacterTargetMessage { characterTargetInput = CharacterTargetInput.Of(wish) }));
        events.characterAIWantsToInteractWithQTE.AddListener(wish => Send(MyMsgType.InteractionWithQTE,
            new InteractionWithQTEMessage { interactionWithQTEInput = InteractionWithQTEInput.Of(wish, World.CurrentTick) }));
        events.characterAIWantsToBeReadyInPreparation.AddListener(_ => Command(ReadyUpCommand));
        // As on a player's controls, a potion holds up the next until it is drunk, or the camp is left.
        var potionWaits = false;
        events.preparationPhaseEnded.AddListener(_ => potionWaits = false);
        events.castingSpell.AddListener(cast => potionWaits &= cast.deck != Hero.itemsDeck);
        events.characterAIWantsToCastSpell.AddListener(wish =>
        {
            if (CastWaitsSince is not null || potionWaits || Hero.IsCastingSpell()) return;
            if (wish.deck == Hero.combatDeck) CastWaitsSince = wish.tick;
            else potionWaits = World.phase != GameScheduler.Phase.Combat;
            Send(MyMsgType.CastingSpell, new CastingSpellMessage { castingSpellInput = CastingSpellInput.Of(wish) });
        });
        events.castingSpell.AddListener(cast => CastWaitsSince = cast.deck == Hero.combatDeck ? null : CastWaitsSince);
    }
}

/*
 * Plays one client against a GameplayServer in the same process. Say turns a message into text and
 * hands it straight to the server, whose answers come back through SendMessage and act on this
 * guest's own BVAPI. Server ticks are merely queued there, and the world moves when CatchUp
 * processes them, so a test decides how far a client lags. A guest connects as it is made, then
 * asks for a role with AskFor, and its Hero can be used once the role is given and the raid has
 * started.
 */
namespace Brimvale.World.Tests.Raid;

/// <summary>A player's end of a raid, with a world of its own. All that it hears has been text on the way.</summary>
sealed class Guest : AbstractGameplayChannel
{
    readonly GameplayServer server;

    public Guest(GameplayServer server, string name)
    {
        this.server = server;
        uniqueID = name;
        // The server receives this channel while the constructor is still running, so the server
        // and the name must be set before.
        Say(MyMsgType.Connect, "");
        // A world that finds its state differing reports the tick as an Error. The server's reply
        // of the same type carries its own state, which SendMessage gives to CompareWith.
        Context.Events.worldDesynchronised.AddListener(tick => Say(MyMsgType.Error, new StateMessage { tick = tick }), this);
    }

    public override string uniqueID { get; }
    public BVAPI Context { get; } = new(ProvingGround.Parameters, ProvingGround.Catalogue);
    public GameScheduler World => Context.gameScheduler;
    /// <summary>
    /// The role is the index into Heroes, so this throws while playerCharacterID is still -1.
    /// </summary>
    public Character Hero => World.Heroes[World.playerCharacterID];

    /// <summary>Heard and not yet processed.</summary>
    public Queue<ServerTick> Ticks { get; } = [];

    public bool Closed { get; private set; }

    /// <summary>Sending to it throws.</summary>
    public bool Unreachable { get; set; }

    public override string GetChannelInfos() => uniqueID;
    public override void Close() => Closed = true;

    public override void SendMessage(MyMsgType msgType, GPMessageBase message)
    {
        if (Unreachable) throw new IOException("The wire is cut.");
        var heard = new GameplayMessage(message.Serialize(), this);
        // Whatever is not one of the three types named here is read as the start of the game. A
        // new kind of server message needs a branch of its own.
        if (msgType == MyMsgType.GivenRole) World.playerCharacterID = heard.ReadMessage<IntMessage>().value;
        else if (msgType == MyMsgType.Error) World.CompareWith(heard.ReadMessage<StateMessage>());
        else if (msgType == MyMsgType.ServerTick) Ticks.Enqueue(heard.ReadMessage<ServerTick>());
        else new RaidRecording { start = heard.ReadMessage<StartGameMessage>() }.Begin(Context);
    }

    public void Say(MyMsgType msgType, string body) => server.HandleMessage(msgType, new GameplayMessage(body, this));
    public void Say(MyMsgType msgType, GPMessageBase? message = null) => Say(msgType, (message ?? new IntMessage()).Serialize());

    /// <summary>Returns the role given, or -1.</summary>
    public int AskFor(TeamMate? hero)
    {
        Say(MyMsgType.PlayerData, new PlayerDataMessage { teamMate = hero });
        // The answer arrives through SendMessage before Say returns. A refusal leaves the ID as it
        // was, so a guest that already has a role gets that one back, not -1.
        return World.playerCharacterID;
    }

    public void Cast(CastingSpellInput input) => Say(MyMsgType.CastingSpell, new CastingSpellMessage { castingSpellInput = input });
    public void Aim(CharacterTargetInput input) =>
        Say(MyMsgType.CharacterChangingTarget, new CharacterTargetMessage { characterTargetInput = input });
    public void Tap(InteractionWithQTEInput input) =>
        Say(MyMsgType.InteractionWithQTE, new InteractionWithQTEMessage { interactionWithQTEInput = input });

    public void Command(CharacterSimpleCommandInput input) =>
        Say(MyMsgType.CharacterSimpleCommand, new CharacterSimpleCommandMessage { characterSimpleCommand = input });

    /// <summary>
    /// A count of zero or less does nothing, so callers may pass the queue's length minus a lag
    /// without checking it.
    /// </summary>
    public void CatchUp(int ticksAtMost = int.MaxValue)
    {
        while (ticksAtMost-- > 0 && Ticks.TryDequeue(out var tick)) World.ProcessServerTick(tick);
    }
}

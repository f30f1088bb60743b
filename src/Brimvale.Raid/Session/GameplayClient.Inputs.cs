/*
 * Turns what the player does into messages: each event listened to here ends in one
 * SendMessageToServer call. OnStartGame subscribes through ListenToThePlayer, and ResetClient
 * drops the subscriptions again, so wishes outside a started raid send nothing.
 */
namespace BV.Gameplay;

// A wish changes nothing here: it goes to the server, and comes back in a tick.
public sealed partial class GameplayClient
{
    /// <summary>What a server in this process wants to see before it skips a node. Empty: skipping is refused.</summary>
    public string SkipKey { get; set; } = "";

    /// <summary>
    /// Runs before OnStartGame raises startGame, so that a gameInitialized raised while the raid is
    /// being built already finds its listener and Ready goes out.
    /// </summary>
    void ListenToThePlayer()
    {
        this.Listen(Events.gameInitialized, OnGameInitialized);
        this.Listen(Events.playerWantsToChangeTarget, SendTarget);
        this.Listen(Events.playerWantsToCastSpell, SendCast);
        this.Listen(Events.playerWantsToBeReadyInPreparation, SendReady);
        this.Listen(Events.playerWantsToInteractWithQTE, SendMarkerTap);
        this.Listen(Events.playerWantsToSendSimpleCommand, SendOwnCommand);
        // Error is used in both directions: this one sets just the tick, while a StateMessage that
        // arrives under the type goes to World.CompareWith.
        this.Listen(Events.worldDesynchronised, tick => SendMessageToServer(MyMsgType.Error, new StateMessage { tick = tick }));
    }

    static Character Hero => World.Heroes[World.playerCharacterID];

    void OnGameInitialized()
    {
        EngineLog.Info($"Raid protocol:#3.GPClient.OnGameInitialized.Sending message 'Ready' to server.Time:{Time.Now}".InCyan());
        SendMessageToServer(MyMsgType.PlayerReady, new IntMessage());
    }

    void SendTarget(CharacterTarget wish) =>
        SendMessageToServer(
            MyMsgType.CharacterChangingTarget, new CharacterTargetMessage { characterTargetInput = CharacterTargetInput.Of(wish) });

    /// <summary>
    /// The hero comes from the event, not from Hero, and no SkipKey is passed.
    /// </summary>
    void SendReady(Character hero) => SendCommand(new(World.CurrentTick, hero.characterID, CharacterSimpleCommandInput.ReadyUpCommand));

    void SendCast(SpellCast wish) =>
        SendMessageToServer(MyMsgType.CastingSpell, new CastingSpellMessage { castingSpellInput = CastingSpellInput.Of(wish) });

    void SendMarkerTap(QTEInteractionParams wish)
    {
        // Overwrites the interactionCharacter of the wish in a copy, so that the tap is sent as
        // this client's hero.
        var input = InteractionWithQTEInput.Of(wish with { interactionCharacter = Hero }, World.CurrentTick);
        EngineLog.Info($"[Client] sending PlayerWantsToInteractWithQTE: {input}".InCyan());
        SendMessageToServer(MyMsgType.InteractionWithQTE, new InteractionWithQTEMessage { interactionWithQTEInput = input });
    }

    void SendOwnCommand(int command)
    {
        // SkipKey goes along with whatever command number the event brings.
        var input = new CharacterSimpleCommandInput(World.CurrentTick, Hero.characterID, command, SkipKey);
        EngineLog.Info($"[Client] sending SkipCurrentNodeCommand: {input}".InCyan());
        SendCommand(input);
    }

    void SendCommand(CharacterSimpleCommandInput input) =>
        SendMessageToServer(MyMsgType.CharacterSimpleCommand, new CharacterSimpleCommandMessage { characterSimpleCommand = input });
}

namespace BV.Gameplay;

// What a player or an AI wants. Each input carries the tick at which it was made, and acts the standard delay later.

public record struct CharacterTargetInput(int inputTick, int characterID, int targetID)
{
    public static CharacterTargetInput Of(CharacterTarget wish) =>
        new(wish.tick, wish.character.characterID, wish.targetCharacter?.characterID ?? CastingSpellInput.NoTarget);

    public override readonly string ToString() => $"inputTick: {inputTick} characterID: {characterID} targetID: {targetID}";
}

public record struct CastingSpellInput(int inputTick, int characterDeckID, int targetCharacterID, Vector3i targetPosition, int spellIndex)
{
    /// <summary>The target of a cast on the ground. No character ever has this identifier; 0 is the knight.</summary>
    public const int NoTarget = -1;

    public static CastingSpellInput Of(SpellCast wish) =>
        new(wish.tick, wish.deck.DeckID, wish.targetCharacter?.characterID ?? NoTarget, wish.targetPosition, wish.spellIndex);

    public override readonly string ToString() =>
        $"inputTick: {inputTick} characterDeckID: {characterDeckID} targetCharacterID: {targetCharacterID} spellIndex: {spellIndex}";
}

public record struct InteractionWithQTEInput(int inputTick, int QTEID, int interactionCharacterID, int entityID)
{
    public static InteractionWithQTEInput Of(QTEInteractionParams wish, int tick) =>
        new(tick, wish.QTEID, wish.interactionCharacter.characterID, wish.entity.GetEntityID());

    public override readonly string ToString() =>
        $"inputTick: {inputTick} QTEID: {QTEID} interactionCharacterID: {interactionCharacterID} entityID: {entityID}";
}

/// <summary>Acts at once, in the tick that carries it. A client's skip has the skip key as its extra data.</summary>
public record struct CharacterSimpleCommandInput(int inputTick, int characterID, int command, string? extraData = null)
{
    public const int ReadyUpCommand = 1, SkipCurrentNodeCommand = 2;

    /// <summary>Taps on markers have a message of their own, so a command 2 is always a skip.</summary>
    public const int QTEClickedCommand = SkipCurrentNodeCommand;

    public override readonly string ToString() => $"inputTick: {inputTick} characterID: {characterID} command: {command}";
}

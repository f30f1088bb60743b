using System.Text.Json;

namespace BV.Gameplay;

/// <summary>The body of an in-raid message. It travels as compact JSON behind its <see cref="MyMsgType"/>.</summary>
public abstract class GPMessageBase
{
    /// <summary>The server numbers what it sends from 0; clients leave 0.</summary>
    public int messageID;

    /// <exception cref="JsonException">The text is no such message.</exception>
    public static T DeserializeAs<T>(string message) where T : GPMessageBase => GameJson.Read<T>(message);

    public string Serialize() => GameJson.Write(this);
}

/// <summary>A message as it arrived.</summary>
public sealed record GameplayMessage(string message, AbstractGameplayChannel connection)
{
    /// <inheritdoc cref="GPMessageBase.DeserializeAs{T}"/>
    public T ReadMessage<T>() where T : GPMessageBase => GPMessageBase.DeserializeAs<T>(message);
}

public sealed class IntMessage : GPMessageBase
{
    public int value;
}

/// <summary>
/// Travels as a <see cref="MyMsgType.Error"/>: a client whose hash was another after that tick asks for the server's state, and gets it.
/// </summary>
public sealed class StateMessage : GPMessageBase
{
    public int tick = -1;

    /// <summary>What <see cref="GameScheduler.DescribeState"/> said there; null in the question.</summary>
    public string? state;
}

public sealed class PlayerDataMessage : GPMessageBase
{
    public TeamMate? teamMate;
}

public sealed class StartGameMessage : GPMessageBase
{
    public TeamMate[] teamMates = [];
    public StartGameVariables startGameVariables;
}

public sealed class CharacterTargetMessage : GPMessageBase
{
    public CharacterTargetInput characterTargetInput;
}

public sealed class CastingSpellMessage : GPMessageBase
{
    public CastingSpellInput castingSpellInput;
}

public sealed class CharacterSimpleCommandMessage : GPMessageBase
{
    public CharacterSimpleCommandInput characterSimpleCommand;
}

public sealed class InteractionWithQTEMessage : GPMessageBase
{
    public InteractionWithQTEInput interactionWithQTEInput;
}

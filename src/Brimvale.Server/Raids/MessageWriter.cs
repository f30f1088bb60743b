using System.Text.Json;
using System.Text.Json.Serialization.Metadata;
using KYR.Core;

namespace Brimvale.Server.Raids;

/// <summary>Writes what a raid's host says: short, and once for all players, who are sent the same message one after another.</summary>
sealed class MessageWriter
{
    static readonly JsonSerializerOptions Options = new(GameJson.Options)
    {
        TypeInfoResolver = GameJson.Options.TypeInfoResolver!.WithAddedModifier(LeaveOutEmpties),
    };

    readonly SymbolZipper zipper = new(capacity: 256);
    GPMessageBase? written;
    string body = "";

    /// <returns>The body with its aliases applied.</returns>
    public string Write(GPMessageBase message)
    {
        if (written == message) return body;
        written = message;
        return body = zipper.Zip(JsonSerializer.Serialize(message, message.GetType(), Options));
    }

    // Most of an ordinary tick, and without an alias. To a reader a member that is missing means the same.
    static void LeaveOutEmpties(JsonTypeInfo type)
    {
        if (type.Type != typeof(ServerTick)) return;
        foreach (var member in type.Properties)
            if (member.Name is nameof(ServerTick.interactionWithQTEInputs) or nameof(ServerTick.characterSimpleCommandInputs)
                or nameof(ServerTick.serverHash))
                member.ShouldSerialize = static (_, value) => value is not (null or Array { Length: 0 });
    }
}

namespace Brimvale.Server.Players;

/// <summary>What a call came to: the bytes of its answer, or the reason why it was refused.</summary>
[GenerateSerializer, Immutable]
public sealed record Reply(byte[] Value, string? Refusal = null);

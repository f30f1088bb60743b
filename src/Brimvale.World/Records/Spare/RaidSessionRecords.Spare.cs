namespace BV.Gameplay;

public sealed class InRaidMsgDTO : IRecord<InRaidMsgDTO>
{
    /// <summary>The number of a <see cref="MyMsgType"/>.</summary>
    public short msgType;
    public string? message;

    public static RecordLayout<InRaidMsgDTO> Layout => new() { r => ref r.msgType, r => ref r.message };
}

/// <summary>What a client says about its session rather than about the fight.</summary>
public enum RaidMetaMessage : byte { C_RaidSessionSolved, C_HeartBeat }

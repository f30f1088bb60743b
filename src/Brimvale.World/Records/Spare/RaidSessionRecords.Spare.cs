namespace BV.Gameplay;

public sealed class InRaidMsgDTO : IRecord<InRaidMsgDTO>
{
    /// <summary>The number of a <see cref="MyMsgType"/>.</summary>
    public short msgType;
    public string? message;

    public static RecordLayout<InRaidMsgDTO> Layout => new() { r => ref r.msgType, r => ref r.message };
}

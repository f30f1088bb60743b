namespace BV.Gameplay;

/// <summary>One gameplay message from the raid's host.</summary>
public sealed class MessageForClient : IRecord<MessageForClient>
{
    /// <summary>The message's place in the session; a negative one marks a message to ignore.</summary>
    public int idx;
    /// <summary>The number of a <see cref="MyMsgType"/>.</summary>
    public byte msgType;
    /// <summary>Compacted when the message travels in a bundle.</summary>
    public string? msgBody;
    public byte[]? zipBody;

    public static RecordLayout<MessageForClient> Layout => new()
    {
        r => ref r.idx,
        r => ref r.msgType,
        r => ref r.msgBody,
        r => ref r.zipBody,
    };
}

public sealed class MessageBundleForClient : IRecord<MessageBundleForClient>
{
    public const byte CurrentVersion = 1;

    /// <summary>Of the bundle's format; clients accept no other than the current one.</summary>
    public byte Version;
    public List<MessageForClient>? MsgList;

    public static RecordLayout<MessageBundleForClient> Layout => new() { r => ref r.Version, r => ref r.MsgList };

    /// <summary>In characters of the bodies.</summary>
    public int ComputeBundleSize() => MsgList?.Sum(message => message?.msgBody?.Length ?? 0) ?? 0;
}

public enum HeroRole { Tank, Healer, DamageDealer, UnSelected }

/// <summary>A role was taken or released before the raid.</summary>
public sealed class HeroRoleSelectionUpdate : IRecord<HeroRoleSelectionUpdate>
{
    public bool IsActionSelection;
    public bool IsMine;
    /// <summary>The number of a <see cref="HeroRole"/>.</summary>
    public byte Role;

    public static RecordLayout<HeroRoleSelectionUpdate> Layout => new()
    {
        r => ref r.IsActionSelection,
        r => ref r.IsMine,
        r => ref r.Role,
    };
}

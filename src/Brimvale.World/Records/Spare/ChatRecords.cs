namespace Veltrane.Plugins.Chat.Models;

public sealed class ChatMessageDto : IRecord<ChatMessageDto>
{
    public ChatUserInfo? UserInfo;
    public string? Message;
    public long Timestamp;

    public static RecordLayout<ChatMessageDto> Layout => new() { r => ref r.UserInfo, r => ref r.Message, r => ref r.Timestamp };
}

public sealed class ChatUserInfo : IRecord<ChatUserInfo>
{
    public long ClientId;
    public string? User;

    public static RecordLayout<ChatUserInfo> Layout => new() { r => ref r.ClientId, r => ref r.User };
}

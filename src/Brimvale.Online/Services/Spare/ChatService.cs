/*
 * Mirrors a chat room from server pushes and sends the player's own messages and user text.
 * Incoming messages update the sender, join the history and then reach listeners on the main
 * thread. UpdateUsers replaces the user list from a full answer.
 */
using System.Collections.Concurrent;
using Veltrane.Plugins.Chat.Models;

namespace KYR.Online;

public sealed class ChatPlugin() : ServicePlugin<ChatService>("veltrane.chat", scene => new(scene));

/// <summary>One chat room: who is in it, and everything that was said since the player came.</summary>
public sealed class ChatService
{
    readonly ConcurrentDictionary<long, ChatUserInfo> users = new();
    readonly ConcurrentQueue<ChatMessageDto> messages = new();
    readonly Scene scene;

    public ChatService(Scene scene)
    {
        this.scene = scene;
        scene.AddRoute<ChatMessageDto>("chat.message", OnMessage);
        scene.AddRoute<ChatUserInfo>("chat.updateinfo", OnUserUpdate);
        scene.AddRoute<ChatMessageDto>("chat.disconnected", OnUserDisconnected);
        var routes = string.Join('\n', scene.RemoteRoutes.Select(route => route.Name));
        scene.Logger.Log(LogLevel.Trace, "chat", $"Routes on the chat scene: \n{routes}");
    }

    /// <summary>On the main thread.</summary>
    public event Action<ChatMessageDto>? OnChatMessage;

    public IEnumerable<ChatUserInfo> Users => users.Values;
    public IEnumerable<ChatMessageDto> Messages => messages;

    /// <summary>
    /// Nothing is added to the history here; a message appears in it only when it arrives on the
    /// chat.message route.
    /// </summary>
    public void Send(string message) => scene.Send("chat.message", message);
    public void SetUser(string user) => scene.Send("chat.updateinfo", user);

    public async Task UpdateUsers()
    {
        var present = await scene.Call("chat.userinfos").Answer<List<ChatUserInfo>?>().ConfigureAwait(false);
        // Cleared only after the answer is in, so a failed call leaves the old list. A null answer
        // empties it.
        users.Clear();
        foreach (var user in present ?? []) users[user.ClientId] = user;
    }

    void OnMessage(ChatMessageDto message)
    {
        if (message.UserInfo is { } sender) OnUserUpdate(sender);
        messages.Enqueue(message);
        if (OnChatMessage is not null) scene.Post(() => OnChatMessage?.Invoke(message));
    }

    /// <summary>
    /// A known client keeps its existing object and only User is replaced; a new client's info is
    /// stored as it came.
    /// </summary>
    void OnUserUpdate(ChatUserInfo info) => users.GetOrAdd(info.ClientId, info).User = info.User;

    /// <summary>
    /// Only removes the user; the message is neither queued nor raised as an event.
    /// </summary>
    void OnUserDisconnected(ChatMessageDto message)
    {
        if (message.UserInfo is { } gone) users.TryRemove(gone.ClientId, out _);
    }
}

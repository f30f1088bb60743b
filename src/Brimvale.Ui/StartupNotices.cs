using System.Collections.Concurrent;
using BV.UI;

namespace Brimvale.Ui;

/// <summary>What went wrong while the game started, without keeping it from starting. The player hears of it in the menu.</summary>
public static class StartupNotices
{
    static readonly ConcurrentQueue<(string Title, string Text)> Waiting = [];

    static StartupNotices() => FrameLoop.Resetting += Waiting.Clear;

    /// <summary>From any thread.</summary>
    public static void Add(string title, string text) => Waiting.Enqueue((title, text));

    public static void Tell()
    {
        if (Waiting.TryDequeue(out var notice)) Popup_PromptMessage.Tell("warning", notice.Title, notice.Text, then: Tell);
    }
}

namespace BV.Gameplay;

/// <summary>Which of a raid host's messages are logged. Ticks never are, whatever is set: there are twenty a second.</summary>
public static class RaidDebugLogs
{
    [Flags]
    public enum Flags { S2C_Tick = 1, S2C_OtherThanTick = 2, S2C_All = 3 }

    static RaidDebugLogs() => FrameLoop.Resetting += () => MyFlags = Flags.S2C_OtherThanTick;

    public static Flags MyFlags { get; set; } = Flags.S2C_OtherThanTick;
}

/// <summary>
/// Puts a raid host's messages in order, each once, however its bundles repeat and overtake each other. A gap is never skipped.
/// The network's threads push; one reader takes.
/// </summary>
public sealed class ReceivingQueue(Action<LogLevel, string> log)
{
    const int TextCapacity = 20_000;

    readonly Lock access = new();
    readonly OrderedDictionary<int, MessageForClient> stack = [];
    readonly Queue<(MyMsgType Type, string Body, bool IsAlone)> orderedList = [];
    readonly SymbolZipper symbolZipper = new(TextCapacity);
    readonly BundleStats bundleStats = new();
    int currentIdx = -1;
    bool hasNews;

    /// <summary>On the pushing thread, for a reader that has no frames in which to look.</summary>
    public event Action? Pushed;

    public bool LogBundles { get; set; }

    public void PushBundle(MessageBundleForClient bundle, DateTime now)
    {
        lock (access)
        {
            foreach (var message in bundle.MsgList ?? [])
                if (message?.idx > currentIdx) stack.TryAdd(message.idx, message);
            if (LogBundles && bundleStats.Add(bundle, now) is { } summary) log(LogLevel.Info, summary);
            for (; stack.Remove(currentIdx + 1, out var next); currentIdx++)
                orderedList.Enqueue(((MyMsgType)next.msgType, symbolZipper.UnZip(next.msgBody), IsAlone: false));
            hasNews = true;
        }
        Pushed?.Invoke();
    }

    /// <summary>A message outside any bundle has no place in the order, and no aliases.</summary>
    public void PushAlone(MessageForClient message)
    {
        lock (access)
        {
            orderedList.Enqueue(((MyMsgType)message.msgType, message.msgBody ?? "", IsAlone: true));
            hasNews = true;
        }
        Pushed?.Invoke();
    }

    /// <summary>Delivers all that is in order. A message whose delivery throws stays first in line: a raid cannot do without it.</summary>
    public void UpdateNow(Action<MyMsgType, string> deliver)
    {
        lock (access)
        {
            if (!hasNews) return;
            for (; orderedList.TryPeek(out var next); orderedList.Dequeue())
            {
                if (next.Type != MyMsgType.ServerTick && RaidDebugLogs.MyFlags.HasFlag(RaidDebugLogs.Flags.S2C_OtherThanTick))
                    log(LogLevel.Info, next.IsAlone
                        ? $"[RaidSessionService].Server Message: {(int)next.Type}"
                        : $"[RaidSessionService].Server Msg.Type:'{next.Type}'");
                deliver(next.Type, next.Body);
            }
            hasNews = false;
            if (stack.Count == 0) return;
            log(LogLevel.Error, $"[Gameplay] Packet Loss: currentIdx:'{currentIdx}' higherKnownIdx:'{stack.GetAt(stack.Count - 1).Key}'");
            log(LogLevel.Info, $"St< {string.Concat(stack.Select(waiting => $"{waiting.Key}.({waiting.Value.msgBody?.Length}) "))} >");
        }
    }

    sealed class BundleStats
    {
        const int Kept = 16, Period = 12;

        readonly Queue<(int Count, int Size, DateTime Time)> records = [];
        int added;

        /// <returns>Now and then, a line about the newest bundles.</returns>
        public string? Add(MessageBundleForClient bundle, DateTime now)
        {
            if (records.Count == Kept) records.Dequeue();
            records.Enqueue((bundle.MsgList?.Count ?? 0, bundle.ComputeBundleSize(), now));
            if (++added % Period != 0) return null;
            var interval = (int)((now - records.Peek().Time) / (records.Count - 1)).TotalMilliseconds;
            return $"Bn< {string.Concat(records.Select(record => $"[-1.{record.Count}({record.Size})] "))} >AvgRcvT:'{interval}'";
        }
    }
}

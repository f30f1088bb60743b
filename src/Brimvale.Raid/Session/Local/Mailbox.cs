using System.Collections.Concurrent;

namespace Brimvale.Raid;

/// <summary>One end of a connection of local play. A message is a type and one text.</summary>
public abstract class LocalLink
{
    static int lastId;

    public int Id { get; } = Interlocked.Increment(ref lastId);
    public abstract string Address { get; }

    public abstract void Send(MyMsgType type, string body);

    /// <summary>Both ends then find a <see cref="MyMsgType.Disconnect"/> in their mail.</summary>
    public abstract void Close();
}

public readonly record struct Letter(LocalLink Link, MyMsgType Type, string Body = "")
{
    const int Envelope = 100;

    internal int Length => Body.Length + Envelope;
}

/// <summary>
/// Where messages wait, from any thread, until their receiver's next step: none is ever handled inside its sender's call.
/// </summary>
public sealed class Mailbox
{
    readonly ConcurrentQueue<Letter> letters = new();
    long length;

    /// <summary>Of all that waits, in characters and with a little for each letter.</summary>
    public long Length => Interlocked.Read(ref length);

    public void Put(Letter letter)
    {
        Interlocked.Add(ref length, letter.Length);
        letters.Enqueue(letter);
    }

    /// <summary>Hands over what was there when the call began.</summary>
    public void Deliver(Action<Letter> receiver)
    {
        for (var left = letters.Count; left > 0 && letters.TryDequeue(out var letter); left--)
        {
            Interlocked.Add(ref length, -letter.Length);
            EngineLog.Guard(letter, receiver);
        }
    }
}

/// <summary>A connection inside this process.</summary>
public sealed class MemoryLink : LocalLink
{
    readonly Mailbox own;
    MemoryLink? other;

    MemoryLink(Mailbox own) => this.own = own;

    public override string Address => "127.0.0.1";

    /// <summary>Each side learns of its end from the <see cref="MyMsgType.Connect"/> in its mail.</summary>
    public static void Join(Mailbox first, Mailbox second)
    {
        MemoryLink one = new(first), two = new(second);
        one.other = two;
        two.other = one;
        one.Send(MyMsgType.Connect, "");
        two.Send(MyMsgType.Connect, "");
    }

    public override void Send(MyMsgType type, string body) => other?.own.Put(new Letter(other, type, body));

    public override void Close()
    {
        if (other is not { } far) return;
        Send(MyMsgType.Disconnect, "");
        far.Send(MyMsgType.Disconnect, "");
        other = far.other = null;
    }
}

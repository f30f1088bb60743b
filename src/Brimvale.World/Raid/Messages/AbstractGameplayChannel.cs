namespace BV.Gameplay;

/// <summary>The way to one peer of a raid. The program supplies the wire.</summary>
public abstract class AbstractGameplayChannel
{
    /// <summary>Channels with the same identifier lead to the same peer.</summary>
    public abstract string uniqueID { get; }

    public abstract void SendMessage(MyMsgType msgType, GPMessageBase message);

    /// <summary>The peer, for the log.</summary>
    public abstract string GetChannelInfos();

    /// <summary>The server has dropped this peer: a transport that can hang up does so.</summary>
    public virtual void Close() { }

    public override string ToString() => GetChannelInfos();
}

namespace Veltrane.Plugins.GameSession;

public enum PlayerStatus { NotConnected, Connected, Ready, Faulted, Disconnected }

/// <summary>How one player's connection to a game session stands.</summary>
public sealed class PlayerUpdate : IRecord<PlayerUpdate>
{
    public string? UserId;
    /// <summary>The number of a <see cref="PlayerStatus"/>.</summary>
    public int Status;
    public string? FaultReason;

    public static RecordLayout<PlayerUpdate> Layout => new() { r => ref r.UserId, r => ref r.Status, r => ref r.FaultReason };
}

namespace BV.Gameplay;

/// <summary>A participant of a raid, as its server sees it.</summary>
sealed class ConnectedClient(AbstractGameplayChannel? networkClient)
{
    /// <summary>null for a scripted team-mate.</summary>
    public AbstractGameplayChannel? networkClient { get; } = networkClient;

    /// <summary>null until it holds a role.</summary>
    public TeamMate? teamMate { get; set; }

    public bool isReady { get; set; }
    public int InputsThisTick { get; set; }

    /// <summary>It may ask for one state. That is enough to see why its own differs, and such a text is long.</summary>
    public bool HasAskedForState { get; set; }

    public bool isPlayer => teamMate is not null;

    /// <summary>A player that hears the raid.</summary>
    public bool isObserver => isPlayer && networkClient is not null;

    /// <summary>The raid's start waits for it.</summary>
    public bool IsLate => isObserver && !isReady;

    public int characterID => teamMate?.role ?? GameScheduler.NoPlayer;

    public void SendMessage(MyMsgType msgType, GPMessageBase message) => networkClient?.SendMessage(msgType, message);
}

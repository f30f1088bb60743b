using Veltrane.Plugins.Authentication;

namespace KYR.Online;

/// <param name="Message">What to tell the player; null where the reason says it all.</param>
public sealed record Disconnection(DisconnectionReason Reason, string? Message = null);

/// <summary>Why the game went offline: one of its own reasons, or the words in which the connection gives another.</summary>
public sealed record DisconnectionReason(string Code)
{
    public static readonly DisconnectionReason FailedInit = new("failedInit");
    public static readonly DisconnectionReason OutdatedClient = new("outdatedClient");
    public static readonly DisconnectionReason Maintenance = new("Server maintenance in progress");
    public static readonly DisconnectionReason LoggedInElsewhere = new(AuthenticationService.LoggedInElsewhere);

    /// <summary>The server has other prices or rules than those that the game shows, and has carried nothing out by them.</summary>
    public static readonly DisconnectionReason NewGameData = new(Protocol.NewGameData);

    /// <summary>The connection stands, but a call over it was refused or not answered in time.</summary>
    public static readonly DisconnectionReason CallFailed = new("");

    public override string ToString() => Code;
}

/// <summary>What keeps the game from its server. <see cref="DisconnectionMessage.Of"/> has the sentence for the player.</summary>
public enum ConnectionTrouble
{
    BadAddress, NoOwnServer, SavesInUse, NoIdentity, NoKeys, Unreachable, Unheard, Full, Crowded, Stranger, NoFingerprint, Nameless,
    Expired,
}

/// <summary>The sentences for the player of a game that could not be loaded.</summary>
public static class DisconnectionMessage
{
    public const string Unreachable = "The server does not answer. Check your connection and try again.";
    public const string Unheard =
        "The server is there, but the game does not get through: its host must open the port for UDP too, or your network blocks that.";
    public const string OldServer = "The server is too old for this game. Ask its host to update it.";
    public const string Full = "The server is full. Try again later, or ask its host.";
    public const string Crowded = "The server takes no more players from your network now. Try again later, or ask its host.";
    public const string BadAddress = "That is no address of a Brimvale server. Copy it just as the server prints it.";
    public const string Stranger = "The server there is not the one that this address names. Ask its host for the address again.";
    public const string NoFingerprint =
        "That address lacks its beginning, by which the game knows the server. Copy all of it, just as the server prints it.";
    public const string Nameless =
        "The server does not know the long number in that address. Its host must update it, or put the number into its PublicUrl.";
    public const string Expired =
        "The server's certificate has run out: its host must renew it and start the server again. Or is your computer's date wrong?";
    public const string NoOwnServer = "The game could not open its saves. Is the disk full or write-protected?";
    public const string SavesInUse =
        "Your saves are in use by a server on this machine. Join it with the address that it shows, or end it and try again.";
    public const string NoIdentity =
        "The file identity.pem beside your saves cannot be read. If it belongs to another user, make it yours. "
        + "Otherwise put a copy of it back, or delete it to start as a new player.";
    public const string NoKeys = "Your system refuses the key that the game logs in with. Update it, or restart it, and try again.";
    public const string NoGameData = "Couldn't update client files!";
    public const string NoHero = "Your hero could not be loaded. Nothing is lost: try again.";

    public static string Of(ConnectionTrouble trouble) => trouble switch
    {
        ConnectionTrouble.BadAddress => BadAddress,
        ConnectionTrouble.NoOwnServer => NoOwnServer,
        ConnectionTrouble.SavesInUse => SavesInUse,
        ConnectionTrouble.NoIdentity => NoIdentity,
        ConnectionTrouble.NoKeys => NoKeys,
        ConnectionTrouble.Unreachable => Unreachable,
        ConnectionTrouble.Unheard => Unheard,
        ConnectionTrouble.Full => Full,
        ConnectionTrouble.Crowded => Crowded,
        ConnectionTrouble.Stranger => Stranger,
        ConnectionTrouble.NoFingerprint => NoFingerprint,
        ConnectionTrouble.Nameless => Nameless,
        ConnectionTrouble.Expired => Expired,
        _ => throw new ArgumentOutOfRangeException(nameof(trouble), trouble, "It has no sentence yet."),
    };
}

/// <summary>For <see cref="OnlineHooks.OwnServerWanted"/>: the own server cannot start, for a reason that the player can mend.</summary>
public sealed class OwnServerException(ConnectionTrouble trouble) : Exception(DisconnectionMessage.Of(trouble))
{
    public ConnectionTrouble Trouble { get; } = trouble;
}

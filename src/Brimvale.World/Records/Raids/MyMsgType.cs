namespace BV.Gameplay;

/// <summary>The kinds of message inside a raid. Clients send the name, the host sends the number.</summary>
public enum MyMsgType : short
{
    Connect = 32,
    Disconnect = 33,
    Error = 34,

    InfosMessages = 50,
    PlayerData = 51,
    GivenRole = 52,
    AskPlayersData = 53,
    AvailableRoles = 54,
    StartGame = 55,
    RaidStarted = 56,
    PseudoChanged = 57,
    AskPlayersPseudos = 58,
    PlayerReady = 59,

    GameplayMessages = 100,
    CharacterChangingTarget = 101,
    CastingSpell = 102,
    ServerTick = 103,
    CharacterSimpleCommand = 104,
    InteractionWithQTE = 105,

    obsolete_MetaMessages = 200,
    obsolete_KeepAlive = 201,
}

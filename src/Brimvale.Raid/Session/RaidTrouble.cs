namespace BV.Gameplay;

/// <summary>Why a raid ended before its time, in words for the player.</summary>
/// <param name="IsFault">Something is wrong with the game itself, which the reports of errors must show.</param>
public sealed record RaidTrouble(string Title, string Text, bool IsFault = true)
{
    public static readonly RaidTrouble ConnectionLost = new("Connection lost", "The raid's server no longer answers.", IsFault: false);
    public static readonly RaidTrouble TooLate = new("Too late",
        "Your game took too long to load the raid, and the others could not wait. The AI plays your hero.", IsFault: false);
    public static readonly RaidTrouble NobodyAnswers = new("No raid found", "Nobody on this network serves a raid.", IsFault: false);
    public static readonly RaidTrouble Unreadable = new("Raid interrupted", "The server sent a message that this game cannot read.");
    public static readonly RaidTrouble UnknownPlace =
        new("Unknown arena", "This raid leads to a place that your version of the game does not know.");
    public static readonly RaidTrouble Broken = new("Raid interrupted", "Something went wrong, and the raid cannot go on.");
}

using Brimvale.Client.Startup;

namespace BV.UI;

/// <summary>
/// Whoever has chosen no server plays on the one inside his game, where nobody can come. He may never have heard of servers, so each
/// place that would send him to look for friends tells him instead how they meet.
/// </summary>
static class OwnServer
{
    public const string WayOut =
        "To play together, one of you closes the game and opens \"serve\", which lies beside it. That tells all of you how to join.";

    public const string Solitude = $"You are alone here: your friends can't come into your own game.\n\n{WayOut}";

    public static bool IsPlayedOn => LocalServer.IsWanted;
}

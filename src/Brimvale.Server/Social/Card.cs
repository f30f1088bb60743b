using System.Globalization;
using System.Text;
using Veltrane.Plugins.Friends.Dto;

namespace Brimvale.Server.Social;

/// <summary>All that the lobby knows of a stored player.</summary>
/// <param name="Number">Higher on a later card, which tells a new login from the one that it has replaced.</param>
/// <param name="Name">Null while he has no hero.</param>
/// <param name="Friends">Names by user id.</param>
/// <param name="Invitations">Those he has received: names by user id.</param>
[GenerateSerializer, Immutable]
public sealed record Card(string UserId, long Number, string? Name, CareerType Career, int Rank, bool InRaid,
    Dictionary<string, string> Friends, Dictionary<string, string> Invitations)
{
    public bool ReadsLike(Card? other) => other is not null
        && (Name, Career, Rank, InRaid) == (other.Name, other.Career, other.Rank, other.InRaid)
        && Friends.SequenceEqual(other.Friends) && Invitations.SequenceEqual(other.Invitations);
}

/// <summary>How a player wants his friends to see him.</summary>
[GenerateSerializer, Immutable]
public sealed record Status(FriendStatus Shown, string Text)
{
    public const int MaxLength = 64;

    public static Status Online { get; } = new(FriendStatus.Online, "");
    public static Status Offline { get; } = new(FriendStatus.Disconnected, "");
    public static Status Pending { get; } = new(FriendStatus.Pending, "");

    public static Status Of(FriendListStatusConfig wish, string? text) => wish switch
    {
        FriendListStatusConfig.Online => new(FriendStatus.Online, OneLine(text)),
        FriendListStatusConfig.Away => new(FriendStatus.Away, OneLine(text)),
        _ => Offline,
    };

    static string OneLine(string? text) =>
        string.Concat((text ?? "").EnumerateRunes().Where(letter => !BreaksLine(letter)).Take(MaxLength));

    static bool BreaksLine(Rune letter) =>
        Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}

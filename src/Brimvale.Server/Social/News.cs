using Brimvale.Server.Raids;

namespace Brimvale.Server.Social;

/// <summary>
/// What the lobby tells a gateway for one of its players. It says how things stand, and may repeat itself: the gateway knows what the
/// client has been shown, and pushes the difference.
/// </summary>
[GenerateSerializer, Immutable]
public abstract record News;

/// <summary>Everything that he may see; what is missing here is gone.</summary>
[GenerateSerializer, Immutable]
public sealed record Lists(FriendEntry[] Friends, GroupEntry[] Groups) : News;

[GenerateSerializer, Immutable]
public sealed record FriendEntry(string UserId, string Name, Status Status) : News;

/// <param name="Members">The leader first.</param>
/// <param name="Gate">Null until the leader has chosen.</param>
[GenerateSerializer, Immutable]
public sealed record GroupEntry(long Id, MemberEntry[] Members, GateChoice? Gate, bool Started) : News
{
    public bool ReadsLike(GroupEntry other) => (Gate, Started) == (other.Gate, other.Started) && Members.SequenceEqual(other.Members);
}

[GenerateSerializer, Immutable]
public sealed record MemberEntry(string UserId, string Name, CareerType Career, int Rank, bool Started);

[GenerateSerializer, Immutable]
public sealed record MemberKicked(GroupEntry Group, string UserId) : News;

[GenerateSerializer, Immutable]
public sealed record GroupStarted(GroupEntry Group) : News;

[GenerateSerializer, Immutable]
public sealed record GroupGone(long Id) : News;

/// <param name="Refusal">Null: he is in a line-up, and its raid will answer him.</param>
[GenerateSerializer, Immutable]
public sealed record SearchEnded(string? Refusal) : News;

[GenerateSerializer, Immutable]
public sealed record Letter(long Session, News News)
{
    /// <summary>A later letter about the same replaces this one. Null: it tells of an event.</summary>
    public object? Subject => News switch
    {
        FriendEntry friend => (Session, friend.UserId),
        GroupEntry group => (Session, group.Id),
        _ => null,
    };
}

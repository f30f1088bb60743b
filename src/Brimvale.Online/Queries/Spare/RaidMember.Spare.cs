namespace BV;

public readonly partial record struct RaidMember
{
    public string? GetDrovikID() => UserID;
}

namespace Brimvale.Dev.Balance;

/// <summary>Something that a balanced game does, and the gates, spells or careers at which this one does not.</summary>
public sealed class Aim(string text)
{
    private readonly List<string> _missedAt = [];

    public bool IsMet => _missedAt.Count == 0;

    /// <returns>The mark for the table's row.</returns>
    public string Judge(string subject, bool holds)
    {
        if (holds) return "";
        _missedAt.Add(subject);
        return "  MISSED";
    }

    public override string ToString() => IsMet ? $"met     {text}" : $"MISSED  {text}: {string.Join(", ", _missedAt)}";
}

namespace Brimvale.Dev.Balance;

/// <summary>Something that a balanced game does, and the gates, spells or careers at which this one does not.</summary>
public sealed class Aim(string text)
{
    readonly List<string> missedAt = [];

    public bool IsMet => missedAt.Count == 0;

    /// <returns>The mark for the table's row.</returns>
    public string Judge(string subject, bool holds)
    {
        if (holds) return "";
        missedAt.Add(subject);
        return "  MISSED";
    }

    public override string ToString() => IsMet ? $"met     {text}" : $"MISSED  {text}: {string.Join(", ", missedAt)}";
}

namespace BV.Gameplay;

/// <summary>Tells two texts of <see cref="GameScheduler.DescribeState"/> apart, value by value.</summary>
public static class StateDifference
{
    // Where one character's text ends and the next one's begins.
    const string Border = "''[";

    /// <returns>Only the lines that differ, each under its character; empty if the two texts are the same.</returns>
    public static string Between(string server, string client)
    {
        if (server == client) return "";
        var theirs = ByCharacter(server);
        var ours = ByCharacter(client);
        var lines = new List<string>();
        foreach (var (id, character) in theirs)
        {
            if (!ours.Remove(id, out var own)) lines.Add($"[{id}] is on the server only: {character[0]}");
            else AddDifferences(lines, id, character, own);
        }
        foreach (var (id, character) in ours) lines.Add($"[{id}] is on the client only: {character[0]}");
        return lines.Count == 0 ? "No value differs, but the order or number of the characters." : string.Join('\n', lines);
    }

    static void AddDifferences(List<string> lines, string id, string[] server, string[] client)
    {
        for (var i = 0; i < Math.Max(server.Length, client.Length); i++)
        {
            var theirs = server.ElementAtOrDefault(i)?.Trim();
            var own = client.ElementAtOrDefault(i)?.Trim();
            if (theirs != own) lines.Add($"[{id}] server {theirs ?? "nothing"} | client {own ?? "nothing"}");
        }
    }

    static Dictionary<string, string[]> ByCharacter(string state)
    {
        var characters = new Dictionary<string, string[]>();
        foreach (var text in state.TrimStart('\'', '[').TrimEnd('\'').Split(Border, StringSplitOptions.RemoveEmptyEntries))
        {
            var idLength = Math.Max(0, text.IndexOf(']', StringComparison.Ordinal));
            characters.TryAdd(text[..idLength], text[idLength..].TrimStart(']', ' ').Split('\n'));
        }
        return characters;
    }
}

/*
 * Describes the faults in a dictionary's keys as one text, a line for each fault, or gives OK.
 */
using KYR;

namespace Brimvale.Content.Authoring;

public sealed partial class MiscGameDatasDictionaryScriptable
{
    public string DisplayInfosFunction()
    {
        HashSet<string> used = [];
        List<string> problems = [];
        foreach (var (index, (key, _)) in keyValuePairs.Index())
        {
            // An empty key never enters used, so two empty keys give two reports of emptiness and
            // none of repetition.
            if (key.Length == 0) problems.Add($"Key [{index}] cannot be null or empty!".InRed());
            else if (!used.Add(key)) problems.Add($"Key '{key}' appears multiple times in the dictionary.".InRed());
        }
        return problems.Count == 0 ? "OK" : WarningMarker + string.Join('\n', problems);
    }
}

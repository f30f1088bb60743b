/*
 * Turns the authored pairs into the dictionary record; empty keys are reported and dropped, and
 * FirstOfEachKey deals with repeated ones.
 */
using BVModels;

namespace Brimvale.Content.Authoring;

/// <summary>Named settings that a server's keeper may change without a new build.</summary>
public sealed partial class MiscGameDatasDictionaryScriptable(string name, [CallerFilePath] string file = "") : DataAsset(name, file)
{
    public (string key, string value)[] keyValuePairs { get; init; } = [];

    public MiscGameDatasDictionary GenerateMiscGameDatasDictionary()
    {
        // One report covers all empty keys, and the filter below keeps them out of the result.
        if (keyValuePairs.Any(pair => pair.key.Length == 0))
            Report("MiscGameDatasDictionary cannot conatin a null or empty key!", "name the setting.");
        return new()
        {
            keyValuePairs = FirstOfEachKey(
                keyValuePairs.Where(pair => pair.key.Length > 0),
                key => $"Key '{key}' appears multiple times in the MiscGameDatasDictionary."),
        };
    }
}

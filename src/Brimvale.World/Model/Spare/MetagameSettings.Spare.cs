/*
 * Tells whether a key is present, so callers can test before reading.
 */
namespace BVModels;

public sealed partial class MiscGameDatasDictionary
{
    public bool ContainsKey(string key) => keyValuePairs.ContainsKey(key);
}

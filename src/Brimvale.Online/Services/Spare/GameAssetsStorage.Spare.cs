/*
 * Applies each clearing to every file held, and counts as initialized once there is at least one.
 */
namespace KYR.Online;

public sealed partial class GameAssetsStorage
{
    public bool Initialized() => files.Count > 0;

    public void ClearCache()
    {
        foreach (var file in files.Values) file.ClearCache();
    }

    public void ClearPlayerPrefs()
    {
        foreach (var file in files.Values) file.ClearAssetContentFromPlayerPrefs();
    }
}

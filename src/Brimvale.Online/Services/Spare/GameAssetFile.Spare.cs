/*
 * Drops the loaded copy or overwrites the stored content with empty text.
 */
namespace KYR.Online;

public sealed partial class GameAssetFile
{
    public void ClearCache() => loaded = null;
    public void ClearAssetContentFromPlayerPrefs() => DirectWriteContentToPlayerPrefs("");
}

namespace Brimvale.Content.Authoring;

public enum SearchMethod { StartWith, EndWith, Contains, NotContains }

public sealed record PathCondition(string searchValue, SearchMethod searchMethod)
{
    public bool ConditionIsValid(string assetPath) => searchMethod switch
    {
        SearchMethod.StartWith => assetPath.StartsWith(searchValue, StringComparison.Ordinal),
        SearchMethod.EndWith => assetPath.EndsWith(searchValue + Path.GetExtension(assetPath), StringComparison.Ordinal),
        SearchMethod.Contains => assetPath.Contains(searchValue),
        SearchMethod.NotContains => !assetPath.Contains(searchValue),
        _ => false,
    };
}

public sealed record FileImporterAssetPreset(bool use, DataAsset? sampleObject, PathCondition[] searchConditions);

/// <summary>
/// Which sample's settings a picture, sound or model file is to take, by its path. The
/// game's own art is made by code and needs none.
/// </summary>
public sealed record FileImporterPresets(
    FileImporterAssetPreset[] textureImporterPresets, FileImporterAssetPreset[] audioImporterPresets,
    FileImporterAssetPreset[] modelImporterPresets);

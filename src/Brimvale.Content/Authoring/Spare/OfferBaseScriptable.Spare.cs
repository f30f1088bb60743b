/*
 * Shows the resource path of an offer's image, or a red request when the path is null or empty.
 */
using KYR;

namespace Brimvale.Content.Authoring;

public sealed partial record OfferImageScriptable
{
    public string CheckResourcesPath() => GetResourcePath() is { Length: > 0 } path
        ? $"<color=green>Resources Path:</color> {path}"
        : "Please select a sprite in the 'Resources' folder".InRed();
}

/*
 * Shows a value's Problem, or a prompt to copy when that is null.
 */
namespace Brimvale.Content.Authoring;

public abstract partial class MiscValueScriptable
{
    public string DisplayInfosMethod() => Problem ?? "^ Copy Result ^";
}

/*
 * Creates attributes by name and answers questions about the known names. A name counts as known
 * when GetIndexOf finds it, and creation refuses others by throwing.
 */
namespace BV.Gameplay;

public static partial class GPAttributeFactory
{
    public static GPAttribute CreateGPAttribute(string attributeName, GPAttributeParams initParams) => AttributeNameExists(attributeName)
        ? new GPAttribute(attributeName, initParams)
        : throw new NotImplementedException($"Attribute '{attributeName}' is unknown.");

    /// <summary>1 for the attributes that have bounds, else 0.</summary>
    public static int GetAttributeParamsType(string attributeName) => attributeName is Health or Mana ? 1 : 0;

    /// <summary>
    /// Gives -1 for an unknown name, which AttributeNameExists relies on.
    /// </summary>
    public static int GetIndexOf(string attributeName) => AllAttributes.LastIndexOf(attributeName);
    public static bool AttributeNameExists(string attributeName) => GetIndexOf(attributeName) >= 0;
}

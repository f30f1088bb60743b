namespace BV.Gameplay;

public static partial class GPAttributeFactory
{
    public static GPAttribute CreateGPAttribute(string attributeName, GPAttributeParams initParams) => AttributeNameExists(attributeName)
        ? new GPAttribute(attributeName, initParams)
        : throw new NotImplementedException($"Attribute '{attributeName}' is unknown.");
}

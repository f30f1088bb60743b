/*
 * Builds a GPCharm from the attribute name in the charm's data and this instance's own value.
 */
namespace BVModels;

public sealed partial record CharmInstance
{
    public GPCharm ToGPCharm() => new(charmData.AttributeName, charmValue);
}

namespace Veltrane.Plugins.Friends.Dto;

public sealed partial class Friend
{
    public bool ContainsTag(string tag) => Tags?.Contains(tag) == true;
}

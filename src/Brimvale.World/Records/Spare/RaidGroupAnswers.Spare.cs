namespace Veltrane.Plugins.RaidGroupNs.Dto;

public sealed class RaidGroupUpdates : IRecord<RaidGroupUpdates>
{
    public List<RaidGroupUpdate> updates = [];

    public static RecordLayout<RaidGroupUpdates> Layout => new() { r => ref r.updates };
}

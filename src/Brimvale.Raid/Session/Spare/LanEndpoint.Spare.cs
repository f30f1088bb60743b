namespace Brimvale.Raid;

public sealed partial class LanEndpoint
{
    public int Port => peer.Port;
}

namespace Veltrane;

public sealed partial class Client
{
    public Task UpdateServerMetadata() =>
        UpdateServerMetadata(_serverConnection ?? throw new InvalidOperationException("The client is not connected."));
}

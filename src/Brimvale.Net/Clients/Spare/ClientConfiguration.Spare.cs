namespace Veltrane;

public sealed partial class ClientConfiguration
{
    public ClientConfiguration Metadata(string key, string value)
    {
        ClientMetadata[key] = value;
        return this;
    }
}

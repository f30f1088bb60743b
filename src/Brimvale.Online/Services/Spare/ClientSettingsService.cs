/*
 * Fetches the client settings from the server as raw text, possibly null, and leaves parsing to
 * the caller.
 */
namespace KYR.Online;

public sealed class ClientSettingsPlugin() : ServicePlugin<ClientSettingsService>(METADATA_KEY, scene => new(scene))
{
    public const string METADATA_KEY = "veltrane.clientsettings";
}

public sealed class ClientSettingsService(Scene scene)
{
    public Task<string?> GetSettings() => scene.Call("clientsettings.getsettings").Answer<string?>();
}

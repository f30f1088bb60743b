using Brimvale.Net.Login;

namespace Veltrane;

/// <summary>Who this install is. The key lies beside the preferences, not in them, so that wiping those does not lose the hero.</summary>
public static class DeviceIdentifierLogin
{
    const string FileName = "identity.pem";

    static InstallIdentity? identity;

    static DeviceIdentifierLogin() => FrameLoop.Resetting += () => identity = null;

    public static InstallIdentity Identity => identity ??= IdentityIn(Platform.DataFolder);

    public static InstallIdentity IdentityIn(string folder) => InstallIdentity.LoadOrCreate(Path.Combine(folder, FileName));

    /// <summary>Not for logs or analytics.</summary>
    public static string GetIdentifier() => Identity.Identifier;
}

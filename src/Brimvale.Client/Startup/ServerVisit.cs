using KYR.Online;

namespace Brimvale.Client.Startup;

/// <summary>Logs in to the server that the player has chosen while the game loads, and tells him if that fails.</summary>
public sealed class ServerVisit : KYRMono
{
    /// <summary>Quick play needs no profile, so without a chosen server the game does not start its own.</summary>
    public static void BeginIfChosen()
    {
        if (OnlineConstantValues.ServerEndpoints.Count > 0) GameSetup.BuildOnline().Node.Attach<ServerVisit>();
    }

    public override IEnumerator Init()
    {
        var start = new OnlineStart(Node.Get<OnlineServices>()!).Run();
        yield return start;
        if (start.Result.Message is { } message) StartupNotices.Show("No connection", message);
    }
}

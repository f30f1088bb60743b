using System.Security.Cryptography;
using System.Text;
using Brimvale.Net.Login;
using Veltrane.Plugins.Authentication;

namespace Brimvale.Net.Hosting;

/// <summary>The public scene on which a client proves who it is, and then fetches the tokens of all other scenes.</summary>
public static class LoginScene
{
    /// <summary>More than a client needs who tries again and again while the server recovers.</summary>
    public const int LoginsForEachToken = 10;

    const int UserIdBytes = 16;

    /// <param name="loggedIn">Told of each proven login; gives the user's name, or throws a <see cref="ClientException"/>.</param>
    /// <param name="loggedOut">Told when a user has left the scene or was lost.</param>
    public static HostedScene Create(SceneHost host, Func<SceneMember, Task<string?>> loggedIn, Action<SceneMember> loggedOut)
    {
        var scene = new HostedScene
        {
            Id = AuthenticationService.SCENE_ID,
            IsPublic = true,
            Left = member =>
            {
                if (member.Session.UserId is not null) loggedOut(member);
                // Or the connection could go on serving the user unseen, beside a later login.
                member.Session.LogOut();
                return Task.CompletedTask;
            },
        };
        scene.Procedure(AuthenticationService.LOGIN_ROUTE, async call =>
        {
            var member = call.RemotePeer;
            // Judging a proof is the dearest thing that a stranger can ask for.
            if (++member.Logins > LoginsForEachToken)
            {
                member.Session.Close(Session.Flooded);
                throw new ClientException(Session.Flooded);
            }
            if (InstallIdentity.Verify(call.ReadObject<AuthParameters?>(), member.Token) is not { } identifier)
                return new LoginResult { ErrorMsg = "Authentication failed" };
            member.Session.LogIn(UserIdOf(identifier));
            try
            {
                return new LoginResult { Success = true, UserId = member.UserId, UserName = await loggedIn(member).ConfigureAwait(false) };
            }
            catch (ClientException refusal)
            {
                // Or he could go on without having been let in.
                member.Session.Close(refusal.Message);
                throw;
            }
        });
        scene.Procedure(AuthenticationService.TokenRoute, call =>
            host.IssueToken(call.ReadObject<string?>(), call.RemotePeer.UserId, call.RemotePeer.CalledHost)
                ?? throw new ClientException("There is no such scene for this player."));
        return scene;
    }

    // Other players and the log see the user id, so it does not give the install's identifier away.
    static string UserIdOf(string identifier) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"user {identifier}")), 0, UserIdBytes);
}

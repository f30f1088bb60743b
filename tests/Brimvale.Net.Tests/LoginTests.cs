/*
 * Follows players from the request for a token through login to their scenes, and checks who is
 * let in, who is refused and how clients recover. A client asks over HTTP for a token, connects to
 * the "authenticator" scene with it, logs in there and may then get tokens for scenes such as
 * "inn". Each Rig brings a host and its clients: Intercept can answer or fail the HTTP requests,
 * LoggingIn can fail a login, and Clock moves the host's time. Signals and NextState are set up
 * before the event they wait for, or it could be missed.
 */
using System.Net;
using System.Security.Cryptography;
using Brimvale.Net.Hosting;
using Brimvale.Net.Login;
using Brimvale.Net.Web;
using Veltrane.Plugins.Authentication;
using static Veltrane.Plugins.Authentication.GameConnectionState;

namespace Brimvale.Net.Tests;

public sealed class LoginTests
{
    [Fact]
    public async Task Callers_share_one_login_and_one_visit_to_a_scene_and_may_log_out_and_in_again()
    {
        using var rig = new Rig();
        var client = rig.NewClient();
        List<GameConnectionState> states = [];
        client.Auth().OnGameConnectionStateChanged += change => states.Add(change.State);
        // Scenes need a login first, and this early attempt must not disturb the one that follows.
        await Assert.ThrowsAsync<InvalidOperationException>(() => client.Scenes.GetAndConnectScene("inn"));

        await Task.WhenAll(client.Auth().Login(), client.Auth().Login());
        var scenes = await Task.WhenAll(client.Scenes.GetAndConnectScene("inn"), client.Scenes.GetAndConnectScene("inn"));
        await client.Auth().Logout();
        await client.Auth().Login();

        Assert.Same(scenes[0], scenes[1]);
        // The two simultaneous logins count as one visit, so the login after the logout is the
        // second; the list of states shows the same.
        Assert.Equal("visit 2", client.Auth().UserName);
        Assert.Equal([Connecting, Authenticated, Disconnecting, Disconnected, Connecting, Authenticated], states);
    }

    [Fact]
    public async Task After_a_loss_the_client_keeps_trying_and_finds_its_scenes_again_unless_it_was_replaced()
    {
        using var rig = new Rig();
        rig.Inn.Procedure("inn.who", call => call.RemotePeer.Id);
        var client = rig.NewClient();
        var before = await rig.EnterInn(client);
        // Taken before the session is closed, so a quick return can't slip by.
        var back = client.NextState(Authenticated);
        // More than the three requests that one login makes, so the client has to start over after
        // a login that failed.
        var failures = 5;
        // Returning null lets the request go its usual way.
        rig.Intercept = _ => failures-- > 0 ? throw new HttpRequestException("down") : null;

        rig.Host.FindSession(await before.RpcTask<long>("inn.who"))!.Close("restart");
        await back;
        var after = await client.Scenes.GetAndConnectScene("inn");

        Assert.False(before.Connected);
        var gone = client.NextState(Disconnected);
        // With this reason the client stays away and needs a new login, where "restart" made it
        // come back by itself.
        rig.Host.FindSession(await after.RpcTask<long>("inn.who"))!.Close(AuthenticationService.LoggedInElsewhere);
        Assert.Equal(AuthenticationService.LoggedInElsewhere, (await gone).Reason);
        await Assert.ThrowsAsync<InvalidOperationException>(() => client.Scenes.GetAndConnectScene("inn"));
    }

    [Theory]
    [InlineData(2, null, 3, true)]
    [InlineData(3, null, 3, false)]
    [InlineData(1, HttpStatusCode.InternalServerError, 1, false)]
    public async Task A_token_is_asked_for_three_times_unless_the_server_answers_and_a_failed_login_can_be_repeated(
        int failures, HttpStatusCode? status, int requests, bool succeeds)
    {
        using var rig = new Rig();
        var seen = 0;
        // Without a status the request fails before an answer, which is worth another try. An
        // answer of 500 is final, so one request is all.
        rig.Intercept = _ => ++seen > failures ? null : new HttpResponseMessage(status ?? throw new HttpRequestException("down"));
        var login = rig.NewClient().Auth();

        var failure = await Record.ExceptionAsync(login.Login);

        Assert.Equal((requests, succeeds ? null : "Couldn't connect to scene"), (seen, failure?.Message));
        // By now seen is past failures, so the same login object gets through.
        Assert.True((await login.Login()).Connected);
    }

    [Fact]
    public async Task Plain_http_never_leaves_the_machine()
    {
        using var rig = new Rig();
        List<string> asked = [];
        rig.Intercept = request =>
        {
            asked.Add(request.RequestUri!.ToString());
            return null;
        };

        await Assert.ThrowsAsync<InvalidOperationException>(
            rig.NewClient(config => config.ServerEndpoints = ["http://vale.example/"]).Auth().Login);
        await rig.NewClient(config => config.ServerEndpoints = ["https://localhost/game/"]).Auth().Login();

        // Only the second client's address is in the list, so the first was refused before it sent
        // anything.
        Assert.Equal(["https://localhost/game/account/app/scenes/authenticator/token"], asked);
    }

    [Theory]
    [InlineData("no proof")]
    [InlineData("own key")]
    [InlineData("overheard proof")]
    public async Task Knowing_all_that_another_player_sends_is_not_enough_to_be_him(string trick)
    {
        using var rig = new Rig();
        using var victim = InstallIdentity.CreateNew();
        // The signature covers one particular token, so it doesn't fit the token that the thief's
        // own login uses.
        var overheard = victim.Sign(victim.LoginParameters(), rig.Host.IssueToken("authenticator", null)!);
        var thief = rig.NewClient(config =>
        {
            config.TaskGetAuthParameters =
                Task.FromResult<AuthParameters?>(trick == "overheard proof" ? overheard : victim.LoginParameters());
            // Without an identity the client sends the parameters as they are; with "own key" it
            // signs the victim's parameters with a key that isn't the victim's.
            if (trick != "own key") config.Identity = null;
        });

        var refusal = await Assert.ThrowsAsync<InvalidOperationException>(thief.Auth().Login);

        Assert.Equal("Login failed : Authentication failed", refusal.InnerException!.Message);
        var authenticator = await thief.Scenes.ConnectToPublicScene("authenticator");
        // After the refusal the connection has no user, so it can't get a token for a scene
        // either.
        await Assert.ThrowsAsync<ClientException>(() => authenticator.RpcTask<string, string>(AuthenticationService.TokenRoute, "inn"));
    }

    [Fact]
    public async Task A_host_cannot_have_his_guest_take_up_the_token_of_another_server()
    {
        using Rig crook = new(), honest = new();
        var guest = crook.NewClient();
        var left = Signal.Of<string>();
        guest.OnDisconnected += left.SetResult;
        await guest.Auth().Login();

        // Refused by the client, before the crook could answer for that scene.
        await Assert.ThrowsAsync<InvalidDataException>(TakeUp);
        await guest.Auth().Logout();
        guest.Disconnect();
        // Once the guest has fully left, the rule must still hold: having no connection doesn't
        // free him to follow a token elsewhere.
        await left.Soon();
        await Assert.ThrowsAsync<InvalidDataException>(TakeUp);
        await crook.NewClient().Auth().Login();

        var newcomer = crook.NewClient(config => config.ServerEndpoints = ["https://crook.example/"]);
        await Assert.ThrowsAsync<InvalidOperationException>(newcomer.Auth().Login);
        // The one session belongs to the crook's second client. The guest has left, the newcomer
        // never got in, and the honest server was not reached.
        Assert.Equal((1, 0), (crook.Host.SessionCount, honest.Host.SessionCount));

        Task<Scene> TakeUp() => guest.GetScene(honest.Host.IssueToken("authenticator", null)!);
    }

    [Theory]
    [InlineData("ABCD", "own")]
    [InlineData("1234", "another's")]
    [InlineData(null, "a nameless server's")]
    public void Of_two_servers_with_one_address_a_game_knows_the_right_one_by_its_certificate(string? certificate, string token)
    {
        var web = WebAccess.Shared;
        // The part before the @ tells which certificate to expect, and its case doesn't matter, as
        // ABCD fits abcd.
        var entered = new Uri("https://abcd@192.168.1.20:8081/");

        // Has to come first, because the next line asks what this check met. The instance is
        // shared by the cases, so each check must also replace what an earlier one left for the
        // address.
        Assert.Equal(token == "own", web.IsOfServer(entered, certificate));
        Assert.Equal((token == "another's", token == "a nameless server's"), (web.MetStranger(entered), web.MetNameless(entered)));
        // An address that names no certificate is accepted with whichever is found.
        Assert.True(web.IsOfServer(new("https://vale.example/"), certificate));
    }

    [Theory]
    [InlineData("used", "has been used")]
    [InlineData("altered", "invalid")]
    [InlineData("expired", "expired")]
    [InlineData("another's", "another player's")]
    public async Task A_token_opens_its_scene_for_one_connection_and_one_minute(string flaw, string refusal)
    {
        using var rig = new Rig();
        var owner = rig.NewClient();
        var other = rig.NewClient();
        // The owner's login has already used this token up.
        var used = (await owner.Auth().Login()).Token;
        await other.Auth().Login();
        var token = flaw switch
        {
            "used" => used,
            "altered" => $"{rig.Host.IssueToken("inn", other.Auth().UserId)!.Split('-')[0]}-{used.Split('-')[1]}",
            "expired" => rig.Host.IssueToken("inn", other.Auth().UserId)!,
            _ => rig.Host.IssueToken("inn", owner.Auth().UserId)!,
        };
        // One second more than the minute, and only after the token was issued.
        if (flaw == "expired") rig.Clock.Skipped = rig.Clock.SetBack = TimeSpan.FromSeconds(61);

        // Both steps are inside, since a token may be refused by GetScene or by Connect.
        var failure = await Assert.ThrowsAsync<InvalidOperationException>(async () => await (await other.GetScene(token)).Connect());

        Assert.Contains(refusal, failure.Message);
        // No token for the inn exists without a user, while the authenticator gives one to
        // anybody.
        Assert.Null(rig.Host.IssueToken("inn", userId: null));
    }

    [Fact]
    public async Task A_connection_without_a_login_is_dropped_after_a_while()
    {
        using var rig = new Rig();
        var lurker = rig.NewClient();
        var dropped = Signal.Of<string>();
        lurker.OnDisconnected += dropped.SetResult;
        var login = await lurker.Scenes.ConnectToPublicScene("authenticator");
        await rig.NewClient().Auth().Login();

        rig.Clock.Skipped = SceneHost.TimeToLogIn * 0.6;
        // Leaving the scene must not restart the wait. If it did, only 0.6 of the time would have
        // passed at the sweep, and the lurker would stay.
        await login.Disconnect();
        rig.Clock.Skipped = SceneHost.TimeToLogIn * 1.2;
        rig.Host.Sweep();

        // The one session left is the player's: it is as old, but has a login.
        Assert.Equal((SceneHost.NoLogin, 1), (await dropped.Soon(), rig.Host.SessionCount));
    }

    [Fact]
    public async Task However_often_a_recovering_server_fails_a_player_he_gets_in()
    {
        using var rig = new Rig();
        var client = rig.NewClient();
        await rig.EnterInn(client);
        var back = client.NextState(Authenticated);
        // One token allows LoginsForEachToken tries, so the client has to get new tokens on the
        // way to get in.
        var failures = 3 * LoginScene.LoginsForEachToken;
        rig.LoggingIn = () => { if (failures-- > 0) throw new IOException("The store is not up yet."); };

        foreach (var session in rig.Host.Sessions) session.Close("restart");

        await back;
    }

    [Fact]
    public async Task Who_tries_to_log_in_again_and_again_is_dropped()
    {
        using var rig = new Rig();
        var guesser = rig.NewClient();
        var dropped = Signal.Of<string>();
        guesser.OnDisconnected += dropped.SetResult;
        var login = await guesser.Scenes.ConnectToPublicScene("authenticator");
        Task<LoginResult?> Guess() => login.RpcTask<AuthParameters?, LoginResult?>(AuthenticationService.LOGIN_ROUTE, new());

        for (var tries = 0; tries < LoginScene.LoginsForEachToken; tries++) Assert.False((await Guess())!.Success);
        // The type is left open, since the call is cut off together with its connection.
        await Assert.ThrowsAnyAsync<Exception>(Guess);

        Assert.Equal(Session.Flooded, await dropped.Soon());
    }

    [Fact]
    public async Task Connections_without_a_login_give_way_to_players()
    {
        using var rig = new Rig(seats: 3);
        var first = await rig.EnterInn();
        // The player and four lurkers are more than the three seats, so lurkers give way even to
        // one another, but never to the cost of the first player.
        for (var lurkers = 0; lurkers < 4; lurkers++) await rig.NewClient().Scenes.ConnectToPublicScene("authenticator");

        Assert.True((await rig.EnterInn()).Connected && first.Connected);
    }

    [Fact]
    public async Task The_clock_follows_the_server()
    {
        using var rig = new Rig();
        // Far enough from the machine's own time that a client which didn't ask the server would
        // fail.
        rig.Clock.Skipped = TimeSpan.FromDays(400);
        var client = rig.NewClient();

        await client.Auth().Login();

        // The time may arrive after the login has ended, so this polls, and allows two seconds of
        // difference.
        Assert.True(SpinWait.SpinUntil(() => Math.Abs(client.Clock - rig.Clock.GetUtcNow().ToUnixTimeMilliseconds()) < 2000, Rig.Patience));
    }

    [Fact]
    public void An_install_keeps_its_identity_and_never_replaces_a_damaged_one()
    {
        var folder = Directory.CreateTempSubdirectory();
        var path = Path.Combine(folder.FullName, "identity.pem");
        using InstallIdentity first = InstallIdentity.LoadOrCreate(path), second = InstallIdentity.LoadOrCreate(path);

        // The second load signs and the first one's identifier comes out, so both hold the same
        // key.
        Assert.Equal(first.Identifier, InstallIdentity.Verify(second.Sign(second.LoginParameters(), "token"), "token"));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
        // A damaged file must stop the load, as a new key in its place would make the player
        // somebody else.
        File.WriteAllText(path, "rubbish");
        Assert.Throws<InvalidDataException>(() => InstallIdentity.LoadOrCreate(path));
        Assert.Throws<CryptographicException>(() => SecretFile.CreateIfMissing(path + "2", () => throw new CryptographicException()));
        // The failed creation left nothing behind, neither its target nor a half-written file.
        Assert.Equal([path], Directory.GetFiles(folder.FullName));
        folder.Delete(recursive: true);
    }
}

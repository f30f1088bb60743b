namespace Brimvale.Client.Tests.Session;

public sealed class StandaloneServerTests
{
    [Fact]
    public void A_server_with_no_game_around_it_makes_its_own_world()
    {
        using var run = new HeadlessRun();
        var host = new Node("Server").Attach(new OfflineGameplayServer { isStandalone = true, IsPrivate = true });
        run.Step(3);
        host.StartServer(Packaged.FirstRaid);
        Assert.NotNull(host.server);
    }
}

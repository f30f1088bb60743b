using BV.UI;

namespace Brimvale.Client.Tests.Session;

/// <summary>Two whole games with a real socket between them.</summary>
public sealed class LocalRaidPageTests
{
    [Fact]
    public void A_search_ends_without_a_host_and_with_one_leads_both_into_one_raid()
    {
        using var game = new RunningGame(new NamedPlayer("Pip", CareerType.Cook));
        var friend = game.Join(new NamedPlayer("Odalys", CareerType.Wizard));
        // Nobody serves a raid at the first port.
        friend.Do(static other =>
        {
            SingletonBVAPI.API.gameParameters.serverPortNumber = 1;
            UI_RaidPage.Open();
            other.Tap("Local raid");
            other.Until(() => Find.All<Label>().Exists(label => label.Text == RaidTrouble.NobodyAnswers.Text));
        });

        SingletonBVAPI.API.gameParameters.serverPortNumber = 0;
        UI_RaidPage.OpenAsHost();
        game.Tap("Local raid");
        friend.Do(OfflineGameplayServer.Instance!.Port!.Value, static (other, port) =>
        {
            SingletonBVAPI.API.gameParameters.serverPortNumber = port;
            other.Tap("Local raid");
        });
        game.Until(() => Find.All<Label>().Exists(label => label.Text == "Ready: Odalys, Pip"));
        game.Tap("Start raid");
        game.Until(() => RunningGame.IsFighting && friend.Ask(static _ => RunningGame.IsFighting));

        Assert.Equal(2, RunningGame.World.Heroes.Count(hero => !hero.IsHeroAI()));
        Assert.Null(RunningGame.World.FirstDesynchronisedTick);
        Assert.Null(friend.Ask(static _ => RunningGame.World.FirstDesynchronisedTick));
        Assert.Empty(game.Errors);
    }
}

using Brimvale.Net.Login;
using Veltrane;
using Veltrane.Plugins.Authentication;
using Veltrane.Plugins.Matchmaking;

namespace Brimvale.Harness;

/// <summary>A player without a game: the real client with the real services, as many as one process can hold.</summary>
public sealed class Bot : IDisposable
{
    const int LoginsAtOnce = 32;

    /// <param name="identity">Null: a new player.</param>
    public Bot(Uri server, InstallIdentity? identity = null, Action<ClientConfiguration>? adjust = null)
    {
        Identity = identity ?? InstallIdentity.CreateNew();
        var config = ClientConfiguration.ForAccount(Protocol.Account, Protocol.Application);
        config.ServerEndpoints = [server.AbsoluteUri];
        config.Identity = Identity;
        config.Unattended = true;
        config.TaskGetAuthParameters = Task.FromResult<AuthParameters?>(Identity.LoginParameters());
        config.AddPlugin(new AuthenticationPlugin());
        BrimvaleClientBehaviour.ConfigureClient(config);
        adjust?.Invoke(config);
        Client = new Veltrane.Client(config);
    }

    public InstallIdentity Identity { get; }
    public Veltrane.Client Client { get; }
    public AuthenticationService Login => Client.DependencyResolver.Resolve<AuthenticationService>();

    public Task<T> Get<T>() where T : class => Client.Scenes.GetService<T>(Protocol.ServicesScene);

    /// <summary>Logs in and loads the profile, which is made if there is none.</summary>
    public async Task<PlayerProfileDTO> Enter(string name, CareerType career)
    {
        await Login.Login();
        var profiles = await Get<ProfileService>();
        return await profiles.GetProfile() ?? (await profiles.CreateProfile(name, career))!;
    }

    public Task<PlayerProfileDTO> Enter() => Enter("Bot", CareerType.Knight);

    /// <summary>A change that counts itself: it answers the new total. For servers in developer mode.</summary>
    public async Task<long> EarnOneGold(string? developerKey) => await (await Get<InventoryServices>()).AddSoftCurrency(1, developerKey);

    public Task<long> EarnOneGold() => EarnOneGold(developerKey: null);

    public async Task<int> Keys() => (await (await Get<GeneratorsService>()).GetGeneratorsStatesSnapshot())!.StateList
        .Single(generator => generator.TokenGeneratorType == TokenGeneratorType.BossRaidKey).Accumulator;

    /// <summary>Raises a new hero's level and his career's rank by so many. For servers in developer mode.</summary>
    public async Task Grow(int levels, string? developerKey)
    {
        await (await Get<ProfileService>()).AddLevel(levels, developerKey);
        await (await Get<CareerServices>()).SetLevel((await Enter()).ActiveCareerType, levels, developerKey);
    }

    /// <returns>Once the server has taken the search: the task of its answer, which is a match or a refusal.</returns>
    public async Task<Task<MatchmakingResponse>> Search(MatchMakingParamsDTO raid)
    {
        var matchmaker = await Client.Scenes.GetService<MatchmakingService>(Protocol.MatchmakerScene);
        var answer = new TaskCompletionSource<MatchmakingResponse>(TaskCreationOptions.RunContinuationsAsynchronously);
        matchmaker.OnMatchUpdateV2 = (_, response) => answer.TrySetResult(response);
        await matchmaker.FindMatch("", null, [], new() { MatchMakingParamsDTO = raid });
        return answer.Task.WaitAsync(TimeSpan.FromMinutes(1));
    }

    public void Dispose() => Client.Dispose();

    /// <summary>So many players, all entered.</summary>
    public static async Task<Troop> Enter(int count, Func<int, Bot> make)
    {
        var troop = new Troop();
        troop.AddRange(Enumerable.Range(0, count).Select(make));
        await Parallel.ForEachAsync(
            troop, new ParallelOptions { MaxDegreeOfParallelism = LoginsAtOnce }, async (bot, _) => await bot.Enter());
        return troop;
    }
}

public sealed class Troop : List<Bot>, IDisposable
{
    public void Dispose() => ForEach(bot => bot.Dispose());
}

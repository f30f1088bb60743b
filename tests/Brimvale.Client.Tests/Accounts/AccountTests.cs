using Brimvale.Client.Accounts;
using Brimvale.Client.Startup;
using KYR.Online;

namespace Brimvale.Client.Tests.Accounts;

/// <summary>Each service is played by one that answers at once, late or never.</summary>
public sealed class AccountTests : IDisposable
{
    readonly Scratch scratch = new();
    readonly OnlineRun game;
    readonly List<string> told = [];

    public AccountTests() => game = new(scratch["home"], server: null);

    HeadlessRun Run => game.Engine;

    static KyrSocialMedia Link => OnlineServicesInterface.Instance.KyrSocialMedia;

    public void Dispose()
    {
        game.Dispose();
        scratch.Dispose();
    }

    [Theory]
    [InlineData(0f, true, true)]
    [InlineData(6f, true, true)]
    [InlineData(0f, false, false)]
    [InlineData(9f, true, false)]
    public void A_sign_in_counts_only_in_time_and_links_the_device(float answersAfter, bool answer, bool signedIn)
    {
        var service = new GameService();
        Platform.GameService = service;
        PlayOffline();
        GameSetup.BuildAccounts();
        if (answersAfter == 0) service.Answer.SetResult(answer);

        var job = KyrSocialMedia.GooglePlayAuthentification().JobContext;
        Run.Run(answersAfter);
        service.Answer.TrySetResult(answer);
        Run.Run(1);

        Assert.Equal((signedIn, signedIn), (job.IsSuccessful, Link.GooglePlayConnected));
        Assert.Equal(signedIn ? "true" : "", PlayerData.LoadString(KyrSocialMedia.LinkKey));
        Assert.Equal("secret", KyrSocialMedia.GetGooglePlayToken());
        GooglePlayClient.GooglePlaySignOut();
        Assert.Equal((false, "false"), (Link.GooglePlayConnected, PlayerData.LoadString(KyrSocialMedia.LinkKey)));
        Assert.DoesNotContain(Run.Log, static line => line.Text.Contains("secret"));
    }

    [Fact]
    public void A_desktop_signs_nobody_in_and_keeps_nobody_waiting()
    {
        PlayOffline();
        GameSetup.BuildAccounts();
        Run.Step();
        FacebookClient.Instance!.StartRoutine(FacebookClient.Instance.Initialize());
        AppsFlyerClient.Instance!.Initialize();
        var signIn = KyrSocialMedia.GooglePlayAuthentification().JobContext;
        Run.Step(2);
        Assert.True(signIn.IsFailed);
        Assert.DoesNotContain(Run.Log, static line => line.Text.EndsWith("initializing...".InYellow(), StringComparison.Ordinal));
        Assert.Empty(Run.Errors);
    }

    [Theory]
    [InlineData(false, "at once")]
    [InlineData(false, "never")]
    [InlineData(true, "")]
    public void Milestones_are_told_once_whatever_the_services_state(bool isInitialized, string answers)
    {
        Platform.SocialNetwork = new SocialNetwork(told, answers == "at once") { IsInitialized = isInitialized };
        Platform.Attribution = new Attribution(told);
        GameSetup.BuildAccounts();
        Run.Step();
        FrameLoop.NotifyPause(false);
        Assert.Empty(told);

        FacebookClient.Instance!.StartRoutine(FacebookClient.Instance.Initialize());
        AppsFlyerClient.Instance!.Initialize();
        AppsFlyerClient.Instance.Initialize();
        FrameLoop.NotifyPause(true);
        FrameLoop.NotifyPause(false);
        Run.Run(10);
        PlayOffline();
        Run.Step(2);
        told.Clear();

        var events = SingletonBVAPI.Events;
        events.onOnBoardingCompleted.Invoke();
        events.realMoneyPurchase.Invoke(new("GEMS", new("T1", "r", new("gems", "4,99 €", 4.99m, "EUR")), ReceiptState.Accepted, null));
        events.realMoneyPurchase.Invoke(new("GEMS", new("T2", "r", new("gems")), ReceiptState.Pending, null));
        Assert.Equal(
            [
                "af_purchase af_revenue=4.99 af_currency=EUR af_content_id=GEMS order_id=T1 af_receipt_id=T1",
                "af_tutorial_completion af_success=true", "fb_mobile_tutorial_completion",
            ],
            told.Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData("at once", true, JobState.Success, "goods")]
    [InlineData("errors", false, JobState.Failure, "")]
    public void The_back_end_answers_or_says_why_not(string answers, bool succeeds, JobState state, string goods)
    {
        Platform.Backend = new Backend(answers);
        var client = new Node("Backend").Attach<GameSparksClient>();
        var login = new JobContextWithResult<bool>();
        var account = new JobContextWithResult<string>();
        client.StartRoutine(GameSparksClient.GooglePlayAuthentification(login));
        client.StartRoutine(GameSparksClient.AccountDetailsRequest(account));
        Assert.Equal((JobState.Success, succeeds), (login.JobState, login.Result));
        Assert.Equal((state, goods), (account.JobState, account.Result));

        var connection = new JobContextWithResult<bool>();
        client.StartRoutine(GameSparksClient.Initialisation(connection));
        Run.Run(8);
        Assert.Equal((JobState.Success, succeeds), (connection.JobState, connection.Result));
        Platform.Backend.MessageReceived!("{}");
        Assert.EndsWith("\n\nMSG:{}", client.myLog);
    }

    void PlayOffline()
    {
        OnlineServicesInterface.StaticInit(NetworkModeType.Offline);
        game.Start();
    }

    sealed class GameService : IGameService
    {
        public TaskCompletionSource<bool> Answer { get; } = new();
        public string IdToken => "secret";
        public Task<bool> SignIn(bool silently) => Answer.Task;
        public void SignOut() { }
    }

    sealed class SocialNetwork(List<string> told, bool answers) : ISocialNetwork
    {
        public bool IsInitialized { get; set; }
        public bool IsLoggedIn => false;
        public string? AccessDescription => null;

        public void Initialize(Action completed, Action<bool> gameShown)
        {
            told.Add("begun");
            IsInitialized = answers;
            if (answers) completed();
        }

        public void ActivateApp() => told.Add("active");
        public void Report(string eventName) => told.Add(eventName);
    }

    sealed class Attribution(List<string> told) : IAttribution
    {
        public void Initialize(string developerKey, string applicationId, string callbackReceiver) => told.Add("begun");

        public void Track(string eventName, IReadOnlyDictionary<string, string> details) =>
            told.Add($"{eventName} {string.Join(' ', details.Select(pair => $"{pair.Key}={pair.Value}"))}");
    }

    sealed class Backend(string answers) : IBackend
    {
        public bool IsAvailable => answers == "at once";
        public string Version => "1";
        public Action<string>? MessageReceived { get; set; }
        public bool Connect() => true;
        public Task<BackendAnswer> Authenticate() => Task.FromResult(Answer);
        public Task<BackendAnswer> GetAccountDetails() => Task.FromResult(Answer);
        public Task<BackendAnswer> ListVirtualGoods(bool includeDisabled) => Task.FromResult(Answer);

        BackendAnswer Answer => IsAvailable ? new("{}", VirtualGoods: "goods") : new("{}", Errors: "{}");
    }
}

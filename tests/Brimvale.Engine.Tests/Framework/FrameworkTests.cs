using Brimvale.Engine.Tests.Objects;
using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;
using KYR.DebugTools;

namespace Brimvale.Engine.Tests.Framework;

public class FrameworkTests : EngineTest
{
    sealed class Placed : Singleton<Placed>;

    sealed class Jealous : Singleton<Jealous>
    {
        protected override string ErrorIfInstanceExists => "There is one.";
    }

    sealed class SelfMade : AutoSingleton<SelfMade>;
    sealed class Settings : ScriptableObjectSingleton<Settings>;

    [Fact]
    public void A_log_line_that_quotes_a_strangers_server_gives_the_terminal_no_orders() =>
        Assert.Equal("It lists ']0;mine[2J'\n\tbold", EngineLog.WithoutTags("It lists '\u001b]0;mine\a\u009b[2J'\r\n\t<b>bold</b>"));

    [Fact]
    public void A_complaint_after_the_terminal_was_closed_does_not_end_the_game()
    {
        var console = Console.Error;
        using var closed = new StreamWriter(new ClosedTerminal()) { AutoFlush = true };
        Console.SetError(closed);
        try
        {
            EngineLog.WriteComplaintsToConsole(new(LogType.Warning, "The connection is lost."));
        }
        finally
        {
            Console.SetError(console);
        }
    }

    sealed class ClosedTerminal : MemoryStream
    {
        public override void Write(ReadOnlySpan<byte> buffer) => throw new IOException("Input/output error");
        public override void Write(byte[] buffer, int offset, int count) => throw new IOException("Input/output error");
    }

    [Fact]
    public void A_later_singleton_takes_over_and_the_earlier_returns_when_it_is_gone()
    {
        var (first, second) = (new Node("a").Attach<Placed>(), new Node("b").Attach<Placed>());
        Assert.Same(second, Placed.Instance);
        Assert.EndsWith("already existing at Boot:/a ... overriding it with Boot:/b", Assert.Single(Run.Logged(LogType.Error)));
        second.Destroy();
        Assert.Same(first, Placed.Instance);
    }

    [Fact]
    public void Where_the_first_singleton_stays_a_later_one_is_destroyed_with_its_node()
    {
        var first = new Node("a").Attach<Jealous>();
        new Node("b").Attach<Jealous>();
        Run.Step();
        Assert.Same(first, Jealous.Instance);
        Assert.Equal((null, "There is one."), (Find.Named("b"), Assert.Single(Run.Logged(LogType.Error))));
    }

    [Fact]
    public void A_self_made_singleton_outlives_scenes_but_not_the_quit()
    {
        var made = SelfMade.Instance;
        Scenes.Define("next", () => { });
        Scenes.Load("next", SceneMode.Alone);
        Run.Step();
        Assert.Same(made, SelfMade.Instance);
        FrameLoop.Quit();
        Assert.Null(SelfMade.Instance);
    }

    [Fact]
    public void Settings_are_looked_for_until_they_exist_and_are_then_shared()
    {
        Assert.Null(Settings.Instance);
        Assets.Define(() => new Settings());
        Assert.Same(Assets.Load<Settings>(nameof(Settings)), Assert.IsType<Settings>(Settings.Instance));
    }

    [Fact]
    public void Pauses_nest_and_give_back_the_scale_from_before()
    {
        TimeScale.Force(2);
        foreach (var request in new Action[]
        {
            TimeScale.Pause, TimeScale.Pause, TimeScale.Play, TimeScale.Play, TimeScale.Play, TimeScale.Pause,
        })
        {
            request();
            Diary.Add($"{Time.Scale}");
        }
        AssertDiary("0 0 0 2 2 0");
        Assert.Throws<InvalidOperationException>(TimeScale.StartLerp);
    }

    [Fact]
    public void A_pool_grows_by_half_and_never_hands_one_object_to_two_users()
    {
        var pool = new AutoDespawnPool();
        pool.InitWithSize(3, () => new Node().Attach<AutoDespawnPoolableMono>(), new Node());
        var early = Enumerable.Range(0, 4).Select(_ => pool.Spawn()!).ToList()[0];
        Assert.Equal((5, 4), (pool.CurrentPoolSize(), pool.ActiveObjects()));

        Run.Run(0.5f);
        pool.Despawn(early);
        pool.Despawn(early);
        Assert.Same(early, pool.Spawn());
        Assert.NotSame(early, pool.Spawn());
        // The first spawn's timer would take it back now.
        Run.Run(0.75f);
        Assert.Equal(2, pool.ActiveObjects());
    }

    [Fact]
    public void Saved_values_read_once_and_write_their_stored_forms_through()
    {
        var store = Preferences.Store;
        List<int> defaults = [3, 7];
        var flag = new SavedBool("flag", true);
        var list = new SavedListInt("list", defaults);
        var dates = new SavedStringDateTimeDictionary("dates");
        Assert.True(flag.Value);
        Assert.False(store.HasKey("flag"));
        store.SetInt("flag", 2);
        Assert.Equal((true, false), (flag.Value, new SavedBool("flag").Value));

        list.Add(12);
        dates.SafeGetValue("ann", new DateTime(2026, 1, 2, 3, 4, 5, 600, DateTimeKind.Utc));
        Assert.Equal(("[3,7,12]", """{"ann":"2026-01-02T03:04:05.6Z"}"""), (store.GetString("list"), store.GetString("dates")));
        Assert.Equal([3, 7], defaults);
    }

    [Fact]
    public void A_shared_value_is_the_persons_and_a_limited_one_stays_within_its_limits()
    {
        var volume = new SavedInt("volume", 40, shared: true) { Limits = (0, 100) };
        volume.Value = 130;
        Preferences.ForgetHero();
        Assert.Equal((100, 100, false), (volume.Value, Preferences.Shared.GetInt("volume"), Preferences.Store.HasKey("volume")));

        Preferences.Shared = new PreferenceStore();
        Assert.Equal(40, volume.Value);
        Preferences.Shared.SetInt("volume", -7);
        Assert.Equal(0, new SavedInt("volume", shared: true) { Limits = (0, 100) }.Value);
    }

    [Fact]
    public void Only_the_thirty_latest_loading_times_are_kept()
    {
        var manager = new Node().Attach<LoadingTimeManager>();
        for (var i = 0; i < 31; i++) new LoadingTiming("step").Dispose();
        List<LoadingTimeResult> results = [];
        manager.GetResultList(results, -1);
        Assert.Equal(Enumerable.Range(1, 30), results.Select(result => result.Id));
        manager.GetResultList(results, 25);
        Assert.Equal(5, results.Count);
    }

    [Theory]
    [InlineData("https://example.com/a?b", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/xterm", false)]
    [InlineData("calc.exe", false)]
    public void Only_web_addresses_reach_the_browser(string address, bool opens)
    {
        Platform.Browser = new WillingBrowser();
        Assert.Equal(opens, Platform.OpenWebAddress(address));
    }

    [Fact]
    public void A_materials_values_are_read_and_changed_by_name()
    {
        var shadow = new MaterialParameter("_CastsShadow", MaterialParameter.EPameterType.Keyword) { keywordValue = true };
        Assert.Equal(Material.Scenery, shadow.SetMaterial(Material.Backdrop));
        Assert.Equal("_CastsShadow = False", shadow.GetMaterialStatus(Material.Backdrop));
    }

    [Fact]
    public void Debug_shapes_stay_for_their_time_and_the_call_stack_is_readable()
    {
        var drawn = 0;
        GizmosExtensions.LineDrawn += Count;
        DebugUtils.Draw(new(Vector3.Zero, Vector3.One), Color.Red, duration: 0.1f);
        DebugUtils.DrawStar(Vector3.Zero, Color.Red, 1, duration: 0);
        new Rect(0, 0, 1, 1).Draw(Color.Red);
        Run.Step();
        Assert.Equal(12 + 3 + 6, drawn);
        Run.Run(1);
        Assert.InRange(drawn, 4 * 12, 6 * 12 + 9);
        GizmosExtensions.LineDrawn -= Count;

        Assert.EndsWith(nameof(Debug_shapes_stay_for_their_time_and_the_call_stack_is_readable), DebugUtils.GetCallStack(1)![0].callerName);
        Assert.Null(DebugUtils.GetCallStack(100_000));

        void Count(Vector3 from, Vector3 to, Color color) => drawn++;
    }

    sealed class WillingBrowser : IBrowser
    {
        public bool Open(Uri address) => true;
    }

    [Fact]
    public void A_service_is_found_by_its_exact_type_while_its_subscriber_lives()
    {
        Assert.Null(ServiceProvider.GetServices<Placed>());
        var service = new Node().Attach<Placed>();
        var subscriber = new Node().Attach(new ServiceSubscriber(service));
        Assert.Same(service, ServiceProvider.GetService<Placed>(each => each.Enabled));
        Assert.Null(ServiceProvider.GetService<Singleton<Placed>>());
        subscriber.Destroy();
        Run.Step();
        Assert.Empty(ServiceProvider.GetServices<Placed>()!);
    }

    [Theory]
    [InlineData(nameof(Marked.Says), true, "no", false)]
    [InlineData(nameof(Marked.SaysForAll), false, "no", false)]
    [InlineData(nameof(Marked.Says), false, "", true)] // nobody to ask
    [InlineData("Absent", true, "", true)]
    public void A_mark_asks_an_object_or_its_class_and_otherwise_shows_the_field(string method, bool hasOwner, string text, bool shown)
    {
        var owner = hasOwner ? new Marked(shown: false) : null;
        Assert.Equal(text, new DisplayInfosAttribute($"{method}Text").GetInfosToDisplay(typeof(Marked), () => owner));
        var condition = new ConditionalHideFunctionAttribute(method, hide: true);
        Assert.Equal(shown, condition.GetConditionalHideAttributeResult(typeof(Marked), () => owner));
    }

    [Fact]
    public void A_type_is_stored_by_its_name_and_one_that_is_gone_becomes_its_base()
    {
        var written = new SerializedType<Component>();
        written.SetEffectiveType(typeof(Placed));
        written.OnBeforeSerialize();
        foreach (var (name, type) in new[] { (written.fullTypeName, typeof(Placed)), ("Gone, Nowhere", typeof(Component)) })
        {
            var read = new SerializedType<Component> { fullTypeName = name };
            read.OnAfterDeserialize();
            Assert.Equal(type, (Type)read);
        }
    }

    sealed class Marked(bool shown)
    {
        public bool Says() => shown;
        public string SaysText() => shown ? "yes" : "no";
        public static bool SaysForAll() => false;
        public static string SaysForAllText() => "no";
    }
}

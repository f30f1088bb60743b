using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using Brimvale.Art.Interface;
using Brimvale.Online;

namespace Brimvale.Client.Tests;

/// <summary>Whole games that follow each other, and run beside each other, in one process.</summary>
public sealed class HarnessTests
{
    [Fact]
    public void Three_clients_on_one_server_each_have_their_own_player_and_their_own_statics()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var rich = game.Join(NamedPlayer.Rich);
        var hoarder = game.Join(NamedPlayer.ChestsFull);

        Assert.Equal(("Pip", 0), (RunningGame.Hero!.Name, RunningGame.Hero.GlobalLevel));
        Assert.Equal(("Maerwen", true), rich.Ask(RunningGame.Hero.Inventory.SoftCurrency, static (_, gold) =>
            (RunningGame.Hero!.Name, RunningGame.Hero.Inventory.SoftCurrency > gold)));
        Assert.Equal(("Fennick", Inventory.chestSlots),
            hoarder.Ask(static _ => (RunningGame.Hero!.Name, RunningGame.Hero.Inventory.GetNbChests())));

        rich.Do(static _ => SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid));
        game.Until(() => rich.Ask(static _ => RunningGame.IsFighting));

        Assert.False(RunningGame.IsFighting || hoarder.Ask(static _ => RunningGame.IsFighting));
        var before = hoarder.Ask(static _ => Time.RealNow);
        game.Pass(2);
        Assert.Equal(before + 2, hoarder.Ask(static _ => Time.RealNow), tolerance: 0.1);
        hoarder.Do(static _ => EngineLog.Error("planted"));
        Assert.Equal(["planted"], game.Errors);
        Assert.Throws<ArgumentException>(() => rich.Do(_ => game.Pass(1)));
    }

    [Fact]
    public void A_game_can_follow_one_that_was_joined()
    {
        foreach (var player in new[] { NamedPlayer.Rich, NamedPlayer.New })
        {
            using var game = new RunningGame(NamedPlayer.ChestsFull);
            Assert.Equal(player.Name, game.Join(player).Ask(static _ => RunningGame.Hero!.Name));
        }
    }

    [Fact]
    public void A_tap_by_name_scrolls_to_its_button_and_never_misses_in_silence()
    {
        using var game = new RunningGame();
        BV.UI.LoadingScreen.SafeFadeOut();
        var list = new ItemList("friends");
        var tapped = new List<int>();
        var canvas = new Canvas().With(Kit.Page().With(list.Scrolling()));
        list.Show(Enumerable.Range(0, 50), i => Kit.Button($"No. {i}", Theme.Plain, () => tapped.Add(i)), empty: "");

        game.Tap("No. 30");
        canvas.Add(Widgets.Dimmer());

        Assert.Throws<InvalidOperationException>(() => game.Tap("No. 30"));
        Assert.Equal([30], tapped);
    }

    [Fact]
    public void A_wait_gives_other_threads_their_time_and_the_game_no_more_than_its_limit()
    {
        using var run = new HeadlessRun();
        var answer = Task.Run(() => Thread.Sleep(200), TestContext.Current.CancellationToken);

        run.RunUntil(() => answer.IsCompleted, atMostSeconds: 10);
        var limit = Time.RealNow + 0.1f;
        Assert.Throws<TimeoutException>(() => run.RunUntil(() => Time.RealNow > limit + 0.1f, atMostSeconds: 0.1f));
    }

    [Fact]
    public void Whatever_can_be_set_statically_is_forgotten_with_its_run()
    {
        using var run = new HeadlessRun();
        // Those with a store of their own; the others pass their value on, to the preferences for instance.
        var planted = (
            from landmark in new[] { typeof(RunState), typeof(DriftingClock) }
            from type in landmark.Assembly.GetTypes()
            where !type.ContainsGenericParameters
            from property in type.GetProperties(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            where property.CanWrite && property.GetMethod!.IsDefined(typeof(CompilerGeneratedAttribute))
            select (Property: property, Value: Unlike(property.GetValue(null), property.PropertyType))).ToList();
        planted.ForEach(each => each.Property.SetValue(null, each.Value));

        FrameLoop.Reset();

        Assert.Contains(planted, each => each.Property.Name == nameof(RunState.CurrentlyInOnBoarding));
        Assert.Empty(planted.Where(each => Equals(each.Property.GetValue(null), each.Value))
            .Select(each => $"{each.Property.DeclaringType!.Name}.{each.Property.Name} needs FrameLoop.Resetting").ToList());
    }

    static object? Unlike(object? value, Type type) => value switch
    {
        bool flag => !flag,
        TimeSpan span => span + TimeSpan.FromSeconds(77),
        _ when type == typeof(string) => "planted",
        _ when type.IsEnum => Enum.ToObject(type, 77),
        _ when type.IsPrimitive => Convert.ChangeType(77, type),
        not null when !type.IsValueType => null,
        _ when type.IsInterface => DispatchProxy.Create(type, typeof(Nobody)),
        _ when type.IsSubclassOf(typeof(Delegate)) && type.GetMethod("Invoke") is { } call => Expression.Lambda(
            type, Expression.Default(call.ReturnType),
            call.GetParameters().Select(each => Expression.Parameter(each.ParameterType))).Compile(),
        _ when type == typeof(Uri) => new Uri("http://127.0.0.1/"),
        null => RuntimeHelpers.GetUninitializedObject(Nullable.GetUnderlyingType(type) ?? type),
        _ => throw new NotSupportedException($"Say here what another {type.Name} would be."),
    };

    public class Nobody : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) => null;
    }
}

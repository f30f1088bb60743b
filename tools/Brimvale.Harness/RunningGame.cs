using Brimvale.Client.Onboarding;
using Brimvale.Engine.Ui;
using BV.UI;

namespace Brimvale.Harness;

/// <summary>The whole game without its window. There is one at a time; further ones <see cref="Join"/> it.</summary>
public sealed class RunningGame : IDisposable
{
    const float TapPatience = 10;

    readonly List<OtherClient> others = [];

    /// <param name="player">It stands on his home page. Null: there is no menu and no server, only <see cref="LocalRaids"/>.</param>
    public RunningGame(NamedPlayer? player = null) : this(() =>
    {
        if (player is null) LocalRaids.BuildGame(Packaged.Read());
        else Install.OpenMenuAs(player);
    })
    {
    }

    /// <param name="begin">Such as <see cref="Install.Launch"/>, for a test of the start itself.</param>
    public RunningGame(Action begin) => begin();

    public HeadlessRun Run { get; } = new(720, 1280) { FrameSeconds = Stepping.FrameSeconds };

    /// <summary>Null while nobody is logged in.</summary>
    public static BVModels.Character? Hero => BVCharacterController.Exists ? BVCharacterController.Instance.character : null;

    /// <summary>The main window is open, and the curtain is gone.</summary>
    public static bool IsInMenu => GameStart.MetaGameLoaded && LoadingScreen.Instance!.IsHidden && Find.First<SplashScreen>() is null;

    /// <summary>What this client and those that have joined it have logged.</summary>
    public List<string> Errors =>
        [.. Run.Errors.Where(IsFault), .. others.SelectMany(other => other.Ask(static game => game.Errors))];

    public static GameScheduler World => SingletonBVAPI.API.gameScheduler;
    public static Character? HeroInRaid => World.CharacterList.Find(character => character.characterID == World.playerCharacterID);
    public static bool IsFighting => World.phase == GameScheduler.Phase.Combat;

    /// <summary>Another whole client, logged in to this game's server. It ends with this one.</summary>
    public OtherClient Join(NamedPlayer player)
    {
        if (Hero is null) throw new InvalidOperationException("Only a game that was started as a named player has a server to join.");
        var (home, server) = Install.Add(player);
        others.Add(new OtherClient(home, server));
        return others[^1];
    }

    /// <summary>
    /// A raid's message that overtakes another one on a busy machine is logged as an error too, but the queue waits for the other, and
    /// nothing is lost. So is a pause of the whole process, which the server's library notices.
    /// </summary>
    public static bool IsFault(string error) =>
        !error.StartsWith("[Gameplay] Packet Loss", StringComparison.Ordinal)
        && !error.Contains(".NET Thread Pool execution stalled", StringComparison.Ordinal);

    /// <summary>Steps this client and those that have joined it, a frame each in turn.</summary>
    public void Until(Func<bool> condition, float atMostSeconds = 300) => Run.RunUntil(() => HoldsOrOthersStep(condition), atMostSeconds);

    public void Pass(float seconds)
    {
        var end = Time.RealNow + seconds;
        Until(() => Time.RealNow >= end, atMostSeconds: seconds + 1);
    }

    /// <summary>After what restarts the game, softly or hard.</summary>
    public void UntilMenuIsNew()
    {
        Until(() => !IsInMenu);
        Until(() => IsInMenu);
    }

    public void UntilOutside(float atMostSeconds = 300) => Until(() => LocalRaids.IsOutside, atMostSeconds);

    /// <summary>With the pointer, so that whatever lies on top of the node gets the tap.</summary>
    public void Tap(RectNode node) => Run.Tap(node.ScreenRect.Center);

    /// <summary>
    /// As a player would: he waits until it is there and nothing covers it, and scrolls to it. The kit names a button by its caption.
    /// </summary>
    public void Tap(string name)
    {
        RectNode? target = null;
        Run.TryRunUntil(() => HoldsOrOthersStep(() => (target = Reachable(name)) is not null), TapPatience);
        Tap(target ?? throw new InvalidOperationException($"Nothing named \"{name}\" can be tapped."));
    }

    /// <summary>A newcomer's last step before the menu. He changes nothing but the name.</summary>
    public void MakeHero(string name)
    {
        Until(() => Find.First<ProfileCreation>() is not null);
        Tap("Next");
        Find.First<TextField>()!.Text = name;
        Tap("Create");
        Until(() => IsInMenu);
    }

    /// <summary>One after another.</summary>
    public void Tap(params string[] names) => Array.ForEach(names, Tap);

    /// <summary>Waits for a reward screen, and taps on through it to its last button.</summary>
    public void Finish<T>(string button) where T : MenuScreen
    {
        Until(() => Find.First<T>() is not null);
        var screen = Find.First<T>()!;
        Until(() =>
        {
            if (Find.All<Button>().Exists(one => one.Name == button && one.IsInteractable && one.IsInside(screen.myCanvas))) return true;
            Tap(screen.myCanvas);
            return false;
        });
        Tap(button);
        Until(() => !screen.Exists());
    }

    /// <summary>Taps whatever a hasty player would in a raid.</summary>
    public void PressOn()
    {
        foreach (var wanted in Reach.WantedInRaid()) Tap(wanted);
    }

    /// <summary>The back key, and the time that what it closes takes.</summary>
    public void Escape()
    {
        Input.Feed.Tap(Key.Escape);
        Pass(0.5f);
    }

    public void Dispose()
    {
        others.ForEach(other => other.Dispose());
        others.Clear();
        Run.Dispose();
    }

    bool HoldsOrOthersStep(Func<bool> condition)
    {
        Stepping.WaitForWorkers();
        if (condition()) return true;
        others.ForEach(other => other.Step());
        return false;
    }

    static RectNode? Reachable(string name) => Reach.Named(name).FirstOrDefault(static node =>
    {
        foreach (var view in Reach.ViewsAround(node)) view.Reveal(node);
        return Reach.IsBare(node);
    });
}

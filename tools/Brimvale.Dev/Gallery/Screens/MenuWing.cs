using Brimvale.Client.Startup;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR.Online;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The way into the menu, and its main window: the real game, started as a named player.</summary>
public sealed class MenuWing : Wing
{
    public static readonly FrameAim AtRest = new(16, Still: true), InMotion = new(16, SlowestMilliseconds: 50);

    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("screen-splash", _ => Install.Launch(Install.NewHome(), server: null)) { Seconds = 0.5f },
        new("screen-consent", _ => Install.Launch(Install.NewHome(), server: null)) { Seconds = 2.2f },
        Menu("home", NamedPlayer.Rich) with { Aim = AtRest with { Milliseconds = 9 } },
        Menu("home-new", NamedPlayer.New),
        Menu("home-chests", NamedPlayer.ChestsFull, () => Press("Chests")) with { Aim = AtRest },
        Menu("home-sliding", NamedPlayer.Rich, () => InTurn("BottomBar_Slot_Hero", "BottomBar_Slot_Friends", "BottomBar_Slot_Home"))
            with { Aim = InMotion },
        Menu("home-opening", NamedPlayer.Rich, () => InTurn("Settings")) with { Aim = InMotion },
        Menu("home-news", NamedPlayer.Rich, () => Light("NewRaid", "Page_Character", "Page_Friends")),
        Menu("home-tip", NamedPlayer.New, () => LoadingScreen.SafeFadeIn()),
        Menu("raid-refused", NamedPlayer.New, AskForTheHardestGate),
        Panel("lost", DisconnectionReason.CallFailed),
        Panel("failed", DisconnectionReason.FailedInit, DisconnectionMessage.Unreachable),
        Menu("panel-friend", NamedPlayer.New, () =>
        {
            OnlineConstantValues.ServerEndpoints = ["https://1c12363d34937e6e7073081c7efb18b1@192.168.1.20:8081/"];
            OnlineServicesInterface.Instance.InvokeOnDisconnected(DisconnectionReason.FailedInit, DisconnectionMessage.Unreachable);
        }),
        Panel("taken", DisconnectionReason.FailedInit, DisconnectionMessage.SavesInUse),
        Panel("prices", DisconnectionReason.NewGameData),
        Panel("outdated", DisconnectionReason.OutdatedClient, $"Outdated Client (game version {Protocol.GameVersion})"),
        Panel("maintenance", DisconnectionReason.Maintenance),
        new("screen-panel-running", _ => ConnectionPanels.ShowAlreadyRunning()),
        new("screen-join", _ => FriendsServer.Ask()),
        Menu("panel-slow", NamedPlayer.New, () =>
        {
            OnlineConnectionState.Instance!.delayBeforeFirstWarning = 0;
            OnlineConnectionState.Instance.RegisterOnlineTask(new TaskCompletionSource().Task);
        }) with { Seconds = 0.1f },
    ];

    /// <param name="then">What happens once the home page stands: a pop-up opens, a page slides in.</param>
    public static Exhibit Menu(string name, NamedPlayer player, Action? then = null) => new($"screen-{name}", _ =>
    {
        Install.OpenMenuAs(player);
        then?.Invoke();
    });

    static Exhibit Panel(string name, DisconnectionReason reason, string? message = null) =>
        Menu($"panel-{name}", NamedPlayer.New, () => OnlineServicesInterface.Instance.InvokeOnDisconnected(reason, message));

    static void AskForTheHardestGate()
    {
        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.Gates[^1].AsRequest);
        while (Find.First<Popup_PromptMessage>() is null) Stepping.Skip();
    }

    /// <param name="pelletLists">Of the <see cref="NotificationPelletManager"/>.</param>
    public static void Light(params string[] pelletLists)
    {
        foreach (var list in pelletLists) NotificationPelletManager.Instance!.ShowPelletList(list, show: true);
    }

    public static void Press(string name) => Find.All<Button>().First(button => button.Name == name).Click();

    /// <summary>From the first second on, so that the bench sees each for the first time.</summary>
    public static void InTurn(params string[] buttons)
    {
        Find.First<GameStart>()!.StartRoutine(Pressing());

        System.Collections.IEnumerator Pressing()
        {
            yield return Wait.Seconds(0.3f);
            foreach (var name in buttons)
            {
                yield return Wait.Seconds(0.8f);
                Press(name);
            }
        }
    }
}

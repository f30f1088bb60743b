/*
 * Shows the tavern's groups and friends, filled by lobby bots who are logged in to the same server
 * as the player. Guest brings a bot in, and Friend also makes him the player's friend. Groups are
 * then built from either side: Lead has the player create one, Gather has a bot do so, and
 * JoinGroupOf makes the player join a bot's group. Since news from the server arrives some steps
 * later, the helpers wait with SkipUntil for the client to know of a change before they go on.
 */
using Brimvale.Client.Startup;
using Brimvale.Engine.Ui;
using BV.UI;
using KYR;
using KYR.Online;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>The tavern: raid groups and friends, among other players who are really on the same server.</summary>
public sealed class SocialWing : Wing
{
    /// <summary>
    /// Extra steps that Lead grants after the group is complete.
    /// </summary>
    const int Steps = 20;

    static readonly NamedPlayer WithoutKeys = new("Maerwen", CareerType.Knight, async bot =>
        await (await bot.Get<GeneratorsService>()).ClearGenerators(NamedPlayer.DeveloperKey));

    public override IEnumerable<Exhibit> Exhibits =>
    [
        Tavern("raid-groups", NamedPlayer.Rich, () =>
        {
            Lead(KeyGate, Friend("Fennick", CareerType.Wizard));
            Gather(Friend("Odalys", CareerType.Wizard), Packaged.Gates[6].AsRequest, Friend("Brambleton", CareerType.Cook));
            Gather(Friend("Pip", CareerType.Cook), gate: null);
        }),
        Tavern("raid-groups-alone", NamedPlayer.New, () => { }),
        Tavern("raid-groups-lone-leader", NamedPlayer.Rich, () =>
        {
            Lead(KeyGate);
            Press("Start");
        }) with { Seconds = 0.6f },
        Tavern("raid-groups-no-keys", WithoutKeys, () => Lead(KeyGate, Friend("Fennick", CareerType.Wizard))),
        Tavern("raid-groups-two-leaders", NamedPlayer.Rich, () =>
        {
            Gather(Friend("Odalys", CareerType.Wizard), Packaged.Gates[6].AsRequest);
            Press("Open group");
            Press("Create a group");
            SkipUntil(() => Online.RaidGroups.IsInGroup());
        }),
        Tavern("raid-groups-member", NamedPlayer.Rich, () => JoinGroupOf(Friend("Odalys", CareerType.Wizard))),
        Tavern("raid-groups-full-chests", NamedPlayer.ChestsFull, () => JoinGroupOf(Friend("Odalys", CareerType.Cook))),
        Tavern("raid-groups-full-chests-back", NamedPlayer.ChestsFull, () =>
        {
            JoinGroupOf(Friend("Odalys", CareerType.Cook));
            // Raised while the player is in the group, as if he had come back to the menu. The
            // exhibit then waits for the prompt that answers it.
            SingletonBVAPI.Events.metagameStarted.Invoke();
            SkipUntil(() => PopupManager.Top is Popup_PromptMessage { IsOpened: true });
        }),
        Tavern("raid-groups-kicked", NamedPlayer.Rich, () =>
        {
            var leader = Friend("Odalys", CareerType.Wizard);
            JoinGroupOf(leader);
            // The leader, not the player, does this, so the player's client learns of it from the
            // server.
            Stepping.Await(() => leader.Groups.KickMember(Me));
        }),
        Tavern("raid-groups-in-raid", NamedPlayer.Rich, () =>
        {
            var leader = Friend("Odalys", CareerType.Wizard);
            Gather(leader, Packaged.Gates[6].AsRequest, Friend("Brambleton", CareerType.Cook));
            // The group is in view before its leader starts it, so the list is seen to change.
            Press("Open group");
            Stepping.Await(() => leader.Groups.StartGroup());
        }) with { Seconds = 0.5f },
        Tavern("raid-groups-open", NamedPlayer.Rich, () =>
        {
            Gather(Friend("Odalys", CareerType.Wizard), Packaged.Gates[6].AsRequest);
            Gather(Friend("Pip", CareerType.Cook), gate: null);
            Press("Open group");
        }),
        Tavern("raid-groups-kick", NamedPlayer.Rich, () =>
        {
            Lead(KeyGate, Friend("Fennick", CareerType.Wizard));
            Press("Kick");
        }),
        Tavern("friends", NamedPlayer.Rich, () =>
        {
            foreach (var (name, career) in new[] { ("Fennick", CareerType.Wizard), ("Odalys", CareerType.Cook) }) Friend(name, career);
            // Disposed at once, yet the friendship remains on the server, so the list also has a
            // friend who has left.
            Friend("Brambleton the Long", CareerType.Knight).Dispose();
            // A second friend with a name already used. Friends are told apart by ID, so both are
            // listed.
            Friend("Odalys", CareerType.Wizard);
            // A mere guest, whose invitation is sent and not answered, so that it stays open in
            // the list.
            var stranger = Guest("Pip", CareerType.Cook);
            Stepping.Await(() => stranger.Friends.InviteFriend(Me));
            Press("Friends");
        }),
        Tavern("friends-alone", NamedPlayer.New, () => Press("Friends")),
        Tavern("friends-add", NamedPlayer.New, () =>
        {
            Press("Friends");
            Press("Add");
        }),
        Tavern("friends-unknown", NamedPlayer.New, () =>
        {
            Press("Friends");
            Press("Add");
            // The input field can be reached only when this pop-up is on top and open. The cast
            // after it relies on this wait.
            SkipUntil(() => PopupManager.Top is Popup_AddFriend { IsOpened: true });
            ((Popup_AddFriend)PopupManager.Top!).FriendIdInputField.Text = new('7', 32);
            Press("Ok");
            SkipUntil(() => PopupManager.Top is Popup_PromptMessage { IsOpened: true });
        }),
    ];

    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;
    static string Me => Online.GetUserId()!;

    /// <summary>
    /// Opens the tavern page first, then runs the exhibit's own steps. The duration of 2 holds
    /// unless an exhibit sets another.
    /// </summary>
    static Exhibit Tavern(string name, NamedPlayer player, Action then) => MenuWing.Menu(name, player, () =>
    {
        Press("BottomBar_Slot_Friends");
        then();
    }) with
    { Seconds = 2 };

    static MatchMakingParamsDTO KeyGate => Packaged.KeyGate.AsRequest;

    /// <summary>
    /// Asks LocalServer for the address, so the bot enters the server that the player uses. The bot
    /// is handed to Guests, which disposes of him at the end.
    /// </summary>
    static LobbyBot Guest(string name, CareerType career) => FrameLoop.Use<Guests>().Add(
        Stepping.Await(async () => await LobbyBot.Enter((await LocalServer.Start()).Url, name, career)));

    /// <summary>
    /// The bot invites and the player accepts, in that order, since there must be an invitation to
    /// answer. It returns only when the player's client lists the friend, so callers can use him at
    /// once.
    /// </summary>
    static LobbyBot Friend(string name, CareerType career)
    {
        var guest = Guest(name, career);
        Stepping.Await(async () =>
        {
            await guest.Friends.InviteFriend(Me);
            return await Online.Friends.AnswerFriendInvitation(guest.Id, accept: true);
        });
        SkipUntil(() => Online.Friends.ContainsFriendWithId(guest.Id));
        return guest;
    }

    /// <summary>
    /// Without a gate the group is left with no raid chosen. The player takes no part; his client
    /// only hears of the group.
    /// </summary>
    static void Gather(LobbyBot leader, MatchMakingParamsDTO? gate, params LobbyBot[] members)
    {
        var id = Stepping.Await(() => leader.Groups.CreateGroup()).RaidGroupId;
        if (gate is { } raid) Stepping.Await(() => leader.Groups.SetRaidInfo(raid with { RaidGroupId = id, InRaidGroup = true }));
        foreach (var member in members)
        {
            Stepping.Await(async () =>
            {
                // Leader and member become friends before the member joins. The members are taken
                // one after another.
                await leader.Befriend(member);
                return await member.Groups.JoinGroup(id);
            });
        }
        // The leader counts as well: with one member passed in, the client must see two. A group
        // the client does not know yet gives null, which never equals the sum, so the wait goes
        // on.
        SkipUntil(() => Online.RaidGroups.GetRaidGroupById(id)?.Members.Count == members.Length + 1);
    }

    /// <summary>
    /// The gate at index 6 is set for the group before the player joins. The wait ends when his own
    /// client says that he is in a group.
    /// </summary>
    static void JoinGroupOf(LobbyBot leader)
    {
        Gather(leader, Packaged.Gates[6].AsRequest);
        Press("Open group");
        Press("Join");
        SkipUntil(() => Online.RaidGroups.IsInGroup());
    }

    static void Lead(MatchMakingParamsDTO gate, params LobbyBot[] members)
    {
        Press("Create a group");
        SkipUntil(() => Online.RaidGroups.IsInGroup());
        // The ID exists only once the client has its group, hence the wait before it.
        var id = Online.RaidGroups.GetCurrentRaidGroup()!.RaidGroupId;
        Stepping.Await(() => Online.RaidGroups.SetRaidInfo(gate with { RaidGroupId = id, InRaidGroup = true }));
        // The members join without an invitation made here; callers pass bots who are already the
        // player's friends.
        foreach (var member in members) Stepping.Await(() => member.Groups.JoinGroup(id));
        // Two pieces of news must have arrived: all the members, with the player himself as the
        // one added, and the raid, whose region is 0 until it is known. Either may come first.
        SkipUntil(() => Online.RaidGroups.GetRaidGroupById(id) is { } group && group.Members.Count == members.Length + 1
            && group.RaidGroupCustom.MMParams.RaidRegionID != 0);
        // The client's data is complete by now; these steps let the page catch up before the
        // caller presses anything on it.
        for (int i = 0; i < Steps; i++) Stepping.Skip();
    }

    /// <summary>
    /// Waits for a button that has the name and can also be used, then clicks the first such one.
    /// The search keeps its find in the variable outside, which is set whenever SkipUntil returns,
    /// as a failed wait throws instead.
    /// </summary>
    static void Press(string name)
    {
        Button? button = null;
        SkipUntil(() => (button = Find.All<Button>().FirstOrDefault(one => one.Name == name && one.IsInteractable)) is not null);
        button!.Click();
    }

    static void SkipUntil(Func<bool> reached)
    {
        // The limit is 120 on the real clock, fixed at the start, so it holds however fast game
        // time is stepped. The condition is tried before the clock, so one that is met late still
        // passes.
        for (var end = Time.RealNow + 120; !reached(); Stepping.Skip())
            if (Time.RealNow > end) throw new TimeoutException("The tavern never came to that.");
    }

    /// <summary>They leave before the server stops, which else they would call until the next exhibit.</summary>
    sealed class Guests : FrameSystem
    {
        /// <summary>
        /// A bot that an exhibit disposes of itself stays in this list and is disposed of again at
        /// shutdown, so Dispose has to bear a second call.
        /// </summary>
        readonly List<LobbyBot> guests = [];

        public override SystemOrder Order => SystemOrder.Backdrop;

        public LobbyBot Add(LobbyBot guest)
        {
            guests.Add(guest);
            return guest;
        }

        protected override void Shutdown() => guests.ForEach(guest => guest.Dispose());
    }
}

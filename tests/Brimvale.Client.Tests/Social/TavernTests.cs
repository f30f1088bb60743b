using Brimvale.Art.Interface;
using Brimvale.Client.Startup;
using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Tests.Social;

/// <summary>Several whole games in one tavern, each played by taps.</summary>
public sealed class TavernTests
{
    static OnlineServicesInterface Online => OnlineServicesInterface.Instance;

    [Fact]
    public void Three_strangers_become_friends_form_a_group_and_each_find_their_reward()
    {
        using var game = new RunningGame(Strong("Maerwen", CareerType.Knight));
        var chestsBefore = RunningGame.Hero!.Inventory.GetNbChests();
        OtherClient[] guests = [game.Join(Strong("Fennick", CareerType.Wizard)), game.Join(Strong("Odalys", CareerType.Cook))];
        foreach (var guest in guests)
        {
            guest.Do(Online.GetUserId()!, static (other, friendId) =>
            {
                other.Tap("BottomBar_Slot_Friends");
                other.Tap("Friends");
                other.Tap("Add");
                other.Until(() => Find.First<Popup_AddFriend>() is not null);
                Find.First<Popup_AddFriend>()!.FriendIdInputField.Text = friendId;
                other.Tap("Ok");
                other.Until(() => Find.All<Label>().Exists(label => label.Text == "Invite Sent!"));
                other.Tap("Ok");
            });
        }
        game.Tap("BottomBar_Slot_Friends");
        game.Tap("Friends");
        for (var friends = 1; friends <= guests.Length; friends++)
        {
            game.Tap("check");
            game.Until(() => Online.Friends.GetFriendsList().Count == friends);
            // The other invitation moves up.
            game.Pass(1);
        }

        game.Tap("Raid Groups");
        game.Tap("Create a group");
        foreach (var guest in guests)
        {
            guest.Do(static other =>
            {
                other.Tap("Raid Groups");
                other.Tap("Open group");
                other.Tap("Join");
                other.Until(() => Online.RaidGroups.IsInGroup());
            });
        }
        game.Tap("Choose raid");
        game.Tap(Packaged.Tables.Catalogue.Require<RaidCounter>(Packaged.Gates[0].CounterID).counterName);
        game.Tap("Gate 1");
        game.Tap("Choose");
        game.Tap("Start");
        game.Until(() => guests.All(guest => guest.Ask(static _ => RunningGame.IsFighting)));
        Assert.Equal(3, RunningGame.World.Heroes.Count(hero => !hero.IsHeroAI()));

        while (Find.First<Screen_EndRaid>() is null || guests.Any(guest => guest.Ask(static _ => Find.First<Screen_EndRaid>() is null)))
        {
            game.PressOn();
            foreach (var guest in guests) guest.Do(static other => other.PressOn());
            game.Pass(0.5f);
        }
        Assert.Equal(chestsBefore + 1, ChestsAfterTheRaid(game));
        foreach (var guest in guests) Assert.Equal(chestsBefore + 1, guest.Ask(static other => ChestsAfterTheRaid(other)));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void News_lead_to_their_panel_from_any_page_and_are_old_once_it_is_seen()
    {
        using var game = new RunningGame(NamedPlayer.New);
        using var friend = Enter("<b>Odalys", CareerType.Wizard);
        Stepping.Await(() => friend.Friends.InviteFriend(Online.GetUserId()!));
        TapBanner("Friend Invite");
        game.Tap("check");
        game.Until(() => Online.Friends.GetFriendsList().Count == 1);
        Assert.Empty(Lit());

        game.Tap("BottomBar_Slot_Home");
        game.Pass(0.5f);
        Stepping.Await(friend.Groups.CreateGroup);
        game.Until(() => Lit() is ["Raid Groups"]);
        game.Tap("BottomBar_Slot_Friends");
        game.Tap("Open group", "Join");
        game.Until(Online.RaidGroups.IsInGroup);
        Assert.Empty(Lit());

        game.Tap("Friends");
        Stepping.Await(() => friend.Groups.SetRaidInfo(Packaged.FirstRaid));
        Stepping.Await(friend.Groups.StartGroup);
        TapBanner("Your group went into a raid");

        game.Tap("BottomBar_Slot_Home");
        game.Pass(1);
        var waiting = Popup_WaitingMessage.Show("", "", maxLifeTime: 0)!;
        PagesLayout.Instance!.ShowPage(MainWindow.FriendsPage);
        game.Pass(1);
        Assert.IsType<Page_Idle>(PagesLayout.Instance.GetCurrentPage());
        waiting.Close();
        game.Tap("Settings");
        Stepping.Await(() => friend.Groups.KickMember(Online.GetUserId()!));
        TapBanner("Your raid group was closed!");
        game.Until(() => PopupManager.Top is MainWindow);
        game.Until(() => Find.All<RaidGroupUI>().Count == 0);
        Assert.Contains(Find.All<Label>(), label => label.Text.EndsWith("join that group again in 10 min.", StringComparison.Ordinal));
        game.Tap("Create a group");
        game.Until(Online.RaidGroups.IsInGroup);
        game.Tap("Discard");
        game.Until(() => !Online.RaidGroups.IsInGroup());
        Assert.Empty(game.Errors);

        void TapBanner(string news)
        {
            Banner? banner = null;
            game.Until(() => (banner = Find.First<Banner>()) is not null && Find.All<Label>().Exists(
                label => label.IsInside(banner) && label.Text.Contains(news, StringComparison.Ordinal)));
            game.Pass(1);
            game.Tap(banner!);
            game.Until(() => PagesLayout.Instance!.GetCurrentPage() is Page_Friends);
        }
    }

    [Fact]
    public void An_invite_that_fails_says_why()
    {
        using var game = new RunningGame(NamedPlayer.New);
        using var hermit = Enter("Odalys", CareerType.Wizard);
        Stepping.Await(hermit.Friends.SwitchAcceptInviteFlag);
        game.Tap("BottomBar_Slot_Friends", "Friends", "Add", "Ok");
        Answer("Enter your friend's");
        // He can go on typing at once.
        game.Until(() => Find.First<Popup_AddFriend>()!.FriendIdInputField.IsEditing);

        Find.First<Popup_AddFriend>()!.FriendIdInputField.Text = new('7', 32);
        game.Tap("Ok");
        Answer("You are alone here");
        game.Tap("Add");
        game.Until(() => Find.First<Popup_AddFriend>() is not null);
        Find.First<Popup_AddFriend>()!.FriendIdInputField.Text = $"Drovik ID: {hermit.Id}";
        game.Tap("Ok");
        Answer("takes no invite from you");
        Assert.Empty(game.Errors);

        void Answer(string words)
        {
            game.Until(() => Find.All<Label>().Exists(label => label.Text.Contains(words, StringComparison.Ordinal)));
            game.Until(() => PopupManager.Top is Popup_PromptMessage { IsOpened: true });
            game.Tap(((Popup_PromptMessage)PopupManager.Top!).okButton);
            game.Until(() => PopupManager.Top is not Popup_PromptMessage);
        }
    }

    [Fact]
    public void Who_has_no_room_for_another_chest_is_told_by_his_group_and_in_time_to_open_one()
    {
        using var game = new RunningGame(NamedPlayer.ChestsFull);
        using var leader = Enter("Odalys", CareerType.Cook);
        Befriend(game, leader);
        Stepping.Await(leader.Groups.CreateGroup);
        game.Tap("BottomBar_Slot_Friends");
        game.Tap("Open group", "Join");
        game.Tap("Open one", "Chest 1");
        game.Until(() => PopupManager.Top is Popup_Chest { IsOpened: true });
        PopupManager.CloseAll();

        Stepping.Await(() => leader.Groups.SetRaidInfo(Packaged.FirstRaid));
        // The second time he has not answered yet when they set out, and holds nobody up.
        for (var raid = 0; raid < 2; raid++)
        {
            Assert.Equal(0, Stepping.Await(leader.Groups.StartGroup));
            var search = new BotRaid(leader.Bot).Play(Packaged.Gates[0]);
            game.Until(() => RunningGame.World.RaidStarted);
            LocalRaids.SkipNodes();
            game.Until(() => Find.First<Screen_EndRaid>() is not null && search.IsCompletedSuccessfully);
            game.Tap("Next");
            game.UntilMenuIsNew();
            Stepping.Await(() => leader.Groups.ChangeRaidFlags(0));
            Stepping.Await(() => leader.Groups.ChangeMemberFlags(0));
            game.Until(() => leader.Group!.RaidGroupCustom.MemberCustomList.TrueForAll(member => member.Flags == 0));
            // The first raid has brought a level, but they may set out again before he has seen that.
            game.Until(() => PopupManager.Top is Popup_PromptMessage { IsOpened: true });
            Assert.Null(Find.First<ScreenLevelUp>());
        }
        game.Tap("Ok");
        game.Until(() => !RunningGame.Hero!.Inventory.IsFullOfChests);
        game.Finish<Screen_ChestOpening>("Continue");
        game.Finish<ScreenLevelUp>("Ok");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_reads_or_is_about_to_read_that_his_leader_did_not_set_out_comes_along_when_he_does(bool reads)
    {
        using var game = new RunningGame(NamedPlayer.New);
        using var leader = Enter("Odalys", CareerType.Wizard);
        JoinGroupOf(leader, game);
        Stepping.Await(leader.Groups.StartGroup);
        game.Until(() => reads ? PopupManager.Top is Popup_PromptMessage { IsOpened: true } : game.Errors.Count > 0);

        var earlier = PopupManager.Top;
        Assert.Equal(0, Stepping.Await(leader.Groups.StartGroup));
        game.Until(() => PopupManager.Top is Popup_Matchmaking search && search != earlier);
        game.Pass(1);
        Assert.IsType<Popup_Matchmaking>(PopupManager.Top);
        _ = new BotRaid(leader.Bot).Play(Packaged.Gates[0]);
        game.Until(() => RunningGame.IsFighting);
        Assert.Equal(2, RunningGame.World.Heroes.Count(hero => !hero.IsHeroAI()));
    }

    [Fact]
    public void A_group_can_be_joined_when_it_is_back_from_its_raid()
    {
        using var game = new RunningGame(NamedPlayer.New);
        using var leader = Enter("Odalys", CareerType.Wizard);
        using var member = Enter("Pip", CareerType.Knight);
        Befriend(game, leader);
        Stepping.Await(async () =>
        {
            await leader.Lead(member);
            await leader.Groups.SetRaidInfo(Packaged.FirstRaid);
            return await leader.Groups.StartGroup();
        });
        game.Tap("BottomBar_Slot_Friends", "Open group");
        game.Until(() => Find.All<Label>().Exists(label => label.Text.StartsWith("They are in a raid.", StringComparison.Ordinal)));
        Assert.Empty(Reach.Named("Join"));
        Stepping.Await(() => leader.Groups.ChangeRaidFlags(0));
        game.Until(() => Reach.Named("Join").Any());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whose_menu_is_loading_when_his_group_sets_out_follows_from_the_new_one_or_reads_that_he_is_too_late()
    {
        using var game = new RunningGame(NamedPlayer.New);
        using var leader = Enter("Odalys", CareerType.Wizard);
        JoinGroupOf(leader, game);

        GameLoader.SoftReloadMetaGame();
        Stepping.Await(leader.Groups.StartGroup);
        // On so slow a machine nobody waits for him any more.
        game.Run.FrameSeconds = 1;
        game.Until(() => PopupManager.Top is Popup_PromptMessage { IsOpened: true });
        Assert.Contains("set out", Assert.Single(game.Errors), StringComparison.Ordinal);
        game.Run.FrameSeconds = Stepping.FrameSeconds;

        // His "Ok" loads it again.
        game.Tap("Ok");
        Stepping.Await(leader.Groups.StartGroup);
        _ = new BotRaid(leader.Bot).Play(Packaged.Gates[0]);
        game.Until(() => RunningGame.World.RaidStarted, atMostSeconds: 60);
        Assert.Equal(2, RunningGame.World.Heroes.Count(hero => !hero.IsHeroAI()));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Who_loses_the_server_reads_that_his_group_went_with_it()
    {
        using var game = new RunningGame(NamedPlayer.New);
        using var leader = Enter("Odalys", CareerType.Wizard);
        JoinGroupOf(leader, game);
        OnlineConnectionState.Instance!.HardRestart();
        game.Until(() => Find.All<Label>().Exists(label => label.Text == "Out of your group"));
        Assert.Empty(game.Errors);
    }

    /// <summary>He has chosen the first raid by then.</summary>
    static void JoinGroupOf(LobbyBot leader, RunningGame game)
    {
        Befriend(game, leader);
        Stepping.Await(leader.Groups.CreateGroup);
        game.Tap("BottomBar_Slot_Friends", "Open group", "Join");
        game.Until(Online.RaidGroups.IsInGroup);
        Stepping.Await(() => leader.Groups.SetRaidInfo(Packaged.FirstRaid));
    }

    static void Befriend(RunningGame game, LobbyBot friend)
    {
        Stepping.Await(() => friend.Friends.InviteFriend(Online.GetUserId()!));
        game.Until(() => Online.Friends.GetInviteList().Count == 1);
        Stepping.Await(() => Online.Friends.AnswerFriendInvitation(friend.Id, accept: true));
        game.Until(() => Online.Friends.ContainsFriendWithId(friend.Id));
    }

    /// <summary>Far above the first gate, so that no luck decides who wins there.</summary>
    static NamedPlayer Strong(string name, CareerType career) =>
        new(name, career, bot => bot.Grow(levels: 10, NamedPlayer.DeveloperKey));


    /// <summary>The tabs with something new.</summary>
    static string[] Lit() => [.. Find.All<NotificationPellet>()
        .Where(pellet => pellet.IsLit && pellet.IsInside(Find.First<Page_Friends>()!)).Select(pellet => pellet.ParentRect!.Name)];

    static LobbyBot Enter(string name, CareerType career) =>
        Stepping.Await(async () => await LobbyBot.Enter((await LocalServer.Start()).Url, name, career));

    /// <summary>As the server has them.</summary>
    static int ChestsAfterTheRaid(RunningGame game)
    {
        game.Tap("Next");
        game.Until(() => RunningGame.IsInMenu);
        return Stepping.Await(Online.Character.LoadCharacter)!.Inventory.GetNbChests();
    }
}

using BV.UI;
using KYR.Online;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace Brimvale.Client.Tests.Ui;

public sealed class PelletTests : WindowTest
{
    static readonly string[] Lists =
        ["Page_Shop", "Page_Character", "Page_Friends", "NewSpell", "NewEquipment", "NewRaid", "ReceivedFriendRequest", "RaidGroupCreated"];

    [Fact]
    public void News_light_their_lists_but_not_that_of_the_page_one_is_on_and_a_visit_or_a_tap_puts_them_out()
    {
        var hero = Install.LogInAs(NamedPlayer.New);
        NotificationPelletManager.Build();
        var events = SingletonBVAPI.Events;
        var button = Canvas.Add(new Button());
        var pellets = Lists.ToDictionary(name => name, name => new NotificationPellet(name, name.StartsWith("Page_") ? null : button));

        events.raidGroupAdded.Invoke(new() { UserId = OnlineServicesInterface.Instance.GetUserId() });
        AssertLit();
        events.raidGroupAdded.Invoke(new() { UserId = "another" });
        events.newEquipmentReceived.Invoke(1);
        events.playerGlobalLevelChanged.Invoke();
        AssertLit("Page_Character", "Page_Friends", "NewEquipment", "NewRaid", "RaidGroupCreated");

        Tap(button);
        events.uiNavigation.Invoke("Page_Friends");
        events.receivedFriendRequest.Invoke(new());
        AssertLit("Page_Shop", "Page_Character", "ReceivedFriendRequest"); // a new player has a gift waiting

        Tap(button);
        events.uiNavigation.Invoke("Page_Character");
        events.careerLevelChanged.Invoke(hero.CurrentActiveCareerType);
        events.uiNavigation.Invoke("Page_Shop");
        AssertLit();
        events.careerLevelChanged.Invoke(hero.CurrentActiveCareerType);
        AssertLit("Page_Character", "NewSpell");

        // In the next menu: it was made while he was away. Once he has looked, no menu tells of it again.
        Tap(button);
        ((List<RaidGroup>)OnlineServicesInterface.Instance.RaidGroups.GetRaidGroupsList()).Add(new());
        events.metagameStarted.Invoke();
        AssertLit("Page_Character", "Page_Friends", "RaidGroupCreated");
        foreach (var list in Lists) NotificationPelletManager.Instance!.ShowPelletList(list, false);
        events.metagameStarted.Invoke();
        AssertLit();

        void AssertLit(params string[] lists) => Assert.Equal(lists, Lists.Where(name => pellets[name].IsLit));
    }
}

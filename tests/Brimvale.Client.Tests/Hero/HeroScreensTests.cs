using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Tests.Hero;

public sealed class HeroScreensTests
{
    static CharacterCreation View => Find.First<CharacterCreation>()!;

    static int Hair => BVCharacterController.Instance.GetCharacterCusto()!.HairStyleID;

    [Fact]
    public void A_new_look_counts_once_the_server_has_it_and_stays_chosen_when_it_is_refused()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var before = Hair;
        var wanted = before == 4 ? 2 : 4;
        game.Tap("Look");
        game.Tap($"Style {wanted + 1}");
        View.SetFacialHairStyle(99);
        game.Tap("Apply");
        game.Tap("Ok");
        Assert.Equal((before, wanted), (Hair, View.GetCurrentCusto()!.HairStyleID));

        View.SetFacialHairStyle(-1);
        game.Tap("Apply");
        game.Until(() => Hair == wanted);
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        Assert.Equal(wanted, Hair);
    }

    [Fact]
    public void What_the_hero_wears_of_several_sets_he_wears_at_home_and_in_the_raid()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var worn = BVCharacterController.Instance.EquipmentController.GetEquipmentAppearanceSetOfCareer(CareerType.Knight);
        var looks = EquipmentAppearanceSet.FromData(worn, BVCharacterController.Instance.GetCharacterCusto()!.GetGender());
        Assert.True(IsDressed(Showroom.Instance!.currentCharacterAppearance!));

        SingletonBVAPI.Events.matchMakingRequested.Invoke(Packaged.FirstRaid);
        game.Until(() => RunningGame.IsFighting);
        var me = CharacterBehaviour.characterBehaviourList
            .First(view => view.myCharacter?.characterID == RunningGame.World.playerCharacterID);
        Assert.True(IsDressed(me.Node.Get<CharacterAppearance>()!));
        Assert.Empty(game.Errors);

        bool IsDressed(CharacterAppearance hero) =>
            (hero.bodyChestMeshRenderer.Asset, hero.bodyGlovesMeshRenderer.Asset, hero.bodyGreavesMeshRenderer.Asset,
                hero.propRightHandMeshRenderer.Asset, hero.propLeftHandMeshRenderer.Asset)
            == (looks.topEquipment!.mesh, looks.handsEquipment!.mesh, looks.bottomEquipment!.mesh,
                looks.weaponEquipment!.mesh, looks.accessoryEquipment!.mesh);
    }

    [Fact]
    public void A_member_of_a_group_is_asked_before_his_career_changes_and_a_double_click_changes_it_once()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var groups = OnlineServicesInterface.Instance.RaidGroups;
        var changes = 0;
        Find.First<MainWindow>()!.Listen(SingletonBVAPI.Events.careerChanged, () => changes++);
        Stepping.Await(groups.CreateRaidGroup);
        game.Until(groups.IsInGroup);

        game.Tap("Switch career");
        game.Tap("arrow-right");
        game.Tap("Select");
        game.Tap("Cancel");
        game.Pass(1);
        Assert.Equal((CareerType.Cook, true), (BVCharacterController.CurrentCareerType, PopupManager.Top is Popup_SwitchJob));

        game.Tap("Select");
        game.Tap("Ok");
        // What a tap on the banner does.
        PagesLayout.Instance!.ShowPage(MainWindow.FriendsPage);
        game.Until(() => BVCharacterController.CurrentCareerType == CareerType.Knight);
        Assert.False(groups.IsInGroup());
        game.Until(() => PopupManager.Top is not Popup_SwitchJob);

        game.Tap("Switch career");
        game.Tap("arrow-left");
        var select = Find.All<Button>().First(button => button.Name == "Select");
        game.Tap(select);
        game.Tap(select);
        game.Until(() => BVCharacterController.CurrentCareerType == CareerType.Cook);
        game.Pass(1);
        Assert.Equal(2, changes);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_spell_of_the_career_pages_catalogue_takes_the_place_in_the_deck_that_is_tapped()
    {
        using var game = new RunningGame(NamedPlayer.Armed);
        var deck = BVCharacterController.Instance.CareerController!.SpellDeckController;
        var wanted = deck.GetSpellsNotInDeck().First(spell => spell.IsUnlocked());
        var replaced = deck.Deck[1]!;

        game.Tap("BottomBar_Slot_Career");
        game.Tap("Change spells");
        game.Tap(wanted.spellName);
        game.Tap("Equip");
        game.Pass(1);
        game.Tap(replaced.spellName);
        game.Until(() => deck.IsInDeck(wanted.spellID));
        Assert.Equal((wanted, false), (deck.Deck[1], deck.IsInDeck(replaced.spellID)));

        game.Tap("close");
        game.Pass(1);
        game.Tap("Change equipment");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_double_click_sells_once_and_an_amount_never_exceeds_what_is_held()
    {
        using var game = new RunningGame(NamedPlayer.Rich);
        var inventory = BVCharacterController.Hero.Inventory;
        var ore = inventory.Resources.First(held => held.ToResource()!.Name == "Honest Ore");
        var gold = inventory.SoftCurrency;
        var price = ore.ToResource()!.SellValue;

        game.Tap("BottomBar_Slot_Pantry");
        game.Tap("Honest Ore");
        game.Pass(0.5f);
        Input.Feed.Type("30");
        game.Pass(0.1f);
        game.Tap("plus");
        var sell = Find.All<Button>().First(button => button.Name == "Sell");
        game.Tap(sell);
        game.Tap(sell);
        game.Pass(1);
        Assert.Equal((ore.amount - 31, gold + 31 * price), (Held(), inventory.SoftCurrency));

        Find.First<Popup_Resource>()!.OnSellInputFieldSet("999999999");
        game.Tap("Sell");
        game.Until(() => Held() == 0);
        game.Pass(1);
        Assert.False(sell.IsInteractable);
        Assert.Empty(game.Errors);

        int Held() => inventory.SafeGetResourceAmount(ore.resourceID);
    }
}

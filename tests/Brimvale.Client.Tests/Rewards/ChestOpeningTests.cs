using BV.UI;
using KYR.Online;

namespace Brimvale.Client.Tests.Rewards;

public sealed class ChestOpeningTests
{
    static CoreEventHolder Events => SingletonBVAPI.Events;
    static Screen_ChestOpening? Screen => Find.First<Screen_ChestOpening>();
    static Inventory Inventory => RunningGame.Hero!.Inventory;

    [Fact]
    public void Chests_are_opened_one_after_another_from_their_slots_however_hastily_the_player_taps()
    {
        using var game = new RunningGame(NamedPlayer.ChestsFull);
        var gold = Inventory.SoftCurrency;
        game.Tap("Chests");
        foreach (var slot in new[] { 1, 2 })
        {
            Open(game, slot);
            TapThrough(game);
            Assert.Null(Inventory.GetChest(slot));
        }
        Assert.Equal(Inventory.chestSlots - 2, Inventory.GetNbChests());
        Assert.True(Inventory.SoftCurrency > gold);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_connection_that_is_lost_while_a_chest_opens_takes_nothing_with_it()
    {
        using var game = new RunningGame(NamedPlayer.ChestsFull);
        var gold = Inventory.SoftCurrency;
        game.Tap("Chests");
        Open(game, slot: 1);
        game.Until(() => Inventory.GetChest(1) is null);
        OnlineServicesInterface.Instance.InvokeOnDisconnected(DisconnectionReason.CallFailed);
        game.Tap("Try again");
        game.UntilMenuIsNew();
        TapThrough(game);
        Assert.True(Inventory.SoftCurrency > gold);
        game.Tap("Chests");
        Open(game, slot: 2);
        TapThrough(game);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_was_in_a_chest_that_a_raid_has_closed_is_shown_in_the_next_menu()
    {
        using var game = new RunningGame(NamedPlayer.ChestsFull);
        game.Tap("Chests");
        Open(game, slot: 1);
        game.Until(() => Inventory.GetChest(1) is null);
        // Also if the game is closed now.
        var kept = Assert.Single(GameJson.Read<List<UnseenLoot>>(Preferences.Store.GetString(ChestOpener.UnseenLoot.Key)));
        Assert.Equivalent(ChestOpener.UnseenLoot.Value[0], kept);
        // As a friend's start does.
        Events.matchMakingRequested.Invoke(Packaged.Gates[0].AsRequest);
        game.Until(() => RunningGame.World.RaidStarted);
        GameplayClient.Instance!.DisconnectFromServer();
        game.UntilMenuIsNew();
        TapThrough(game);
        GameLoader.SoftReloadMetaGame();
        game.UntilMenuIsNew();
        game.Pass(1);
        Assert.Null(Screen);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_chest_from_the_shop_is_opened_on_the_same_screen()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var gold = Inventory.SoftCurrency;
        game.Tap("BottomBar_Slot_Shop");
        game.Tap("On the House");
        game.Tap("Free");
        TapThrough(game, leave: () =>
        {
            game.Tap("Continue");
            game.Pass(0.1f);
            // Nor does the second click of a double click reach the page.
            Assert.DoesNotContain(Reach.Named("BottomBar_Slot_Home"), Reach.IsBare);
        });
        Assert.True(Inventory.SoftCurrency > gold);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Loot_that_comes_late_is_still_shown_and_the_second_copy_of_a_new_piece_as_shards()
    {
        using var game = new RunningGame(NamedPlayer.New);
        var piece = Packaged.Tables.Catalogue.All<EquipmentData>().First(piece => piece.Record.EquipmentRarity == EquipmentRarity.Epic).ID;
        game.Tap("Settings");
        Events.chestOpeningRequest.Invoke(default);
        game.Until(() => Screen is not null);
        game.Pass(BVCharacterController.AnswerIsLate / 1000 + 5);
        Events.chestContentReceived.Invoke(new(0, "test", new() { droppedHardCurrency = 5, droppedEquipments = [new(piece), new(piece)] }));
        List<Loot_ChestOpening> order = [];
        TapUntilShown(2);
        // He looks at the new piece, and still finds it marked among his things.
        game.Tap("info");
        game.Until(() => PopupManager.Top is Popup_Equipment_Old { IsOpened: true });
        game.Escape();
        game.Until(() => PopupManager.Top is Popup_Settings);
        Assert.True(new EquipmentInstance(piece).IsEquipmentNew());
        TapUntilShown(3);
        Assert.Equal(
            [typeof(Resource_ChestOpening), typeof(Equipment_ChestOpening), typeof(Equipment_ChestOpening_ToShards)],
            order.Select(loot => loot.GetType()));

        // The back key closes the screen, and not the pop-up that it has covered.
        TapThrough(game);
        Assert.IsType<Popup_Settings>(PopupManager.Top);

        void TapUntilShown(int pieces) => game.Until(() =>
        {
            game.Tap(Screen!.myCanvas);
            order.AddRange(Find.All<Loot_ChestOpening>().Except(order));
            return order.Count == pieces;
        });
    }

    [Fact]
    public void A_chest_that_cannot_be_opened_says_so_and_the_menu_is_free_again()
    {
        using var game = new RunningGame(NamedPlayer.New);
        Events.chestOpeningRequest.Invoke(default);
        game.Until(() => Screen is not null);
        Events.chestContentReceived.Invoke(new(0, "test", null));
        game.Tap("Ok");
        game.Until(() => Screen is null);
        game.Tap("Chests");
    }

    static void Open(RunningGame game, int slot)
    {
        game.Tap($"Chest {slot + 1}");
        game.Tap("Open");
    }

    /// <summary>Too early, twice, and on and on.</summary>
    static void TapThrough(RunningGame game, Action? leave = null)
    {
        game.Until(() => Screen is not null);
        game.Until(() =>
        {
            if (Find.All<Button>().Find(button => button.Name == "Continue") is { IsInteractable: true }) return true;
            game.Tap(Screen!.myCanvas);
            return false;
        });
        (leave ?? game.Escape)();
        game.Until(() => Screen is null);
    }
}

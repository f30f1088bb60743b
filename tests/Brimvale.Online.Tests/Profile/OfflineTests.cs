namespace Brimvale.Online.Tests;

public sealed class OfflineTests : ProfileTest
{
    const string CharacterKey = "FakeData_Offline_SavedCharacter";

    static string Everything => GameJson.Write(new
    {
        Hero, Controller.EquipmentController.Wardrobe.States, Controller.EquipmentController.Wardrobe.Shards,
        Controller.EquipmentController.Wardrobe.Worn, Looks = Controller.GetCharacterCusto(),
    });

    [Fact]
    public void Each_kind_of_progress_is_there_after_a_restart()
    {
        Assert.Equal("Start", Launch(server: null).sceneName);
        Assert.True(OnBoardingPhases.ShouldStartOnBoarding());
        Assert.Matches(@"^\[Offline\] .{4}$", Hero.Name);
        Assert.Equal((100_000, 1000, CareerType.Wizard),
            (Hero.Inventory.SoftCurrency, Hero.Inventory.HardCurrency, Hero.ActiveCareer!.Type));
        var piece = Controller.EquipmentController.GetWornEquipments(CareerType.Cook)[0].EquipmentId;
        var loot = Tables.Catalogue.All<EquipmentData>().First(each => !Controller.EquipmentController.IsEquipmentUnlocked(each.ID)).ID;
        Action[] steps =
        [
            () => Events.inventoryChestOpeningRequest.Invoke(0),
            () => Events.sellResourceRequest.Invoke(new(AnyResource.ResourceID, 5)),
            () => Events.changeCareerRequest.Invoke(CareerType.Cook),
            () => Events.spellUpgradeRequest.Invoke(Hero.ActiveCareer!.SpellsDeck[0]),
            () => Events.equipmentLevelUpgradeRequest.Invoke(new(piece, [new(AnyResource.ResourceID, 50)], shards: 0)),
            () => Events.chestContentReceived.Invoke(new(0, "test", new() { droppedEquipments = [new(loot)] })),
            () => Events.equipmentInstanceEquipRequest.Invoke(new(null, new(loot), CareerType.Cook)),
            () => Controller.SaveCharacterCusto(new() { HairStyleID = 3, HideHeadGear = true }),
        ];

        foreach (var step in steps)
        {
            var before = Everything;
            Request(step);
            Run.Engine.Step();
            var after = Everything;
            Assert.NotEqual(before, after);
            Assert.Empty(Run.Engine.Errors);

            Launch(server: null);
            Assert.Equal(after, Everything);
        }
    }

    [Fact]
    public void A_new_hero_has_his_name_and_career_and_keeps_what_he_then_earns()
    {
        Launch(server: null);
        Finish(() => Controller.CreateNewCharacter("Maple", CareerType.Cook));
        Run.Start();
        var piece = Controller.EquipmentController.GetWornEquipments(CareerType.Cook)[0].EquipmentId;
        Request(() => Events.equipmentLevelUpgradeRequest.Invoke(new(piece, [new(AnyResource.ResourceID, 500)], shards: 0)));

        Launch(server: null);

        Assert.Equal(("Maple", CareerType.Cook), (Hero.Name, Hero.CurrentActiveCareerType));
        Assert.NotEqual(0, Controller.EquipmentController.GetTotalEquipmentLevel(piece));
    }

    [Theory]
    [InlineData("null", true)]
    [InlineData("{\"GlobalLevel\":", false)]
    public void A_damaged_save_is_never_replaced_by_a_new_hero(string stored, bool starts)
    {
        Launch(server: null);
        Preferences.Store.SetString(CharacterKey, stored);

        Assert.Equal(starts ? null : DisconnectionMessage.NoHero, Launch(server: null).message);
        Assert.Equal(starts, Preferences.Store.GetString(CharacterKey) != stored);
    }
}

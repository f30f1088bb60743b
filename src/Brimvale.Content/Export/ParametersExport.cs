using BV.Gameplay;
using BVModels;

namespace Brimvale.Content.Export;

/// <summary>Completes the tuning record with everything that it names by identifier.</summary>
static class ParametersExport
{
    public static GameParameters Of(GameDefinition game)
    {
        var parameters = game.Tuning.CreateParameters();

        parameters.nbHeroes = game.Heroes.Length;
        parameters.defaultHeroCharacterParametersIDs = game.Heroes.Select(hero => hero.Played).Identifiers();
        parameters.heroAICharacterParametersIDs = game.Heroes.Select(hero => hero.AI).Identifiers();
        parameters.knightAICombatDeckIDs = AIDecks(CareerType.Knight);
        parameters.wizardAICombatDeckIDs = AIDecks(CareerType.Wizard);
        parameters.cookAICombatDeckIDs = AIDecks(CareerType.Cook);
        parameters.vorudAllAIVisualEquipments = game.EquipmentSets.GenerateAllAIVisualEquipments();

        parameters.spellBook = game.SpellBook.GenerateSpellBook();
        parameters.allEquipmentSetsData = game.EquipmentSets.GenerateAllEquipmentSetsData();
        parameters.careerResourcesData = game.CareerResources.GenerateCareerResourcesData();
        parameters.profileInitializationData = game.StartingProfile.GenerateProfileInitializationData();
        parameters.allTips = new() { allTipsIDs = [.. game.Tips.Identifiers()] };

        parameters.defaultEquipmentRarityDropChanceTableID = game.Drops.Rarity.dropChanceTableID;
        parameters.defaultEquipmentQualityDropChanceTableID = game.Drops.Quality.dropChanceTableID;
        parameters.defaultEquipmentLevelDropChanceTableID = game.Drops.Level.levelDropChanceTableID;

        var firstRegion = game.Regions[0].raidRegionID;
        var firstCounter = game.Regions[0].Counters().First().raidMapID;
        parameters.cheatChestID = game.Drops.CheatChest.chestDataID;
        parameters.cheatChestRegionID = firstRegion;
        parameters.cheatChestCounterID = firstCounter;
        parameters.FTUERaidRegionID = firstRegion;
        parameters.FTUERaidCounterID = firstCounter;
        parameters.dailyRaidRegionID = game.DailyRegion.raidRegionID;
        return parameters;

        int[] AIDecks(CareerType career) => game.Heroes[(int)career].AI.combatDecks.Identifiers();
    }
}

namespace Brimvale.Wire;

/// <summary>
/// Every route of the game's services, named here once for both ends. A service's <c>Plugin</c> is the key that its scene announces.
/// </summary>
public static class Routes
{
    public static class Profiles
    {
        public const string Plugin = "brimvale.profiles";
        public const string GetProfile = "profiles.getprofile";
        public const string CreateProfile = "profiles.createprofile";
        public const string DeleteProfile = "profiles.deleteprofile";
        public const string GetOrCreateUserData = "profiles.getorcreateuserdata";
        public const string GetProfileVersionNumber = "profiles.getprofileversionnumber";
        public const string GetGameVersionNumber = "profiles.getgameversionnumber";
        public const string GetServerManifest = "profiles.getservermanifest";
        public const string SwitchCareer = "profiles.switchcareer";
        public const string UpdateDeck = "profiles.updatedeck";
        public const string GetFarmingSettings = "profiles.getfarmingsettings";
        public const string GetCharacterCusto = "profiles.getcharactercusto";
        public const string SaveCharacterCusto = "profiles.savecharactercusto";
        public const string LevelActions = "profiles.levelactions";
        public const string XpActions = "profiles.xpactions";
        public const string KeyOperation = "profiles.keyoperation";
    }

    public static class Career
    {
        public const string Plugin = "brimvale.career";
        public const string AskCareer = "career.askcareer";
        public const string SpellDeckActions = "career.spelldeckactions";
        public const string EquipmentActions = "career.equipmentactions";
        public const string XpActions = "career.xpactions";
        public const string LevelActions = "career.levelactions";
    }

    public static class Inventory
    {
        public const string Plugin = "brimvale.inventory";
        public const string EquipOperation = "inventory.equipoperation";
        public const string EquipmentActions = "inventory.equipmentactions";
        public const string CurrencyActions = "inventory.currencyactions";
        public const string ResourcesActions = "inventory.resourcesactions";
        public const string ResetEquipment = "inventory.resetequipment";
    }

    public static class Reward
    {
        public const string Plugin = "brimvale.reward";
        public const string OpenChest = "reward.openchest";
        public const string ClaimDailyRaidReward = "reward.claimdailyraidreward";
        public const string GetDailyRaidRewardStates = "reward.getdailyraidrewardstates";
        public const string GetDailyRaidScore = "reward.getdailyraidscore";
        public const string UpgradeSpellRank = "reward.upgradespellrank";
        public const string SellResource = "reward.sellresource";
        public const string GiveCheatChest = "reward.givecheatchest";
        public const string GiveRaidChest = "reward.giveraidchest";
        public const string SetDailyRaidScore = "reward.setdailyraidscore";
    }

    public static class GameAssets
    {
        public const string Plugin = "brimvale.gameassets";
        public const string GetAssetsMetafileDTOs = "assetsaccess.getassetsmetafiledtos";
    }
}

namespace Brimvale.Wire;

/// <summary>
/// Every route of the game's services, named here once for both ends. A service's <c>Plugin</c> is the key that its scene announces.
/// </summary>
public static partial class Routes
{
    public static partial class Profiles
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

    public static partial class Inventory
    {
        public const string Plugin = "brimvale.inventory";
        public const string EquipOperation = "inventory.equipoperation";
        public const string EquipmentActions = "inventory.equipmentactions";
        public const string CurrencyActions = "inventory.currencyactions";
        public const string ResourcesActions = "inventory.resourcesactions";
        public const string ResetEquipment = "inventory.resetequipment";
    }

    public static partial class Reward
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

    public static class Generators
    {
        public const string Plugin = "brimvale.generators";
        public const string GetGeneratorsStatesSnapshot = "generators.getgeneratorsstatessnapshot";
        public const string ResetGenerators = "generators.resetgenerators";
        public const string GiveMaxTokens = "generators.givemaxtokens";
        public const string ClearGenerators = "generators.cleargenerators";
    }

    public static class UpgradableEquipment
    {
        public const string Plugin = "brimvale.upgradableequipment";
        public const string GetEquipmentStatesSnapshot = "upgradableequipment.getequipmentstatessnapshot";
        public const string GetShardsCollection = "upgradableequipment.getshardscollection";
        public const string GetEquipmentsEquiped = "upgradableequipment.getequipmentsequiped";
        public const string WearEquipment = "upgradableequipment.wearequipment";
        public const string Unequip = "upgradableequipment.unequip";
        public const string EquipmentLevelUpgrade = "upgradableequipment.equipmentlevelupgrade";
        public const string EquipmentRankUpgrade = "upgradableequipment.equipmentrankupgrade";
        public const string ResetEquipments = "upgradableequipment.resetequipments";
        public const string ClearEquipments = "upgradableequipment.clearequipments";
        public const string EquipmentRankUpgradeCheat = "upgradableequipment.equipmentrankupgradecheat";
        public const string UnlockEquipmentColorCheat = "upgradableequipment.unlockequipmentcolorcheat";
        public const string GiveEquipmentSetShardAmountCheat = "upgradableequipment.giveequipmentsetshardamountcheat";
        public const string TestA = "upgradableequipment.testa";
    }

    public static class UserData
    {
        public const string Plugin = "brimvale.userdata";
        public const string GetUserData = "userdata.getuserdata";
        public const string GetUserDataWithUserId = "userdata.getuserdatawithuserid";
        public const string SetUserData = "userdata.setuserdata";
        public const string CheatSetUserData = "userdata.cheatsetuserdata";
    }

    public static class PlayerTransaction
    {
        public const string Plugin = "brimvale.playertransaction";
        public const string OpenChest = "playertransaction.openchest";
    }

    public static class Shop
    {
        public const string Plugin = "brimvale.shop";
        public const string GetClientOffersStates = "shop.getclientoffersstates";
        public const string AcquireProduct = "shop.acquireproduct";
        public const string ClaimProduct = "shop.claimproduct";
        public const string GetAccountDetails = "shop.getaccountdetails";
        public const string Notification = "shop.notification";
    }

    public static class Dev
    {
        public const string Plugin = "brimvale.dev";
        public const string MoveClock = "dev.moveclock";
        public const string ProveKey = "dev.provekey";
    }

    public static class Friends
    {
        public const string Plugin = "veltrane.friends";
        public const string InviteFriend = "friends.invitefriend";
        public const string AcceptFriendInvitation = "friends.acceptfriendinvitation";
        public const string RemoveFriend = "friends.removefriend";
        public const string SetStatus = "friends.setstatus";
        public const string GetAcceptInviteFlag = "friends.getacceptinviteflag";
        public const string SwitchAcceptInviteFlag = "friends.switchacceptinviteflag";
        public const string Notification = "friends.notification";
    }

    public static class RaidGroups
    {
        public const string Plugin = "brimvale.raidgroups";
        public const string CreateRaidGroup = "raidgroups.createraidgroup";
        public const string JoinRaidGroup = "raidgroups.joinraidgroup";
        public const string LeaveRaidGroup = "raidgroups.leaveraidgroup";
        public const string StartRaidGroup = "raidgroups.startraidgroup";
        public const string SetRaidInfo = "raidgroups.setraidinfo";
        public const string ChangeRaidFlags = "raidgroups.changeraidflags";
        public const string ChangeMemberFlags = "raidgroups.changememberflags";
        public const string KickMember = "raidgroups.kickmember";
        public const string SetStatus = "raidgroups.setstatus";
        public const string RequestRefresh = "raidgroups.requestrefresh";
        public const string TestA = "raidgroups.testa";
        public const string Notification = "raidgroups.notification";
    }

    public static class Match
    {
        public const string Plugin = "veltrane.plugins.matchmaking";
        public const string Find = "match.find";
        public const string Cancel = "match.cancel";
        public const string Update = "match.update";
        public const string ParametersUpdate = "match.parameters.update";
        public const string ReadyUpdate = "match.ready.update";
    }

    /// <summary>On the services scene; the game reaches its raids by matchmaking instead.</summary>
    public static class Raid
    {
        public const string Plugin = "brimvale.raidservice";
        public const string JoinRaid = "raidservice.joinraid";
    }

    /// <summary>On a raid's own scene, like <see cref="RaidSession"/>.</summary>
    public static class GameSession
    {
        public const string Plugin = "veltrane.gamesession";
        public const string ServerStarted = "server.started";
        public const string PlayerUpdate = "player.update";
        public const string HeroesSelection = "heroes.selection";
        public const string PlayerReady = "player.ready";
        public const string SelectRole = "gamesession.selectrole";
        public const string ReleaseRole = "gamesession.releaserole";
        public const string PostResults = "gamesession.postresults";
    }

    public static partial class RaidSession
    {
        public const string Plugin = "veltrane.raidsession";
        public const string ServerMessage = "raid.server_msg";
        public const string ServerBundle = "raid.server_bundle_msg";
        public const string ClientMessage = "raidsession.raidcsmsg";
        public const string MetaMessage = "raidsession.RaidMetaMessage";
        public const string Stop = "raidsession.stopraidsession";
    }

    public static class GameAssets
    {
        public const string Plugin = "brimvale.gameassets";
        public const string GetAssetsMetafileDTOs = "assetsaccess.getassetsmetafiledtos";
    }
}

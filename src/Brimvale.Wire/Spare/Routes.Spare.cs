namespace Brimvale.Wire;

// Names that services have kept for themselves. Neither end uses them, and nothing else may.
public static partial class Routes
{
    public static partial class Profiles
    {
        public const string GetCareer = "profiles.getcareer";
        public const string NameActions = "profiles.nameactions";
        public const string SpellRanksActions = "profiles.spellranksactions";
    }

    public static partial class Inventory
    {
        public const string GetEquippedEquipment = "inventory.getequippedequipment";
    }

    public static partial class Reward
    {
        public const string WearEquipmentFromStashIndex = "reward.wearequipmentfromstashindex";
        public const string SellEquipmentFromStash = "reward.sellequipmentfromstash";
    }

    public static partial class RaidSession
    {
        public const string RAID_SC_LOG = "raid.serverLog_msg";
        public const string FORCE_BEGIN_RAID = "raidsession.forcebeginraid";
        public const string RAID_CLIENT_READY = "raidsession.ClientReady";
    }
}

using BV.ClientServerShared.Friends;
using BV.ProgressiveEquipment;
using ClientServerShared.RaidServiceNs;
using Scripts.InAppPurchase.ClientServerShared;
using Server.Brimvale.IAPNs.Models;
using Veltrane;
using Veltrane.Plugins.Chat.Models;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BVModels;

public static partial class GameRecords
{
    static partial void AddSpare(CodecTable table) => table
        .Record<BenchmarkResultsDTO>()
        .Record<RaidHandle>().Record<RaidJoinRequestData>().Record<InRaidMsgDTO>()
        .Record<RaidGroupUpdates>().Record<FriendInfo>().Record<FriendListSnapshotDTO>()
        .Record<ChatMessageDto>().Record<ChatUserInfo>()
        .Record<LeaderboardQuery>().Record<ScoreFilter>().Record<FieldFilter>()
        .Record<LeaderboardResultDto>().Record<LeaderboardRankingDto>().Record<ScoreDto>()
        .Record<EquipmentSlotDTO>().Record<SetStateDTO>().Record<SetStateStoreDTO>()
        .Record<ClientShop>().Record<IAPProductsDto>()
        .Record<DailyReward>().Record<WelcomeReward>().Record<DailyRewards>().Record<DailyRewardsCycle>();
}

using BV.CharacterCusto;
using BV.ProgressiveEquipment;
using ClientServerShared.RaidServiceNs;
using Scripts.InAppPurchase.ClientServerShared;
using Server.Profiles.DTO;
using Veltrane.Plugins.Friends.Dto;
using Veltrane.Plugins.GameSession;
using Veltrane.Plugins.Matchmaking;
using Veltrane.Plugins.RaidGroupNs.Dto;

namespace BVModels;

public static partial class GameRecords
{
    /// <summary>Adds every record that the game's client and server exchange.</summary>
    public static CodecTable AddGameRecords(this CodecTable table)
    {
        AddSpare(table);
        return table
            .Map<string, int>().Map<int, int>()
            .AddRaids().AddSocial().AddProfile().AddProgress().AddShop().AddRewards();
    }

    /// <summary>What only spare calls exchange.</summary>
    static partial void AddSpare(CodecTable table);

    static CodecTable AddRaids(this CodecTable table) => table
        .Record<MatchMakingParamsDTO>().Record<MMRequestInfo>()
        .Record<MatchmakingResponse>().Record<Veltrane.Plugins.Matchmaking.Player>().Record<ReadyVerificationRequestDto>()
        .Record<RaiderStatusNotification>()
        .Record<PlayerUpdate>().Record<HeroRoleSelectionUpdate>()
        .Record<MessageForClient>().Record<MessageBundleForClient>();

    static CodecTable AddSocial(this CodecTable table) => table
        .Record<RaidGroup>().Record<RaidGroupCustom>().Record<RaidMemberCustom>().Record<RaidGroupState>()
        .Record<RaidGroupCreationResult>().Record<RaidGroupUpdate>()
        .Record<Friend>().Record<FriendListUpdateDto>();

    static CodecTable AddProfile(this CodecTable table) => table
        .Record<PlayerProfileDTO>().Record<CareerDTO>().Map<CareerType, CareerDTO>().Record<CharacterBodyCusto>()
        .Record<InventoryDTO>().Record<ResourceAmountData>()
        .Record<ChestInstance>().Record<ChestContent>().Record<ChestContentDTO>()
        .Record<EquipmentsDTO>().Record<EquipmentInstanceDTO>()
        .Record<EquipmentInstance>().Record<EquipmentInstanceSet>().Record<EquipedSlot>()
        .Record<ServerManifest>().Record<UserDataDTO>().Record<FarmingSettings>().Record<UserResourceInfo>();

    static CodecTable AddProgress(this CodecTable table) => table
        .Record<GeneratorStateDTO>().Record<GeneratorStateStoreDTO>()
        .Record<EquipmentStateDTO>().Record<EquipmentStateStoreDTO>().Map<int, EquipmentStateDTO>().Record<EquipmentUpgradeParams>()
        .Record<EquipmentsWornDTO>().Record<WornEquipmentsCollection>().Map<CareerType, WornEquipmentsCollection>()
        .Record<ShardsCollectionDTO>();

    static CodecTable AddShop(this CodecTable table) => table
        .Enum<AvailabilityType>().Enum<DayOfWeek>().Enum<ProductPaymentType>().Enum<BVCurrencyType>()
        .Enum<OfferSpecialOrigin>().Enum<OfferStatus>().Enum<Scripts.Transaction.ClientServerShared.ErrorCode>()
        .Record<Presentation>().Record<OfferImage>().Record<Availability>()
        .Record<ProductPayment>().Record<BVCurrencyAmount>().Record<StoresId>()
        .Record<ChestOffer>().Record<ChestPerLevel>().Record<KeyOffer>().Record<ResourceOffer>().Record<ShardOffer>()
        .Record<BVCurrencyOffer>().Record<ResourceBagOffer>().Record<ResourceBagOffer.ResourceItem>().Record<Bundle>()
        .Record<OfferCatalog>().Record<BundleCatalog>()
        .Record<ClientOffersUpdate>().Record<ClientOfferState>().Record<CurrencyChange>().Record<ServerNotification>();

    static CodecTable AddRewards(this CodecTable table) => table
        .Record<DailyOffer>().Record<DailyOffers>().Record<PlayerDailyOffers>()
        .Record<DailyRewards2>().Record<LadderState>().Map<int, LadderState>().Record<PlayerDailyRewards>().Record<LadderRewardsSettings>();
}

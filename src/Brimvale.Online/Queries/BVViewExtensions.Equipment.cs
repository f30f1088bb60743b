using BV.ProgressiveEquipment;

namespace BV;

// How far the player has brought a piece. One that is still locked stands at rank, level and experience 0.
public static partial class BVViewExtensions
{
    static UpgradableEquipmentController Owned => BVCharacterController.Instance.EquipmentController;

    public static EquipmentData? GetEquipmentData(this EquipmentStateDTO state) => state.GetEquipmentData(Catalogue);
    public static EquipmentInstance ToEquipmentInstance(this EquipmentStateDTO state) => new(state.EquipmentId, state.ColorEquiped);

    public static EquipmentSetData GetParentEquipmentSetData(this EquipmentData definition) =>
        Catalogue.Require<EquipmentSetData>(definition.EquipmentSetID);

    public static List<Resource> GetUsableResourcesToLevelUpAtRank(this EquipmentData definition, int rank) =>
        [.. definition.GetUsableResourceIDsToLevelUpAtRank(rank).Select(Online.GameAssetsService.GetResource).OfType<Resource>()];

    extension(EquipmentInstance piece)
    {
        private EquipmentStateDTO? State => Owned.GetEquipmentState(piece.EquipmentDataID);

        public EquipmentData GetEquipmentData() => Catalogue.Require<EquipmentData>(piece.EquipmentDataID);
        public EquipmentSetData GetParentEquipmentSetData() => piece.GetEquipmentData().GetParentEquipmentSetData();
        public EquipmentType GetEquipmentType() => piece.GetEquipmentData().EquipmentType;
        public EquipmentRarity GetEquipmentRarity() => piece.GetEquipmentRarity(Catalogue);
        public string GetEquipmentDescriptionAtCurrentRank() => piece.GetEquipmentData().GetDescriptionAtRank(piece.GetEquipmentRank());

        public int GetEquipmentRank() => piece.State?.Rank ?? 0;
        public int GetEquipmentLevel() => Math.Min(piece.State?.Level ?? 0, piece.TopLevel);
        public int GetEquipmentXP() => piece.State?.EquipmentXP ?? 0;
        public int GetTotalEquipmentLevel() => Owned.GetTotalEquipmentLevel(piece.EquipmentDataID);
        public bool IsAtMaxRank() => piece.GetEquipmentRank() >= piece.GetEquipmentData().GetMaximumRank();
        public bool IsMaxLevelOfItsRank() => piece.GetEquipmentLevel() >= piece.TopLevel;

        public bool IsUnlocked() => Owned.IsEquipmentUnlocked(piece.EquipmentDataID);
        public bool IsWorn() => Owned.IsEquipmentWorn(piece.EquipmentDataID);
        public bool CanBeEquiped() => !piece.IsWorn() && piece.IsUnlocked();
        public bool IsEquipmentNew() => BVCharacterController.Instance.IsEquipmentNew(piece.EquipmentDataID);
        public bool IsEquipmentFreshlyUnlocked() => BVCharacterController.Instance.IsEquipmentFreshlyUnlocked(piece.EquipmentDataID);

        /// <summary>Whether the player holds enough for the next rank or, short of the rank's top, for one whole level.</summary>
        public bool IsUpgradable()
        {
            var definition = piece.GetEquipmentData();
            var rank = piece.GetEquipmentRank();
            if (piece.IsMaxLevelOfItsRank())
            {
                return !piece.IsAtMaxRank()
                    && Owned.GetNbShardsOfEquipmentSet(definition.EquipmentSetID) >= definition.GetRequiredShardsToPassRank(rank);
            }
            var worth = definition.GetUsableResourcesToLevelUpAtRank(rank)
                .Sum(resource => (long)Hero.Inventory.SafeGetResourceAmount(resource.ResourceID) * resource.EquipmentXPValue);
            return worth >= definition.GetRequiredXPToPassLevel(rank, piece.GetEquipmentLevel());
        }

        /// <summary>The last of the definition first, and none shown below 1.</summary>
        public List<CharmInstance> GetCharmInstancesForLevel(int rank, int level) =>
        [
            .. piece.GetEquipmentData().GetCharmInstanceDatasListForLevel(rank, level).AsEnumerable().Reverse()
                .Select(charm => (charm.charmValue < 1 ? charm with { charmValue = 1 } : charm).ToCharmInstance(Catalogue)),
        ];

        public List<CharmInstance> GetCharmInstancesForCurrentLevel() =>
            piece.GetCharmInstancesForLevel(piece.GetEquipmentRank(), piece.GetEquipmentLevel());

        /// <summary>Its own, then its set's.</summary>
        public List<CharmInstance> GetAllCharmInstancesForCurrentLevel() =>
            [.. piece.GetCharmInstancesForCurrentLevel(), .. piece.GetParentEquipmentSetData().GetEquipmentSetBonusEffectsForCurrentRank()];

        private int TopLevel => piece.GetEquipmentData().GetMaximumLevelOfRank(piece.GetEquipmentRank());
    }

    extension(EquipmentSetData set)
    {
        public EquipmentShard? GetEquipmentShard() => Catalogue.SafeGet<EquipmentShard>(set.EquipmentShardID);
        public int GetEquipmentSetRank() => Owned.GetEquipmentSetRank(set.EquipmentSetID);

        public List<CharmInstance> GetEquipmentSetBonusEffectsForRank(int equipmentSetRank) =>
            set.GetEquipmentSetBonusEffectsAtRank(equipmentSetRank).ConvertAll(bonus => bonus.ToCharmInstance(Catalogue));

        public List<CharmInstance> GetEquipmentSetBonusEffectsForCurrentRank() =>
            set.GetEquipmentSetBonusEffectsForRank(set.GetEquipmentSetRank());
    }
}

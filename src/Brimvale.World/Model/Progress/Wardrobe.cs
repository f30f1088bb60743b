using BV.CharacterCusto;

namespace BV.ProgressiveEquipment;

/// <summary>
/// The rules that span a player's three equipment records, which it changes in place. The client shows an upgrade before the server
/// has answered and never takes it back, so both ask here.
/// </summary>
public sealed record Wardrobe(EquipmentStateStoreDTO States, ShardsCollectionDTO Shards, EquipmentsWornDTO Worn, GameTables Data)
{
    ObjectMapper Catalogue => Data.Catalogue;

    /// <summary>A new player's, in records of his own.</summary>
    public static Wardrobe Starting(GameTables data)
    {
        var start = data.Parameters.profileInitializationData ?? throw new GameDataException("There is no starting profile.");
        var states = new EquipmentStateStoreDTO();
        foreach (var piece in start.initialUnlockedEquipments.Values)
        {
            if (!states.SafeAddEquipment(EquipmentStateDTO.CreateCopyOf(piece)))
                CoreDebug.LogError($"Equipment {piece.EquipmentId} already added to EquipmentStateStoreDTO.");
        }
        var worn = Career.AllTypes.ToDictionary(
            career => career, career => new WornEquipmentsCollection(start.GetCareerInitialWornEquipmentIDs(career)));
        return new(states, new() { SetIdToShardsCount = new(start.initialEquipmentSetShards) }, new() { CareerToEquipments = worn }, data);
    }

    /// <summary>A piece that the player has already brings its colour, and turns into shards.</summary>
    /// <returns>Whether it is new to him.</returns>
    public bool Receive(EquipmentInstance piece)
    {
        if (States.UnlockEquipment(piece, Catalogue)) return true;
        var owned = States.StateList[piece.EquipmentDataID];
        var definition = Definition(piece.EquipmentDataID);
        owned.UnlockColor(piece.ColorID);
        Shards.GiveShards(definition.EquipmentSetID, definition.GetShardsConversionAmountForLevel(owned.Rank, owned.Level));
        return false;
    }

    /// <param name="xp">What the components and shards are worth.</param>
    /// <returns>Why it cannot be done; null when it can.</returns>
    public string? RefuseLevelUp(EquipmentUpgradeParams upgrade, Inventory inventory, out int xp)
    {
        xp = 0;
        var id = upgrade.EquimentID;
        var shards = upgrade.shardAmountUsed;
        var components = upgrade.resourceAmounts ?? [];
        if (!States.TryGetEquipmentState(id, out var state)) return Because("it has not been unlocked yet");
        if (state.IsAtMaxLevelOfItsRank(Catalogue)) return Because("it is already at its max level");
        if (shards < 0 || components.Exists(component => component is not { amount: >= 0 })) return Because("an amount is negative");

        Int128 worth = 0;
        // A resource that is listed twice is due twice.
        foreach (var listed in components.GroupBy(component => component.resourceID))
        {
            var due = listed.Sum(component => (long)component.amount);
            if (Data.Resources.GetResourceByID(listed.Key) is not { } resource) return Because($"there is no Resource {listed.Key}");
            if (due > inventory.SafeGetResourceAmount(listed.Key)) return Because($"player doesn't have enough Resource '{resource.Name}'");
            worth += due * resource.EquipmentXPValue;
        }
        if (shards > ShardsFor(id)) return Because($"player doesn't have enough Shard {ShardOf(id).ShardName}");
        xp = int.CreateSaturating(worth + (long)shards * ShardOf(id).EquipmentXPValue);
        return null;

        string Because(string reason) => $"Impossible to level up equipment '{id}' because {reason}.";
    }

    /// <param name="shards">The price.</param>
    /// <returns>Why it cannot be done; null when it can.</returns>
    public string? RefuseRankUp(int equipmentID, out int shards)
    {
        shards = 0;
        if (!States.TryGetEquipmentState(equipmentID, out var state)) return Because("it has not been unlocked yet");
        if (state.IsAtMaxRank(Catalogue)) return Because("it is already at its max rank");
        shards = Definition(equipmentID).GetRequiredShardsToPassRank(state.Rank);
        return shards > ShardsFor(equipmentID) ? Because($"player doesn't have enough Shard '{ShardOf(equipmentID).ShardName}'") : null;

        string Because(string reason) => $"Impossible to rank up equipment '{equipmentID}' because {reason}.";
    }

    /// <summary>Takes shards of the piece's set.</summary>
    public void PayShards(int equipmentID, int shards)
    {
        if (shards > 0) Shards.RemoveShards(Definition(equipmentID).EquipmentSetID, shards);
    }

    /// <summary>The rank of the set's lowest piece; one that is still locked counts as 0.</summary>
    public int SetRank(int equipmentSetID) => Catalogue.Require<EquipmentSetData>(equipmentSetID).GetEquipmentDatasIDs()
        .Select(id => States.StateList.GetValueOrDefault(id)?.Rank ?? 0).DefaultIfEmpty().Min();

    /// <summary>What it would be if the piece were put on. The player's own stays as it is.</summary>
    public Wardrobe Wearing(EquipmentData piece)
    {
        var worn = Worn.CreateCopy();
        worn.WearEquipment(piece);
        return this with { Worn = worn };
    }

    /// <summary>Copies, in the order of <see cref="EquipmentType"/>.</summary>
    public List<EquipmentStateDTO> WornBy(CareerType career)
    {
        List<EquipmentStateDTO> worn = [];
        foreach (var id in Worn.CareerToEquipments.GetValueOrDefault(career)?.GetWornEquipmentsIDs() ?? [])
        {
            if (States.GetEquipmentState(id) is { } state) worn.Add(state);
            else CoreDebug.LogError(
                $"UpgradableEquipmentController.GetWornEquipments({career}) Equipment State of Equipment '{id}' is null.");
        }
        return worn;
    }

    /// <summary>What the career takes into a raid. A set's bonus counts once for each of its pieces that is worn.</summary>
    public GPEquipmentSet WornGPEquipments(CareerType career)
    {
        var worn = WornBy(career);
        GPCharm[] bonuses =
        [
            .. worn.Select(piece => Definition(piece.EquipmentId).EquipmentSetID)
                .SelectMany(set => Catalogue.Require<EquipmentSetData>(set).GetEquipmentSetBonusEffectsAtRank(SetRank(set)))
                .GroupBy(bonus => bonus.CharmDataID, bonus => bonus.charmValue)
                .Select(charm => new GPCharm(Catalogue.Require<CharmData>(charm.Key).AttributeName, charm.Aggregate((a, b) => a + b))),
        ];
        return new()
        {
            gpEquipments = worn.ConvertAll(piece => piece.ToGPEquipment(Catalogue)), bonusEffects = bonuses is [] ? null : bonuses,
        };
    }

    public EquipmentAppearanceSetData AppearanceOf(CareerType career)
    {
        return new(
            At(EquipmentType.HeadGear), At(EquipmentType.Chest), At(EquipmentType.Gloves), At(EquipmentType.Greaves),
            At(EquipmentType.Weapon), At(EquipmentType.Accessory));

        int At(EquipmentType type) => Worn.GetWornEquipmentIDForCareer(type, career);
    }

    /// <summary>Its owner as he goes into a raid.</summary>
    /// <param name="body">null: he has not chosen his looks yet.</param>
    public TeamMate TeamMateOf(BVModels.Character owner, CareerType career, CharacterBodyCusto? body)
    {
        var rank = owner.GetCareerRank(career);
        return new()
        {
            playerLevel = owner.GlobalLevel,
            role = (int)career,
            careerLevel = rank,
            pseudo = owner.Name,
            combatDeck = new(
                [.. owner.ReadOnlyCareers[career].SpellsDeck.Select(id => new GPSpellData(id, owner.SafeSpellCurrentRank(id)))]),
            itemsDeck = new(Data.Parameters.GetDefaultItemsDeckForCareer(career, rank, Catalogue)),
            characterParameters = Data.Parameters.GetDefaultHeroCharacterParameters((int)career, Catalogue),
            equipmentSet = WornGPEquipments(career),
            characterBodyCusto = body ?? new(),
            equipmentAppearanceSetData = AppearanceOf(career),
        };
    }

    EquipmentData Definition(int equipmentID) => Catalogue.Require<EquipmentData>(equipmentID);

    int ShardsFor(int equipmentID) => Shards.GetNbShardsOfEquipmentSet(Definition(equipmentID).EquipmentSetID);

    EquipmentShard ShardOf(int equipmentID) =>
        Catalogue.Require<EquipmentShard>(Catalogue.Require<EquipmentSetData>(Definition(equipmentID).EquipmentSetID).EquipmentShardID);
}

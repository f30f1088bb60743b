namespace BV.ProgressiveEquipment;

/// <summary>How far a player has brought one piece. Client and server change it by these same rules.</summary>
public sealed partial class EquipmentStateDTO : IRecord<EquipmentStateDTO>
{
    public int EquipmentId;
    /// <summary>Gathered towards the next level.</summary>
    public int EquipmentXP;
    /// <summary>Within the rank.</summary>
    public int Level;
    public int Rank;
    /// <summary>Null counts as empty.</summary>
    public List<int>? ColorsUnlocked;
    public int ColorEquiped;

    public static RecordLayout<EquipmentStateDTO> Layout => new()
    {
        r => ref r.EquipmentId,
        r => ref r.EquipmentXP,
        r => ref r.Level,
        r => ref r.Rank,
        r => ref r.ColorsUnlocked,
        r => ref r.ColorEquiped,
    };

    public static EquipmentStateDTO CreateCopyOf(EquipmentStateDTO equipmentStateDTO)
    {
        var copy = (EquipmentStateDTO)equipmentStateDTO.MemberwiseClone();
        copy.ColorsUnlocked = [.. copy.ColorsUnlocked ?? []];
        return copy;
    }

    public EquipmentData? GetEquipmentData(ObjectMapper objectMapper) => objectMapper.SafeGet<EquipmentData>(EquipmentId);
    public GPEquipment ToGPEquipment(ObjectMapper objectMapper) => Definition(objectMapper).ToGPEquipment(Rank, Level, objectMapper);
    public int GetTotalEquipmentLevel(ObjectMapper objectMapper) => Definition(objectMapper).GetTotalLevelFromLocalLevel(Rank, Level);
    public bool IsAtMaxLevelOfItsRank(ObjectMapper objectMapper) => Level >= Definition(objectMapper).GetMaximumLevelOfRank(Rank);
    public bool IsAtMaxRank(ObjectMapper objectMapper) => Rank >= Definition(objectMapper).GetMaximumRank();

    public bool IsColorUnlocked(int colorID) => ColorsUnlocked?.Contains(colorID) ?? false;

    /// <summary>False: the colour was unlocked before.</summary>
    public bool UnlockColor(int colorID)
    {
        if (IsColorUnlocked(colorID)) return false;
        (ColorsUnlocked ??= []).Add(colorID);
        return true;
    }

    /// <summary>Passes as many levels as the experience pays for. At the top of the rank what is left over is lost.</summary>
    public void GiveEquipmentXP(int givenXP, ObjectMapper objectMapper)
    {
        var definition = Definition(objectMapper);
        var topLevel = definition.GetMaximumLevelOfRank(Rank);
        var xp = (long)EquipmentXP + givenXP;
        while (Level < topLevel && definition.GetRequiredXPToPassLevel(Rank, Level) is var price && xp >= price)
        {
            xp -= price;
            Level++;
        }
        EquipmentXP = Level < topLevel ? (int)xp : 0;
    }

    /// <summary>Level and experience start anew, even when the rank cannot rise.</summary>
    public void RankUpEquipment(int nbRanks, ObjectMapper objectMapper)
    {
        Rank = Definition(objectMapper).Clamped(Rank + nbRanks);
        Level = 0;
        EquipmentXP = 0;
    }

    EquipmentData Definition(ObjectMapper objectMapper) => objectMapper.Require<EquipmentData>(EquipmentId);
}

/*
 * Hands out what a new profile starts with: level, shards, equipment and look.
 */
using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace BVModels;

public sealed partial class ProfileInitializationData
{
    public int GetInitialGlobalLevel() => initialGlobalLevel;
    public Dictionary<int, int> GetInitialEquipmentSetShards() => initialEquipmentSetShards;
    public Dictionary<int, EquipmentStateDTO> GetInitialUnlockedEquipments() => initialUnlockedEquipments;

    /// <summary>
    /// With randomCharacterCusto set, each call generates a look anew, so keep the result instead
    /// of asking twice.
    /// </summary>
    public CharacterBodyCusto GetCharacterBodyCusto() =>
        randomCharacterCusto ? CharacterBodyCusto.GenerateRandomCharacterBodyCusto() : characterBodyCusto;
}

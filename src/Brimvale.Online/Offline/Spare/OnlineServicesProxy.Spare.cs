using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace KYR.Online;

public sealed partial class OnlineServicesProxy
{
    public void StartCharacterLoad(Action<Character> action) => action(LoadCharacter());

    public void ClearFakeData()
    {
        StopAllRoutines();
        SetFakeData(null, null, null, null, null);
    }

    /// <summary>Until its next hard restart the game plays on with the objects that it holds.</summary>
    public void SetFakeData(
        Character? hero, CharacterBodyCusto? custo, EquipmentStateStoreDTO? states, EquipmentsWornDTO? worn, ShardsCollectionDTO? shards)
    {
        (fakeData.savedCharacter.Value, fakeData.characterBodyCusto.Value) = (hero, custo);
        (fakeData.savedEquipmentStateStoreDTO.Value, fakeData.savedEquipmentsWornDTO.Value) = (states, worn);
        fakeData.savedShardsCollectionDTO.Value = shards;
    }
}

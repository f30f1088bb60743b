using BV.CharacterCusto;
using BV.ProgressiveEquipment;

namespace KYR.Online;

// Both take effect at the next hard restart: until then the game plays on with the objects that it holds.
public sealed partial class OnlineServicesProxy
{
    public void ClearFakeData()
    {
        StopAllRoutines();
        SetFakeData(null, null, null, null, null);
    }

    public void SetFakeData(
        Character? hero, CharacterBodyCusto? custo, EquipmentStateStoreDTO? states, EquipmentsWornDTO? worn, ShardsCollectionDTO? shards)
    {
        (fakeData.savedCharacter.Value, fakeData.characterBodyCusto.Value) = (hero, custo);
        (fakeData.savedEquipmentStateStoreDTO.Value, fakeData.savedEquipmentsWornDTO.Value) = (states, worn);
        fakeData.savedShardsCollectionDTO.Value = shards;
    }
}

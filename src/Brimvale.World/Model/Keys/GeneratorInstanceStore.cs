namespace BVModels;

/// <summary>A generator's state with its settings. The state is shared with the snapshot that it came from.</summary>
public readonly record struct GeneratorInstance(GeneratorStateDTO state, GeneratorSettings settings)
{
    public (int Accumulator, int Capacity) AccAndCapacity => (state.Accumulator, settings.CapacitySettings.Capacity);
}

public sealed partial class GeneratorInstanceStore(int capacity)
{
    public readonly List<GeneratorInstance> instanceList = new(capacity);

    public int Count => instanceList.Count;

    /// <summary>Pairs settings and states in the order of the settings; whatever has no partner is left out.</summary>
    public static GeneratorInstanceStore Create(MetagameSettings settings, GeneratorStateStoreDTO stateStore)
    {
        var store = new GeneratorInstanceStore(settings.GeneratorSettingsList.Count);
        store.instanceList.AddRange(settings.GeneratorSettingsList.Join(
            stateStore.StateList,
            entry => entry.TokenGeneratorType,
            state => state.TokenGeneratorType,
            (entry, state) => new GeneratorInstance(state, entry)));
        return store;
    }

    public bool TryGetInstance(TokenGeneratorType tokenGeneratorType, out GeneratorInstance outInstance)
    {
        var index = IndexOf(tokenGeneratorType);
        outInstance = index < 0 ? default : instanceList[index];
        return index >= 0;
    }

    /// <summary>Gives the generator of the state's type this state. False: there is none.</summary>
    public bool UpdateInstance(GeneratorStateDTO generatorStateDTO)
    {
        var index = IndexOf(generatorStateDTO.TokenGeneratorType);
        if (index >= 0) instanceList[index] = instanceList[index] with { state = generatorStateDTO };
        return index >= 0;
    }

    // Without a closure: the top bar asks in every frame.
    int IndexOf(TokenGeneratorType type)
    {
        for (var index = 0; index < Count; index++)
        {
            if (instanceList[index].settings.TokenGeneratorType == type) return index;
        }
        return -1;
    }
}

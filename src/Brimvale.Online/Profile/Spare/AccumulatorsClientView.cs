namespace BV;

/// <summary>How many tokens of each kind a view has last told the player.</summary>
public sealed class AccumulatorsClientView
{
    public readonly Dictionary<TokenGeneratorType, int> TypeToLastKnownAccumulator = [];

    public int GetAccumulated(TokenGeneratorType type) => TypeToLastKnownAccumulator.GetValueOrDefault(type);
    public void SetAccumulated(TokenGeneratorType type, int count) => TypeToLastKnownAccumulator[type] = count;

    public void Reset(GeneratorInstanceStore store)
    {
        TypeToLastKnownAccumulator.Clear();
        foreach (var generator in store.instanceList) SetAccumulated(generator.settings.TokenGeneratorType, generator.state.Accumulator);
    }
}

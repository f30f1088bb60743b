namespace BV;

/// <summary>How many tokens of each kind a view has last told the player.</summary>
public sealed class AccumulatorsClientView
{
    readonly Dictionary<TokenGeneratorType, int> lastKnown = [];

    public int GetAccumulated(TokenGeneratorType type) => lastKnown.GetValueOrDefault(type);
    public void SetAccumulated(TokenGeneratorType type, int count) => lastKnown[type] = count;

    public void Reset(GeneratorInstanceStore store)
    {
        lastKnown.Clear();
        foreach (var generator in store.instanceList) SetAccumulated(generator.state.TokenGeneratorType, generator.state.Accumulator);
    }
}

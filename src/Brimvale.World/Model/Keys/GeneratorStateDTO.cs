using System.Diagnostics.CodeAnalysis;

namespace BVModels;

public sealed class GeneratorStateDTO : IRecord<GeneratorStateDTO>
{
    public TokenGeneratorType TokenGeneratorType;
    /// <summary>The keys held.</summary>
    public int Accumulator;
    /// <summary>The point in time up to which whole periods have been credited.</summary>
    public long LastTimeGenerating;

    public static RecordLayout<GeneratorStateDTO> Layout => new()
    {
        r => ref r.TokenGeneratorType,
        r => ref r.Accumulator,
        r => ref r.LastTimeGenerating,
    };
}

public sealed class GeneratorStateStoreDTO : IRecord<GeneratorStateStoreDTO>
{
    public List<GeneratorStateDTO> StateList = [];

    public static RecordLayout<GeneratorStateStoreDTO> Layout => new() { r => ref r.StateList };

    public bool TryGetInstance(TokenGeneratorType tokenGeneratorType, [NotNullWhen(true)] out GeneratorStateDTO? outGeneratorStateDTO) =>
        (outGeneratorStateDTO = StateList.Find(state => state.TokenGeneratorType == tokenGeneratorType)) is not null;
}

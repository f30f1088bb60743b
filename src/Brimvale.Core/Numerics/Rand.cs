namespace KYR.Core;

/// <summary>
/// The simulation's only source of chance: xorshift32. Each owner has its own, and the order of its draws is part of the rules.
/// A seed of 0 stays 0 and always draws the lower bound.
/// </summary>
public sealed class Rand
{
    uint state;
    int min, max;

    public Rand(uint seed, int minVal, int maxVal) => Initialize(seed, minVal, maxVal);

    public Rand(int seed, int minVal, int maxVal) => Initialize(seed, minVal, maxVal);

    /// <summary>Draws in the seed's place. Null: whoever knows the seed knows every draw.</summary>
    public Func<uint>? Source { get; init; }

    public void Initialize(uint seed, int minVal, int maxVal)
    {
        state = seed;
        min = minVal;
        max = maxVal;
    }

    public void Initialize(int seed, int minVal, int maxVal) => Initialize((uint)seed, minVal, maxVal);

    /// <summary>How many states fall on each value of the range.</summary>
    public static long CalculateFactor(int min, int max) => max - min + 1 is var size and not 0 ? uint.MaxValue / (long)size : 1L << 32;

    public uint InternalNext()
    {
        if (Source is not null) return Source();
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state;
    }

    public int Next() => Next(min, max);

    /// <summary>Both bounds are included.</summary>
    public int Next(int min, int max)
    {
        var size = max - min + 1;
        var bucket = InternalNext() / CalculateFactor(min, max);
        return min + (int)(size > 0 && bucket >= size ? size - 1 : bucket);
    }
}

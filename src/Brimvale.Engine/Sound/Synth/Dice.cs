namespace Brimvale.Engine.Sound.Synth;

/// <summary>Small seeded random source: the same seed gives the same sound on every machine.</summary>
public struct Dice(uint seed)
{
    uint state = Mix(seed, 0x9E3779B9) | 1;

    public static uint Mix(uint a, uint b)
    {
        var h = a * 0x85EBCA6B ^ (b + 0x9E3779B9 + (a << 6) + (a >> 2));
        h ^= h >> 15;
        h *= 0x2C1B3C6D;
        return h ^ h >> 13;
    }

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / 2147483648f);
    }

    /// <summary>From 0 to 1.</summary>
    public float Share() => Next() * 0.5f + 0.5f;

    /// <summary>Near zero mostly, rarely beyond 1: the shape of human error.</summary>
    public float Human() => (Next() + Next() + Next()) * 0.6f;

    /// <summary><paramref name="centre"/> give or take a share of it.</summary>
    public float Around(float centre, float share) => centre * (1 + share * Next());
}

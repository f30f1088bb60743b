namespace Brimvale.Engine.Sound.Sketches;

/// <summary>What makes one version of a sound differ from the next.</summary>
/// <param name="Pitch">Factor near 1 for everything that has a pitch but plays no melody.</param>
/// <param name="Pace">Factor near 1 for lengths.</param>
public readonly record struct Variation(int Index, uint Seed, float Pitch, float Pace)
{
    /// <summary>Spreads the versions evenly, so that no two are alike by chance.</summary>
    public static Variation Number(int index, int count, uint seed, float semitones)
    {
        var place = count == 1 ? 0 : 2f * index / (count - 1) - 1;
        var pace = count == 1 ? 0 : 2f * (index * 2 % count) / count - 1;
        return new Variation(index, seed + (uint)index * 7919, MathF.Pow(2, place * semitones / 12), 1 + 0.08f * pace);
    }
}

using System.Text.Json.Serialization;

namespace KYR.Core;

/// <summary>A range that includes both of its ends.</summary>
public abstract class MinMaxRange<T> : ICloneable where T : struct, IComparable<T>
{
    public T rangeStart;
    public T rangeEnd;

    /// <summary>A value drawn from the process's generator. The simulation uses <see cref="Roll"/> with its own.</summary>
    [JsonIgnore]
    public abstract T Value { get; }

    [JsonIgnore]
    public abstract T rangeMiddle { get; }

    public T Roll(Func<T, T, T> MinMaxInclusiveRandomFunction) => MinMaxInclusiveRandomFunction(rangeStart, rangeEnd);

    public bool IsInRange(T value) => rangeStart.CompareTo(value) <= 0 && value.CompareTo(rangeEnd) <= 0;

    public object Clone() => MemberwiseClone();

    public override string ToString() => $"MinMaxRange({rangeStart}, {rangeEnd})";
}

public sealed class MinMaxRange() : MinMaxRange<float>
{
    public MinMaxRange(float start, float end) : this() => (rangeStart, rangeEnd) = (start, end);

    [JsonIgnore]
    public override float Value => CoreMath.Lerp(rangeStart, rangeEnd, Random.Shared.NextSingle());

    [JsonIgnore]
    public override float rangeMiddle => rangeStart + (rangeEnd - rangeStart) * 0.5f;
}

public sealed class MinMaxRangeInt() : MinMaxRange<int>
{
    public MinMaxRangeInt(int start, int end) : this() => (rangeStart, rangeEnd) = (start, end);

    [JsonIgnore]
    public override int Value => Random.Shared.Next(rangeStart, rangeEnd + 1);

    [JsonIgnore]
    public override int rangeMiddle => rangeStart + (rangeEnd - rangeStart) / 2;
}

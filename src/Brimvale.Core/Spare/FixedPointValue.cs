/*
 * Does arithmetic on a long whose upper 32 bits are the whole part and whose lower 32 bits are the
 * fraction.
 */
namespace KYR.Core;

/// <summary>A signed number with 32 binary places. The whole part is the floor, so the fraction is never negative.</summary>
public readonly record struct FixedPointValue(long rawValue)
{
    public const int Q = 32;

    const double One = 1L << Q;

    public static FixedPointValue FromWholeInt(int value) => new((long)value << Q);
    /// <summary>
    /// decimalPart is the raw lower half, not decimal digits: one half is the single bit 1 &lt;&lt;
    /// 31.
    /// </summary>
    public static FixedPointValue FromWholeAndDecimalParts(int wholePart, int decimalPart) =>
        new(CoreMath.IntsToLong(decimalPart, wholePart));
    public static FixedPointValue FromFloat(float value) => new((long)(value * One));

    public static FixedPointValue operator +(FixedPointValue lhs, FixedPointValue rhs) => new(lhs.rawValue + rhs.rawValue);
    public static FixedPointValue operator -(FixedPointValue lhs, FixedPointValue rhs) => new(lhs.rawValue - rhs.rawValue);
    /// <summary>
    /// The raw product carries 64 binary places and can outgrow a long, hence Int128 before
    /// shifting back.
    /// </summary>
    public static FixedPointValue operator *(FixedPointValue lhs, FixedPointValue rhs) =>
        new((long)((Int128)lhs.rawValue * rhs.rawValue >> Q));
    /// <summary>
    /// Shifting before dividing keeps 32 places in the quotient. A zero divisor throws.
    /// </summary>
    public static FixedPointValue operator /(FixedPointValue lhs, FixedPointValue rhs) =>
        new((long)(((Int128)lhs.rawValue << Q) / rhs.rawValue));

    /// <summary>
    /// The shift rounds down: -1.5 gives -2, with a fraction of 0.5.
    /// </summary>
    public int Floor() => (int)(rawValue >> Q);
    public int ToInt() => Floor();
    public int RawIntegerValue() => Floor();
    public uint RawDecimalValue() => (uint)rawValue;
    public float DecimalValue() => (float)(RawDecimalValue() / One);
    public float FloatValue() => (float)(rawValue / One);

    public override string ToString() => RawDecimalValue() == 0 ? $"{Floor()}" : $"{FloatValue()}";
}

using System.Security.Cryptography;

namespace Brimvale.Server;

/// <summary>
/// Chance from the system's secure source, for whatever a player can win and for ids that others see. The usual generator betrays what it
/// will draw next to whoever has seen a few of its numbers.
/// </summary>
public sealed class SecureRandom : Random
{
    const int BitsOfDouble = 53;

    public static readonly SecureRandom Source = new();

    // The other draws are made of these.
    public override int Next() => Next(0, int.MaxValue);

    public override int Next(int minValue, int maxValue) =>
        minValue == maxValue ? minValue : RandomNumberGenerator.GetInt32(minValue, maxValue);

    public override void NextBytes(byte[] buffer) => RandomNumberGenerator.Fill(buffer);
    public override void NextBytes(Span<byte> buffer) => RandomNumberGenerator.Fill(buffer);

    protected override double Sample()
    {
        Span<byte> bytes = stackalloc byte[sizeof(ulong)];
        RandomNumberGenerator.Fill(bytes);
        return (BitConverter.ToUInt64(bytes) >> (64 - BitsOfDouble)) / (double)(1UL << BitsOfDouble);
    }
}

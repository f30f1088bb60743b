using System.Globalization;
using System.Numerics;
using System.Security.Cryptography;

namespace Brimvale.Harness;

/// <summary>
/// ECDSA on the curve P-256 by the textbook, for trials under Wine, which has none of its own. Never for players: the time that it takes
/// betrays the key.
/// </summary>
public sealed class PlainKey : ECDsa
{
    const int Size = 32;

    static readonly BigInteger
        Prime = Parse("ffffffff00000001000000000000000000000000ffffffffffffffffffffffff"),
        Order = Parse("ffffffff00000000ffffffffffffffffbce6faada7179e84f3b9cac2fc632551");

    static readonly Point Base = new(
        Parse("6b17d1f2e12c4247f8bce6e563a440f277037d812deb33a0f4a13945d898c296"),
        Parse("4fe342e2fe1a7f9b8ee7eb4a7c0f9e162bce33576b315ececbb6406837bf51f5"));

    BigInteger secret;
    Point? open;

    /// <param name="X">Both of the curve's numbers; no point at all is its zero.</param>
    sealed record Point(BigInteger X, BigInteger Y);

    public override int KeySize => 8 * Size;

    public override void GenerateKey(ECCurve curve)
    {
        secret = Draw();
        open = Multiply(secret, Base);
    }

    public override ECParameters ExportParameters(bool includePrivateParameters) => new()
    {
        Curve = ECCurve.NamedCurves.nistP256,
        Q = new() { X = Bytes(open!.X), Y = Bytes(open.Y) },
        D = includePrivateParameters ? Bytes(secret) : null,
    };

    public override void ImportParameters(ECParameters parameters)
    {
        secret = Number(parameters.D);
        open = parameters.Q.X is { } x ? new(Number(x), Number(parameters.Q.Y)) : Multiply(secret, Base);
    }

    public override byte[] SignHash(byte[] hash)
    {
        var once = Draw();
        var first = Multiply(once, Base)!.X % Order;
        var second = Invert(once, Order) * (Number(hash) + first * secret) % Order;
        return [.. Bytes(first), .. Bytes(second)];
    }

    public override bool VerifyHash(byte[] hash, byte[] signature)
    {
        if (signature.Length != 2 * Size) return false;
        BigInteger first = Number(signature[..Size]), inverse = Invert(Number(signature[Size..]), Order);
        var sum = Add(Multiply(Number(hash) * inverse % Order, Base), Multiply(first * inverse % Order, open));
        return sum is not null && sum.X % Order == first;
    }

    static Point? Multiply(BigInteger times, Point? point)
    {
        Point? sum = null;
        for (; !times.IsZero; times >>= 1, point = Add(point, point))
            if (!times.IsEven) sum = Add(sum, point);
        return sum;
    }

    static Point? Add(Point? one, Point? other)
    {
        if (one is null || other is null) return one ?? other;
        if (one.X == other.X && one.Y != other.Y) return null;
        var slope = one.X == other.X
            ? (3 * one.X * one.X - 3) * Invert(2 * one.Y, Prime)
            : (other.Y - one.Y) * Invert(other.X - one.X, Prime);
        var x = Within(slope * slope - one.X - other.X);
        return new(x, Within(slope * (one.X - x) - one.Y));
    }

    static BigInteger Within(BigInteger number) => (number % Prime + Prime) % Prime;
    static BigInteger Invert(BigInteger number, BigInteger prime) => BigInteger.ModPow((number % prime + prime) % prime, prime - 2, prime);
    static BigInteger Draw() => Number(RandomNumberGenerator.GetBytes(Size)) % (Order - 1) + 1;
    static BigInteger Number(byte[]? bytes) => new(bytes, isUnsigned: true, isBigEndian: true);
    static BigInteger Parse(string digits) => BigInteger.Parse("0" + digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    static byte[] Bytes(BigInteger number)
    {
        var bytes = number.ToByteArray(isUnsigned: true, isBigEndian: true);
        return [.. new byte[Size - bytes.Length], .. bytes];
    }
}

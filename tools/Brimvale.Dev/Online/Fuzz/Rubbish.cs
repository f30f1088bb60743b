namespace Brimvale.Dev.Online;

static class Rubbish
{
    public static Random Dice => Random.Shared;

    public static T Any<T>(IReadOnlyList<T> choices) => choices[Dice.Next(choices.Count)];

    public static byte[] Noise(int mostBytes)
    {
        var bytes = new byte[1 + Dice.Next(mostBytes)];
        Dice.NextBytes(bytes);
        return bytes;
    }

    /// <summary>Cut short, made longer, changed in a few places, or now and then as it was.</summary>
    public static byte[] Spoil(byte[] original)
    {
        var bytes = Dice.Next(4) switch
        {
            0 => original[..(1 + Dice.Next(original.Length))],
            1 => [.. original, .. Noise(64)],
            _ => [.. original],
        };
        for (var changes = Dice.Next(4); changes > 0; changes--)
            bytes[Dice.Next(bytes.Length)] = Any([(byte)Dice.Next(256), (byte)0, (byte)0xFF, (byte)0xDD]);
        return bytes;
    }
}

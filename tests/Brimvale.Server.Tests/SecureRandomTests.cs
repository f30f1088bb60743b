namespace Brimvale.Server.Tests;

public sealed class SecureRandomTests
{
    [Fact]
    public void Every_kind_of_draw_keeps_to_its_range_and_reaches_all_of_it()
    {
        const int Draws = 2000;
        var luck = SecureRandom.Source;
        Func<double>[] kinds =
        [
            () => luck.Next(6) / 6.0, () => (luck.Next(-3, 3) + 3) / 6.0, () => luck.NextInt64(6) / 6.0, luck.NextDouble,
            () => luck.Next() / (double)int.MaxValue, () => luck.NextInt64(1, long.MaxValue) / (double)long.MaxValue,
        ];
        foreach (var draw in kinds)
        {
            var drawn = Enumerable.Range(0, Draws).Select(_ => draw()).ToList();
            Assert.All(drawn, value => Assert.InRange(value, 0, 1));
            for (var sixth = 0; sixth < 6; sixth++)
                Assert.InRange(drawn.Count(value => (int)(value * 6 + 1e-9) == sixth), Draws / 6 * 0.7, Draws / 6 * 1.3);
        }
    }
}

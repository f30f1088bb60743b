namespace Brimvale.Engine.Tests.Storage;

public sealed class BatteryTests
{
    [Theory]
    [InlineData("BAT0", "57\n", 57)]
    [InlineData("AC", "57\n", Battery.None)]
    [InlineData("BAT0", "?", Battery.None)]
    public void Only_a_battery_has_a_charge(string device, string charge, int percent)
    {
        var folder = Directory.CreateTempSubdirectory();
        Directory.CreateDirectory(Path.Combine(folder.FullName, device));
        File.WriteAllText(Path.Combine(folder.FullName, device, "capacity"), charge);
        Assert.Equal(percent, Battery.PercentIn(folder.FullName));
        folder.Delete(recursive: true);
        Assert.Equal(Battery.None, Battery.PercentIn(folder.FullName));
    }
}

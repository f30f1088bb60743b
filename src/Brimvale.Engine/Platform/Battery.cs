using System.Runtime.InteropServices;

namespace Brimvale.Engine;

public static class Battery
{
    public const int None = -1;

    /// <summary>How full it is; <see cref="None"/> without one, or where the system does not say.</summary>
    public static int Percent => OperatingSystem.IsWindows() ? AskWindows() : PercentIn("/sys/class/power_supply");

    /// <summary>Linux has a folder there for each battery and each plug.</summary>
    public static int PercentIn(string folder)
    {
        try
        {
            return Directory.EnumerateDirectories(folder, "BAT*").Select(battery => int.Parse(File.ReadAllText($"{battery}/capacity")))
                .FirstOrDefault(None);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or FormatException)
        {
            return None;
        }
    }

    static int AskWindows()
    {
        return GetSystemPowerStatus(out var status) && status.BatteryLifePercent <= 100 ? status.BatteryLifePercent : None;

        [DllImport("kernel32")]
        static extern bool GetSystemPowerStatus(out PowerStatus status);
    }

    struct PowerStatus
    {
        public byte ACLineStatus, BatteryFlag, BatteryLifePercent, SystemStatusFlag;
        public int BatteryLifeTime, BatteryFullLifeTime;
    }
}

namespace Brimvale.Engine;

/// <summary>What a routine can wait for; asked once a frame, from the frame after the yield on.</summary>
public interface IWait
{
    bool KeepWaiting { get; }
}

public static class Wait
{
    /// <summary>Resumes after the frame is drawn.</summary>
    public static object EndOfFrame { get; } = new();

    /// <summary>Game time, counted from this call.</summary>
    public static IWait Seconds(float seconds) => Reaching(Time.ExactNow + seconds, static () => Time.ExactNow);

    /// <summary>Runs on while the game is paused.</summary>
    public static IWait RealSeconds(float seconds) => Reaching(Time.ExactRealNow + seconds, static () => Time.ExactRealNow);

    /// <summary>For a loop, which may yield the same one again and again: it ends once in so many seconds of game time.</summary>
    public static IWait Every(float seconds) => new Beat(seconds);

    public static IWait Until(Func<bool> condition) => new Condition(condition, endsOn: true);
    public static IWait While(Func<bool> condition) => new Condition(condition, endsOn: false);

    static IWait Reaching(double end, Func<double> clock) => Until(() => clock() + Time.Tolerance >= end);

    sealed class Beat(float seconds) : IWait
    {
        double due = Time.ExactNow + seconds;

        public bool KeepWaiting
        {
            get
            {
                if (Time.ExactNow + Time.Tolerance < due) return true;
                due = Time.ExactNow + seconds;
                return false;
            }
        }
    }

    sealed class Condition(Func<bool> test, bool endsOn) : IWait
    {
        public bool KeepWaiting => test() != endsOn;
    }
}

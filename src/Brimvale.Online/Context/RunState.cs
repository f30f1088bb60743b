namespace Brimvale.Online;

/// <summary>Where the game stands, as far as the online layer must know: for the tutorial and the start-up to write.</summary>
public static class RunState
{
    static RunState() => FrameLoop.Resetting += () =>
    {
        CurrentlyInOnBoarding = false;
        GameLoadCpt = 0;
        SessionIsCounted = false;
    };

    /// <summary>The tutorial is running, and decides itself what of the HUD is shown.</summary>
    public static bool CurrentlyInOnBoarding { get; set; }

    /// <summary>How often the game has begun to load since its launch.</summary>
    public static int GameLoadCpt { get; set; }

    /// <summary>A restart is no new session.</summary>
    public static bool SessionIsCounted { get; set; }
}

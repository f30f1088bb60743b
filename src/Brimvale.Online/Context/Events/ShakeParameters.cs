namespace KYR;

public sealed class ShakeParameters
{
    /// <summary>Milliseconds for one pass of the curves.</summary>
    public required int duration { get; init => field = Math.Max(0, value); }
    public required AnimationCurve verticalMove, horizontalMove;
    /// <summary>The amplitudes, drawn once for each shake.</summary>
    public required MinMaxRange verticalRange, horizontalRange;
    /// <summary>Milliseconds; above 0 the pass repeats after this pause, until it is stopped.</summary>
    public int delayBeforeRepeat;
}

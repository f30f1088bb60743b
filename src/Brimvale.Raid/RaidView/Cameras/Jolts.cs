namespace BV;

/// <summary>How hard the camera can be shaken.</summary>
public static class Jolts
{
    public static readonly ShakeParameters Breath = Jolt(200, 0.045f), Knock = Jolt(220, 0.07f);
    public static readonly ShakeParameters Thump = Jolt(300, 0.10f), Quake = Jolt(650, 0.20f);

    /// <summary>One kick and its dying echoes.</summary>
    static ShakeParameters Jolt(int milliseconds, float metres) => new()
    {
        duration = milliseconds,
        verticalMove = new(new(0, 0.6f), new(0.15f, 1), new(0.45f, -0.55f), new(0.75f, 0.2f), new(1, 0)),
        horizontalMove = new(new(0, 0), new(0.3f, 1), new(0.65f, -0.4f), new(1, 0)),
        verticalRange = new(metres * 0.8f, metres),
        horizontalRange = new(-metres * 0.7f, metres * 0.7f),
    };
}

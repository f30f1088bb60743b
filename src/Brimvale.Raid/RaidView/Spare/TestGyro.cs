namespace BV;

public interface IGyroscope
{
    bool Enabled { get; set; }

    /// <summary>Right-handed, as sensors report it.</summary>
    Quaternion Attitude { get; }
}

/// <summary>Sways its node with the tilt of the device.</summary>
/// <param name="gyro">null: the device has none, as no desktop does, and the node drifts to its parent's origin.</param>
public sealed class TestGyro(IGyroscope? gyro = null) : KYRMono
{
    public float factorX = 100, factorY = 100, clampX = 150, clampY = 150, lerpFactor = 1;

    protected override void OnStart() => gyro?.Enabled = true;

    protected override void OnDisable() => gyro?.Enabled = false;

    protected override void Step()
    {
        var tilt = gyro?.Attitude ?? Quaternion.Identity;
        var goal = new Vector3(
            Math.Clamp((tilt.X - tilt.Y) * factorX, -clampX, clampX), Math.Clamp((tilt.X + tilt.Y) * factorY, -clampY, clampY), 0);
        Place.LocalPosition = Vector3.Lerp(Place.LocalPosition, goal, Math.Clamp(Time.Delta * lerpFactor, 0, 1));
    }
}

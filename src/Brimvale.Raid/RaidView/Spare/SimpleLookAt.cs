using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>Keeps its node turned towards another; by default towards the camera that was the main one at its creation.</summary>
public sealed class SimpleLookAt : Component
{
    public SceneNode? target;
    public bool lookAtMainCamera = true;
    /// <summary>Turns about the vertical only.</summary>
    public bool lockYRotation;

    public void GetCameraTarget() => target = Camera.Main?.Place;

    public void LookAtTarget()
    {
        if (target.Exists()) Place.LookAt(lockYRotation ? target.Position with { Y = Place.Position.Y } : target.Position);
    }

    protected override void OnCreate()
    {
        if (!target.Exists() && lookAtMainCamera) GetCameraTarget();
    }

    protected override void Step() => LookAtTarget();
}

/// <summary>Holds its node at a rotation, whatever its parents do.</summary>
public sealed class ForceRotation : Component
{
    public bool isLocalRotation;
    public Vector3 targetRotation;

    protected override void Step()
    {
        if (isLocalRotation) Place.LocalRotation = Rotations.Euler(targetRotation);
        else Place.Rotation = Rotations.Euler(targetRotation);
    }
}

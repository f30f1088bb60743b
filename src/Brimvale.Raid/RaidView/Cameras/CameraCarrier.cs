using System.Diagnostics.CodeAnalysis;

namespace BV;

/// <summary>
/// Carries the game camera on its node while it holds the token. The node must not be turned: the camera itself gets the rotation.
/// </summary>
public abstract class CameraCarrier : KYRMono
{
    protected GameCamera? gameCamera;
    protected Vector3 desiredPosition;
    protected Quaternion desiredRotation;

    [MemberNotNullWhen(true, nameof(gameCamera))]
    protected bool HoldsCamera => gameCamera.Exists() && gameCamera.IsOwnedBy(this);

    protected override LateOrder LateOrder => LateOrder.Cameras;

    public void CheckGameCameraOwnership()
    {
        if (!gameCamera.Exists() || gameCamera.IsOwnedBy(this)) return;
        gameCamera.SetOwner(this);
        gameCamera.SetParent(this, Node, worldPositionStays: false);
        gameCamera.SetLocalPosition(this, Vector3.Zero);
    }

    public void ApplyDesiredPositionAndRotation()
    {
        Place.Position = desiredPosition;
        gameCamera?.SetLocalRotation(this, desiredRotation);
    }

    public void OnEndGame()
    {
        SingletonBVAPI.UnregisterFromAllEvents(this);
        if (HoldsCamera) gameCamera.SetOwner(null);
    }

    protected override void OnEnable()
    {
        this.Listen(SingletonBVAPI.Events.endGame, OnEndGame);
        gameCamera = GameCamera.Instance;
        desiredPosition = Vector3.Zero;
        desiredRotation = Quaternion.Identity;
    }

    protected override void OnDisable() => OnEndGame();
}

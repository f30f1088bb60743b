using Brimvale.Engine.Rendering;
using Brimvale.Engine.Ui;

namespace KYR;

/// <summary>Finds on a view, such as a <see cref="CameraView"/>, what stands in the scene that it shows.</summary>
public sealed class SetupRenderTexture(Camera renderingCamera) : KYRMono
{
    public RectNode ImageTransform => (RectNode)Node;

    /// <summary>null until the view has had a frame to make it.</summary>
    public OffscreenPicture? GetRenderTexture() => renderingCamera.Picture;

    public (int Width, int Height) GetSize() => ((int)ImageTransform.Size.X, (int)ImageTransform.Size.Y);

    /// <summary>In the window's pixels; what the camera does not see lies on the nearest edge.</summary>
    public Vector2 GetWorldPositionInImage(Vector3 position)
    {
        var share = renderingCamera.WorldToScreenPoint(position).AsVector2() / renderingCamera.PixelSize;
        return ImageTransform.ToWorld(ImageTransform.Rect.At(Vector2.Clamp(share, Vector2.Zero, Vector2.One)));
    }

    /// <summary>Along the camera's own axes.</summary>
    public Vector3 GetWorldNormalInImage(Vector3 normal) =>
        Vector3.Transform(normal, Quaternion.Conjugate(renderingCamera.Place.Rotation));

    /// <returns>From 1, when it faces the camera, to -1, its back.</returns>
    public float GetFacingCameraFactor(SceneNode thing) =>
        Vector3.Dot(Vector3.Normalize(renderingCamera.Place.Position - thing.Position), thing.Forward);
}

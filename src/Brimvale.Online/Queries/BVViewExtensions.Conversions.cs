using System.Numerics;

namespace BV;

// From the game's values to the engine's, and back.
public static partial class BVViewExtensions
{
    public static Vector3 ToVector3(this MyVector3 v) => new(v.x, v.y, v.z);
    public static MyVector3 ToMyVector3(this Vector3 v) => new(v.X, v.Y, v.Z);
    public static Vector3i ToGameWorld(this Vector3 v) => v.ToMyVector3().ToGameWorld();
    public static Vector3i ToVector3i(this Vector3Int v) => new(v.x, v.y, v.z);

    /// <summary>Clear for one with a component outside 0 to 255.</summary>
    public static Color ToEngineColor(this BVModels.ColorPalette.Color color) =>
        color is { r: >= 0 and <= 255, g: >= 0 and <= 255, b: >= 0 and <= 255, a: >= 0 and <= 255 }
            ? new(color.r / 255f, color.g / 255f, color.b / 255f, color.a / 255f)
            : Color.Clear;
}

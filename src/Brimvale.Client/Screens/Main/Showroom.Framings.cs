namespace BV.UI;

/// <summary>The camera's pose for one shape of window. Its aspect is <paramref name="ratio"/>.X / .Y.</summary>
public readonly record struct RatioAnchor(Vector2 ratio, Vector3 position, Vector3 rotation, int FOV)
{
    public float Aspect => ratio.X / ratio.Y;
}

public readonly record struct RatioAnchorData(Vector3 position, Vector3 rotation, float FOV)
{
    public static RatioAnchorData Lerp(RatioAnchorData from, RatioAnchorData to, float t) => new(
        Vector3.Lerp(from.position, to.position, t), Vector3.Lerp(from.rotation, to.rotation, t), float.Lerp(from.FOV, to.FOV, t));
}

public sealed class CameraAnchor
{
    public CameraAnchor(string anchorName, params List<RatioAnchor> ratioAnchors)
    {
        this.anchorName = anchorName;
        this.ratioAnchors = ratioAnchors;
        SortRatioAnchors();
    }

    public string anchorName { get; }
    public List<RatioAnchor> ratioAnchors { get; }

    /// <summary>Between the first two shapes that a window lies between.</summary>
    public RatioAnchorData GetAspectAnchor(float aspect)
    {
        if (ratioAnchors.Count == 0) return new(Vector3.Zero, Vector3.Zero, 40);
        var index = GetRatioIndexFromAspect(aspect);
        var from = ratioAnchors[index];
        if (index == ratioAnchors.Count - 1) return Data(from);
        var to = ratioAnchors[index + 1];
        return RatioAnchorData.Lerp(Data(from), Data(to), Math.Clamp((aspect - from.Aspect) / (to.Aspect - from.Aspect), 0, 1));

        static RatioAnchorData Data(RatioAnchor anchor) => new(anchor.position, anchor.rotation, anchor.FOV);
    }

    int GetRatioIndexFromAspect(float aspect) => Math.Max(0, ratioAnchors.FindIndex(anchor => anchor.Aspect < aspect));

    void SortRatioAnchors() => ratioAnchors.Sort(static (a, b) => a.Aspect.CompareTo(b.Aspect));
}

/// <param name="cameraGroupAnchor">Where the camera's group stands: turned, it leads the camera round the hero.</param>
public sealed record PageAnchor(CameraAnchor cameraGroupAnchor, int defaultCameraAnchorID);

public sealed partial class Showroom
{
    static readonly Vector2 Portrait = new(9, 16), Landscape = new(16, 9);

    /// <summary>What each page's picture is composed around: the hero's belt. The stage's pictures have it in their middle, too.</summary>
    static readonly Vector3 Subject = new(0, 0.72f, 0);

    static List<CameraAnchor> cameraAnchors { get; } =
    [
        new("Home", Shot(Portrait, 60), Shot(Landscape, 50, distance: 7.8f)),
        new("Default", Shot(Portrait, 180), Shot(Landscape, 180)),
        new("SpellsView", Shot(Portrait, 270), Shot(Landscape, 270, distance: 7.8f)),
        new("EquipmentsView", Shot(Portrait, 270), Shot(Landscape, 270, distance: 7.8f)),
        new("EquipmentsExpanded", Shot(Portrait, 420), Shot(Landscape, 400, distance: 7.4f)),
    ];

    static readonly CameraAnchor FromTheFront = Group("Front", 0), FromHisShield = Group("Shield", -20);

    /// <summary>In the order of the pages; the pages behind these do as the last one does.</summary>
    static List<PageAnchor> pageAnchors { get; } = [new(FromHisShield, 1), new(FromHisShield, 1), new(FromTheFront, 0)];

    static CameraAnchor Group(string name, float yaw) => new(name, new RatioAnchor(Portrait, Vector3.Zero, new(0, yaw, 0), 40));

    /// <param name="above">How far above the window's middle the hero's belt is, in units of a window 1920 high.</param>
    static RatioAnchor Shot(Vector2 ratio, float above, float distance = 8.1f)
    {
        const float Elevation = 9;
        const int Lens = 39;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Elevation));
        var tilt = MathF.Atan(above / (Screen.Reference.Y / 2) * HalfView(Lens));
        return new(ratio, Subject + distance * new Vector3(0, sin, -cos), new(Elevation + float.RadiansToDegrees(tilt), 0, 0), Lens);
    }

    /// <summary>Half the height that is seen one metre away.</summary>
    static float HalfView(float lens) => MathF.Tan(float.DegreesToRadians(lens / 2));
}

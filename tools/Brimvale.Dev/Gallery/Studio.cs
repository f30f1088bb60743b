using Brimvale.Art.Arenas;
using Brimvale.Art.Colors;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using Brimvale.Engine.Rendering;

namespace Brimvale.Dev.Gallery;

/// <summary>Sets, cameras and small motors for the exhibits that are three-dimensional.</summary>
public static class Studio
{
    /// <summary>A plain floor under a plain sky. The option <c>--profile full</c> shows any set as a graphics card would.</summary>
    public static void Neutral(Arguments arguments, int floor = 0xA8B0A8, int haze = 0xB0BEBE)
    {
        ChooseProfile(arguments);
        var fog = Palette.Hex(haze);
        var ground = new MeshBuilder();
        Lighting.Current = new() { Fog = fog, FogTowardsSun = fog, FogStart = 20, FogEnd = 60, Sky = new(fog * 0.6f) };
        ground.Color(Palette.Hex(floor)).Surface(0, 0.25f).Grid(40, 12, OnDisc, 80, closed: false);
        new SceneNode("Floor").Attach(new MeshRenderer(new(new(ground)), Material.Backdrop));

        static Vector3 OnDisc(float u, float v) =>
            new Vector3(MathF.Sin(-u * MathF.Tau), 0, MathF.Cos(u * MathF.Tau)) * (0.01f + 70 * v * v);
    }

    public static void Set(Arguments arguments, Arena arena)
    {
        ChooseProfile(arguments);
        Lighting.Current = arena.Lighting;
        arena.Load().GetAwaiter().GetResult().Instantiate();
    }

    public static Camera Camera(Vector3 from, Vector3 to, float fieldOfView = 50)
    {
        var node = new SceneNode("Camera") { Position = from, Forward = to - from };
        return node.Attach(new Camera { FieldOfView = fieldOfView, PostProcessing = new() });
    }

    /// <summary>A figure that plays one clip over and over; at yaw 180 it faces a camera that looks along +z.</summary>
    public static Figure Show(FigureKind kind, Clip clip, Vector3 at, float yaw = 180, float headStart = 0)
    {
        var figure = Figure.Create(kind);
        figure.Place.Position = at;
        figure.Place.Rotation = Rotations.Euler(0, yaw, 0);
        float round = clip.Loops ? clip.Seconds : clip.Seconds * 1.5f;
        EachFrame(() => figure.Apply(clip.Sample((Time.Now + headStart) % round)));
        return figure;
    }

    public static void EachFrame(Action step) => new Node(nameof(Motor)).Attach(new Motor(step));

    /// <summary>Calls at once, and then at every interval.</summary>
    public static void Every(float seconds, Action act)
    {
        float next = 0;
        EachFrame(() =>
        {
            if (Time.Now < next) return;
            next += seconds;
            act();
        });
    }

    public static void ChooseProfile(Arguments arguments)
    {
        if (arguments.Text("profile") is not { } asked) return;
        RenderQuality.Current.Forced = Enum.TryParse<RenderProfile>(asked, true, out var profile)
            ? profile
            : throw new UsageException("The profile is light or full.");
    }

    sealed class Motor(Action step) : Component
    {
        protected override void Step() => step();
    }
}

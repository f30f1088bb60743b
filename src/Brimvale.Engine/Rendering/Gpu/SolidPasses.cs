using System.Runtime.InteropServices;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using Raylib_cs;
using Color = KYR.Core.Color;
using Mesh = Brimvale.Engine.Geometry.Mesh;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>
/// Draws the meshes of one view: into the shadow map, then the opaque ones with their outlines, later the see-through ones.
/// </summary>
sealed class SolidPasses(MeshStore meshes, FrameUniforms frame) : IDisposable
{
    const int CullFront = 0, CullBack = 1;
    /// <summary>Room for the wind and for outlines.</summary>
    const float BoundsMargin = 0.2f;
    /// <summary>In triangles.</summary>
    const int FirstHelping = 1000;
    const float LeastOpacityWithShadow = 0.5f, LongestShadow = 2 * ShadowMap.HalfDepth, ThroughEffects = 0.8f;

    static readonly Vector4[] RigidBones = [.. Enumerable.Range(0, Skeleton.Count * 3).Select(row => Vector4.Zero.WithElement(row % 3, 1))];

    /// <summary>By <see cref="Shading"/>.</summary>
    readonly ShaderProgram[] lit =
    [
        new("body.vert", "figure.frag", "FIGURE"),
        new("body.vert", "scenery.frag"),
        new("body.vert", "scenery.frag", "GROUND"),
        new("body.vert", "leaf.frag", "LEAF"),
        new("body.vert", "liquid.frag", "LEAF", "LIQUID"),
    ];
    readonly ShaderProgram outline = new("body.vert", "outline.frag", "FIGURE", "OUTLINE");
    readonly ShaderProgram contour = new("body.vert", "outline.frag", "FIGURE", "OUTLINE", "CONTOUR");
    readonly ShaderProgram figureDepth = new("body.vert", "depth.frag", "DEPTH", "FIGURE"),
        sceneryDepth = new("body.vert", "depth.frag", "DEPTH");

    readonly List<Item> casters = [], opaque = [], seeThrough = [], marked = [];
    ShaderProgram? inUse;

    /// <summary>Picks what the camera and the sun see.</summary>
    public void Gather(List<MeshRenderer> renderers, Camera camera, in Matrix4x4 toSun, Vector3 sunDirection, bool fullMeshes)
    {
        casters.Clear();
        opaque.Clear();
        seeThrough.Clear();
        marked.Clear();
        var stage = Stage.Of(camera.Node);
        var view = camera.ViewProjection;
        var eye = camera.Place.Position;
        var shadow = -sunDirection * LongestShadow;
        foreach (var renderer in renderers)
        {
            float opacity = renderer.Overrides.Opacity;
            if (renderer.Model is not { } model || opacity <= 0 || Stage.Of(renderer.Node) != stage) continue;
            var mesh = fullMeshes ? model.Full : model.Light;
            if (mesh.TriangleCount == 0) continue;
            var bounds = renderer.BoundsOf(mesh).Transformed(renderer.Placement).Grown(BoundsMargin);
            if (renderer.Material.CastsShadow && opacity >= LeastOpacityWithShadow && model.Shade is not { TriangleCount: 0 }
                && Reaches(bounds, toSun) && Reaches(bounds, view, shadow))
                casters.Add(new(renderer, model.Shade ?? model.Light, 0, default));
            if (!Reaches(bounds, view)) continue;
            var item = new Item(renderer, renderer.Shaped(mesh), bounds.DistanceSquared(eye), renderer.Placement.Translation - eye);
            (opacity < 1 ? seeThrough : opaque).Add(item);
            if (item.IsMarked) marked.Add(item);
        }
        // PERF: what is hidden by things drawn earlier is never shaded, so near comes before far and the ground last.
        opaque.Sort(static (a, b) => a.Rank != b.Rank ? a.Rank - b.Rank : a.Distance.CompareTo(b.Distance));
        seeThrough.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        marked.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
    }

    public void DrawShadows()
    {
        inUse = null;
        foreach (var item in casters) Draw(item, item.Shading == Shading.Figure ? figureDepth : sceneryDepth);
    }

    /// <param name="isPortrait">Figures fill the picture.</param>
    public void DrawOpaque(bool isPortrait)
    {
        inUse = null;
        int figures = opaque.FindLastIndex(static item => item.Shading == Shading.Figure) + 1;
        // PERF: the outlines' hulls hide as much as the figures will, for less.
        if (isPortrait) DrawOutlines();
        // PERF: while this thread describes triangles, the other cores should always have some to paint: first a little, then more, and
        // with the last of the scenery, which is most of the picture, enough until the figures are described.
        for (int i = figures, triangles = 0, helping = FirstHelping; i < opaque.Count; i++)
        {
            DrawLit(opaque[i]);
            triangles += opaque[i].Mesh.TriangleCount;
            if (triangles < helping) continue;
            Window.StartPainting();
            triangles = 0;
            helping *= 2;
        }
        if (figures > 0 && figures < opaque.Count) Window.StartPainting();
        for (int i = 0; i < figures; i++) DrawLit(opaque[i]);
        if (isPortrait) return;
        DrawOutlines();
        Window.StartPainting();

        void DrawOutlines()
        {
            for (int i = 0; i < figures; i++) DrawOutline(opaque[i]);
        }
    }

    /// <summary>Over the effects: figures that stand out once more, so that these only tinge them, and then the contours.</summary>
    public void DrawContours()
    {
        inUse = null;
        foreach (var item in marked)
            if (!item.StandsOut) Draw(item, contour);
            else if (item.Renderer.Overrides.Opacity >= 1)
                Draw(item, lit[(int)item.Shading], ThroughEffects * item.Renderer.Overrides.Contour.a);

        for (int first = 0, next; first < marked.Count; first = next)
        {
            float depth = marked[first].Depth;
            for (next = first; next < marked.Count && marked[next].Depth == depth;) next++;
            if (!marked[first].StandsOut) continue;
            var parts = CollectionsMarshal.AsSpan(marked)[first..next];
            // The line lies behind its figure. So that the ground and whoever stands close behind cannot swallow it, only the depth of
            // figures is left, and the others' is set back as far as the line.
            Rlgl.ColorMask(false, false, false, false);
            Window.Clear();
            foreach (var others in (ReadOnlySpan<List<Item>>)[opaque, seeThrough])
                foreach (var item in others)
                    if (item.MayCover(parts[0])) Draw(item, contour, insideOut: false);
            foreach (var part in parts) Draw(part, outline, insideOut: false);
            Rlgl.ColorMask(true, true, true, true);
            foreach (var part in parts) Draw(part, contour);
        }
    }

    public void DrawSeeThrough()
    {
        inUse = null;
        // Depth first: only the nearest surface shows, and not the insides of a fading figure.
        Rlgl.ColorMask(false, false, false, false);
        foreach (var item in seeThrough)
            if (item.Renderer is SkinnedMeshRenderer) DrawLit(item);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableDepthMask();
        foreach (var item in seeThrough)
        {
            DrawLit(item);
            if (item.Renderer is SkinnedMeshRenderer) DrawOutline(item);
        }
        Rlgl.EnableDepthMask();
    }

    public void Dispose()
    {
        foreach (var program in lit.Concat([outline, contour, figureDepth, sceneryDepth])) program.Dispose();
    }

    void DrawLit(in Item item) => Draw(item, lit[(int)item.Shading]);

    void DrawOutline(in Item item)
    {
        if (item.Renderer.Material.Outlined) Draw(item, outline);
    }

    void Draw(in Item item, ShaderProgram program, float opacity = 1) =>
        Draw(item, program, insideOut: program == outline || program == contour, opacity);

    void Draw(in Item item, ShaderProgram program, bool insideOut, float opacity = 1)
    {
        if (inUse != program) (inUse = program).Use(frame.Values);
        var placement = item.Renderer.Placement;
        var overrides = item.Renderer.Overrides;
        program.Set(Uniform.placement, MemoryMarshal.Cast<Matrix4x4, Vector4>(new ReadOnlySpan<Matrix4x4>(in placement)));
        program.Set(Uniform.bones, item.Renderer.Bones is { IsEmpty: false } bones ? bones : RigidBones);
        program.Set(Uniform.paint,
            [new(1, 1, 1, overrides.Opacity * opacity), Of(overrides.SkinColor), Of(overrides.HairColor), Of(overrides.EyesColor),
                Of(program == contour ? overrides.Contour : overrides.Emission)]);

        // Meshes wind as a right-handed world would have it, so in ours it is the mirrored ones whose backs are their backs.
        if (item.Shading == Shading.Foliage) Rlgl.DisableBackfaceCulling();
        else Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(placement.GetDeterminant() < 0 == insideOut ? CullFront : CullBack);
        meshes.Draw(item.Mesh);
    }

    static Vector4 Of(Color color) => new(color.r, color.g, color.b, color.a);

    /// <summary>False if the box, all along its way, lies wholly outside one side of what the matrix projects.</summary>
    static bool Reaches(in Bounds bounds, in Matrix4x4 projection, Vector3 way = default)
    {
        var columns = Matrix4x4.Transpose(projection);
        var center = new Vector4(bounds.Center, 1);
        var half = bounds.Size / 2;
        for (int side = 0; side < 6; side++)
        {
            var plane = side % 2 == 0 ? columns.W + columns[side / 2] : columns.W - columns[side / 2];
            float advance = Math.Max(0, Vector3.Dot(plane.AsVector3(), way));
            if (Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(plane.AsVector3()), half) + advance < 0) return false;
        }
        return true;
    }

    /// <param name="Distance">Of its bounds.</param>
    /// <param name="Way">From the eye to its place, which all parts of a figure share.</param>
    readonly record struct Item(MeshRenderer Renderer, Mesh Mesh, float Distance, Vector3 Way)
    {
        public Shading Shading { get; } = Renderer.Material.Shading;
        public float Depth { get; } = Way.LengthSquared();
        public bool IsMarked => Renderer.Overrides.Contour.a > 0;
        public bool StandsOut => Renderer.Overrides.StandsOut;
        public int Rank => Shading == Shading.Ground ? int.MaxValue : (int)Shading;

        /// <summary>Seen from above. Whoever stands behind may still reach before the other.</summary>
        public bool MayCover(in Item other)
        {
            // Who fades still covers until half gone; glass never does.
            float leastOpacity = Renderer is SkinnedMeshRenderer ? 0.5f : 1;
            if (Shading != Shading.Figure || Renderer.Overrides.Opacity < leastOpacity || (IsMarked && Depth == other.Depth)) return false;
            float away = MathF.Sqrt(other.Depth), own = Radius;
            return MathF.Sqrt(Depth) < away + own
                && MathF.Abs(Vector3.Cross(Way, other.Way).Y) < (own + other.Radius) * away;
        }

        /// <summary>With outstretched arms.</summary>
        float Radius => Renderer is SkinnedMeshRenderer { Figure.Kind: var kind }
            ? kind.Height / 2 * Renderer.Place.WorldScale.Y
            : LongestSide(Vector3.Max(-Mesh.Bounds.Min, Mesh.Bounds.Max) * Renderer.Place.WorldScale);

        static float LongestSide(Vector3 box) => Math.Max(box.X, Math.Max(box.Y, box.Z));
    }
}

using System.Numerics;
using Brimvale.Engine.Animation;
using Raylib_cs;

namespace Brimvale.Engine.Rendering;

/// <summary>Everything that is drawn in one frame.</summary>
public sealed class Stage
{
    public Light Light = new();
    public Color SkyTop = new(86, 170, 190, 255), SkyHorizon = new(226, 240, 200, 255);
    /// <summary>Lit scenery that throws shadows.</summary>
    public readonly List<Chunk> Scenery = [];
    /// <summary>Lit like the rest, but too flat or too far away to throw shadows on the fight.</summary>
    public readonly List<Chunk> Shadowless = [];
    /// <summary>Leaves and grass: seen from both sides, throw no shadow (the dapples stand for it).</summary>
    public readonly List<Chunk> Foliage = [];
    /// <summary>The ground itself: grass and earth mixed by the brush texture.</summary>
    public readonly List<Chunk> Ground = [];
    public readonly List<Figure> Figures = [];
    public Action<Camera3D>? Effects;
    public Vector3 Focus;
    /// <summary>Nearer things are cut away. In play a few metres: what stands between camera and hero vanishes for nothing.</summary>
    public float Near = 0.4f;
    /// <summary>Set by the renderer when there is no shadow map; the effects then draw dark discs.</summary>
    public bool BlobShadows;
}

[Flags]
public enum Features { None = 0, Shadows = 1, Outlines = 2, Scenery = 4, Effects = 8, Figures = 16, Foliage = 32, Ground = 64, All = 127 }

/// <summary>Draws a stage: shadow map, sky, scenery, figures with outlines, effects.</summary>
public sealed unsafe class Renderer
{
    readonly Material scenery, leaf, ground, figure, outline, sceneryDepth, figureDepth;
    readonly Material[] all;
    readonly int[] frameSlots, sunSlots;
    readonly int outlineSlot;
    readonly Vector4[] frame = new Vector4[10];
    Vector3 eye;
    public readonly ShadowMap Shadows = new(1024, 20);
    public Features Features = Features.All;
    public float Time;
    /// <summary>Triangles sent in the last frame, all passes.</summary>
    public int Triangles { get; private set; }
    public int DrawCalls { get; private set; }
    /// <summary>For graphics cards: the round meshes instead of the light ones.</summary>
    public bool FullMeshes;

    public Renderer()
    {
        var brush = BrushTexture.Load();
        scenery = Load("scenery.frag");
        leaf = Load("leaf.frag", "LEAF");
        ground = Load("scenery.frag", "GROUND");
        figure = Load("figure.frag", "FIGURE");
        outline = Load("outline.frag", "FIGURE", "OUTLINE");
        sceneryDepth = Load("depth.frag", "DEPTH");
        figureDepth = Load("depth.frag", "DEPTH", "FIGURE");
        all = [scenery, leaf, ground, figure, outline, sceneryDepth, figureDepth];
        foreach (var m in all) { m.Maps[0].Texture = brush; m.Maps[1].Texture = Shadows.Depth; m.Maps[0].Color = new Color(0, 0, 0, 0); }
        frameSlots = [.. all.Select(m => Raylib.GetShaderLocation(m.Shader, "frame"))];
        sunSlots = [.. all.Select(m => Raylib.GetShaderLocation(m.Shader, "sunMatrix"))];
        outlineSlot = Raylib.GetShaderLocation(outline.Shader, "outline");
    }

    static Material Load(string fragment, params string[] defines)
    {
        var material = Raylib.LoadMaterialDefault();
        material.Shader = LoadShader("body.vert", fragment, defines);
        return material;
    }

    static string Source(string name) => new StreamReader(typeof(Renderer).Assembly.GetManifestResourceStream(name)!).ReadToEnd();

    public static Shader LoadShader(string vertex, string fragment, params string[] defines)
    {
        string head = Source("common.glsl").Replace("#version 330", "#version 330\n" + string.Concat(defines.Select(d => $"#define {d}\n")));
        string shadow = Source("shadow.glsl");
        return Raylib.LoadShaderFromMemory(head + Source(vertex), head + shadow + Source(fragment));
    }

    /// <summary>Draws into <paramref name="target"/>, or straight into the window between BeginDrawing and EndDrawing.</summary>
    public void Draw(Stage stage, Camera3D camera, RenderTexture2D? target = null)
    {
        Triangles = DrawCalls = 0;
        stage.BlobShadows = !Features.HasFlag(Features.Shadows);
        var light = stage.Light;
        int width = target?.Texture.Width ?? Raylib.GetScreenWidth(), height = target?.Texture.Height ?? Raylib.GetScreenHeight();
        bool shadows = Features.HasFlag(Features.Shadows), figures = Features.HasFlag(Features.Figures);
        eye = camera.Position;
        frame[0] = new(light.SunDirection, Time);
        frame[1] = new(camera.Position, 2 * MathF.Tan(camera.FovY * MathF.PI / 360) / height);
        frame[2] = new(light.Sun, 0);
        frame[3] = new(light.Sky, 0);
        frame[4] = new(light.Ground, 0);
        frame[5] = new(light.Fog * light.Fog, light.FogStart);
        frame[6] = new(light.FogTowardsSun * light.FogTowardsSun, light.FogEnd);
        frame[7] = new(light.Rim, 0);
        var heading = Vector2.Normalize(new(light.SunDirection.X, light.SunDirection.Z));
        frame[8] = new(shadows ? 1f / Shadows.Size : 0, light.Dapples, heading.X, heading.Y);
        frame[9] = new(light.Earth * light.Earth, 0);

        if (shadows)
        {
            Shadows.Begin(stage.Focus, light.SunDirection);
            Rlgl.EnableBackfaceCulling();
            if (Features.HasFlag(Features.Scenery)) Draw(stage.Scenery, sceneryDepth);
            if (figures) foreach (var one in stage.Figures) Draw(one.Posed(one.Kind.Shade), figureDepth, Matrix4x4.Transpose(one.Placement));
            Shadows.End();
        }
        for (int i = 0; i < 5; i++)
        {
            Raylib.SetShaderValueV(all[i].Shader, frameSlots[i], frame.AsSpan(), ShaderUniformDataType.Vec4, frame.Length);
            Raylib.SetShaderValueMatrix(all[i].Shader, sunSlots[i], Shadows.Matrix);
        }
        Raylib.SetShaderValue(outline.Shader, outlineSlot, new Vector2(2.2f * height / 1280f, 0.03f), ShaderUniformDataType.Vec2);

        if (target is { } texture) Raylib.BeginTextureMode(texture);
        Rlgl.SetClipPlanes(stage.Near, 160);
        Raylib.ClearBackground(stage.SkyHorizon);
        Raylib.DrawRectangleGradientV(0, 0, width, height / 3, stage.SkyTop, stage.SkyHorizon);
        Raylib.BeginMode3D(camera);
        if (figures)
        {
            foreach (var one in stage.Figures)
            {
                var f = Vector4.Clamp(one.Flash, Vector4.Zero, Vector4.One) * 255;
                figure.Maps[0].Color = new Color((byte)f.X, (byte)f.Y, (byte)f.Z, (byte)f.W);
                Draw(one.Posed(FullMeshes ? one.Kind.Full : one.Kind.Light), figure, Matrix4x4.Transpose(one.Placement));
            }
            if (Features.HasFlag(Features.Outlines))
            {
                Rlgl.SetCullFace(0);
                foreach (var one in stage.Figures) Draw(one.Posed(FullMeshes ? one.Kind.Full : one.Kind.Light), outline, Matrix4x4.Transpose(one.Placement));
                Rlgl.SetCullFace(1);
            }
        }
        if (Features.HasFlag(Features.Scenery)) { Draw(stage.Shadowless, scenery); Draw(stage.Scenery, scenery); }
        if (Features.HasFlag(Features.Foliage))
        {
            Rlgl.DisableBackfaceCulling();
            Draw(stage.Foliage, leaf);
            Rlgl.EnableBackfaceCulling();
        }
        if (Features.HasFlag(Features.Ground)) Draw(stage.Ground, ground);
        if (Features.HasFlag(Features.Effects)) stage.Effects?.Invoke(camera);
        Raylib.EndMode3D();
        if (target != null) Raylib.EndTextureMode();
    }

    void Draw(in Mesh mesh, in Material material, in Matrix4x4 placement)
    {
        Raylib.DrawMesh(mesh, material, placement);
        Triangles += mesh.TriangleCount;
        DrawCalls++;
    }

    /// <summary>Draws the chunks that the current camera (or the sun) sees, nearest first: what they hide is not shaded.</summary>
    void Draw(List<Chunk> chunks, in Material material)
    {
        var view = Matrix4x4.Transpose(Rlgl.GetMatrixProjection() * Rlgl.GetMatrixModelview());
        Span<float> distance = stackalloc float[chunks.Count];
        Span<int> order = stackalloc int[chunks.Count];
        int seen = 0;
        for (int i = 0; i < chunks.Count; i++)
        {
            if (!chunks[i].Seen(view)) continue;
            distance[seen] = Vector3.DistanceSquared(Vector3.Clamp(eye, chunks[i].Min, chunks[i].Max), eye);
            order[seen++] = i;
        }
        distance[..seen].Sort(order[..seen]);
        foreach (int i in order[..seen]) Draw(chunks[i].Mesh, material, Matrix4x4.Identity);
    }
}

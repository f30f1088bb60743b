using Brimvale.Engine.Particles;
using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>Draws all particles, beams and marks of a view: one texture, one shader, one draw call.</summary>
sealed class EffectPass(FrameUniforms frame) : IDisposable
{
    static readonly int[] QuadCorners = [0, 1, 2, 0, 2, 3];

    readonly ShaderProgram program = new("effect.vert", "effect.frag");
    readonly EffectBatch batch = new();
    readonly VertexBuffer<EffectVertex> quads = new(
        new EffectVertex[EffectBatch.MostQuads * 4],
        [.. Enumerable.Range(0, EffectBatch.MostQuads * 6).Select(i => (ushort)(i / 6 * 4 + QuadCorners[i % 6]))],
        changes: true, Member.Float3, Member.Float2, Member.Shares, Member.Shares);
    Texture2D atlas;
    int stampsUploaded;

    public void Draw(List<Visual> visuals, Camera camera)
    {
        var stage = Stage.Of(camera.Node);
        batch.Begin(camera);
        foreach (var visual in visuals)
            if (Stage.Of(visual.Node) == stage) EngineLog.Guard((visual, batch), static call => call.visual.DrawOnGround(call.batch));
        foreach (var visual in visuals)
            if (Stage.Of(visual.Node) == stage) EngineLog.Guard((visual, batch), static call => call.visual.Draw(call.batch));
        if (batch.QuadCount == 0) return;

        if (stampsUploaded != StampAtlas.Count)
        {
            Raylib.UnloadTexture(atlas);
            atlas = Textures.Load(StampAtlas.Paint(out stampsUploaded), StampAtlas.Size, PixelFormat.UncompressedGrayscale,
                isSmooth: Window.IsSoftwareRendered);
        }
        ShaderProgram.Bind(0, atlas.Id);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        program.Use(frame.Values);
        quads.Update(batch.Vertices);
        quads.Draw(batch.QuadCount * 2);
        Rlgl.EnableDepthMask();
    }

    public void Dispose()
    {
        program.Dispose();
        quads.Dispose();
        Raylib.UnloadTexture(atlas);
    }
}

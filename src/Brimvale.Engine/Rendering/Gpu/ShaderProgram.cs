using Raylib_cs;

namespace Brimvale.Engine.Rendering.Gpu;

/// <summary>The inputs of the shaders. All are arrays of four-vectors; common.glsl names their members.</summary>
enum Uniform { frame, placement, bones, paint }

/// <summary>One shader of the family: common.glsl, then its own text, with the defines that pick a variant.</summary>
sealed unsafe class ShaderProgram : IDisposable
{
    const int TextureSlots = 3;

    readonly Shader shader;
    readonly int[] locations;

    public ShaderProgram(string vertex, string fragment, params string[] defines)
    {
        string head = $"#version 330\n{string.Concat(defines.Select(define => $"#define {define}\n"))}{Source("common.glsl")}";
        shader = Raylib.LoadShaderFromMemory(head + Source(vertex), head + Source("pixel.glsl") + Source(fragment));
        if (shader.Id == 0 || shader.Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException(
                $"The graphics driver refuses the shaders {vertex} and {fragment}; the game needs OpenGL 3.3.");
        locations = Array.ConvertAll(Enum.GetNames<Uniform>(), name => Raylib.GetShaderLocation(shader, name));
        for (int slot = 1; slot < TextureSlots; slot++)
            Raylib.SetShaderValue(shader, Raylib.GetShaderLocation(shader, $"texture{slot}"), slot, ShaderUniformDataType.Int);
    }

    /// <summary>Gives texture0, 1 or 2 of all shaders its picture.</summary>
    public static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
    }

    public void Use(ReadOnlySpan<Vector4> frame)
    {
        Rlgl.EnableShader(shader.Id);
        Set(Uniform.frame, frame);
    }

    public void Set(Uniform uniform, ReadOnlySpan<Vector4> values)
    {
        if (locations[(int)uniform] < 0) return;
        fixed (Vector4* first = values) Rlgl.SetUniform(locations[(int)uniform], first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    static string Source(string name)
    {
        using var reader = new StreamReader(typeof(ShaderProgram).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}

using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>A developer's switch between three materials for all eyes.</summary>
public sealed class EyesCheat(Material shader1, Material shader2, Material shader3) : Component
{
    public static List<Eye> GetEyes() => Find.All<Eye>();
    public static void ResetShader() => GetEyes().ForEach(eye => eye.ResetShader());

    public void SetShader1() => SetAll(shader1);
    public void SetShader2() => SetAll(shader2);
    public void SetShader3() => SetAll(shader3);

    static void SetAll(Material shader) => GetEyes().ForEach(eye => eye.SetShader(shader));
}

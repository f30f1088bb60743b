namespace Brimvale.Engine.Geometry;

/// <summary>Which of a renderer's own colours multiplies the painted one.</summary>
public enum Dye : byte { None, Skin, Hair, Eyes }

/// <summary>One vertex as every shader of the family reads it.</summary>
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    /// <summary>Direction in which the outline grows: smooth over hard edges, zero for flat decals.</summary>
    public Vector3 Hull;
    public Vector3 Albedo;
    /// <summary>1 = open to the sky, 0 = in a crevice. Filled by <see cref="AmbientBaker"/>.</summary>
    public float Occlusion;
    /// <summary>Above 0: gloss of metal or wet things. Below 0: the surface shines by itself.</summary>
    public float Shine;
    /// <summary>Which share of the brush texture shows (0 = clean vinyl).</summary>
    public float Brush;
    /// <summary>How far the wind moves this vertex, in metres.</summary>
    public float Sway;
    /// <summary>
    /// Of scenery: the light of fires and lamps that falls here, linear and up to 4. Of a liquid: the colour of its crests.
    /// </summary>
    public Vector3 Lamplight;
    public Dye Dye;
    public Vector2 Uv;
    public byte BoneA, BoneB;
    public float WeightB;
}

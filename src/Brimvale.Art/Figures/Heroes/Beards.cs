/*
 * Sculpts the beard styles and makes them move with the mouth. All pairs a name with a sculpting
 * action built from a few shared strokes, which return the sculptor so that they can be chained.
 * Fire bakes a style on the hero's head and then adds mouth shapes to both finished meshes.
 */
using Brimvale.Art.Figures.Sculpting;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Geometry;
using static Brimvale.Art.Figures.Sculpting.Stuff;

namespace Brimvale.Art.Figures.Heroes;

/// <summary>Facial hair, in the order of its stored ids.</summary>
static class Beards
{
    const float MouthHeight = 0.09f, JawDrop = 0.03f;

    /// <summary>
    /// HeroShelf.Beard takes an id as a position in this list, so new styles belong at the end;
    /// inserting or sorting would change the beard behind existing ids.
    /// </summary>
    public static readonly HairStyle[] All =
    [
        new("handlebar-soul-patch", HairRoom.Close, s => Handlebar(s).Tube(Hair, [(0, 7, 19.5, 3), (0, 4, 19, 3), (0, -1, 17, 0)], 0.6)),
        new("full-beard", HairRoom.Close, Full),
        new("goatee-short", HairRoom.Close, s => Goatee(s, 6)),
        new("goatee-long", HairRoom.Close, s => Goatee(Handlebar(s), 22)),
        new("mustache", HairRoom.Close, s => Mustache(s)),
        new("sideburns", HairRoom.Close, s => Sideburns(s)),
        new("sideburns-goatee-short", HairRoom.Close, s => Goatee(Sideburns(s), 6)),
        new("sideburns-goatee-long", HairRoom.Close, s => Goatee(Sideburns(s), 22)),
    ];

    /// <summary>
    /// Full and Light have vertices of their own, so the drop is worked out separately for each
    /// mesh.
    /// </summary>
    public static Model Fire(HairStyle beard)
    {
        var model = Kiln.Fire(HeroBody.Skeleton, s => beard.Sculpt(s.On(Bone.Head)), HeroBody.Mannequin);
        FollowTheJaw(model.Full);
        FollowTheJaw(model.Light);
        return model;
    }

    static void FollowTheJaw(Mesh beard)
    {
        float mouth = HeroBody.Skeleton[Bone.Head].Y + MouthHeight;
        // The edges are given from high to low, so the weight grows downwards: nothing at 0.02
        // above the mouth, the whole 0.03 at the mouth itself.
        Vector3[] drop = [.. Enumerable.Range(0, beard.VertexCount).Select(i =>
            -JawDrop * Trig.Ramp(beard.PositionOf(i).Y, mouth + 0.02, mouth) * Vector3.UnitY)];
        foreach (var shape in (FaceShape[])[FaceShape.MouthAEI, FaceShape.MouthOU, FaceShape.MouthOpen, FaceShape.SmileL])
            beard.AddShape((int)shape, drop);
    }

    static Sculptor Mustache(Sculptor s) =>
        s.Both(() => s.Tube(Hair, [(0, 14.4, 26.4, 1.8), (5, 13.6, 26.4, 3.4), (10.5, 11.5, 24, 2.6), (15, 11, 21.5, 0)]));

    static Sculptor Handlebar(Sculptor s) =>
        s.Both(
            () => s.Tube(Hair, [(0, 14.2, 26.4, 1.4), (5, 13.2, 26.2, 2.5), (11, 11.8, 25, 2), (16, 13.5, 24.5, 1.3), (16, 17, 25, 0)]));

    /// <summary>
    /// The length sets how far the tip hangs: 6 ends it at height -6, with the point before it at
    /// -3, and 22 ends it at -22.
    /// </summary>
    static Sculptor Goatee(Sculptor s, double length) =>
        s.Tube(Hair, [(0, 6.5, 17, 6), (0, 1, 19.5, 7.5), (0, -length * 0.5, 22, 4.6), (0, -length, 25, 0)], 0.62);

    static Sculptor Sideburns(Sculptor s) =>
        s.Both(() => s.Tube(Hair, [(27.5, 30, 9, 3), (27.5, 18, 10, 4.6), (23.5, 9, 13, 6), (15, 6, 19, 0)]));

    static void Full(Sculptor s)
    {
        Mustache(s).Tube(Hair, [(0, 7.5, 15, 11), (0, -1, 20, 14), (0, -14, 24, 10), (0, -29, 26, 0)], 0.55);
        // Cheek strokes that fill the space between the sideburns and the central tube.
        s.Both(() => s.Tube(Hair, [(27.5, 28, 9, 3), (25.5, 13, 12, 6), (17, 1, 17, 8), (10, -17, 22, 0)]));
    }
}

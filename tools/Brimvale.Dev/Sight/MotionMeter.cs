using Brimvale.Engine.Animation;

namespace Brimvale.Dev.Sight;

/// <summary>
/// Watches how a figure moves, frame by frame: its weapon, hands, head and trunk. Ways are shares of its height, for in the picture all
/// are about as large.
/// </summary>
sealed class MotionMeter(CharacterBehaviour view)
{
    /// <summary>Of a hero 5 mm in a frame; he breathes by up to 4.</summary>
    const float LeastMove = 0.003f;
    /// <summary>Of a hero a hand's breadth. Who gets no farther stands still, however he trembles.</summary>
    const float MostSway = 0.05f;

    static readonly Socket[] Parts = Enum.GetValues<Socket>();

    /// <summary>In the world, and as seen from the body itself.</summary>
    readonly List<Vector3[]> places = [], poses = [];

    /// <summary>The latest one.</summary>
    public int Frame => places.Count - 1;

    /// <summary>Once at the start, and after each frame.</summary>
    public void Read()
    {
        var body = view.Body.Place;
        places.Add([.. Parts.Select(view.Body.Figure.At)]);
        poses.Add([.. places[^1].Select(place => Vector3.Transform(place - body.Position, Quaternion.Conjugate(body.Rotation)))]);
    }

    /// <summary>The first frame after that one in which it moved by itself; null: it has not. Others may push it aside.</summary>
    public int? FirstMoveAfter(int frame)
    {
        while (++frame <= Frame)
            if (Speed(frame) > LeastMove) return frame;
        return null;
    }

    /// <summary>The most frames on end for which it stood still, up to that one.</summary>
    public int LongestRest(int last) => Enumerable.Range(0, last).Max(from =>
        Enumerable.Range(from + 1, last - from).TakeWhile(frame => Way(places, from, frame) < MostSway).Count());

    /// <summary>Where the fastest swing between two frames is over: there a weapon meets what it hits.</summary>
    public int EndOfSwing(int from, int to)
    {
        int end = Enumerable.Range(from, to - from + 1).MaxBy(Speed);
        while (end < Frame && Speed(end + 1) > Speed(end) / 2) end++;
        return end;
    }

    float Speed(int frame) => Way(poses, frame - 1, frame);

    float Way(List<Vector3[]> seen, int from, int to) => seen[from].Zip(seen[to], Vector3.Distance).Max() / view.UITargetBounds.Y;
}

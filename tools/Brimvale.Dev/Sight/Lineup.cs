using Brimvale.Engine.Rendering;

namespace Brimvale.Dev.Sight;

/// <summary>
/// Says how good the camera's seat is: who stands before whom, by their true outlines and as if nobody ever faded. It draws nothing, and so
/// is much cheaper than an <see cref="Eyewitness"/>.
/// </summary>
static class Lineup
{
    /// <summary>The picture is this many cells high, and each corner of a mesh fills so many more to every side.</summary>
    const int Rows = 270, Spread = 1;

    static readonly List<Vector3> Corners = [];

    /// <summary>The share of the hero or of his target that is behind others, whichever is more.</summary>
    public static float MostHiddenLead(CharacterBehaviour hero, Window window)
    {
        var standing = Screening.Standing.ToList();
        // Models are made when they are first drawn.
        if (standing.Exists(view => Array.TrueForAll(view.renderers, part => part.Model is null))) window.Capture().Dispose();
        return standing.Where(view => view == hero || view.myCharacter == Player.Instance!.currentTarget)
            .Max(lead => HiddenShareOf(lead, standing));
    }

    static float HiddenShareOf(CharacterBehaviour lead, List<CharacterBehaviour> standing)
    {
        var own = DepthsOf([lead]);
        var others = DepthsOf(standing.Where(view => view != lead));
        int area = 0, hidden = 0;
        for (int i = 0; i < own.Length; i++)
        {
            if (own[i] == float.MaxValue) continue;
            area++;
            if (others[i] < own[i]) hidden++;
        }
        return hidden / (float)Math.Max(1, area);
    }

    static float[] DepthsOf(IEnumerable<CharacterBehaviour> views)
    {
        var camera = GameCamera.Instance!.GetCamera();
        int columns = (int)(Rows * camera.Aspect);
        var depths = new float[Rows * columns];
        Array.Fill(depths, float.MaxValue);
        Corners.Clear();
        foreach (var part in views.SelectMany(view => view.Body.Node.AllBelow<SkinnedMeshRenderer>()))
            if (part.Enabled) part.CopyCorners(Corners);
        foreach (var corner in Corners)
        {
            var seen = camera.WorldToScreenPoint(corner);
            if (seen.Z < camera.Near) continue;
            int column = (int)(seen.X / Screen.Size.X * columns), row = (int)(seen.Y / Screen.Size.Y * Rows);
            for (int y = Math.Max(0, row - Spread); y <= Math.Min(Rows - 1, row + Spread); y++)
                for (int x = Math.Max(0, column - Spread); x <= Math.Min(columns - 1, column + Spread); x++)
                    depths[y * columns + x] = Math.Min(depths[y * columns + x], seen.Z);
        }
        return depths;
    }
}

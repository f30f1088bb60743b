/*
 * Follows cubic curves by share of distance rather than by raw parameter, which would speed up and
 * slow down along the way. ExtractPoints measures a curve and fills a table of parameters at even
 * spacing, and TransformT reads that table. NormalizedSplinePath builds and measures one curve per
 * pair of neighbouring points, then sends positions and directions through TransformT.
 */
namespace BV.Gameplay;

/// <summary>A cubic with a table from the share travelled to the curve's parameter, so that it can be followed at an even pace.</summary>
public sealed class NormalizedSpline(SimpleCubicSpline spline, MyVector3 orientationBegin, MyVector3 orientationEnd)
{
    public const int defaultNbPointsPerSpline = 1000;

    const float SearchStep = 0.15f;

    /// <summary>
    /// Until ExtractPoints runs, this table maps each share to itself and Length is 0.
    /// </summary>
    float[] parameters = [0, 1];

    public SimpleCubicSpline spline { get; } = spline;
    public MyVector3 orientationBegin { get; } = orientationBegin;
    public MyVector3 orientationEnd { get; } = orientationEnd;

    /// <summary>In engine units.</summary>
    public float Length { get; private set; }

    public void ExtractPoints(int nbPoints = defaultNbPointsPerSpline)
    {
        Length = 0;
        // Sums straight chords, two per table entry, as an approximation of the curve's length.
        for (var step = 0; step < 2 * nbPoints; step++)
            Length += MyVector3.Distance(spline.Interpolate(step / (2f * nbPoints)), spline.Interpolate((step + 1) / (2f * nbPoints)));

        parameters = new float[nbPoints];
        // A curve of zero length is skipped, since a spacing of zero would make Advance divide
        // zero by zero.
        for (var i = 1; i < nbPoints - 1 && Length > 0; i++)
            parameters[i] = Advance(parameters[i - 1], Length / nbPoints, SearchStep / nbPoints);
        parameters[^1] = 1;
    }

    public float TransformT(float t)
    {
        var place = Math.Clamp(t, 0, 1) * (parameters.Length - 1);
        var index = (int)place;
        // At t = 1 there is no next entry to read. Otherwise it blends two neighbours: with the
        // table 0, 0.4, 1, t = 0.25 falls halfway into the first interval and gives 0.2.
        return index == parameters.Length - 1 ? 1 : CoreMath.Lerp(parameters[index], parameters[index + 1], place - index);
    }

    /// <summary>
    /// The parameter at which the curve lies <paramref name="spacing"/> away from where it lies at <paramref name="from"/>.
    /// </summary>
    float Advance(float from, float spacing, float step)
    {
        var origin = spline.Interpolate(from);
        for (var (near, nearDistance) = (from, 0f); near < 1; near += step)
        {
            var distance = MyVector3.Distance(origin, spline.Interpolate(near + step));
            // The step went too far, so go back by the overshoot's share: for spacing 1 between
            // samples at 0.8 and 1.2, halfway back.
            if (distance >= spacing) return CoreMath.Lerp(near + step, near, (distance - spacing) / (distance - nearDistance));
            nearDistance = distance;
        }
        return 1;
    }
}

/// <summary>One <see cref="NormalizedSpline"/> between each two points.</summary>
public sealed class NormalizedSplinePath
{
    public NormalizedSplinePath() => normalizedSplines = [];

    public NormalizedSplinePath(MyVector3[] points, MyVector3[] tangents, MyVector3[] orientations)
    {
        // Without the lower limit, an empty points array would ask for a length of -1.
        normalizedSplines = new NormalizedSpline[Math.Max(points.Length - 1, 0)];
        for (var i = 0; i < normalizedSplines.Length; i++)
        {
            // Tangents and orientations need an entry for each point.
            var cubic = new SimpleCubicSpline(points[i], points[i + 1], tangents[i], tangents[i + 1]);
            normalizedSplines[i] = new(cubic, orientations[i], orientations[i + 1]);
            normalizedSplines[i].ExtractPoints();
        }
    }

    public NormalizedSpline[] normalizedSplines { get; }

    public float GetSplineLength(int i) => normalizedSplines[i].Length;
    public MyVector3 InterpolatePosition(int i, float t) => normalizedSplines[i].spline.Interpolate(normalizedSplines[i].TransformT(t));
    public MyVector3 InterpolateForward(int i, float t) => normalizedSplines[i].spline.SplineTangent(normalizedSplines[i].TransformT(t));
    /// <summary>
    /// Uses t directly, because the blend runs between two end values and not along the curve.
    /// </summary>
    public MyVector3 InterpolateOrientation(int i, float t) =>
        MyVector3.Lerp(normalizedSplines[i].orientationBegin, normalizedSplines[i].orientationEnd, t);
}

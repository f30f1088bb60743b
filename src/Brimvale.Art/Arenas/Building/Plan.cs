using static Brimvale.Art.Figures.Sculpting.Trig;

namespace Brimvale.Art.Arenas.Building;

/// <summary>The ground plan of docs/roster.md as a builder needs it. Bearings are degrees from the way out towards +x.</summary>
static class Plan
{
    public const double CampZ = -16, CampRadius = 3.5, LandmarkZ = 14.5;
    /// <summary>Two more landmarks stand on either side, this many degrees apart: a portrait frame is never far from one.</summary>
    public const double LandmarkStep = 60, LandmarkRadius = 13.5;
    /// <summary>Paving lies a finger above the figures' soles and bare ground a finger below, both under the marks of spells.</summary>
    public const double PavingTop = 0.02, GroundLevel = -0.03;
    /// <summary>No camera gets further out than this.</summary>
    public const double CameraReach = 24;

    /// <summary>Things that follow each other at this angle never line up.</summary>
    public const double GoldenAngle = 137.508;

    const double FlatRadius = 8.5, WayHalfWidth = 3, WayEnd = 18;

    extension(Vector3 at)
    {
        public float Radius => float.Hypot(at.X, at.Z);
        public double Bearing => double.RadiansToDegrees(Math.Atan2(at.X, at.Z));
        public double DistanceTo(double x, double z) => double.Hypot(at.X - x, at.Z - z);
        public double FromCamp => at.DistanceTo(0, CampZ);

        /// <summary>
        /// Whether it is in the foreground of the camp's picture, in however wide a window. What is behind the camera only the fight sees.
        /// </summary>
        public bool IsBeforeCamp => at.Z > CampZ - 10.5 && at.DistanceTo(0, CampZ - 7) < 8.5;

        /// <summary>How far it is to the line that heroes and camera travel along.</summary>
        public double FromWay => at.DistanceTo(0, Math.Clamp(at.Z, -CameraReach, WayEnd));

        /// <summary>How far it is to what must stay flat: the fight, the ways and the camp.</summary>
        public double FromFlat =>
            Math.Max(0, Math.Min(at.Radius - FlatRadius, Math.Min(at.FromWay - WayHalfWidth, at.FromCamp - CampRadius - 2.5)));

        /// <summary>Soft blotches about <paramref name="size"/> across, from 0 to 1.</summary>
        public float Blotch(double size)
        {
            var (x, z) = (at.X * 3 / size, at.Z * 3 / size);
            return (float)(0.5 + 0.3 * Math.Sin(x + 1.7 * Math.Sin(z * 0.6)) * Math.Sin(z + 1.3)
                + 0.2 * Math.Sin(x * 0.45 - z * 0.7 + size));
        }
    }

    public static Vector3 Polar(double bearing, double radius, double y = 0) => (Xyz)(Sin(bearing) * radius, y, Cos(bearing) * radius);
}

namespace Brimvale.Art.Arenas.Building;

/// <summary>A place or a size in metres, so that it can be written as a plain tuple. One number stands for all three.</summary>
readonly record struct Xyz(Vector3 Metres)
{
    public static implicit operator Xyz((double X, double Y, double Z) at) => new(new((float)at.X, (float)at.Y, (float)at.Z));
    public static implicit operator Xyz(double all) => (all, all, all);
    public static implicit operator Xyz(Vector3 metres) => new(metres);
    public static implicit operator Vector3(Xyz at) => at.Metres;
}

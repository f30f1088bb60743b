namespace Brimvale.Dev.Sight;

/// <summary>How one figure comes out in a frame.</summary>
/// <param name="MostlyHidden">Less than half of it shows, and less than half of its outline.</param>
/// <param name="Drawn">The share of it that has its own colours.</param>
/// <param name="PaintedOver">The share of it that shows otherwise, on top of somebody else.</param>
readonly record struct Appearance(bool MostlyHidden, float Drawn, float PaintedOver);

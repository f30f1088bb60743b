using Brimvale.Art.Figures.Motion;
using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures;

/// <summary>A kind of figure, and where its spell clips come from.</summary>
sealed record Performer(FigureKind Kind, Repertoire Repertoire);

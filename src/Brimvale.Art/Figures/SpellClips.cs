using Brimvale.Engine.Animation;

namespace Brimvale.Art.Figures;

/// <summary>The wind-up of a spell, what repeats while it is cast, and its release.</summary>
public sealed record SpellClips(Clip Start, Clip Loop, Clip End);

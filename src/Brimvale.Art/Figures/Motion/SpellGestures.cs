/*
 * Maps a spell's name to the function that makes its gesture from a posture, the functions being
 * bound by bare name through the static imports. The table is only read after it is built, and a
 * lookup hands back the function uncalled, so the caller supplies the posture.
 */
using static Brimvale.Art.Figures.Motion.Blows;
using static Brimvale.Art.Figures.Motion.Conjuring;

namespace Brimvale.Art.Figures.Motion;

/// <summary>Which gesture casts which spell.</summary>
static class SpellGestures
{
    /// <summary>
    /// Spells may share a gesture: "fireball" and "foe-bolt" both give Hurl. Keys match by exact
    /// case, and a key written twice raises no error: the later entry replaces the earlier.
    /// </summary>
    static readonly Dictionary<string, Func<Posture, Gesture>> Gestures = new()
    {
        ["smash"] = Chop, ["charge"] = Charge, ["stomp"] = Stomp, ["bladestorm"] = Whirl, ["swift-slow"] = Sweep,
        ["leap"] = Leap, ["rally"] = Raise, ["mass-grip"] = Haul, ["fear-scream"] = Roar, ["last-stand"] = Offer,

        ["fireball"] = Hurl, ["lightning"] = Raise, ["meteor"] = Summon, ["life-drain"] = Beam, ["explosive-shield"] = Plant,
        ["tornado"] = Stir, ["hot-potato"] = Throw, ["ice-block"] = Huddle, ["teleport"] = Vanish, ["devil-deal"] = Offer,

        ["soup"] = Throw, ["feast-plate"] = Serve, ["lifebloom"] = Sprinkle, ["pancakes"] = Flip, ["pot-lid"] = Raise,
        ["jelly"] = Chop, ["pepper"] = Stir, ["coming-through"] = Hurry, ["grab"] = Haul, ["heart-meal"] = Offer,

        ["foe-strong-hit"] = Swat, ["foe-whirl"] = Whirl, ["foe-heavy-hit"] = Slam, ["foe-bonk"] = Chop,
        ["foe-bolt"] = Hurl, ["foe-bolt-all"] = Dance, ["foe-cage"] = Plant, ["foe-great-heal"] = Stir, ["foe-heal-all"] = Summon,
        ["foe-punch"] = Punch, ["foe-barrage"] = Dance, ["foe-roar"] = Drum, ["foe-feast"] = Feast,
    };

    /// <summary>
    /// Every name listed here is one that Of accepts.
    /// </summary>
    public static IReadOnlyCollection<string> Names => Gestures.Keys;

    /// <summary>
    /// A missing name yields null from the lookup, which becomes an exception here, so a spell
    /// without an entry fails at once by name.
    /// </summary>
    public static Func<Posture, Gesture> Of(string spell) =>
        Gestures.GetValueOrDefault(spell)
            ?? throw new ArgumentException($"No gesture casts '{spell}'; add it to {nameof(SpellGestures)}.");
}

using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

public enum SpellMoment
{
    /// <summary>As long as the cast, and cut off with it.</summary>
    Cast,
    /// <summary>The cast time is over.</summary>
    Release,
    /// <summary>Something is sent on its way.</summary>
    Flight,
    /// <summary>It reaches a foe of the caster.</summary>
    Impact,
    /// <summary>It reaches the caster or a friend.</summary>
    Boon,
    /// <summary>Somebody taps its marker.</summary>
    Tap,
}

/// <summary>What one spell sounds like. Its tones are D, A and E: they fit the bright music of a raid and the dark one of a boss.</summary>
public sealed class SpellVoice(string spell)
{
    readonly Dictionary<SpellMoment, SoundPlan> sounds = [];

    public string Spell { get; } = spell;
    public IEnumerable<SoundPlan> Sounds => sounds.Values;

    /// <summary>null: the spell has nothing to say then.</summary>
    public SoundPlan? At(SpellMoment moment) => sounds.GetValueOrDefault(moment);

    internal SpellVoice Cast(Func<Sketch, Sketch> build) => Add(SpellMoment.Cast, SoundClass.Casting, 2, build);

    /// <summary>A cast that is the deed itself.</summary>
    internal SpellVoice Channel(Func<Sketch, Sketch> build) => Add(SpellMoment.Cast, SoundClass.Spell, 2, build);

    /// <summary>A monster's cast. It is always the same, so that players learn it, and grows until the blow.</summary>
    internal SpellVoice Warning(Func<Sketch, Sketch> build) => Add(SpellMoment.Cast, SoundClass.Warning, 1, build);

    internal SpellVoice Release(Func<Sketch, Sketch> build) => Add(SpellMoment.Release, SoundClass.Spell, 2, build);
    internal SpellVoice Blast(Func<Sketch, Sketch> build) => Add(SpellMoment.Release, SoundClass.Blast, 3, build);
    internal SpellVoice Flight(Func<Sketch, Sketch> build) => Add(SpellMoment.Flight, SoundClass.Light, 3, build);
    internal SpellVoice Impact(Func<Sketch, Sketch> build) => Add(SpellMoment.Impact, SoundClass.Hit, 3, build);
    internal SpellVoice HeavyImpact(Func<Sketch, Sketch> build) => Add(SpellMoment.Impact, SoundClass.Blast, 3, build);
    internal SpellVoice Boon(Func<Sketch, Sketch> build) => Add(SpellMoment.Boon, SoundClass.Spell, 3, build);
    internal SpellVoice Tap(Func<Sketch, Sketch> build) => Add(SpellMoment.Tap, SoundClass.Spell, 2, build);

    // Notes and hums keep their pitch in every version; only noises and thumps move.
    SpellVoice Add(SpellMoment moment, SoundClass rules, int versions, Func<Sketch, Sketch> build)
    {
        sounds.Add(moment, new(rules, versions, rules.Spread > 0 ? 1.2f : 0.3f, build, $"{Spell}-{moment}".ToLowerInvariant()));
        return this;
    }
}

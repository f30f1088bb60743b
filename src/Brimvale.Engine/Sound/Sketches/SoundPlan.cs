using System.Runtime.CompilerServices;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Sketches;

/// <summary>One sound of the game: how it is built, in how many versions, and which rules of the mix it follows.</summary>
public sealed class SoundPlan
{
    readonly float semitones;
    readonly Func<Sketch, Sketch> build;

    /// <param name="semitones">How far the versions lie apart from the middle; 0 for sounds that play notes.</param>
    public SoundPlan(SoundClass soundClass, int versions, float semitones, Func<Sketch, Sketch> build, [CallerMemberName] string name = "")
    {
        Name = name;
        Class = soundClass;
        this.semitones = semitones;
        this.build = build;
        Clips = [.. Enumerable.Range(0, versions).Select(version => new AudioClip(name, () => Render(version)))];
    }

    public string Name { get; }
    public SoundClass Class { get; }

    /// <summary>One for each version.</summary>
    public IReadOnlyList<AudioClip> Clips { get; }

    public Clip Render(int version)
    {
        var seed = Name.Aggregate(17u, (hash, letter) => hash * 31 + letter);
        return build(new Sketch(Variation.Number(version, Clips.Count, seed, semitones))).Finish(Class.Lufs, Class.Peak);
    }
}

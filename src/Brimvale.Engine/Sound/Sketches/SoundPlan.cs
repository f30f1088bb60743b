using Brimvale.Engine.Sound.Mix;
using Brimvale.Engine.Sound.Playback;
using Brimvale.Engine.Sound.Synth;

namespace Brimvale.Engine.Sound.Sketches;

/// <summary>One sound of the game: how it is built, in how many versions, and which rules of the mix it follows.</summary>
/// <param name="semitones">How far the versions lie apart from the middle; 0 for sounds that play notes.</param>
public sealed class SoundPlan(string name, SoundClass soundClass, int versions, float semitones, Func<Variation, Sketch> build)
{
    public string Name { get; } = name;
    public SoundClass Class { get; } = soundClass;
    public int Versions { get; } = versions;

    /// <summary>The versions, ready to play. Their synthesis begins at the first look.</summary>
    public IReadOnlyList<AudioClip> Clips => field ??=
        [.. Enumerable.Range(0, Versions).Select(version => AudioClip.Synthesise(Name, () => Render(version)))];

    public Clip Render(int version)
    {
        var seed = Name.Aggregate(17u, (hash, letter) => hash * 31 + letter);
        return build(Variation.Number(version, Versions, seed, semitones)).Finish(Class.Lufs, Class.Peak);
    }
}

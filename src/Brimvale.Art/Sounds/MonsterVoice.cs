using Brimvale.Engine.Sound.Sketches;

namespace Brimvale.Art.Sounds;

/// <summary>How a creature calls.</summary>
/// <param name="Hz">Its pitch at rest.</param>
/// <param name="Mouth">Centre of its vowel: large beasts 350, small ones 1100.</param>
/// <param name="Syllable">Seconds.</param>
/// <param name="Bend">Where a syllable ends, as a factor of where it began.</param>
sealed record Throat(float Hz, float Mouth, float Rough, float Syllable, float Bend)
{
    /// <summary>One syllable for each pitch; these are factors of the pitch at rest.</summary>
    public Sketch Say(Sketch sketch, float at, params ReadOnlySpan<float> tune)
    {
        foreach (var step in tune)
        {
            sketch.Voice(at, Syllable, Hz * step, Hz * step * Bend, Mouth * (0.9f + 0.2f * sketch.Chance()), 0.8f, Rough);
            at += Syllable * 0.85f;
        }
        return sketch;
    }

    public Sketch Wail(Sketch sketch, float length) => sketch.Voice(0, length, Hz * 1.35f, Hz * 0.5f, Mouth, 0.9f, Rough);
}

/// <summary>The sounds of a kind of monster, from its throat, its weapon and what it is made of.</summary>
public sealed class MonsterVoice
{
    /// <summary>Seconds from the last blow until a common monster lies on its back.</summary>
    const float FallSeconds = 0.46f;

    /// <param name="greeting">The tune with which it arrives.</param>
    /// <param name="body">Adds, at a time, the noise that it makes when it is struck or falls.</param>
    /// <param name="hit">Its blow as it lands; null: a wooden club's.</param>
    internal MonsterVoice(string figure, Throat throat, float[] greeting,
        Func<Sketch, Sketch> weapon, Func<Sketch, float, Sketch> body, Func<Sketch, Sketch>? hit = null, bool boss = false)
    {
        var wail = 0.12f + 2 * throat.Syllable;
        var down = boss ? 0.8f * wail : FallSeconds;
        var great = boss ? SoundClass.Blast : SoundClass.Hit;
        Figure = figure;
        // A grunt with every blow would wear on the ear within one fight.
        Attack = new(SoundClass.Light, 5, 1.6f, s => weapon(s.Version % 2 == 1 ? throat.Say(s, 0, 1.1f) : s), $"{figure}-attack");
        Hit = hit is null ? null : new(boss ? SoundClass.Hit : SoundClass.Light, 4, 2, hit, $"{figure}-impact");
        Hurt = new(SoundClass.Cry, 3, 1.8f, s => body(throat.Say(s, 0.01f, 1.35f), 0), $"{figure}-hurt");
        Death = new(great, 2, 1, s => Collapse(body(throat.Wail(s, wail), down)), $"{figure}-death");
        Arrival = new(great, 1, 0, s => throat.Say(Fall(body(s, 0), 0), boss ? 0.4f : 0.15f, greeting), $"{figure}-arrival");

        // A boss takes his time, and his thud is played when he lands.
        Sketch Collapse(Sketch sketch) => boss ? sketch : Fall(sketch, down);

        Sketch Fall(Sketch sketch, float at) => boss
            ? sketch.Thump(at, 130, 0.45f, 0.6f).Grains(at + 0.05f, 0.5f, 400, 2200, 22, 0.14f)
            : sketch.Thump(at, 120 + throat.Hz / 4, 0.16f, 0.4f);
    }

    public string Figure { get; }
    public SoundPlan Attack { get; }
    /// <summary>null: <see cref="FightSounds.Blow"/>.</summary>
    public SoundPlan? Hit { get; }
    public SoundPlan Hurt { get; }
    public SoundPlan Death { get; }
    public SoundPlan Arrival { get; }

    public IEnumerable<SoundPlan> Sounds => new[] { Attack, Hit, Hurt, Death, Arrival }.OfType<SoundPlan>();
}

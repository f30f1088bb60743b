using Brimvale.Engine.Sound.Sketches;
using static Brimvale.Art.Sounds.Noises;

namespace Brimvale.Art.Sounds;

/// <summary>A hero's own cries, and the plain attack of the career.</summary>
public sealed class HeroVoice
{
    static readonly SoundPlan Swing = new(SoundClass.Light, 5, 1.6f, s => s
        .Wind(0, 0.25f, 420, 1400, 1, 1.3f, 0.22f).Wind(0.02f, 0.2f, 2400, 1300, 0.15f, 0.9f, 0.25f));

    static readonly SoundPlan SwordHit = new(SoundClass.Hit, 5, 1.3f, s => s
        .Thump(0, 260).Slide(0, 0.06f, 620, 380, 0.5f).Ring(0.002f, 1180, 0.28f, Steel, 0.16f));

    static readonly SoundPlan Missile = new(SoundClass.Light, 5, 1, s => s
        .Slide(0, 0.2f, 1750, 440, 0.6f, 4).Slide(0, 0.16f, 880, 294, 0.5f, 4, 1.8f)
        .Wind(0, 0.14f, 3200, 1100, 0.3f, 1, 0.05f).Grains(0.04f, 0.22f, 2400, 5200, 7, 0.1f, 0.03f));

    static readonly SoundPlan MissileHit = new(SoundClass.Hit, 5, 1.5f, s => s
        .Thump(0, 300, 0.12f).Hum(0, 0.22f, s.Version % 2 == 0 ? 880 : 587, 0.5f, 1, 1.5f, peak: 0.02f).Sparkle(0, 0.2f, 0.05f));

    static readonly SoundPlan Toss = new(SoundClass.Light, 5, 1.3f, s => s
        .Ring(0, 392, 0.2f, Iron, 0.4f).Whoosh(0.02f, 0.2f, 500, 1300, 0.7f));

    static readonly SoundPlan TossHit = new(SoundClass.Light, 5, 1.8f, s => s.Splat(0, 560));

    /// <summary>By career; of each the man, then the woman.</summary>
    internal static readonly HeroVoice[][] All =
    [
        Both("knight", new(Hz: 140, Mouth: 560, Rough: 0.22f, Syllable: 0.17f, Bend: 0.72f), Swing, SwordHit),
        Both("wizard", new(185, 480, 0.08f, 0.2f, 0.8f), Missile, MissileHit),
        Both("cook", new(160, 720, 0.14f, 0.15f, 1.15f), Toss, TossHit),
    ];

    HeroVoice(string name, Throat throat, SoundPlan attack, SoundPlan hit)
    {
        Attack = attack;
        Hit = hit;
        Hurt = new(SoundClass.Cry, 4, 1.5f, s => throat.Say(s, 0.015f, 1.4f), $"{name}-hurt");
        Death = new(SoundClass.Signal, 1, 0, s => throat.Wail(s, 0.45f).Thump(0.45f, 170, 0.25f)
            .Play("marimba", "A4 E4 D4", 0.1f, 0.17f, 0.4f), $"{name}-death");
        Cheer = new(SoundClass.Spell, 2, 0.8f, s => (throat with { Bend = 1.12f }).Say(s, 0, 1.25f, 1.7f), $"{name}-cheer");
    }

    public SoundPlan Attack { get; }
    public SoundPlan Hit { get; }
    public SoundPlan Hurt { get; }
    public SoundPlan Death { get; }
    public SoundPlan Cheer { get; }

    public IEnumerable<SoundPlan> Sounds => [Attack, Hit, Hurt, Death, Cheer];

    static HeroVoice[] Both(string career, Throat his, SoundPlan attack, SoundPlan hit) =>
    [
        new($"{career}-man", his, attack, hit),
        new($"{career}-woman", his with { Hz = his.Hz * 1.75f, Mouth = his.Mouth * 1.25f, Rough = his.Rough / 2 }, attack, hit),
    ];
}

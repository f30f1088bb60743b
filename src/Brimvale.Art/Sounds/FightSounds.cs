using Brimvale.Engine.Sound.Sketches;
using static Brimvale.Art.Sounds.Noises;
using static Brimvale.Engine.Sound.Sketches.SoundClass;

namespace Brimvale.Art.Sounds;

/// <summary>What happens in every fight, whoever causes it.</summary>
public static class FightSounds
{
    public static readonly SoundPlan Blow = new(Light, 5, 2, s => s.Thump(0, 250, 0.11f, 0.7f).Ring(0, 410, 0.07f, Wood, 0.5f));
    /// <summary>A moment after the blow that it crowns, or their two peaks would add up.</summary>
    public static readonly SoundPlan Critical = new(Hit, 4, 1, s => s
        .Thump(0.03f, 180, 0.22f).Wind(0.03f, 0.05f, 3600, 2000, 1, 0.8f, 0.02f).Ring(0.03f, 1760, 0.25f, Steel, 0.3f));
    public static readonly SoundPlan Morsel = new(Status, 4, 1.5f, s => s.Pop(0, 587, 0.5f).Hum(0.02f, 0.2f, 1175, 0.2f, 1, 0.3f));
    public static readonly SoundPlan ShieldHolds = new(Light, 4, 1, s => s
        .Hum(0, 0.18f, 294, 0.6f, 1, 2.5f, peak: 0.03f).Ring(0, 1175, 0.15f, Glass, 0.3f));
    public static readonly SoundPlan ShieldBreaks = new(Hit, 3, 1, s => s
        .Pop(0, 330).Shatter(0.01f, 1047).Slide(0.02f, 0.3f, 587, 196, 0.3f, 2));
    public static readonly SoundPlan Interrupted = new(Spell, 3, 0.8f, s => s
        .Ring(0, 830, 0.08f, Wood, 0.8f).Sweep(0.02f, 0.35f, 880, 110, 0.6f, 14, 1, 0.05f));
    public static readonly SoundPlan Revived = new(Reward, 1, 0, s => s
        .Wind(0, 0.6f, 600, 3600, 0.25f, 1.5f, 0.7f).Play("bell", "D5 E5 A5 D6", 0, 0.1f, 0.5f)
        .Play("choir", "D4 A4 E5", 0.1f, 0.02f, 0.4f, 0.8f).Hall(0.25f));
    public static readonly SoundPlan Beam = new(Spell, 2, 0.5f, s => s
        .Sweep(0, 0.6f, 294, 1760, 0.5f, 14, 1, 0.5f).Sparkle(0.2f, 0.6f).Hall(0.2f));

    // What is thrown, by the land that it comes from.
    public static readonly SoundPlan FruitHit = new(Light, 4, 2, s => s.Splat(0, 380).Thump(0, 220, 0.08f, 0.5f));
    public static readonly SoundPlan SnowHit = new(Light, 4, 2, s => s
        .Thump(0, 240, 0.08f, 0.6f).Grains(0, 0.16f, 1200, 5000, 30, 0.35f, 0.005f));
    public static readonly SoundPlan EmberHit = new(Light, 4, 2, s => s.Thump(0, 220, 0.08f, 0.6f).Flames(0, 0.28f, 0.05f));

    public static readonly SoundPlan GrassStep = new(Step, 5, 1.5f, s => s
        .Thump(0, 150, 0.06f, 0.6f).Grains(0.005f, 0.07f, 1800, 5200, 9, 0.07f, 0.006f));
    public static readonly SoundPlan SnowStep = new(Step, 5, 1.5f, s => s
        .Thump(0, 130, 0.05f, 0.3f).Grains(0, 0.11f, 800, 2800, 30, 0.2f, 0.004f));
    public static readonly SoundPlan StoneStep = new(Step, 5, 1.5f, s => s.Thump(0, 190, 0.04f, 0.5f).Ring(0, 620, 0.05f, Wood, 0.3f));

    // Statuses come a moment late, so that they are heard behind the blow that brings them.
    public static readonly SoundPlan Buff = new(Status, 2, 0, s => s
        .Play("marimba", "D4 A4 D5", 0.1f, 0.065f, 0.9f).Wind(0.1f, 0.28f, 500, 2400, 0.3f, 1.6f, 0.7f));
    public static readonly SoundPlan Debuff = new(Status, 2, 0.5f, s => s
        .Hum(0.1f, 0.5f, 220, 0.7f, 1.41f, 2, 0.05f, 0.08f).Slide(0.1f, 0.5f, 440, 147, 0.5f, 1.5f));
    public static readonly SoundPlan Stun = new(Status, 3, 0.8f, s => s
        .Hum(0.1f, 0.65f, 587.3f, 0.4f, 2, 0.5f, 0.09f, 0.05f)
        .Beats(0.15f, 0.7f, 0.16f, 1, (at, grown) => s.Slide(at, 0.07f, 1900, 2700, 0.25f, 2, pan: MathF.Sin(grown * 7) / 2)));
    public static readonly SoundPlan Root =
        new(Status, 2, 1, s => s.Voice(0.1f, 0.3f, 40, 75, 800, 0.8f).Ring(0.36f, 240, 0.1f, Wood, 0.7f));
    public static readonly SoundPlan Slow = new(Status, 2, 0.5f, s => s
        .Beats(0.1f, 0.7f, 0.09f, 1.45f, (at, grown) => s.Ring(at, 660 - 330 * grown, 0.1f, Wood, 0.7f)));
    public static readonly SoundPlan Fear = new(Status, 2, 1, s => s
        .Hum(0.15f, 0.6f, 880, 0.4f, 1, 0.6f, 0.12f).Sweep(0.15f, 0.5f, 660, 1245, 0.3f, 18, 1, 0.3f));
    public static readonly SoundPlan Silenced = new(Status, 2, 0.5f, s => s
        .Wind(0.1f, 0.4f, 3400, 2600, 0.6f, 2, 0.2f).Slide(0.4f, 0.06f, 520, 200, 0.5f));
    public static readonly SoundPlan Immune = new(Status, 2, 0, s => s
        .Ring(0.1f, 1319, 0.7f, Glass, 0.4f).Hum(0.1f, 0.7f, 440, 0.3f, 3, 0.8f));
    public static readonly SoundPlan Taunt = new(Status, 2, 1, s => s.Play("brass", "A3 A3", 0.1f, 0.11f, 0.7f, 0.07f));

    // For the player alone.
    public static readonly SoundPlan AimedAtYou = new(Signal, 1, 0, s => s
        .Hum(0, 0.11f, 1175, 0.5f, 2, 1, peak: 0.1f).Hum(0.12f, 0.18f, 831, 0.5f, 2, 1, peak: 0.1f));
    /// <summary>A moment after the blow, like a status.</summary>
    public static readonly SoundPlan LowHealth = new(Signal, 1, 0, s => s
        .Beats(0.1f, 1.6f, 0.6f, 1, (at, grown) => s.Heartbeat(at, 130, 1 - grown / 2).Heartbeat(at + 0.17f, 155, 0.7f - grown / 3)));
    public static readonly SoundPlan YouFell = new(Reward, 1, 0, s => s
        .Ring(0, 110, 1.8f, Iron, 0.8f).Sweep(0, 1.1f, 440, 110, 0.3f, 3, 1, 0.05f).Hall(0.3f));
    public static readonly SoundPlan SpellReady = new(Status, 3, 0, s => s
        .Hum(0, 0.16f, s.Version switch { 0 => 880, 1 => 1175, _ => 1319 }, 0.4f, 2, 0.5f, peak: 0.05f)
        .Ring(0, 660, 0.08f, Wood, 0.3f));
    public static readonly SoundPlan MarkerShown = new(Signal, 2, 0, s => s
        .Pop(0, 660, 0.4f).Play("bell", "E6 A6", 0.03f, 0.06f, 0.4f, 0.05f));

    public static readonly SoundPlan Go = new(Reward, 2, 0, s => s
        .Play("brass", "D4 A4 D5", 0, 0.003f, 0.6f, 0.4f).Play("bell", "D6", 0, 0, 0.5f)
        .Slide(0, 0.25f, 190, 70, 0.9f, 4, 1.8f).Wind(0, 0.3f, 1200, 3400, 0.3f, 0.8f, 0.1f).Hall(0.18f));
    public static readonly SoundPlan BossAhead = new(Reward, 1, 0, s => s
        .Ring(0, 73.4f, 2.2f, Steel, 0.8f).Thump(0, 130, 0.5f).Play("brass", "D3 A3", 0.02f, 0.004f, 0.5f, 1).Hall(0.3f));
    public static readonly SoundPlan BossFalls = new(Blast, 1, 0, s => s
        .Thump(0, 130, 0.7f).Slide(0, 0.5f, 150, 45, 0.9f, 4, 1.8f).Thump(0.42f, 150, 0.3f, 0.45f).Grains(0.05f, 0.9f, 400, 2200, 34, 0.16f)
        .Hall(0.25f));
    public static readonly SoundPlan WaveCleared = new(Signal, 2, 0, s => s
        .Play("marimba", "A4 D5 E5", 0.45f, 0.09f, 0.7f).Play("bell", "A5", 0.72f, 0, 0.6f).Hall(0.15f));
    public static readonly SoundPlan Confetti = new(Spell, 1, 0, s => s
        .Beats(0, 0.5f, 0.17f, 1, (at, grown) => s.Pop(at, 260 + 200 * grown, 1)
            .Wind(at, 0.25f, 2600, 4400, 0.3f, 1, 0.05f, grown - 0.4f)).Sparkle(0.1f, 1.3f));
}

using Brimvale.Engine.Sound.Sketches;
using static Brimvale.Art.Sounds.Noises;
using static Brimvale.Engine.Sound.Sketches.SoundClass;

namespace Brimvale.Art.Sounds;

/// <summary>Rewards: the rarer, the longer the tune and the richer the sound.</summary>
public static class LootSounds
{
    public static readonly SoundPlan Coin = new(Button, 5, 0.7f, s => s
        .Ring(0, 2093, 0.16f, Coins, 0.5f, -0.2f)
        .Ring(0.055f, 2637, 0.3f, Coins, 0.5f, 0.2f)
        .Slide(0, 0.02f, 900, 600, 0.25f));

    public static readonly SoundPlan Crystal = new(Spell, 3, 0, s => s
        .Play("bell", "A5 D6 F#6", 0, 0.05f, 0.7f, 0.2f, 0.3f)
        .Ring(0, 2349, 0.5f, [1, 2.01f], 0.12f)
        .Hall(0.2f));

    public static readonly SoundPlan Rattle = new(Spell, 3, 1, sketch =>
    {
        float[] knocks = [0, 0.09f, 0.15f, 0.25f, 0.33f, 0.4f];
        for (var i = 0; i < knocks.Length; i++)
        {
            sketch.Ring(knocks[i], i % 2 == 0 ? 310 : 365, 0.09f, Wood, i is 0 or 3 ? 0.9f : 0.6f, i % 2 == 0 ? -0.25f : 0.25f);
            sketch.Ring(knocks[i] + 0.02f, 2100 + 240 * i, 0.08f, Coins, 0.1f);
        }
        return sketch;
    });

    /// <summary>A heavy chest comes down.</summary>
    public static readonly SoundPlan Landing = new(Spell, 3, 0, s => s
        .Ring(0, 165, 0.16f, Wood, 0.9f)
        .Slide(0, 0.14f, 120, 55, 0.5f)
        .Ring(0.03f, 2250, 0.1f, Coins, 0.1f));

    // A chest opens with the tune of its best piece, once the lid is up. Each piece has the tune to itself when it comes out.
    public static readonly SoundPlan CommonChest = new(Reward, 3, 0, s => CommonTune(Lid(s), 0.2f)),
        CommonPiece = new(Reward, 3, 0, s => CommonTune(s));
    public static readonly SoundPlan RareChest = new(Reward, 3, 0, s => RareTune(Lid(s), 0.2f)),
        RarePiece = new(Reward, 3, 0, s => RareTune(s));
    public static readonly SoundPlan EpicChest = new(Reward, 3, 0, s => EpicTune(Lid(s), 0.2f)),
        EpicPiece = new(Reward, 3, 0, s => EpicTune(s));
    public static readonly SoundPlan LegendaryChest = new(Reward, 3, 0, s => LegendaryTune(Lid(s), 0.3f)),
        LegendaryPiece = new(Reward, 3, 0, s => LegendaryTune(s));

    public static readonly SoundPlan LevelUp = new(Reward, 3, 0, s => s
        .Play("brass", "D4 A4 B4 A4", 0, 0.095f, 0.6f, 0.09f)
        .Play("bell", "D5 A5 B5 A5", 0, 0.095f, 0.5f, 0.2f, 0.25f)
        .Play("brass", "D4 F#4 D5", 0.38f, 0.004f, 0.45f, 0.75f)
        .Play("bell", "D6 F#6 A6", 0.38f, 0.07f, 0.4f, 0.3f, 0.3f)
        .Slide(0.38f, 0.3f, 160, 70, 0.5f, 4, 1.5f)
        .Hall(0.2f));

    /// <summary>Latch, creak and lid, before the tune.</summary>
    static Sketch Lid(Sketch sketch) => sketch
        .Ring(0, 1450, 0.07f, Coins, 0.35f)
        .Voice(0.03f, 0.16f, 70, 130, 620, 0.3f, 0.3f)
        .Ring(0.17f, 190, 0.14f, Wood, 0.8f);

    static Sketch CommonTune(Sketch sketch, float at = 0) => sketch
        .Play("marimba", "D4 A4 D5", at, 0.08f, 0.8f);

    static Sketch RareTune(Sketch sketch, float at = 0) => sketch
        .Play("marimba", "D4 A4 D5 F#5", at, 0.08f, 0.7f)
        .Play("bell", "A5 D6", at + 0.32f, 0.09f, 0.5f, 0.3f, 0.3f)
        .Hall(0.15f);

    static Sketch EpicTune(Sketch sketch, float at = 0) => sketch
        .Play("marimba", "D4 A4 B4 A4 D5", at, 0.085f, 0.6f)
        .Play("bell", "D5 A5 B5 A5 D6", at, 0.085f, 0.5f, 0.3f, 0.3f)
        .Play("strings", "D4 F#4 A4", at + 0.3f, 0.01f, 0.35f, 0.9f)
        .Wind(at, 0.9f, 1200, 4200, 0.1f, 1, 0.6f)
        .Hall(0.2f);

    static Sketch LegendaryTune(Sketch sketch, float at = 0) => sketch
        .Wind(at, 0.65f, 800, 4500, 0.3f, 1, 0.75f)
        .Play("brass", "D3 A3 B3 A3 D4", at, 0.12f, 0.5f, 0.12f)
        .Play("bell", "D5 A5 B5 A5 D6", at, 0.12f, 0.5f, 0.3f, 0.3f)
        .Slide(at + 0.48f, 0.5f, 140, 55, 0.6f, 4, 1.8f)
        .Play("brass", "D3 A3 F#4", at + 0.48f, 0.004f, 0.4f, 1)
        .Play("choir", "D4 F#4 A4 D5", at + 0.4f, 0.01f, 0.4f, 1.3f)
        .Play("bell", "F#6 A6 D6 E6", at + 0.65f, 0.13f, 0.2f, 0.3f, 0.4f)
        .Hall(0.25f);
}

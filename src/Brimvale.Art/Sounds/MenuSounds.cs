using Brimvale.Engine.Sound.Sketches;
using static Brimvale.Art.Sounds.Noises;
using static Brimvale.Engine.Sound.Sketches.SoundClass;

namespace Brimvale.Art.Sounds;

/// <summary>Buttons and signals: wood and small bells on notes of D major, in tune with the menu's music.</summary>
public static class MenuSounds
{
    public static readonly SoundPlan Click = new(Button, 4, 0.5f, s => s.Ring(0, 587, 0.1f, Wood, 0.8f).Slide(0, 0.03f, 260, 180, 0.5f));
    public static readonly SoundPlan Select = new(Button, 4, 0.3f, s => s.Ring(0, 880, 0.07f, Wood, 0.6f).Pop(0, 440, 0.4f));
    public static readonly SoundPlan Confirm = new(Button, 2, 0, s => s
        .Ring(0, 587, 0.08f, Wood, 0.5f).Play("marimba", "D5 A5", 0, 0.05f, 0.8f));
    public static readonly SoundPlan Swipe = new(Button, 4, 1.2f, s => s.Wind(0, 0.19f, 900, 2600, 1, 1, 0.35f));
    public static readonly SoundPlan Open = new(Button, 2, 0, s => s
        .Play("marimba", "A4 D5", 0, 0.06f, 0.9f).Wind(0, 0.16f, 700, 1900, 0.25f, 1.2f, 0.5f));
    public static readonly SoundPlan Close = new(Button, 2, 0, s => s
        .Play("marimba", "D5 A4", 0, 0.06f, 0.9f).Wind(0, 0.14f, 1700, 600, 0.22f, 1.2f, 0.2f));
    public static readonly SoundPlan Error = new(Button, 2, 0, s => s
        .Play("marimba", "F4 D4", 0, 0.1f, 0.9f).Slide(0, 0.07f, 180, 130, 0.6f).Slide(0.1f, 0.09f, 160, 105, 0.6f));
    public static readonly SoundPlan SetOut = new(Signal, 1, 0, s => s
        .Thump(0, 200).Play("brass", "D4 A4 D5", 0, 0.09f, 0.5f, 0.14f).Whoosh(0.1f, 0.6f, 500, 2600, 0.3f).Hall(0.18f));

    public static readonly SoundPlan Knight = new(Button, 2, 0.3f, s => s
        .Wind(0, 0.2f, 2200, 4400, 0.5f, 5, 0.6f).Ring(0.1f, 1175, 0.45f, Steel, 0.4f));
    public static readonly SoundPlan Wizard = new(Button, 2, 0, s => s
        .Sweep(0, 0.2f, 587, 1175, 0.4f, 20, 1, 0.5f).Sparkle(0.08f, 0.45f, 0.3f));
    public static readonly SoundPlan Cook =
        new(Button, 2, 0.3f, s => s.Ring(0, 392, 0.35f, Iron, 0.6f).Bubbles(0.08f, 0.25f, 520, 3, 0.35f));

    public static readonly SoundPlan SpellPress = new(Button, 4, 0.8f, s => s
        .Slide(0, 0.05f, 330, 520, 0.7f).Wind(0, 0.04f, 2000, 2600, 0.3f, 1, 0.1f));
    public static readonly SoundPlan Flask = new(Button, 3, 0.6f, s => s.Ring(0, 1760, 0.16f, Glass, 0.5f).Bubbles(0, 0.08f, 500, 1, 0.4f));
    public static readonly SoundPlan Target = new(Button, 3, 0.3f, s => s
        .Ring(0, 1175, 0.04f, Wood, 0.5f).Ring(0.045f, 1760, 0.06f, Wood, 0.5f));
    public static readonly SoundPlan Ready = new(Signal, 2, 0, s => s
        .Play("kalimba", "D4 A4 D5", 0, 0.05f, 0.9f, 0.4f).Play("bell", "A5", 0.1f, 0, 0.5f));
    public static readonly SoundPlan Tick = new(Signal, 2, 0, s => s.Ring(0, 880, 0.1f, Wood, 0.7f).Play("marimba", "A4", 0, 0, 0.6f));

    /// <summary>In the order of the careers.</summary>
    public static readonly SoundPlan[] Careers = [Knight, Wizard, Cook];
}

using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Engine.Animation;
using Brimvale.Harness.Fights;

namespace Brimvale.Dev.Sight;

/// <summary>One spell, cast once, as it is seen. Frames count from the cast's beginning, or from the click that asks for it.</summary>
/// <param name="Move">The first frame in which the body moves; null: it never does.</param>
/// <param name="Strike">The frame in which the blow lands by its clip; null: the clip knows of none.</param>
/// <param name="Swing">The frame in which the fastest movement of the release is over.</param>
/// <param name="Effects">The frames in which the simulation reported something that the spell did, until the cast was over.</param>
/// <param name="Rest">The most frames for which the body stood still before the contact.</param>
sealed record CastReading(float CastSeconds, int? Move, int? Strike, int Swing, SortedSet<int> Effects, int Rest)
{
    public const int FramesEachSecond = 60;

    const int FramesToSettle = 120, LongestCast = 600, LongestRelease = 20;
    /// <summary>Of effects in one cast, before it is something that goes on and not a blow.</summary>
    const int Several = 4;

    public bool GoesOn => Effects.Count >= Several;

    /// <summary>Frames from the nearest effect to the contact.</summary>
    public int Late => From(Strike ?? Swing);

    /// <summary>The same by the body alone.</summary>
    public int SwingLate => From(Swing);

    public static CastReading Rehearse(NewSpellScriptable spell, CareerType career) =>
        Rehearse(spell, Monsters.Snowman, fight => fight.Characters[(int)career]);

    public static CastReading Rehearse(NewSpellScriptable spell, Foe caster) => Rehearse(spell, caster, fight => fight.FirstMonster);

    /// <param name="cast">Begins the cast, or clicks for it.</param>
    /// <param name="step">Makes the next frame.</param>
    public static CastReading Watch(Character caster, Action cast, Action step)
    {
        var view = CharacterBehaviour.FindCharacterBehaviourFromCharacter(caster)!;
        var animator = view.animator!;
        var meter = new MotionMeter(view);
        var effects = new SortedSet<int>();
        int milliseconds = 0;
        int? strike = null, release = null, end = null;

        var events = SingletonBVAPI.Events;
        var listener = new Node();
        listener.Listen(events.characterTakesDamage, Note);
        listener.Listen(events.characterTakesHeal, Note);
        listener.Listen(events.characterTakesTaunt, Note);
        listener.Listen(events.characterTakesActiveSpell, Note);
        listener.Listen(events.characterSendsProjectileAttack, Note);
        listener.Listen(events.characterTeleportation, Note);
        listener.Listen(events.aoeCreated, Note);
        listener.Listen(events.characterStartsSpellSequence, sequence => milliseconds = sequence.GetCastDuration());
        listener.Listen(events.finishedCastingSpell, () => end = Now());
        animator.EventReached += OnEvent;

        meter.Read();
        cast();
        while (meter.Frame < (end + LongestRelease ?? LongestCast))
        {
            step();
            meter.Read();
            if (animator.StateOf(CharacterAnimations.ActionLayer)!.StartsWith("end", StringComparison.Ordinal)) release ??= meter.Frame;
        }
        animator.EventReached -= OnEvent;
        listener.Destroy();
        int blow = release ?? end ?? 1, swing = meter.EndOfSwing(blow, Math.Min(blow + LongestRelease, meter.Frame));
        return new(milliseconds / 1000f, meter.FirstMoveAfter(0), strike, swing, effects, meter.LongestRest(strike ?? swing));

        int Now() => meter.Frame + 1;

        void Note()
        {
            if (end is null) effects.Add(Now());
        }

        void OnEvent(ClipEvent happening)
        {
            if (happening.Name == "strike") strike ??= Now();
        }
    }

    static CastReading Rehearse(NewSpellScriptable spell, Foe foe, Func<Rehearsal, Character> casterIn)
    {
        using var run = new HeadlessRun { FrameSeconds = 1f / FramesEachSecond };
        // A monster's spell may be for a friend.
        var fight = Rehearsal.Begin([foe, Monsters.Penguin]);
        run.Step(FramesToSettle);
        var caster = casterIn(fight);
        return Watch(caster, () => fight.Cast(spell, caster: caster), () => run.Step());
    }

    int From(int contact) => Effects.Select(effect => contact - effect).MinBy(Math.Abs);
}

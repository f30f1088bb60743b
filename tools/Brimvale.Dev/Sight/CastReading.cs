using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Harness.Fights;

namespace Brimvale.Dev.Sight;

/// <summary>One spell, cast once, as it is seen.</summary>
/// <param name="Strike">The frame in which the blow lands by its clip; null: the clip knows of none.</param>
/// <param name="Swing">The frame in which the fastest movement of the release is over.</param>
/// <param name="Effects">The frames in which the simulation reported something that the spell did, until the cast was over.</param>
/// <param name="Rest">The most frames for which the body stood still before the contact.</param>
sealed record CastReading(float CastSeconds, int? Strike, int Swing, SortedSet<int> Effects, int Rest)
{
    public const int FramesEachSecond = 60;

    const int FramesToSettle = 120, LongestCast = 600, LongestRelease = 20;
    /// <summary>Of effects in one cast, before it is something that goes on and not a blow.</summary>
    const int Several = 3;

    public bool GoesOn => Effects.Count >= Several;

    /// <summary>Frames from the nearest effect to the contact.</summary>
    public int Late => From(Strike ?? Swing);

    /// <summary>The same by the body alone.</summary>
    public int SwingLate => From(Swing);

    public static CastReading Take(NewSpellScriptable spell, CareerType career) =>
        Take(spell, Monsters.Snowman, fight => fight.Characters[(int)career]);

    public static CastReading Take(NewSpellScriptable spell, Foe caster) => Take(spell, caster, fight => fight.FirstMonster);

    static CastReading Take(NewSpellScriptable spell, Foe foe, Func<Rehearsal, Character> casterIn)
    {
        using var run = new HeadlessRun { FrameSeconds = 1f / FramesEachSecond };
        // A monster's spell may be for a friend.
        var fight = Rehearsal.Begin([foe, Monsters.Penguin]);
        run.Step(FramesToSettle);
        var caster = casterIn(fight);
        var view = CharacterBehaviour.FindCharacterBehaviourFromCharacter(caster)!;
        var animator = view.animator!;
        var meter = new MotionMeter(view);
        var effects = new SortedSet<int>();
        int? strike = null, release = null, end = null;

        var events = SingletonBVAPI.Events;
        fight.Listen(events.characterTakesDamage, Note);
        fight.Listen(events.characterTakesHeal, Note);
        fight.Listen(events.characterTakesTaunt, Note);
        fight.Listen(events.characterTakesActiveSpell, Note);
        fight.Listen(events.characterSendsProjectileAttack, Note);
        fight.Listen(events.characterTeleportation, Note);
        fight.Listen(events.aoeCreated, Note);
        fight.Listen(events.finishedCastingSpell, () => end = Now());
        animator.EventReached += happening => strike ??= happening.Name == "strike" ? Now() : null;

        meter.Read();
        fight.Cast(spell, caster: caster);
        while (meter.Frame < (end + LongestRelease ?? LongestCast))
        {
            run.Step();
            meter.Read();
            if (animator.StateOf(CharacterAnimations.ActionLayer)!.StartsWith("end", StringComparison.Ordinal)) release ??= meter.Frame;
        }
        int swing = meter.EndOfSwing(release ?? end ?? 1);
        float seconds = caster.GetSpellCastDuration(caster.combatDeck.GetSpell(0)!, caster.combatDeck.GetSpellRank(0)) / 1000f;
        return new(seconds, strike, swing, effects, meter.LongestRest(strike ?? swing));

        int Now() => meter.Frame + 1;

        void Note()
        {
            if (end is null) effects.Add(Now());
        }
    }

    int From(int contact) => Effects.Select(effect => contact - effect).MinBy(Math.Abs);
}

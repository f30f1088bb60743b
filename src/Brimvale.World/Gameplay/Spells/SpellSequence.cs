namespace BV.Gameplay;

public interface ISpellSequence
{
    bool IsFinished { get; }
    void Tick();
    void Interrupt();
}

/// <summary>
/// The script of one cast. A spell writes its <see cref="Routine"/> in the words defined here and yields what it waits for.
/// When it draws its attack identifier and how many hits it builds, in which order, is part of the rules.
/// </summary>
abstract partial class SpellSequence : ISpellSequence
{
    /// <summary>A wait for a tick that has come already costs no time.</summary>
    protected readonly record struct Wait(int UntilTick);

    BVAPI api = null!;
    IEnumerator<Wait> routine = null!;
    int resumeTick = int.MinValue;

    public bool IsFinished { get; private set; }

    protected ISpellSequenceParams Params { get; private set; } = null!;
    protected Character Caster => Params.GetCaster();
    protected int AttackID { get; private set; }
    protected int Now => api.gameScheduler.CurrentTick;
    protected int CastDuration => Params.GetCastDuration();
    protected int TravelTime => Value(Spell.ProjectileTravelDurationKey);
    protected Wait NextTick => WaitUntilTick(Now + 1);

    /// <summary>False for a cast that lacks what the spell needs: it ends without effect.</summary>
    protected virtual bool CanPlay => true;

    public SpellSequence Begin(BVAPI api, ISpellSequenceParams sequenceParams)
    {
        this.api = api;
        Params = sequenceParams;
        routine = Routine();
        return this;
    }

    public void Tick()
    {
        while (!IsFinished && Now >= resumeTick)
        {
            if (CanPlay && routine.MoveNext()) resumeTick = routine.Current.UntilTick;
            else IsFinished = true;
        }
    }

    public void Interrupt()
    {
        IsFinished = true;
        OnInterrupt();
    }

    protected abstract IEnumerator<Wait> Routine();

    /// <summary>Undoes what must not outlive the cast. Attacks, areas and markers otherwise run to their own ends.</summary>
    protected virtual void OnInterrupt() { }

    /// <summary>The key's value at the rank of the cast; 0 when the spell lacks it.</summary>
    protected int Value(string key) => Params.GetEvaluatedValue(key);

    /// <summary>The key's plain integer: a curve does not count.</summary>
    protected int PlainValue(string key) => Params.GetIntValue(key);

    /// <summary>All attacks of the cast carry it, so that a character keeps their effects together.</summary>
    protected void DrawAttackID() => AttackID = api.GetNextUniqueID();

    protected int Ticks(int milliseconds) => milliseconds.MilliToTick(api.gameParameters);
    protected static Wait WaitUntilTick(int tick) => new(tick);
    protected Wait After(int milliseconds) => WaitUntilTick(Now + Ticks(milliseconds));
    protected Wait CastTime() => After(CastDuration);
}

/// <summary>A spell that needs a character to be cast at.</summary>
abstract class TargetedSpell : SpellSequence
{
    protected Character Target => Params.GetTargetCharacter()!;
    protected override bool CanPlay => Params.GetTargetCharacter() is not null;
}

namespace BV.Gameplay;

/// <summary>Waits out the cast and sends the target one hit.</summary>
abstract class SingleHitSpell : TargetedSpell
{
    protected abstract AttackHit Hit();

    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        SendProjectileAttackOnTarget(Target, TravelTime, Hit());
    }
}

/// <summary>Waits out the cast and sends each receiver, at any distance, a hit with a roll of its own.</summary>
abstract class VolleySpell : SpellSequence
{
    protected abstract IEnumerable<Character> Receivers { get; }

    protected abstract AttackHit Hit();

    protected override IEnumerator<Wait> Routine()
    {
        DrawAttackID();
        yield return CastTime();
        foreach (var receiver in Receivers) SendProjectileAttackOnTarget(receiver, TravelTime, Hit());
    }
}

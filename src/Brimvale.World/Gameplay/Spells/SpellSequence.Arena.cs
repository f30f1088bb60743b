using System.Collections.Immutable;

namespace BV.Gameplay;

// Whom a spell reaches, how it moves them, and what it leaves in the arena. Characters are always
// visited in the order in which they joined.
abstract partial class SpellSequence
{
    protected ImmutableArray<Character> Everyone => api.gameScheduler.EntityManager.Characters;

    /// <summary>The caster too, and the dead.</summary>
    protected IEnumerable<Character> OwnTeam => Everyone.Where(Caster.IsAlly);

    /// <summary>The dead too.</summary>
    protected IEnumerable<Character> OtherTeam => Everyone.Where(Caster.IsEnemy);

    /// <summary>Where the target stands now; without one, the point of the cast.</summary>
    protected Vector3i AimedPoint => Params.GetTargetCharacter()?.localGamePosition ?? Params.GetTargetPosition();

    /// <summary>The caster steps aside for the target; what the spell does to a circle stays around <see cref="AimedPoint"/>.</summary>
    protected Vector3i LandingPoint => AimedPoint + Caster.LandingOffset(Params.GetSpellData(), Params.GetTargetCharacter());

    /// <summary>The living ones; the edge counts as inside.</summary>
    protected IEnumerable<Character> EnemiesAround(Vector3i centre, int radius) =>
        OtherTeam.Where(enemy => !enemy.isDead && enemy.DistanceTo(centre) <= radius);

    protected IEnumerable<Character> EnemiesAround(Character centre, int radius) => EnemiesAround(centre.localGamePosition, radius);

    protected void RunTo(Vector3i destination) => Caster.StartPriorityMovement(destination, PlainValue("RunSpeed"), ignoreCollisions: true);

    /// <summary>
    /// Within its own radius; or within half a stride, for a run so fast that it would jump to and fro over the point for ever.
    /// </summary>
    protected bool HasRunTo(Vector3i destination)
    {
        var stride = PlainValue("RunSpeed") / api.gameParameters.ticksPerSecond;
        return Caster.DistanceTo(destination) <= Math.Max(Caster.Radius, (stride + 1) / 2);
    }

    protected void BumpCharacter(Character target, int distance)
    {
        target.TeleportToLocalPosition(target.localGamePosition + Caster.CurrentDirection.WithLength(distance));
        target.InterruptCastingSpell();
    }

    protected void TeleportTargetInFrontOfCaster(Character target, int distance) =>
        target.TeleportToLocalPosition(Caster.localGamePosition + Caster.CurrentDirection.WithLength(distance));

    /// <summary>An area at the aimed point, of the spell's radius and duration; the spell adds what it does and opens it.</summary>
    protected TickingAOEParams AreaFor(Func<Character, bool> affected) =>
        new(api.gameScheduler.CurrentCombatArea!, AimedPoint, Value("AOERadius"), Value("AOEDuration"), Params.GetSpellData())
        {
            CharacterIsAffecteByAOEFunc = (character, _) => affected(character),
        };

    protected TickingAOE Open(TickingAOEParams area) => api.gameScheduler.EntityManager.CreateAOE<TickingAOE>(area);

    /// <summary>
    /// A tap marker, for the caster alone unless others are named. Every tap runs the action again. Gives the marker's identifier.
    /// </summary>
    protected int Marker(List<IPhysicalPresenceEntity> on, int duration, Action<QTEInteractionParams> onTap,
        IEnumerable<Character>? tappers = null, int delay = 0) =>
        api.gameScheduler.QTEManager.CreateQTEWithDelay(
            Caster, duration, Params.GetSpellData(), on, [.. tappers ?? [Caster]], onTap, delay);

    protected void DestroyMarker(int markerID) => api.gameScheduler.QTEManager.DestroyQTE(markerID);

    /// <summary>One hit, dealt again and again to the enemies around the caster and spread over the duration.</summary>
    protected IEnumerator<Wait> Whirl(int duration)
    {
        DrawAttackID();
        var start = Now;
        var turns = Math.Max(1, Value("NbHits"));
        var hit = Damage(Value("DamageValue"));
        for (var turn = 1; turn <= turns; turn++)
        {
            yield return WaitUntilTick(start + turn * Ticks(duration / turns));
            SendToEach(EnemiesAround(Caster, Value("AOERadius")), AtOnce, hit);
            yield return NextTick;
        }
    }
}

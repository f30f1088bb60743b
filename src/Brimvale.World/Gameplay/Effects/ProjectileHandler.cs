namespace BV.Gameplay;

/// <summary>
/// Delivers every attack of a raid. Nothing flies in the simulation: an attack on its way is only a tick at which it is due.
/// </summary>
public sealed class ProjectileHandler : BVObject
{
    readonly List<(CharacterProjectileAttack Attack, int ArrivalTick)> inFlight = [];

    protected override void Awake()
    {
        base.Awake();
        using var context = api.eventSystem.Context(this);
        api.Events.tickUpdate.AddListener(Tick);
        api.Events.characterSendsProjectileAttack.AddListener(OnCharacterSendsProjectileAttack);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        inFlight.Clear();
    }

    // A flight of less than one tick lands before the sender's next statement.
    void OnCharacterSendsProjectileAttack(CharacterProjectileAttack attack)
    {
        var arrivalTick = api.gameScheduler.TickAfter(attack.travelDuration);
        if (arrivalTick == api.gameScheduler.CurrentTick) api.Events.projectileAttackHits.Invoke(attack);
        else inFlight.Add((attack, arrivalTick));
    }

    // Of the attacks due in one tick, the one sent last lands first.
    void Tick(int currentTick)
    {
        for (var i = inFlight.Count - 1; i >= 0 && Allocated; i--)
        {
            var (attack, arrivalTick) = inFlight[i];
            if (arrivalTick != currentTick) continue;
            inFlight.RemoveAt(i);
            api.Events.projectileAttackHits.Invoke(attack);
        }
    }
}

using System.Collections;

namespace BV.Gameplay;

/// <summary>
/// The timed tap markers of a raid. A tap does not use a marker up: it stays until its time or the fight ends, or a spell destroys it.
/// </summary>
public sealed class QTEManager : BVObject
{
    sealed record Marker(QTEParams Params, Action<QTEInteractionParams>? OnTap);

    // A new marker takes the place that was freed last; markers that end together go from the last place to the first.
    readonly List<Marker?> places = [];
    readonly Stack<int> freePlaces = [];

    public int CreateQTE(Character caster, int qteDuration, ISpellData originSpell,
        List<IPhysicalPresenceEntity> entitiesOnWhichToSpawnQTE, List<Character> charactersThatCanInteractWithQTE,
        Action<QTEInteractionParams>? OnQTEClickedAction) => CreateQTEWithDelay(
            caster, qteDuration, originSpell, entitiesOnWhichToSpawnQTE, charactersThatCanInteractWithQTE, OnQTEClickedAction, 0);

    /// <summary>Gives the identifier at once; the duration counts from the end of the delay. Both are milliseconds.</summary>
    public int CreateQTEWithDelay(Character caster, int qteDuration, ISpellData originSpell,
        List<IPhysicalPresenceEntity> entitiesOnWhichToSpawnQTE, List<Character> charactersThatCanInteractWithQTE,
        Action<QTEInteractionParams>? OnQTEClickedAction, int delayBeforeCreation)
    {
        var qte = new QTEParams(
            api.GetNextUniqueID(), originSpell, qteDuration, 0, entitiesOnWhichToSpawnQTE, charactersThatCanInteractWithQTE, caster);
        StartCustomRoutine(ActivateAt(api.gameScheduler.TickAfter(delayBeforeCreation), qte, OnQTEClickedAction));
        return qte.QTEID;
    }

    public void DestroyQTE(int QTEID)
    {
        if (PlaceOf(QTEID) is >= 0 and var place) Free(place);
    }

    public void DestroyAllQTEs() => DestroyThoseEndedBy(int.MaxValue);

    protected override void Awake()
    {
        base.Awake();
        using var context = api.eventSystem.Context(this);
        api.Events.characterInteractsWithQTE.AddListener(OnCharacterClickedQTE);
        api.Events.tickUpdate.AddListener(TickUpdate);
        api.Events.combatPhaseEnded.AddListener(OnCombatPhaseEnded);
    }

    int PlaceOf(int id) => places.FindIndex(marker => marker?.Params.QTEID == id);

    IEnumerator ActivateAt(int tick, QTEParams qte, Action<QTEInteractionParams>? onTap)
    {
        while (api.gameScheduler.CurrentTick < tick) yield return null;
        var marker = new Marker(qte with { endTick = api.gameScheduler.TickAfter(qte.duration) }, onTap);
        if (freePlaces.TryPop(out var place)) places[place] = marker;
        else places.Add(marker);
        api.Events.QTECreated.Invoke(marker.Params);
    }

    // The entity comes from a peer and must be one on which the marker shows. It is matched by its identifier,
    // because the look-up of an area's identifier may have found a monster with the same one.
    void OnCharacterClickedQTE(QTEInteractionParams tap)
    {
        if (PlaceOf(tap.QTEID) is not (>= 0 and var place) || places[place] is not var (qte, onTap)) return;
        var entity = qte.entitiesOnWhichToSpawnQTE.Find(shown => shown.GetEntityID() == tap.entity?.GetEntityID());
        if (entity is null || !qte.charactersThatCanInteractWithQTE.Contains(tap.interactionCharacter)) return;
        onTap?.Invoke(tap with { entity = entity });
    }

    void TickUpdate(int currentTick)
    {
        ExecuteCustomRoutines();
        DestroyThoseEndedBy(currentTick);
    }

    void OnCombatPhaseEnded(ICombatPhase combatPhase)
    {
        StopCustomRoutines();
        DestroyAllQTEs();
    }

    void DestroyThoseEndedBy(int tick)
    {
        for (var place = places.Count - 1; place >= 0; place--)
            if (places[place]?.Params.endTick <= tick) Free(place);
    }

    void Free(int place)
    {
        var qte = places[place]!.Params;
        places[place] = null;
        freePlaces.Push(place);
        api.Events.QTEDestroyed.Invoke(qte);
    }
}

using System.Collections;

namespace BV.Gameplay;

/// <summary>
/// The timed tap markers of a raid. A tap does not use a marker up: it stays until its time or the fight ends, or a spell destroys it.
/// </summary>
public sealed class QTEManager : BVObject
{
    sealed record QTEData(QTEParams qteParams, Action<QTEInteractionParams>? OnQTEClickedAction)
    {
        public bool CharacterCanInteractWithQTE(Character character) => qteParams.charactersThatCanInteractWithQTE.Contains(character);
        public void InvokeAction(QTEInteractionParams tap) => OnQTEClickedAction?.Invoke(tap);
    }

    // A new marker takes the place that was freed last; markers that end together go from the last place to the first.
    readonly List<QTEData?> places = [];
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

    int PlaceOf(int id) => places.FindIndex(marker => marker?.qteParams.QTEID == id);

    IEnumerator ActivateAt(int tick, QTEParams qte, Action<QTEInteractionParams>? onTap)
    {
        while (api.gameScheduler.CurrentTick < tick) yield return null;
        var marker = new QTEData(qte with { endTick = api.gameScheduler.TickAfter(qte.duration) }, onTap);
        if (freePlaces.TryPop(out var place)) places[place] = marker;
        else places.Add(marker);
        api.Events.QTECreated.Invoke(marker.qteParams);
    }

    // The entity comes from a peer and must be one on which the marker shows. It is matched by its identifier,
    // because the look-up of an area's identifier may have found a monster with the same one.
    void OnCharacterClickedQTE(QTEInteractionParams tap)
    {
        if (PlaceOf(tap.QTEID) is not (>= 0 and var place) || places[place] is not { } marker) return;
        var entity = marker.qteParams.entitiesOnWhichToSpawnQTE.Find(shown => shown.GetEntityID() == tap.entity?.GetEntityID());
        if (entity is not null && marker.CharacterCanInteractWithQTE(tap.interactionCharacter))
            marker.InvokeAction(tap with { entity = entity });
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
            if (places[place]?.qteParams.endTick <= tick) Free(place);
    }

    void Free(int place)
    {
        var qte = places[place]!.qteParams;
        places[place] = null;
        freePlaces.Push(place);
        api.Events.QTEDestroyed.Invoke(qte);
    }
}

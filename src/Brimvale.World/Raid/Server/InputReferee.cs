namespace BV.Gameplay;

/// <summary>
/// Judges a player's input on arrival, against the server's world. That world is ahead of his, so only what time cannot turn against
/// an honest player is checked: never range, stun, death or a fight's end. His controls stay locked until his cast comes back.
/// </summary>
sealed class InputReferee : APIObject
{
    sealed record Marker(QTEParams Params, HashSet<(int Hero, int Entity)> Taps);

    readonly HashSet<CharacterDeck> waitingDecks = [];
    readonly HashSet<int> readyHeroes = [];
    readonly Dictionary<int, Marker> markers = [];
    bool preparing;

    GameScheduler World => api.gameScheduler;

    /// <summary>A preparation is on, and still waits for this hero.</summary>
    public bool Awaits(Character hero) => preparing && !readyHeroes.Contains(hero.characterID);

    /// <summary>A player's cast from this deck was admitted, and has not begun: the world does not show its cost yet.</summary>
    public bool HasCastUnderWay(CharacterDeck deck) => waitingDecks.Contains(deck);

    /// <summary>The phase counts announcements, so each hero gets one, whether the AI or its player makes it.</summary>
    public bool AdmitReady(Character hero) => preparing && readyHeroes.Add(hero.characterID);

    public bool AdmitAim(CharacterTargetInput aim) => Find(aim.targetID) is not null;

    public bool AdmitCast(Character hero, CharacterDeck deck, CastingSpellInput cast)
    {
        var slot = cast.spellIndex;
        if (deck.GetSpell(slot) is not { } spell || !deck.CanBeCasted(slot) || hero.IsCastingSpell()) return false;
        if (hero.mana < spell.GetManaCostAtRank(deck.GetSpellRank(slot))) return false;
        if (deck == hero.itemsDeck && World.phase == GameScheduler.Phase.Combat) return false;
        var target = Find(cast.targetCharacterID);
        var aimed = spell.castType switch
        {
            Spell.CastType.Self => target == hero,
            Spell.CastType.Ground => target is not null || cast.targetCharacterID == CastingSpellInput.NoTarget,
            _ => target is not null && hero.IsOnSide(target, spell.targetType),
        };
        return aimed && waitingDecks.Add(deck);
    }

    /// <summary>A tap does not use a marker up, and each repeat would act again.</summary>
    public bool AdmitTap(InteractionWithQTEInput tap) =>
        markers.TryGetValue(tap.QTEID, out var marker)
        && marker.Params.entitiesOnWhichToSpawnQTE.Exists(entity => entity.GetEntityID() == tap.entityID)
        && marker.Taps.Add((tap.interactionCharacterID, tap.entityID));

    protected override void Awake()
    {
        using var registering = api.eventSystem.Context(this);
        CoreEventHolder events = registering;
        events.castingSpell.AddListener(cast => waitingDecks.Remove(cast.deck));
        events.QTECreated.AddListener(marker => markers[marker.QTEID] = new(marker, []));
        events.QTEDestroyed.AddListener(marker => markers.Remove(marker.QTEID));
        events.preparationPhaseEnded.AddListener(_ => preparing = false);
        events.preparationPhaseStarted.AddListener(_ =>
        {
            preparing = true;
            readyHeroes.Clear();
        });
    }

    protected override void OnDestroy() => api.eventSystem.UnregisterFromAllEvents(this);

    // Not the scheduler's look-up, which warns of every miss.
    Character? Find(int characterID) => World.CharacterList.FindLast(character => character.characterID == characterID);
}

namespace Brimvale.Dev.Balance;

/// <summary>
/// A sensible player, which the game's AI is not: it casts a spell only when there is a use for it, and taps its own markers.
/// </summary>
/// <param name="isSensible">False: it only aims with sense, and casts whatever is ready.</param>
public sealed class Pilot(BVAPI api, CareerType career, Random dice, bool isSensible = true) : Presser(api, career, dice, 1, 2)
{
    /// <summary>How long it takes to find a marker.</summary>
    const int ReactionTicks = 14;

    /// <summary>It casts only with this much mana in hand, or cheap spells would crowd out the dear ones.</summary>
    const int Reserve = 40;

    readonly List<(QTEParams Marker, int Seen)> markers = [];

    public override void TakeOver()
    {
        base.TakeOver();
        using var context = Api.eventSystem.Context(this);
        Api.Events.preparationPhaseStarted.AddListener(_ => Prepare());
        Api.Events.QTECreated.AddListener(marker =>
        {
            if (marker.charactersThatCanInteractWithQTE.Contains(Me)) markers.Add((marker, Now));
        });
        Api.Events.QTEDestroyed.AddListener(marker => markers.RemoveAll(open => open.Marker.QTEID == marker.QTEID));
    }

    /// <summary>One potion at each camp: health when it is needed, else the next one in the satchel.</summary>
    void Prepare()
    {
        var satchel = Me.itemsDeck!;
        var slot = Enumerable.Range(0, satchel.DeckLength).Skip(Playbook.Health(Me) < 0.7 ? 0 : 1).FirstOrDefault(Me.IsAbleToUseItem, -1);
        if (slot >= 0) Api.Events.characterAIWantsToCastSpell.Invoke(new(satchel, Me, Me.localGamePosition, slot, Now));
    }

    protected override void Fight()
    {
        var alive = Api.gameScheduler.EntityManager.Characters.Where(character => !character.isDead).ToLookup(Me.IsAlly);
        if (!alive[false].Any()) return;

        var scene = new Playbook(Me, [.. alive[true]], [.. alive[false]]);
        TapMarkers(scene);
        var target = Me.characterRole == (int)CareerType.Cook ? scene.Weakest : scene.Priority;
        if (target != Me.currentTarget) Api.Events.characterAIWantsToChangeTarget.Invoke(new(Me, target, Now));
        if (!isSensible) base.Fight();
        else if (!Me.IsCastingSpell()) Cast(scene);
    }

    void Cast(Playbook scene)
    {
        var deck = Me.combatDeck;
        var uses = Enumerable.Range(0, deck.DeckLength)
            .Select(slot => (Slot: slot, Target: scene.UseOf(deck.GetSpell(slot)!.spellID)))
            .Where(use => use.Target is not null && Me.IsAbleToCastCombatSpell(use.Slot, use.Target))
            .ToList();
        if (uses.Count == 0) return;
        var rescue = uses.FindIndex(use => Playbook.IsRescue(deck.GetSpell(use.Slot)!.spellID));
        if (rescue < 0 && Me.mana < Reserve) return;
        var (chosen, target) = uses[rescue < 0 ? Dice.Next(uses.Count) : rescue];
        CastCombatSpell(chosen, target!);
    }

    void TapMarkers(Playbook scene)
    {
        var due = markers.FindAll(open => Now >= open.Seen + ReactionTicks
            && scene.WantsToTap(open.Marker, lastChance: open.Marker.endTick - Now <= ReactionTicks));
        foreach (var (marker, _) in due)
        {
            markers.RemoveAll(open => open.Marker.QTEID == marker.QTEID);
            foreach (var entity in marker.entitiesOnWhichToSpawnQTE)
                Api.Events.characterAIWantsToInteractWithQTE.Invoke(new(marker.QTEID, entity, Me));
        }
    }
}

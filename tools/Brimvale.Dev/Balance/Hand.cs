namespace Brimvale.Dev.Balance;

/// <summary>Between two things that somebody does, in milliseconds.</summary>
public readonly record struct Pause(int Shortest, int Longest);

/// <summary>
/// Plays with sense, and does one thing at a time, as the game's own buttons ask for it: a spell goes to whom he has clicked, so he clicks
/// first and casts next.
/// </summary>
public sealed class Hand(BVAPI api, CareerType career, Random dice, Pause pause, bool interrupts = false) : StandIn(api, career)
{
    /// <summary>How long it takes to find a marker.</summary>
    const int ReactionTicks = 14;

    /// <summary>How soon he looks again if there was nothing to do.</summary>
    const int GlanceTicks = 10;

    /// <summary>He casts only with this much mana in hand, or cheap spells would crowd out the dear ones.</summary>
    const int Reserve = 40;

    readonly List<(QTEParams Marker, int Seen)> markers = [];
    (int Slot, Character Target)? plan;
    int nextTick;

    public override void TakeOver()
    {
        base.TakeOver();
        using var context = Api.eventSystem.Context(this);
        Api.Events.preparationPhaseStarted.AddListener(_ => Drink());
        Api.Events.combatPhaseStarted.AddListener(_ => Rest());
        Api.Events.QTECreated.AddListener(marker =>
        {
            if (marker.charactersThatCanInteractWithQTE.Contains(Me)) markers.Add((marker, Now));
        });
        Api.Events.QTEDestroyed.AddListener(marker => markers.RemoveAll(open => open.Marker.QTEID == marker.QTEID));
    }

    /// <summary>One potion at each camp: health when it is needed, else the next one in the satchel.</summary>
    void Drink()
    {
        var satchel = Me.itemsDeck!;
        var slot = Enumerable.Range(0, satchel.DeckLength).Skip(Playbook.Health(Me) < 0.7 ? 0 : 1).FirstOrDefault(Me.IsAbleToUseItem, -1);
        if (slot >= 0) Api.Events.characterAIWantsToCastSpell.Invoke(new(satchel, Me, Me.localGamePosition, slot, Now));
    }

    protected override void Fight()
    {
        if (Now < nextTick) return;
        var alive = Api.gameScheduler.EntityManager.Characters.Where(character => !character.isDead).ToLookup(Me.IsAlly);
        if (!alive[false].Any()) return;
        if (Act(new(Me, [.. alive[true]], [.. alive[false]], interrupts))) Rest();
        else nextTick = Now + GlanceTicks;
    }

    void Rest() => nextTick = Now + dice.Next(pause.Shortest, pause.Longest + 1).MilliToTick(Api.gameParameters);

    /// <returns>False: there was nothing to do.</returns>
    bool Act(Playbook scene) => TapMarker(scene) || !Me.IsCastingSpell() && (CastAsPlanned() || AimAnew(scene) || Cast(scene));

    bool AimAnew(Playbook scene) => scene.BetterAim is { } better && Aim(better);

    bool CastAsPlanned()
    {
        var planned = plan;
        plan = null;
        if (planned is not var (slot, target) || target != Me.currentTarget || !Me.IsAbleToCastCombatSpell(slot, target)) return false;
        CastCombatSpell(slot, target);
        return true;
    }

    bool Cast(Playbook scene)
    {
        var deck = Me.combatDeck;
        var uses = Enumerable.Range(0, deck.DeckLength)
            .Select(slot => (Slot: slot, Target: WhereHeAims(scene.UseOf(deck.GetSpell(slot)!.spellID))))
            .Where(use => use.Target is not null && Me.IsAbleToCastCombatSpell(use.Slot, use.Target))
            .ToList();
        if (uses.Count == 0) return false;
        var rescue = uses.FindIndex(use => Playbook.IsRescue(deck.GetSpell(use.Slot)!.spellID));
        if (rescue < 0 && Me.mana < Reserve) return false;
        var (chosen, target) = uses[rescue < 0 ? dice.Next(uses.Count) : rescue];
        if (!deck.GetSpell(chosen)!.CastTypeIsSelf() && Aim(target!)) plan = (chosen, target!);
        else CastCombatSpell(chosen, target!);
        return true;
    }

    /// <summary>Clicking another foe for each spell would cost more time than it gains, unless he interrupts it.</summary>
    Character? WhereHeAims(Character? best) =>
        best is not { IsTeamEnemy: true } || interrupts && best.IsCastingSpell()
            ? best
            : Playbook.Living(Me.currentTarget, isFriend: false) ?? best;

    /// <returns>False: he has aimed there already.</returns>
    bool Aim(Character target)
    {
        if (target == Me.currentTarget) return false;
        Api.Events.characterAIWantsToChangeTarget.Invoke(new(Me, target, Now));
        return true;
    }

    bool TapMarker(Playbook scene)
    {
        var due = markers.FindIndex(open => Now >= open.Seen + ReactionTicks
            && scene.WantsToTap(open.Marker, lastChance: open.Marker.endTick - Now <= pause.Longest.MilliToTick(Api.gameParameters)));
        if (due < 0) return false;
        var marker = markers[due].Marker;
        markers.RemoveAt(due);
        if (marker.entitiesOnWhichToSpawnQTE.Count == 0) return false;
        Api.Events.characterAIWantsToInteractWithQTE.Invoke(new(marker.QTEID, marker.entitiesOnWhichToSpawnQTE[0], Me));
        return true;
    }
}

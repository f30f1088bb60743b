using System.Collections;

namespace BV.Gameplay;

public sealed partial class CharacterAI
{
    /// <summary>Keeps to the best target, casts a random spell after each random pause, and answers the markers of others.</summary>
    sealed class CombatState(CharacterAI ai) : State(ai)
    {
        readonly List<int> openMarkers = [];
        bool changingTarget;
        bool castStarted;
        bool castEnded;

        public override void Enter()
        {
            changingTarget = false;
            openMarkers.Clear();
            Events.characterChangedTarget.AddListener(change => changingTarget &= change.character != Me, this);
            if (Me.combatDeck.DeckLength == 0) return;

            using (Ai.api.eventSystem.Context(this))
            {
                Events.QTECreated.AddListener(OnQTECreated);
                Events.QTEDestroyed.AddListener(qte => openMarkers.Remove(qte.QTEID));
                Events.castingSpell.AddListener(cast => castStarted |= cast.deck == Me.combatDeck);
                Events.spellCasted.AddListener(OnCastEnded);
                Events.spellCastCanceled.AddListener(OnCastEnded);
            }
            Ai.StartLateTickUpdateRoutine(Attack());
        }

        public override void Step()
        {
            if (changingTarget || Ai.FindBestTarget()?.GetCharacter() is not { } best || best == Me.currentTarget) return;
            Ai.ChangeCharacterTarget(best);
            changingTarget = true;
        }

        void OnCastEnded(SpellInDeck ended) => castEnded |= ended.deck == Me.combatDeck;

        IEnumerator Attack()
        {
            while (true)
            {
                var endOfPause = Ai.api.gameScheduler.TickAfter(Ai.delayBetweenAttacks);
                while (Now < endOfPause) yield return null;
                while (!TryToCast()) yield return null;
                while (!castStarted || !castEnded) yield return null;
            }
        }

        bool TryToCast()
        {
            var deck = Me.combatDeck;
            var slot = deck.DeckLength > 1 ? Rand.Next(0, deck.DeckLength - 1) : 0;
            var target = deck.GetSpell(slot)?.CastTypeIsSelf() == true ? Me : Me.currentTarget;
            if (target is null || !Me.IsAbleToCastCombatSpell(slot, target)) return false;

            castStarted = castEnded = false;
            Events.characterAIWantsToCastSpell.Invoke(new SpellCast(deck, target, target.localGamePosition, slot, Now));
            return true;
        }

        void OnQTECreated(QTEParams qte)
        {
            if (qte.caster == Me || !qte.charactersThatCanInteractWithQTE.Contains(Me)) return;
            openMarkers.Add(qte.QTEID);
            Ai.StartLateTickUpdateRoutine(CheckQTE(qte));
        }

        IEnumerator CheckQTE(QTEParams qte)
        {
            var reactionTick = TickAfterRandomDelay(Rules.clickOnQTEAIMinDelay, Rules.clickOnQTEAIMaxDelay);
            while (!Me.isDead && (Now < reactionTick || Me.characterStats.isStun))
            {
                yield return null;
                if (!openMarkers.Contains(qte.QTEID)) yield break;
            }
            openMarkers.Remove(qte.QTEID);
            if (Me.isDead) yield break;
            foreach (var entity in qte.entitiesOnWhichToSpawnQTE)
                Events.characterAIWantsToInteractWithQTE.Invoke(new QTEInteractionParams(qte.QTEID, entity, Me));
        }
    }
}

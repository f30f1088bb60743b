using System.Collections;

namespace BV.Gameplay;

public sealed partial class CharacterAI
{
    /// <summary>Keeps to the best target, casts a random spell after each random pause, and answers the markers of others.</summary>
    private sealed class CombatState(CharacterAI ai) : State(ai)
    {
        private readonly List<int> _openMarkers = [];
        private bool _changingTarget;
        private bool _castStarted;
        private bool _castEnded;

        public override void Enter()
        {
            _changingTarget = false;
            _openMarkers.Clear();
            Events.characterChangedTarget.AddListener(change => _changingTarget &= change.character != Me, this);
            if (Me.combatDeck.DeckLength == 0) return;

            using (Ai.api.eventSystem.Context(this))
            {
                Events.QTECreated.AddListener(OnQTECreated);
                Events.QTEDestroyed.AddListener(qte => _openMarkers.Remove(qte.QTEID));
                Events.castingSpell.AddListener(cast => _castStarted |= cast.deck == Me.combatDeck);
                Events.spellCasted.AddListener(OnCastEnded);
                Events.spellCastCanceled.AddListener(OnCastEnded);
            }
            Ai.StartLateTickUpdateRoutine(Attack());
        }

        public override void Step()
        {
            if (_changingTarget || Ai.FindBestTarget()?.GetCharacter() is not { } best || best == Me.currentTarget) return;
            Ai.ChangeCharacterTarget(best);
            _changingTarget = true;
        }

        private void OnCastEnded(SpellInDeck ended) => _castEnded |= ended.deck == Me.combatDeck;

        private IEnumerator Attack()
        {
            while (true)
            {
                var endOfPause = Ai.api.gameScheduler.TickAfter(Ai.delayBetweenAttacks);
                while (Now < endOfPause) yield return null;
                while (!TryToCast()) yield return null;
                while (!_castStarted || !_castEnded) yield return null;
            }
        }

        private bool TryToCast()
        {
            var deck = Me.combatDeck;
            var slot = deck.DeckLength > 1 ? Rand.Next(0, deck.DeckLength - 1) : 0;
            var target = deck.GetSpell(slot)?.CastTypeIsSelf() == true ? Me : Me.currentTarget;
            if (target is null || !Me.IsAbleToCastCombatSpell(slot, target)) return false;

            _castStarted = _castEnded = false;
            Events.characterAIWantsToCastSpell.Invoke(new SpellCast(deck, target, target.localGamePosition, slot, Now));
            return true;
        }

        private void OnQTECreated(QTEParams qte)
        {
            if (qte.caster == Me || !qte.charactersThatCanInteractWithQTE.Contains(Me)) return;
            _openMarkers.Add(qte.QTEID);
            Ai.StartLateTickUpdateRoutine(CheckQTE(qte));
        }

        private IEnumerator CheckQTE(QTEParams qte)
        {
            var reactionTick = TickAfterRandomDelay(Rules.clickOnQTEAIMinDelay, Rules.clickOnQTEAIMaxDelay);
            while (!Me.isDead && (Now < reactionTick || Me.characterStats.isStun))
            {
                yield return null;
                if (!_openMarkers.Contains(qte.QTEID)) yield break;
            }
            _openMarkers.Remove(qte.QTEID);
            if (Me.isDead) yield break;
            foreach (var entity in qte.entitiesOnWhichToSpawnQTE)
                Events.characterAIWantsToInteractWithQTE.Invoke(new QTEInteractionParams(qte.QTEID, entity, Me));
        }
    }
}

using System.Collections;

namespace BV.Gameplay;

public sealed partial class CharacterAI
{
    /// <summary>Before a fight a hero drinks a potion or two and says that it is ready, after pauses such as a player would make.</summary>
    sealed class PreparationPhaseState(CharacterAI ai) : State(ai)
    {
        const int HealingSlot = 0;
        const int HealthPercentThatNeedsHealing = 69;

        bool playerIsReady;

        public override void Enter()
        {
            playerIsReady = false;
            if (!Me.IsTeamHero) return;
            Events.characterReadyInPreparation.AddListener(OnCharacterReadyInPreparation, this);

            // The one started later steps first, and so draws first.
            Ai.StartCustomRoutine(UseItems());
            Ai.StartCustomRoutine(GetReady());
        }

        void OnCharacterReadyInPreparation(Character? character)
        {
            if (character == Me) Ai.StopAllRoutines();
            else if (character?.IsHeroAI() == false) playerIsReady = true;
        }

        IEnumerator GetReady()
        {
            yield return null;
            var readyTick = TickAfterRandomDelay(Rules.getReadyAIminDelay, Rules.getReadyAImaxDelay);
            var followsPlayer = false;
            while (Now < readyTick)
            {
                yield return null;
                if (!playerIsReady || followsPlayer) continue;
                followsPlayer = true;
                readyTick = TickAfterRandomDelay(Rules.getReadyAIAfterPlayerminDelay, Rules.getReadyAIAfterPlayermaxDelay);
            }
            Events.characterAIWantsToBeReadyInPreparation.Invoke(Me);
        }

        IEnumerator UseItems()
        {
            yield return null;
            if (Me.itemsDeck is not { DeckLength: > 0 } deck) yield break;

            var drinkTick = TickAfterRandomDelay(Rules.useItemAIMinDelay, Rules.useItemAIMaxDelay);
            for (var taken = 1; ; taken++)
            {
                while (Now < drinkTick) yield return null;
                var slot = HealingSlot;
                if (deck.DeckLength > 1 && !WantsHealing())
                    while (!Me.IsAbleToUseItem(slot = Rand.Next(1, deck.DeckLength - 1))) yield return null;

                Events.characterAIWantsToCastSpell.Invoke(new SpellCast(deck, Me, Me.localGamePosition, slot, Now));
                if (taken >= Rules.maxItemsUsedAI || Rand.Next(1, 100) > Rules.useAnotherItemAIChance) yield break;
                drinkTick = TickAfterRandomDelay(Rules.useItemAIMinSecondDelay, Rules.useItemAIMaxSecondDelay);
            }
        }

        bool WantsHealing() => Me.HealthShare.ToCenti() <= HealthPercentThatNeedsHealing && Me.IsAbleToUseItem(HealingSlot);
    }
}

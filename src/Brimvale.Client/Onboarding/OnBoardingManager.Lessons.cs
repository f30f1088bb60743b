/*
 * Runs the three teaching fights and the ending of the raid. Each sequence greets the player in
 * camp, breaks it and passes its Lesson to Fight, which runs it beside the combat and clears up
 * when either is over. Within a lesson the pattern is to pause, ask for a click, carry out the
 * action by event and resume. The sequences share the attack counters, so CountAttacks must be
 * listening before a lesson waits for attacks, and FindControls must have found the raid's panels.
 */
using BV.UI;
using static BVModels.CareerType;

namespace Brimvale.Client.Onboarding;

// Each fight teaches one career. A lesson holds the raid still while it asks for a click, then does what was clicked and lets it run on.
public sealed partial class OnBoardingManager
{
    const int AutoAttacksBeforeSpell = 3;
    const float DelayBeforeSwitchTarget = 5, DelayBeforeSecondSpell = 1, DeckOpening = 0.7f, FallingSeconds = 0.9f, CheeringSeconds = 2;

    /// <summary>By the player's hero, since the tutorial began.</summary>
    int autoAttacks, hits;

    /// <summary>
    /// False as well outside the combat phase or without a combat area, so waiting on it ends when
    /// the fight is gone altogether.
    /// </summary>
    static bool FoesAreLeft => World is { phase: GameScheduler.Phase.Combat, CurrentCombatArea.characters.Count: > 0 };

    void CountAttacks()
    {
        this.Listen(Events.characterAutoAttack, attack => { if (attack.caster.isPlayer) autoAttacks++; });
        this.Listen(Events.projectileAttackHits, attack => { if (attack.caster.isPlayer) hits++; });
    }

    static void Step(string name) => Events.onFTUEStep.Invoke(name);

    /// <summary>
    /// Null when there is no current area or it has fewer foes; index 1 is the second.
    /// </summary>
    static Character? Foe(int index) => World.CurrentCombatArea?.characters.ElementAtOrDefault(index);

    IEnumerator WizardSequence()
    {
        yield return Wait.Until(() => World.RaidInstance is { CurrentNode: IPreparationPhase, CurrentNodeIsActive: true });
        EnableTouchHitboxes(false);
        EnableAlliesCarousel(false);
        yield return Wait.While(() => LoadingScreen.HasInstance && !LoadingScreen.Instance!.IsHidden);
        yield return Wait.Seconds(1);
        yield return DisplayWelcomeInstructions(Hero, Instructions.WizardWelcome);
        Step("00_welcome_wizard");
        BreakCamp();
        // Waits for the end of the walk, but accepts a combat that has already begun, in case the
        // end itself was missed between two looks.
        yield return Wait.Until(() =>
            World.RaidInstance is { CurrentNode: ITravelInWorldPhase, CurrentNodeIsActive: false } or { CurrentNode: ICombatPhase });
        EnableSimulation(false);
        yield return DisplayWelcomeInstructions(null, Instructions.WizardAutoMove);
        Step("10_automove_instructions");
        EnableSimulation(true);
        // Lesson is an iterator, so nothing in it runs until Fight starts it, when the combat is
        // on.
        yield return Fight(Lesson());

        IEnumerator Lesson()
        {
            yield return WaitForAutoAttacks(AutoAttacksBeforeSpell);
            yield return OpenDeckAndPause();
            EnableEnemiesCarousel(false);
            yield return AskForSpell(0, Instructions.WizardFirstSpell, "20_wizard_first_spell");

            // The hand points again when the spell is ready, until the player casts by himself or needs it no more.
            var target = Player.Instance!.currentTarget;
            // Made after AskForSpell, whose own cast raises the same event and would otherwise
            // count as the player's.
            using var cast = new WaitForCoreEvent<SpellCastEvent, SpellCast>(Events.playerWantsToCastSpell, this);
            // Gives null while the spell can't be cast, so the hand has nothing to point at until
            // it is ready again.
            pointingHand.PlayAnimation(() => Player.Instance!.IsAbleToCastCombatSpell(0) ? Controls.PlayerPanel.SpellButton(0) : null);
            // Follows the foe who was the target at the start, even if the player picks another.
            // With no target the lesson goes straight on to the second spell.
            while (target is { isDead: false })
            {
                if (!cast.KeepWaiting) pointingHand.StopAnimation();
                yield return null;
            }
            pointingHand.StopAnimation();
            TeachSecondSpell(Wizard);
            Pause();
            yield return AskForSpell(1, Instructions.WizardSecondSpell, "30_wizard_second_spell");
        }
    }

    IEnumerator CookSequence()
    {
        SwitchToJob(Cook);
        yield return Wait.Seconds(1);
        EnableAlliesCarousel(false);
        yield return DisplayWelcomeInstructions(Hero, Instructions.CookWelcome);
        Step("40_welcome_cook");
        BreakCamp();
        yield return Fight(Lesson());

        IEnumerator Lesson()
        {
            EnableWorldLifeBarsVisual(true, Character.Team.Hero);
            var knight = World.Heroes[(int)Knight];
            var wizard = World.Heroes[(int)Wizard];
            // The second foe goes for the wizard, which prepares for the moment when he is the one
            // to be healed.
            ForceTaunt(wizard, Foe(1));
            yield return WaitForAutoAttacks(AutoAttacksBeforeSpell);
            // Half his health: of 200 he loses 100, so the soup that is asked for next has
            // something to heal.
            Damage(knight, knight.maxHealth / 2);
            yield return OpenDeckAndPause();
            yield return AskForSpell(0, Instructions.CookFirstSpell, "50_cook_first_spell");
            yield return Wait.Seconds(DelayBeforeSwitchTarget);

            Damage(wizard, wizard.maxHealth / 4);
            Pause();
            EnableAlliesCarousel(true);
            yield return AskForTarget(wizard, Instructions.CookSwitchTarget, "60_changing_target_instructions");
            yield return Wait.Seconds(DelayBeforeSecondSpell);

            TeachSecondSpell(Cook);
            Pause();
            yield return AskForSpell(1, Instructions.CookSecondSpell, "70_cook_second_spell");
            EnableTouchHitboxes(true);
        }
    }

    IEnumerator KnightSequence()
    {
        SwitchToJob(Knight);
        EnableTouchHitboxes(false);
        EnableAlliesCarousel(true);
        yield return Wait.Seconds(1);
        yield return DisplayWelcomeInstructions(Hero, Instructions.KnightWelcome);
        Step("80_welcome_knight");
        EnablePreparationPhasePanel(true);
        // The panel is shown but takes no clicks itself: the overlay catches the click, and Cast
        // below does the drinking.
        SetPreparationPhasePanelClickable(false);
        yield return Wait.Seconds(1);
        yield return DisplayUIOverlayInstructions(() => Controls.Preparation.PotionButton(0), Instructions.KnightPotion);
        Step("90_potions_instruction");
        // Listening starts before the cast, so that its end can't slip by unnoticed.
        using (var drunk = new WaitForCoreEvent<SpellCastEvent, SpellCast>(Events.finishedCastingSpell, this))
        {
            Cast(Hero.itemsDeck!, Hero, 0);
            yield return Within(drunk);
        }
        yield return Wait.Seconds(1);
        BreakCamp();
        yield return Fight(Lesson());

        IEnumerator Lesson()
        {
            EnableWorldLifeBarsVisual(true, Character.Team.Hero);
            // The first foe stays on the knight and the second goes for the cook, whom the player
            // is later asked to protect.
            ForceTaunt(World.Heroes[(int)Knight], Foe(0));
            ForceTaunt(World.Heroes[(int)Cook], Foe(1));
            yield return WaitForAutoAttacks(AutoAttacksBeforeSpell);
            yield return OpenDeckAndPause();
            yield return AskForSpell(0, Instructions.KnightFirstSpell, "100_knight_first_spell");
            yield return Wait.Seconds(DelayBeforeSwitchTarget);

            // The last foe who is not the target already. If none is left, the change of target is
            // skipped and the second spell is taught all the same.
            if (World.CurrentCombatArea!.characters.LastOrDefault(foe => foe != Player.Instance!.currentTarget) is { } other)
            {
                Pause();
                EnableEnemiesCarousel(true);
                yield return null;
                EnableTargetSelector(true);
                yield return AskForTarget(other, Instructions.KnightSwitchTarget, "110_enemies_carousel_instructions");
                yield return Wait.Seconds(DelayBeforeSecondSpell);
            }
            TeachSecondSpell(Knight);
            Pause();
            // The instruction lies where the foes' portraits are.
            EnableEnemiesCarousel(false);
            EnableTargetSelector(false);
            yield return AskForSpell(1, Instructions.KnightSecondSpell, "120_knight_second_spell");
            EnableEnemiesCarousel(true);
            EnableTargetSelector(true);
            EnableTouchHitboxes(true);
        }
    }

    /// <summary>Plays the next fight to its end. One that is won before its lesson is over ends that too: nobody is stuck.</summary>
    IEnumerator Fight(IEnumerator lesson)
    {
        yield return Wait.Until(() => World.phase == GameScheduler.Phase.Combat);
        // The panel opens by itself when a fight begins, perhaps a frame later.
        EnableVisualCombatDeck(false);
        yield return null;
        EnableVisualCombatDeck(false);

        // Runs as a routine of its own, so that it can be stopped from here when the foes are gone
        // before it has finished.
        var teaching = StartRoutine(lesson);
        yield return Wait.Until(() => teaching.IsDone || !FoesAreLeft);
        // The lesson may be cut off while an instruction is open and the raid is held. Without
        // hiding and resuming, the raid would stand still with nothing left to click.
        teaching.Stop();
        HideInstructions();
        Resume();
        // After the last fight there is no next arena to move to, so the end of the foes is
        // enough. Otherwise the next sequence needs the party out of the combat or already in
        // camp.
        if (World.RaidInstance!.GetNextRaidArenaData().IsNull()) yield return Wait.While(() => FoesAreLeft);
        else yield return Wait.Until(() => World.RaidInstance
            is { CurrentNode: IMoveOutOfCombatPhase, CurrentNodeIsActive: false } or { CurrentNode: IPreparationPhase });
    }

    /// <summary>
    /// Also keeps the deck from being clicked, so that a spell can't be chosen past the
    /// instruction. Resume undoes both.
    /// </summary>
    void Pause()
    {
        SetVisualCombatDeckClickable(false);
        EnableSimulation(false);
    }

    void Resume()
    {
        EnableSimulation(true);
        SetVisualCombatDeckClickable(true);
    }

    IEnumerator OpenDeckAndPause()
    {
        EnableVisualCombatDeck(true);
        Pause();
        // The raid is held but time goes on, so the panel finishes opening before a hand is
        // pointed at its buttons.
        yield return Wait.Seconds(DeckOpening);
    }

    /// <summary>
    /// Expects the raid to be paused. The overlay takes the click, so the spell is cast from here,
    /// at the player's current target, and Resume then lets the raid act on it.
    /// </summary>
    IEnumerator AskForSpell(int slot, Instruction instruction, string step)
    {
        yield return DisplayUIOverlayInstructions(() => Controls.PlayerPanel.SpellButton(slot), instruction);
        Step(step);
        Cast(Hero.combatDeck, Player.Instance!.currentTarget, slot);
        Resume();
    }

    IEnumerator AskForTarget(Character target, Instruction instruction, string step)
    {
        // The target is passed as the figure too, so a click on the character does as well as one
        // on his portrait.
        yield return DisplayUIOverlayInstructions(() => Controls.PlayerPanel.FrameOf(target), instruction, target);
        Step(step);
        AimAt(target);
        EnableTargetSelector(true);
        Resume();
    }

    /// <summary>Of the player's hero. What he throws must have arrived, too.</summary>
    IEnumerator WaitForAutoAttacks(int nbAutoAttacks)
    {
        // Counted from now: after 7 attacks so far, a wait for 3 ends at 10.
        var due = autoAttacks + nbAutoAttacks;
        yield return Wait.Until(() => autoAttacks >= due);
        var hit = hits;
        // An attack is counted when it is made, a hit when it lands. For heroes other than the
        // knight, one more hit is awaited after the last attack, so the raid is not paused before
        // anything has landed.
        if (Hero.characterRole != (int)Knight) yield return Wait.Until(() => hits > hit);
    }

    /// <summary>Ends the raid behind a black screen, which stays for the next phase to lift.</summary>
    IEnumerator CombatEndingSequence()
    {
        // Held first, so that nothing more happens in the raid during the cheering; the controls
        // go with it.
        EnableSimulation(false);
        EnableTargetSelector(false);
        EnableTouchHitboxes(false);
        // The views go on: the last monster falls, and its death is cheered.
        yield return Wait.Seconds(FallingSeconds);
        foreach (var hero in World.Heroes) CharacterBehaviour.FindCharacterBehaviourFromCharacter(hero)?.Rejoice();
        yield return Wait.Seconds(CheeringSeconds);
        yield return blackCanvas.Fall("Not bad for a first day!");
        // From here on the black screen hides the view, so the raid can be taken apart unseen.
        GameSchedulerView.Instance?.Node.Destroy();
        Events.endGame.Invoke();
        ServerStop();
        // Copied to a list, because unloading changes the loaded scenes while the loop walks
        // through them. The scene of this node stays, or the routine would go with it.
        foreach (var raid in Scenes.Loaded.Where(scene => scene != Node.Scene).ToList()) yield return Scenes.Unload(raid.Name);
        // The scheduler's switch would otherwise stay off after this raid and hold the next one
        // still.
        EnableSimulation(true);
        yield return Wait.Seconds(2);
        yield return blackCanvas.ForgetWords();
    }
}

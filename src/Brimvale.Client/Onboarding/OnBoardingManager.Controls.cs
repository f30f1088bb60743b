/*
 * Gives the lessons their hold on the raid. FindControls must run when the raid's panels exist,
 * since the Enable and Set methods that work on them go through Controls. Casts, changes of target
 * and taunts are raised as events, as if they had happened in play, while damage and decks are set
 * directly on the characters. SwitchToJob prepares the heroes for the next career's fight and
 * moves the player from one to another.
 */
using HUD;

namespace Brimvale.Client.Onboarding;

// What the lessons do to the raid: they hold it still, show its controls one by one, and act in the player's place.
public sealed partial class OnBoardingManager
{
    /// <summary>
    /// A taunt of 1,000,000 ms lasts 1,000 s, nearly 17 minutes, so that it holds for the length of
    /// a lesson.
    /// </summary>
    const int TauntMilliseconds = 1_000_000, ScriptedAttack = 2;

    sealed record RaidControls(
        TouchHitBoxManager HitBoxes, UI_PlayerPanel PlayerPanel, UI_WorldLifeBarManager LifeBars, UI_PreparationPhasePanel Preparation);

    /// <summary>Those of the raid in which the lessons are given.</summary>
    RaidControls Controls
    {
        // Fails with a clear message when a lesson starts too early, rather than with a null
        // somewhere inside a panel.
        get => field ?? throw new InvalidOperationException("A lesson needs its raid: give it after FindControls.");
        set;
    }

    /// <summary>
    /// Looked up anew at each use, so after SwitchToJob it is another character. Keep a copy where
    /// the former one is still needed.
    /// </summary>
    static Character Hero => Player.Instance!.myCharacter!;

    void FindControls() => Controls = new(
        Find.First<TouchHitBoxManager>()!, Find.First<UI_PlayerPanel>()!,
        Find.First<UI_WorldLifeBarManager>()!, Find.First<UI_PreparationPhasePanel>()!);

    /// <summary>Off, no step is taken, so the relay sends no tick and the raid stands still. The views go on.</summary>
    static void EnableSimulation(bool enable) => BVObjectScheduler.Instance!.AutoUpdate = enable;

    static void EnableUserInputs(bool enable) => InputManager.Instance?.SetIsListening(enable);

    void EnableTouchHitboxes(bool enable)
    {
        Controls.HitBoxes.Enabled = enable;
        // The boxes are built again on enabling, so that they fit the characters of that moment.
        if (enable) Controls.HitBoxes.ReCreateAllTouchBoxes();
    }

    void EnableAlliesCarousel(bool enable) => Controls.PlayerPanel.ToggleEnableEntityFrame(allies: true, enable);
    void EnableEnemiesCarousel(bool enable) => Controls.PlayerPanel.ToggleEnableEntityFrame(allies: false, enable);

    /// <summary>
    /// Closing takes the target selector away too, but opening does not bring it back: that takes a
    /// call of EnableTargetSelector.
    /// </summary>
    void EnableVisualCombatDeck(bool enable)
    {
        if (enable) Controls.PlayerPanel.OpenClosePanel(true);
        else
        {
            Controls.PlayerPanel.ForceOpenClose(false);
            EnableTargetSelector(false);
        }
    }

    void EnableTargetSelector(bool enable) => Controls.PlayerPanel.ToggleEnableSelector(enable);
    void EnableWorldLifeBarsVisual(bool enable, Character.Team team) => Controls.LifeBars.ToggleEnableLifeBars(enable, team);
    void SetVisualCombatDeckClickable(bool clickable) => Controls.PlayerPanel.SetClickable(clickable);

    void EnablePreparationPhasePanel(bool enable)
    {
        // Showing needs a camp as the current node and does nothing elsewhere; hiding works at any
        // time.
        if (!enable) Controls.Preparation.HidePanel();
        else if (World.RaidInstance?.CurrentNode is IPreparationPhase phase) Controls.Preparation.PreInit(phase, forceHide: false);
    }

    void SetPreparationPhasePanelClickable(bool clickable) => Controls.Preparation.SetClickable(clickable);

    /// <summary>
    /// Without a target the spell is aimed at the zero position. The tick is the one at which the
    /// raid stands, also while it is held still.
    /// </summary>
    static void Cast(CharacterDeck deck, Character? target, int slot) => Events.playerWantsToCastSpell.Invoke(
        new SpellCast(deck, target, target?.localGamePosition ?? Vector3i.zero, slot, World.CurrentTick));

    static void AimAt(Character target) =>
        Events.playerWantsToChangeTarget.Invoke(new CharacterTarget(Hero, target, World.CurrentTick));

    static void ForceTaunt(Character characterTaunting, Character? characterTaunted)
    {
        // Foe gives null when the fight has fewer foes than the lesson expects; then nobody is
        // taunted.
        if (characterTaunted is null) return;
        var lasting = new AttackTemporaryEffectParams(TauntMilliseconds);
        var taunt = new AttackHit(SpellEffectType.Taunt, 0, false, false, Rational.zero, lasting);
        Events.projectileAttackHits.Invoke(new(ScriptedAttack, null, characterTaunting, characterTaunted, Vector3i.zero, 0, [taunt]));
    }

    /// <summary>
    /// The hero is both attacker and victim, so no foe is needed for the blow.
    /// </summary>
    static void Damage(Character hero, int attackValue) => hero.CheatTakeAttack(new(
        ScriptedAttack, null, hero, hero, Vector3i.zero, 0,
        [new AttackHit(SpellEffectType.DamageHealth, attackValue, false, false, Rational.zero, null)]));

    static void TeachSecondSpell(CareerType career)
    {
        // Fights is indexed by the career's number and must keep the order of CareerType. The
        // event comes after the change, so that listeners find the new deck.
        Hero.combatDeck.CheatSetDeckContent(SpellsOf(Tutorial.Fights[(int)career].SecondDeck));
        Events.playerChangedDeckInRaid.Invoke();
    }

    /// <summary>Only a camp may be skipped: the next node could have begun already, and a fight would be lost with it.</summary>
    static void BreakCamp()
    {
        if (World.RaidInstance is { CurrentNode: IPreparationPhase }) World.RaidInstanceController!.SkipCurrentNode();
    }

    /// <summary>Hands the player's control to the hero of another career; the AI takes over the one before.</summary>
    static void SwitchToJob(CareerType careerType)
    {
        EngineLog.Info($"Starting SwitchToJob {careerType}");
        // Kept before playerCharacterID changes, because Hero means somebody else afterwards. He
        // gets his career's name back in place of "You".
        var former = Hero;
        former.SetName($"{(CareerType)former.characterRole}");
        foreach (var hero in World.Heroes)
        {
            var career = (CareerType)hero.characterRole;
            // Every hero is equipped for the fight of careerType, in his own career's part, and
            // starts with the first of his decks.
            var lesson = HeroIn(careerType, career);
            hero.itemsDeck!.CheatSetDeckContent(SpellsOf(lesson.itemsDeck));
            hero.combatDeck.CheatSetDeckContent(SpellsOf(lesson.combatDecks[0]));
            hero.CheatSetCharacterParametersAndEquipmentSet(GetCharacterParameters(lesson), GetGPEquipmentSet(careerType, career));
        }
        // The career's number serves as the character's id here, just as it serves as the index
        // into World.Heroes.
        World.playerCharacterID = (int)careerType;
        Hero.SetName("You");
        // Raised once the decks, the id and the name are in place, so that listeners read the new
        // state.
        Events.playerChangedRoleInRaid.Invoke();
        Events.playerChangedDeckInRaid.Invoke();
        Api.CreateObject<CharacterAI>().Initialize(former);
        EngineLog.Info($"Ending SwitchToJob {careerType}");
    }
}

using Brimvale.Art.Figures;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Rendering;

namespace BV;

/// <summary>The value of "spellIndex" with which a monster shows a spell.</summary>
public readonly record struct EnemyAnimOnSpell(NewSpellScriptable? spell, int animatorSpellIndex)
{
    public SpellClips? Clips { get; init; }
}

/// <summary>The clips that stand in for the three placeholders while a hero casts a spell.</summary>
public sealed record HeroAnimOnSpell(NewSpellScriptable spell, Clip spellStartAnim, Clip spellLoopAnim, Clip spellEndAnim);

public sealed partial class CharacterBehaviour
{
    const int PulseMilliseconds = 200;
    /// <summary>Seconds that even a spell without a cast time gathers itself.</summary>
    const float ShortestWindup = 0.03f;
    /// <summary>The spell whose caster waits on the spot and is then put down elsewhere; the flight is ours to show.</summary>
    const string LeapScript = "LeapSpell";
    /// <summary>The spell that acts at once; its cast time only follows.</summary>
    const string BlinkScript = "TeleportSpell";
    /// <summary>
    /// Metres from his goal at which a runner lets go, to strike as he gets there. Who serves everybody on the way is within reach sooner.
    /// </summary>
    const float RunnersReach = 1.4f, ServersReach = 2.5f;

    public Animator? animator;
    public MeshRenderer[] renderers = [];
    /// <summary>Milliseconds by which the swing starts ahead of the automatic attack.</summary>
    public int autoAttackAnimationDelay = 500;
    public float glowDelay = 0.2f;

    public EnemyAnimOnSpell[] animOnSpells = [];
    public HeroAnimOnSpell[] knightSpellAnims = [], wizardSpellAnims = [], cookSpellAnims = [];

    AnimatorOverrideController? aoc;
    Routine? resetTriggerCoroutine, glowCoroutine;
    string? pulsedTrigger;
    bool isAutoAttacking;
    /// <summary>When the blow of the running cast begins, on the simulation's clock; null: it has begun, or there is none.</summary>
    float? blowTime;
    /// <summary>The latest cast, if its caster runs to his goal before he strikes.</summary>
    ISpellSequenceParams? run;

    /// <summary>The share of the wind-up that is still to come.</summary>
    float WindupLeft => animator is null || animator.IsPending(Parameter.SpellStart)
        ? 1
        : Math.Clamp(1 - animator.TimeOf(CharacterAnimations.ActionLayer), 0, 1);

    /// <summary>1 forwards, -1 backwards, 0 standing.</summary>
    public void SetMotion(int direction) => SetAnimatorInt(Parameter.Motion, direction);
    public void SetAnimatorInt(string id, int value) => animator?.SetInteger(id, value);
    public void SetAnimatorTrigger(string id) => animator?.QuietSetTrigger(id);
    public void ResetAnimatorTrigger(string id) => animator?.QuietResetTrigger(id);

    public void SetAnimatorLayerWeight(int layer, float weight)
    {
        if (layer < animator?.LayerCount) animator.SetLayerWeight(layer, weight);
    }

    /// <summary>Offers a trigger for a moment only.</summary>
    public void SetAndResetAnimatorTrigger(string id)
    {
        // The pulse that is cut short would leave its trigger pending for good.
        if (resetTriggerCoroutine is { IsDone: false }) ResetAnimatorTrigger(pulsedTrigger!);
        this.StopAndStartCoroutine(ref resetTriggerCoroutine, Pulse(pulsedTrigger = id));
    }

    public void ShowAllCharacterRenderers(bool show)
    {
        foreach (var renderer in renderers) renderer.Enabled = show;
    }

    /// <summary>Called when the hero takes up a career, which also brings another swing.</summary>
    public void AssignAOC(AnimatorOverrideController animatorOverrideController)
    {
        aoc = animatorOverrideController;
        autoAttackAnimationDelay = CharacterAnimations.MillisecondsToStrike(body.Figure.Kind);
    }

    public HeroAnimOnSpell? GetHeroAnimOnSpell(int castedSpellID) =>
        Array.Find(myCharacter?.characterRole switch { 0 => knightSpellAnims, 1 => wizardSpellAnims, 2 => cookSpellAnims, _ => [] },
            entry => entry.spell.spellID == castedSpellID);

    /// <summary>A spell without clips of its own keeps those of the one before.</summary>
    public void SetHeroSpellAnim(int castedSpellID)
    {
        if (aoc is null || GetHeroAnimOnSpell(castedSpellID) is not { } entry) return;
        aoc[CharacterAnimations.SpellStartPlaceholder] = entry.spellStartAnim;
        aoc[CharacterAnimations.SpellLoopPlaceholder] = entry.spellLoopAnim;
        aoc[CharacterAnimations.SpellEndPlaceholder] = entry.spellEndAnim;
    }

    /// <summary>Of two entries for one spell the later wins.</summary>
    public void SetEnemySpellAnim(int castedSpellID)
    {
        foreach (var entry in animOnSpells)
            if (entry.spell?.spellID == castedSpellID) SetAnimatorInt(Parameter.SpellIndex, entry.animatorSpellIndex);
    }

    public void Glow(Color color) => this.StopAndStartCoroutine(ref glowCoroutine, FadeGlow(color));

    public void CancelGlow()
    {
        this.DestroyCoroutine(ref glowCoroutine);
        SetEmission(Color.Clear);
    }

    SpellClips? ClipsOf(int spellID) => GetHeroAnimOnSpell(spellID) is var (_, start, loop, end)
        ? new(start, loop, end)
        : Array.Find(animOnSpells, entry => entry.spell?.spellID == spellID).Clips;

    /// <summary>Only a character that stands lends its legs to its blows.</summary>
    void SetGait(int direction)
    {
        SetMotion(direction);
        SetAnimatorLayerWeight(CharacterAnimations.StandingLayer, direction == 0 ? 1 : 0);
    }

    void TimeAutoAttack(Character character)
    {
        bool due = character.delayUntilNextAutoAttack <= autoAttackAnimationDelay;
        if (due && !isAutoAttacking) SetAnimatorTrigger(Parameter.Attack);
        isAutoAttacking = due;
    }

    /// <summary>The wind-up fills the cast, but for the time that the blow takes to land with the spell.</summary>
    void OnSpellSequence(ISpellSequenceParams cast)
    {
        if (cast.GetCaster() != myCharacter) return;
        blowTime = null;
        if (ClipsOf(cast.GetSpellData().GetSpellID()) is not { } clips) return;
        var rules = SingletonBVAPI.API.gameParameters;
        float strike = CharacterAnimations.SecondsToStrike(clips.End);
        bool blinks = cast.GetSpellData().GetSpellIdentifier() == BlinkScript;
        run = cast.GetIntValue("RunSpeed") > 0 ? cast : null;
        // Even the shortest run takes about as long as the blow.
        float lead = run is null ? strike : 0;
        float windup = blinks ? 0 : Math.Max(0, cast.GetCastDuration().MilliToTick(rules) * rules.durationBetweenTicks - lead);
        animator?.SetFloat(Parameter.Windup, Math.Max(1, clips.Start.Seconds * WindupLeft / Math.Max(ShortestWindup, windup)));
        // A long frame works off several ticks at once, and leaves the cursor far past this one. The world is one tick ahead of it.
        if (strike > 0) blowTime = (Scheduler.CurrentTick - 1) * rules.durationBetweenTicks + windup;
    }

    void BeginBlow()
    {
        if (!(DriftingClock.cursorTime >= blowTime) || (run is not null && WayLeft(run) > ReachOf(run))) return;
        SetAnimatorTrigger(Parameter.SpellEnd);
        blowTime = null;
    }

    static float ReachOf(ISpellSequenceParams run) => run.GetIntValue("NearCasterRadius") > 0 ? ServersReach : RunnersReach;

    float WayLeft(ISpellSequenceParams run) =>
        Vector3.Distance(TruePlace, InArena(run.GetCaster(), run.GetTargetCharacter()?.localGamePosition ?? run.GetTargetPosition()));

    static Vector3 InArena(Character character, Vector3i place) =>
        (character.worldGamePosition - character.localGamePosition + place).ToEngineWorld();

    void OnCastingSpell(Character character, SpellCast cast)
    {
        if (character.isDead || !character.IsOwnerOfCharacterDeck(cast.deck)) return;
        bool isSpell = character.CharacterDeckIsCombatDeck(cast.deck);
        // One that comes too late for the fight is called off in the same tick.
        if (isSpell && Scheduler.phase != GameScheduler.Phase.Combat) return;
        if (!FulfilWish(cast)) Gather(character, cast);
        if (!isSpell || cast.deck.GetSpell(cast.spellIndex) is not { } spell) return;
        // Its sequence will tell.
        blowTime = float.PositiveInfinity;
        if (spell.GetSpellIdentifier() == LeapScript)
            Leap(character, cast, spell, character.GetSpellCastDuration(spell, cast.deck.GetSpellRank(cast.spellIndex)));
    }

    void Gather(Character character, SpellCast cast)
    {
        animator?.SetFloat(Parameter.Windup, 1);
        if (character.CharacterDeckIsItemsDeck(cast.deck))
        {
            SetAnimatorTrigger(Parameter.Potion);
            SetMotion(0);
        }
        else if (cast.deck.GetSpell(cast.spellIndex) is { } spell)
        {
            // The end of an earlier cast that was never shown must not cut this one short.
            ResetAnimatorTrigger(Parameter.SpellEnd);
            SetAnimatorTrigger(Parameter.SpellStart);
            if (character.IsTeamHero) SetHeroSpellAnim(spell.spellID);
            else SetEnemySpellAnim(spell.spellID);
        }
    }

    void Leap(Character character, SpellCast cast, Spell spell, int milliseconds)
    {
        var aim = (cast.targetCharacter?.localGamePosition ?? cast.targetPosition) + character.LandingOffset(spell, cast.targetCharacter);
        var ground = InArena(character, aim);
        var room = ElbowRoom.AsideAt(ground, this);
        landing = (room, Time.Now + milliseconds / 1000f);
        body.LeapTo(ground + room, milliseconds / 1000f);
    }

    void OnFinishedCastingSpell(Character character, SpellCast cast)
    {
        if (!character.CharacterDeckIsCombatDeck(cast.deck)) return;
        // A leap that was called off leads nowhere. One to a place close by is not seen to land.
        if (landing is var (aside, time) && Time.Now >= time) Aside = aside;
        landing = null;
        // Nor does any other cast that was called off strike. Who still runs has not got there.
        if (DriftingClock.cursorTime < blowTime || (run is not null && character.PriorityMovementEnabled))
            animator?.SetFloat(Parameter.Windup, 0);
        blowTime = null;
        SetAnimatorTrigger(Parameter.SpellEnd);
        SetAnimatorInt(Parameter.SpellIndex, CharacterAnimations.NoSpell);
    }

    IEnumerator Pulse(string id)
    {
        SetAnimatorTrigger(id);
        yield return new WaitForMilliseconds(PulseMilliseconds);
        ResetAnimatorTrigger(id);
    }

    IEnumerator FadeGlow(Color color)
    {
        for (float seconds = 0; seconds < glowDelay;)
        {
            // A frame may be as long as the whole flash.
            seconds += Math.Min(Time.Delta, glowDelay / 2);
            SetEmission(color.WithAlpha(color.a * (1 - seconds / glowDelay)));
            yield return null;
        }
    }

    void SetEmission(Color color)
    {
        foreach (var renderer in renderers) renderer.Overrides.Emission = color;
    }
}

using Brimvale.Art.Figures;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;

namespace BV;

public sealed partial class CharacterBehaviour
{
    /// <summary>
    /// A boss is scratched several times a second, and would be pale all through the fight if each scratch flashed in full.
    /// </summary>
    const float FaintestGlow = 0.2f, ShareForFullGlow = 0.1f;

    static readonly Color HealGlow = new(0, 1, 0), HeroHurtGlow = new(1, 0, 0), MonsterHurtGlow = new(1, 0.95f, 0.75f);

    /// <summary>Seconds by which each hero cheers later than the one before: a chorus would look drilled.</summary>
    const float CheerGap = 0.15f;

    /// <summary>Seconds for which a dead monster stays in sight.</summary>
    public float delayBeforeDisappearance = 6;
    /// <summary>Seconds for which a teleported hero is gone.</summary>
    public float disappearDuration = 1;
    /// <summary>Played where a teleported hero vanishes, and where it comes back.</summary>
    public Effect? beamUpVFXPrefab, beamDownVFXPrefab;
    /// <summary>The look of a monster's or the knight's automatic attack.</summary>
    public SpellVFXScriptable? autoAttackProjectileVFX;

    Routine? disappearance;

    /// <summary>A last boss has to come down first. Who has fallen is left out, though the end of the fight gets him up.</summary>
    public void Rejoice() => StartRoutine(Cheer());

    public void SendAutoAttackProjectile(CharacterProjectileAttack attack) => autoAttackProjectileVFX?.PlaySpellProjectileVFX(attack);

    static float GlowOf(CharacterHit hit) =>
        hit.isCritical || hit.Kills ? 1 : Math.Clamp(hit.Weight / ShareForFullGlow, FaintestGlow, 1);

    void ListenTo(Character character)
    {
        var events = SingletonBVAPI.Events;
        OnOwn(events.characterDied, () => OnDied(character));
        OnOwn(events.characterResurected, OnResurrected);
        OnOwn(events.characterStartedMovingForward, () => SetGait(gait = 1));
        OnOwn(events.characterStartedMovingBackward, () => SetGait(gait = -1));
        OnOwn(events.characterStoppedMoving, () => SetGait(gait = 0));
        this.Listen(events.castingSpell, cast => OnCastingSpell(character, cast));
        this.Listen(events.playerCastChanged, cast => OnPlayerCastChanged(character, cast));
        this.Listen(events.characterStartsSpellSequence, OnSpellSequence);
        this.Listen(events.finishedCastingSpell, cast => OnFinishedCastingSpell(character, cast));
        this.Listen(events.characterTakesHeal, OnHealed);
        this.Listen(events.characterTakesDamage, OnHurt);
        this.Listen(events.combatPhaseEnded, CancelGlow);
        this.Listen(events.travelInWorldPhaseEnded, OnTravelInWorldPhaseEnded);
        this.Listen(events.raidStarted, () => headGroup?.Enabled = true);
        if (character.IsTeamHero) ListenAsHero(events, character);
        else ListenAsMonster(events);

        void OnOwn(CharacterEvent heard, Action handler) => this.Listen(heard, subject =>
        {
            if (subject == character) handler();
        });
    }

    void ListenAsHero(CoreEventHolder events, Character hero)
    {
        this.Listen(events.characterTeleportation, OnTeleportation);
        this.Listen(events.raidFinished, Rejoice);
        this.Listen(events.podiumDisplayed, OnPodiumDisplayed);
        this.Listen(events.preparationPhaseStarted, phase => OnPreparationPhaseStarted(phase, hero.characterRole));
        this.Listen(events.moveOutOfCombatPhaseStarted, phase => OnMoveOutOfCombatPhaseStarted(phase, hero.characterRole));
        this.Listen(events.moveOutOfCombatPhaseEnded, OnMoveOutOfCombatPhaseEnded);
        this.Listen(events.travelInWorldPhaseStarted, () => OnTravelInWorldPhaseStarted(hero.characterRole));
        this.Listen(events.teleportCharactersPhaseStarted, OnTeleportCharactersPhaseStarted);
        this.Listen(events.teleportCharactersPhaseEnded, () => teleportPhaseRuns = false);
    }

    void ListenAsMonster(CoreEventHolder events)
    {
        this.Listen(events.combatPhaseEnded, Leave);
        this.Listen(events.moveOutOfCombatPhaseEnded, Leave);
        this.Listen(events.podiumDisplayed, Node.Destroy);
    }

    void Leave()
    {
        body.OutliveView(victorious: myCharacter is { isDead: false } && Array.TrueForAll(Scheduler.Heroes, hero => hero.isDead));
        Node.Destroy();
    }

    void OnDied(Character character)
    {
        SetAnimatorTrigger(Parameter.Death);
        FellAt ??= Time.Now;
        // A blow on the dead announces their death again.
        if (character.IsTeamHero || disappearance is not null) return;
        if (character.isBoss)
        {
            delayBeforeDisappearance = BossFall.Seconds;
            new Node(nameof(BossFall)).Attach(new BossFall(character, body, animator!));
        }
        body.LieFor(delayBeforeDisappearance - CharacterBody.FadeSeconds);
        disappearance = StartRoutine(Disappear());
    }

    void OnResurrected()
    {
        FellAt = null;
        // Asked for in every frame of being dead, and would fell the hero again.
        ResetAnimatorTrigger(Parameter.Death);
        SetAndResetAnimatorTrigger(Parameter.Resurrect);
    }

    IEnumerator Cheer()
    {
        yield return Wait.While(static () => BossFall.Current is { IsDown: false });
        yield return Wait.Seconds(myCharacter!.characterRole * CheerGap);
        if (animator?.StateOf(CharacterAnimations.FateLayer) is CharacterAnimations.Dead or CharacterAnimations.GettingUp) yield break;
        SetAnimatorTrigger(Parameter.Victory);
        if (GameCamera.Instance is { } camera) Place.Forward = desiredForward = (camera.GetPosition() - Place.Position).ToXZ();
    }

    void OnPodiumDisplayed()
    {
        FellAt = null;
        SetGait(0);
        ResetAnimatorTrigger(Parameter.Death);
        animator?.SetBool(Parameter.Stunned, false);
        SetAnimatorTrigger(Parameter.Victory);
        if (!myCharacter) Node.Destroy();
    }

    void OnHealed(CharacterHit heal)
    {
        if (heal.toCharacter == myCharacter) Glow(HealGlow.WithAlpha(GlowOf(heal)));
    }

    void OnHurt(CharacterHit hit)
    {
        if (hit.toCharacter != myCharacter) return;
        var away = FindCharacterBehaviourFromCharacter(hit.fromCharacter) is { } attacker
            ? Place.Position - attacker.Place.Position
            : Vector3.Zero;
        if (body.Recoil(away.OrZeroNormalized(), hit.Weight, hit.isCritical || hit.Kills))
            Glow((myCharacter.IsTeamHero ? HeroHurtGlow : MonsterHurtGlow).WithAlpha(GlowOf(hit)));
    }

    void OnTeleportation(CharacterMovement movement)
    {
        if (movement.character == myCharacter && teleportPhaseRuns) StartRoutine(Teleport());
    }

    IEnumerator Disappear()
    {
        foreach (var part in renderers.OfType<SkinnedMeshRenderer>()) part.SetShapeWeight((int)FaceShape.BlinkL, 100);
        yield return Wait.Seconds(delayBeforeDisappearance - CharacterBody.FadeSeconds);
        yield return body.Fade();
        ShowAllCharacterRenderers(false);
    }

    IEnumerator Teleport()
    {
        body.Vanish();
        Beam(beamUpVFXPrefab);
        yield return Wait.Seconds(disappearDuration);
        body.Appear();
        Beam(beamDownVFXPrefab);
    }

    void Beam(Effect? template)
    {
        if (template is not null) VFXPool.Take(template).Around(myCharacter!).Play(GetFeetPosition());
    }
}

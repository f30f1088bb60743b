using Brimvale.Art.Effects;
using Brimvale.Engine.Particles;
using static BV.SpellVFXScriptable;

namespace BV;

/// <summary>Shows what the simulation does. Nothing calls it: it only listens, and never changes the fight.</summary>
public sealed partial class VFXManager : KYRMono
{
    /// <summary>A blow that takes this share of its victim's health has a star of full size; a scratch has a small one.</summary>
    const float FullBlow = 0.08f, SmallestBlow = 0.6f;
    /// <summary>Game units. A shorter jump is a shove, and needs no explaining.</summary>
    const int LeastWhisk = 150;

    public Effect hitVFX = CommonEffects.Hit, healVFX = CommonEffects.Heal, aggroVFX = CommonEffects.Aggro;
    public Effect deathVFX = CommonEffects.Death, resurrectVFX = CommonEffects.Resurrect;

    bool raidStarted;

    /// <summary>All the raid's effects hang below one node of the current scene.</summary>
    public static VFXManager Build()
    {
        var node = new SceneNode("Effects");
        node.Attach<VFXPool>();
        return node.Attach<VFXManager>();
    }

    /// <summary>Sculpts the props and paints the stamps on a worker, so that no first spell has to.</summary>
    public static Task Preload() => Workers.Run(() =>
    {
        _ = SpellLooks.Knight;
        StampAtlas.PaintAhead();
    });

    public static Vector3 CharacterMiddlePosition(Character? character) => ViewOf(character)?.GetMiddlePosition() ?? default;
    public static Vector3 CharacterForward(Character? character) => ViewOf(character)?.Place.Forward ?? Vector3.UnitZ;

    protected override void OnEnable()
    {
        if (!SingletonBVAPI.IsReady) return;
        var events = SingletonBVAPI.Events;
        this.Listen(events.raidStarted, OnRaidStarted);
        this.Listen(events.characterInitialized, OnCharacterInitialized);
        this.Listen(events.characterTakesDamage, OnCharacterTakesDamage);
        this.Listen(events.characterTakesHeal, OnCharacterTakesHeal);
        this.Listen(events.characterTakesActiveSpell, OnCharacterTakesActiveSpell);
        this.Listen(events.characterLosesActiveSpell, OnCharacterLosesActiveSpell);
        this.Listen(events.characterTakesTaunt, OnCharacterTakesTaunt);
        this.Listen(events.characterChangedTarget, OnCharacterChangedTarget);
        this.Listen(events.characterDied, OnCharacterDied);
        this.Listen(events.characterResurected, OnCharacterResurected);
        this.Listen(events.characterStartsSpellSequence, OnCharacterStartsSpellSequence);
        this.Listen(events.characterSendsProjectileAttack, OnCharacterSendsProjectileAttack);
        this.Listen(events.projectileAttackHits, OnProjectileAttackHits);
        this.Listen(events.aoeCreated, OnAOECreated);
        this.Listen(events.finishedCastingSpell, OnFinishedCastingSpell);
        this.Listen(events.aoeDestroyed, EndEffectsOf);
        this.Listen(events.QTECreated, markers.Add);
        this.Listen(events.QTEDestroyed, marker => markers.Remove(marker));
        this.Listen(events.characterInteractsWithQTE, OnMarkerTapped);
        this.Listen(events.characterTeleportation, OnCharacterTeleported);
        this.Listen(events.combatPhaseEnded, () => characterVFXList.ForEach(static record => record.ClearMalusVFX()));
        this.Listen(events.raidFinished, OnRaidFinished);
    }

    static void PlayAtFeet(Effect template, Character character)
    {
        if (ViewOf(character) is { } view) Fitted(template, character).Play(view.GetFeetPosition());
    }

    internal static VFX Fitted(Effect template, Character body, float scale = 1)
    {
        var vfx = VFXPool.Take(template).Around(body);
        vfx.SetScaleFactor(SizeOf(body) * scale);
        return vfx;
    }

    static void OnCharacterTeleported(CharacterMovement jump)
    {
        Vector3 from = jump.positionBefore.ToEngineWorld(), to = jump.positionAfter.ToEngineWorld();
        bool fighting = SingletonBVAPI.API.gameScheduler.phase == GameScheduler.Phase.Combat;
        if (fighting && Vector3.Distance(from, to) >= LeastWhisk.ToEngineWorld())
            Fitted(CommonEffects.Whisk, jump.character).Play(from, to - from);
    }

    void OnRaidStarted() => raidStarted = true;

    void OnCharacterTakesDamage(CharacterHit hit)
    {
        if (ViewOf(hit.toCharacter) is not { } victim) return;
        var point = victim.GetMiddlePosition();
        var direction = hit.fromCharacter == hit.toCharacter
            ? CharacterForward(hit.fromCharacter)
            : CharacterMiddlePosition(hit.fromCharacter) - point;
        var template = hit.toCharacter.IsTeamHero ? CommonEffects.HitOnHero : hit.isCritical ? CommonEffects.CriticalHit : hitVFX;
        float weight = Math.Min(1, hit.hitValue / (FullBlow * hit.toCharacter.maxHealth));
        // Who is faint does not hide the fight behind him, and his wounds must not either.
        float loudness = SizeOfBlow(hit.fromCharacter, hit.toCharacter) * (victim.Body.Solidity < 1 ? 0.5f : 1);
        Fitted(template, hit.toCharacter, float.Lerp(SmallestBlow, 1, weight) * loudness).Play(point, direction);
    }

    void OnCharacterTakesHeal(CharacterHit heal)
    {
        if (ViewOf(heal.toCharacter) is { } view)
            Fitted(heal.toCharacter.IsTeamHero ? healVFX : MonsterEffects.Heal, heal.toCharacter).Play(view.Place);
    }

    void OnCharacterChangedTarget(CharacterTarget change)
    {
        if (!change.character.IsTeamHero && change.targetCharacter && ViewOf(change.character) is { } view)
            Fitted(aggroVFX, change.character).Play(view.GetScalpTransform());
    }

    void OnCharacterDied(Character character)
    {
        var record = GetCharacterVFX(character);
        // A blow on the dead announces their death again.
        if (record is { HasFallen: true }) return;
        record?.HasFallen = true;
        record?.ClearAllVFX();
        // The simulation ends the cast of the dead only with the fight, and till then its marks would warn of nothing.
        EndCastOf(caster => caster == character);
        // A boss has an end of his own.
        if (!character.isBoss && ViewOf(character) is { } view) Fitted(deathVFX, character).Play(view.Body.Bed);
    }

    void OnCharacterResurected(Character character)
    {
        GetCharacterVFX(character)?.HasFallen = false;
        PlayAtFeet(resurrectVFX, character);
    }
}

using Brimvale.Content;
using Brimvale.Content.Authoring;
using Brimvale.Engine.Particles;
using static BV.VFXBehaviour;
using Anchored = BV.VFXBehaviour.Character;

namespace BV;

/// <summary>The look of one spell, or without a spell of an automatic attack. Characters without a view show nothing.</summary>
public sealed class SpellVFXScriptable(NewSpellScriptable? spellScriptable, params VFXBehaviour[] vfxBehaviours)
{
    const float LineFadeSeconds = 0.15f;
    /// <summary>Effects are drawn for a body of this radius, and grow more slowly than larger bodies do.</summary>
    const float UsualRadius = 0.45f;
    /// <summary>All three heroes beat on one monster, and the player must still make out his own blows.</summary>
    const float TeamMatesBlow = 0.55f;

    public NewSpellScriptable? spellScriptable { get; } = spellScriptable;
    public VFXBehaviour[] vfxBehaviours { get; } = vfxBehaviours;

    /// <summary>The effects that last while the spell is cast.</summary>
    public List<VFXHandle> PlaySpellCastVFX(ISpellSequenceParams spellSequence)
    {
        List<VFXHandle> started = [];
        var caster = spellSequence.GetCaster();
        var seconds = CastSeconds(spellSequence);
        foreach (var entry in vfxBehaviours)
        {
            if (entry is { vfxType: VFXType.Link, lineRendererVFX: { } line }) PlayLink(line, spellSequence, seconds, started);
            if (entry is not { vfxType: VFXType.Default, behaviour: Behaviour.Cast, vfx: not null } || !IsFor(entry, caster)) continue;
            if (seconds <= 0) break;
            foreach (var vfx in Prepare(entry, spellSequence, follows: true))
            {
                vfx.Play(entry.UntilTheCastEnds ? 0 : seconds);
                started.Add(vfx.Handle);
            }
        }
        return started;
    }

    /// <summary>The effects that wait for the end of the cast time.</summary>
    public List<VFXHandle> PlaySpellNormalizedTimeVFX(ISpellSequenceParams spellSequence)
    {
        List<VFXHandle> scheduled = [];
        foreach (var entry in vfxBehaviours)
        {
            if (!Plays(entry, Behaviour.PlayAtNormalizedTime, spellSequence.GetCaster(), spellSequence.GetTargetCharacter())) continue;
            foreach (var vfx in Prepare(entry, spellSequence, follows: entry.attachOnPlay || entry.character == Anchored.Aim))
            {
                vfx.PlayDelayed(CastSeconds(spellSequence));
                scheduled.Add(vfx.Handle);
            }
        }
        return scheduled;
    }

    public void PlaySpellProjectileVFX(CharacterProjectileAttack characterProjectileAttack)
    {
        var attack = characterProjectileAttack;
        if (ViewOf(attack.caster) is not { } caster || ViewOf(attack.targetCharacter) is not { } target) return;
        foreach (var entry in vfxBehaviours)
        {
            if (entry.vfxType != VFXType.Default) continue;
            if (Plays(entry, Behaviour.ProjectileCast, attack.caster, attack.targetCharacter))
                Take(entry, entry.character == Anchored.Self ? caster : target, follows: false, FromTo(caster, target)).Play();
            if (!Plays(entry, Behaviour.Projectile, attack.caster, attack.targetCharacter)) continue;
            var start = entry.vfxPosition == PlayPosition.Weapon ? GetCharacterPosition(caster, entry) : caster.GetMiddlePosition();
            VFXPool.Take(entry.vfx!).Around(attack.caster)
                .PlayProjectile(start, target, attack.travelDuration / 1000f, entry.projectileCurve);
        }
    }

    public void PlaySpellHitVFX(CharacterProjectileAttack characterProjectileAttack)
    {
        var attack = characterProjectileAttack;
        if (ViewOf(attack.targetCharacter) is not { } target) return;
        foreach (var entry in vfxBehaviours)
            if (Plays(entry, Behaviour.Hit, attack.caster, attack.targetCharacter))
                Take(entry, target, entry.attachOnPlay, FromTo(ViewOf(attack.caster), target),
                    SizeOfBlow(attack.caster, attack.targetCharacter)).Play();
    }

    /// <param name="started">Gets the effects, for whoever ends them if the area goes before its time.</param>
    public void PlayAOEVFX(AOEEntity aoe, List<VFXHandle>? started = null)
    {
        foreach (var entry in vfxBehaviours)
        {
            if (entry is not { vfxType: VFXType.AOE, vfx: { } template }) continue;
            var vfx = VFXPool.Take(template);
            vfx.particleSystem.Reach = aoe.GetRadius().ToEngineWorld();
            vfx.Play(aoe.GetWorldPosition().ToEngineWorld(), ((aoe as TickingAOE)?.GetDuration() ?? 0) / 1000f);
            started?.Add(vfx.Handle);
        }
    }

    /// <summary>What shows on a character until the caller ends it.</summary>
    public void PlayLingeringVFX(Character bearer, List<VFXHandle> started)
    {
        if (ViewOf(bearer) is not { } view) return;
        foreach (var entry in vfxBehaviours)
        {
            if (entry is not { behaviour: Behaviour.Linger, vfx: not null }) continue;
            var vfx = Take(entry, view, follows: true, Vector3.UnitZ);
            vfx.Play();
            started.Add(vfx.Handle);
        }
    }

    public void PlayTapVFX(QTEParams marker, IPhysicalPresenceEntity tapped)
    {
        foreach (var entry in vfxBehaviours)
        {
            if (entry is not { behaviour: Behaviour.Tap, vfx: { } template }) continue;
            if (tapped is AOEEntity area) VFXPool.Take(template).Play(area.GetWorldPosition().ToEngineWorld());
            else if (ViewOf(tapped as Character) is { } view)
                WithRadius(Take(entry, view, entry.attachOnPlay, Vector3.UnitZ), entry, marker.originSpell, marker.caster).Play();
        }
    }

    public static int GetSpellRankFromCast(Spell spell, Character caster)
    {
        foreach (var deck in (ReadOnlySpan<CharacterDeck?>)[caster.combatDeck, caster.itemsDeck])
            if (deck?.GetSpellIndexByID(spell.spellID) is >= 0 and var index) return deck.GetSpellRank(index);
        EngineLog.Error($"Spell '{spell.spellName}' not found in any deck of Character '{caster.DisplayName}'.");
        return 0;
    }

    public static Vector3 GetCharacterPosition(CharacterBehaviour characterBehaviour, VFXBehaviour vfxBehaviour) =>
        vfxBehaviour.vfxPosition switch
        {
            PlayPosition.Feet => characterBehaviour.GetFeetPosition(),
            PlayPosition.Middle => characterBehaviour.GetMiddlePosition(),
            PlayPosition.Head => characterBehaviour.GetHeadPosition(),
            _ => AnchorOf(characterBehaviour, vfxBehaviour)?.Position ?? default,
        };

    internal static CharacterBehaviour? ViewOf(Character? character) => CharacterBehaviour.FindCharacterBehaviourFromCharacter(character);

    internal static float SizeOf(Character body) => MathF.Sqrt(Math.Max(1, body.Radius.ToEngineWorld() / UsualRadius));

    internal static float SizeOfBlow(Character? from, Character to) =>
        from is { IsTeamHero: true, isPlayer: false } && to.IsTeamEnemy && to == Player.Instance?.currentTarget ? TeamMatesBlow : 1;

    static SceneNode? AnchorOf(CharacterBehaviour view, VFXBehaviour entry) =>
        entry.vfxPosition switch
        {
            PlayPosition.Scalp => view.GetScalpTransform(),
            PlayPosition.Weapon => view.GetWeaponVFXAnchor(),
            _ => view.Place,
        };

    static float CastSeconds(ISpellSequenceParams cast) =>
        cast.GetCaster()
            .GetSpellCastDuration(cast.GetSpellData(), GetSpellRankFromCast((Spell)cast.GetSpellData(), cast.GetCaster())) / 1000f;

    static bool IsFor(VFXBehaviour entry, Character caster) =>
        entry.Family is null || entry.Family == Authored.LookOfMonster(caster.behaviourID)?.Element;

    static bool Plays(VFXBehaviour entry, Behaviour moment, Character caster, Character? target) =>
        entry.vfx is not null && entry.behaviour == moment && IsFor(entry, caster)
        && (entry.target == Target.Anyone || (target is not null && caster.IsAlly(target) == (entry.target == Target.Ally)));

    static Vector3 FromTo(CharacterBehaviour? from, CharacterBehaviour? to) =>
        from is null ? Vector3.UnitZ : to is null || to == from ? from.Place.Forward : (to.Place.Position - from.Place.Position).ToXZ();

    /// <summary>The entry's effect, put in its place on a view but not yet playing.</summary>
    static VFX Take(VFXBehaviour entry, CharacterBehaviour view, bool follows, Vector3 facing, float scale = 1)
    {
        var vfx = VFXPool.Take(entry.vfx!).Around(view.myCharacter!);
        var point = GetCharacterPosition(view, entry);
        vfx.Place.Position = point;
        vfx.Place.Forward = facing;
        vfx.Jolt = entry.Jolt;
        vfx.SetScaleFactor(SizeOf(view.myCharacter!) * scale);
        if (follows && AnchorOf(view, entry) is { } anchor) vfx.SetFollowTransform(anchor, point - anchor.Position);
        return vfx;
    }

    static VFX WithRadius(VFX vfx, VFXBehaviour entry, ISpellData spell, Character caster)
    {
        if (entry.RadiusKey is not { } key) return vfx;
        vfx.particleSystem.Reach = spell.GetEvaluatedValue(key, GetSpellRankFromCast((Spell)spell, caster)).ToEngineWorld();
        vfx.SetScaleFactor(1);
        return vfx;
    }

    /// <summary>The entry's effect for each place of the cast that it names.</summary>
    static IEnumerable<VFX> Prepare(VFXBehaviour entry, ISpellSequenceParams cast, bool follows)
    {
        var caster = cast.GetCaster();
        var target = cast.GetTargetCharacter();
        var world = SingletonBVAPI.API.gameScheduler;
        if (entry.character == Anchored.Aim && target is null)
        {
            var vfx = WithRadius(VFXPool.Take(entry.vfx!).Around(caster), entry, cast.GetSpellData(), caster);
            vfx.Place.Position = (cast.GetTargetPosition() + (world.CurrentCombatArea?.gamePosition ?? default)).ToEngineWorld();
            yield return vfx;
        }
        IEnumerable<Character> bearers = entry.character switch
        {
            Anchored.Self => [caster],
            Anchored.Opponents => world.EntityManager.Characters.Where(other => caster.IsEnemy(other) && !other.isDead),
            _ => target is null ? [] : [target],
        };
        foreach (var view in bearers.Select(ViewOf).OfType<CharacterBehaviour>())
        {
            var vfx = WithRadius(Take(entry, view, follows, FromTo(ViewOf(caster), ViewOf(target))), entry, cast.GetSpellData(), caster);
            vfx.StaysWherePlayed = !entry.vfx!.Looping && !entry.attachOnPlay;
            yield return vfx;
        }
    }

    /// <summary>A line runs towards the caster from a friend, and away from the caster to a foe.</summary>
    static void PlayLink(Func<Beam[]> template, ISpellSequenceParams cast, float seconds, List<VFXHandle> started)
    {
        if (ViewOf(cast.GetCaster()) is not { } caster || ViewOf(cast.GetTargetCharacter()) is not { } target) return;
        var (start, end) = cast.GetCaster().IsAlly(target.myCharacter!) ? (target, caster) : (caster, target);
        var line = VFXPool.Take(template);
        line.fadeDelay = LineFadeSeconds;
        line.Play(start, end, seconds);
        started.Add(line.Handle);
    }
}

using System.Numerics;
using Brimvale.Art.Effects;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Engine.Animation;
using Brimvale.Engine.Particles;
using Brimvale.Engine.Rendering;
using Brimvale.Harness.Fights;

namespace Brimvale.Client.Tests.RaidView;

public sealed class EffectTests : IDisposable
{
    const float LongestEffectSeconds = 60;

    readonly HeadlessRun run = new(720, 1280) { FrameSeconds = 1 / 30f };
    readonly Rehearsal fight = Rehearsal.Begin([Monsters.Snowman, Monsters.Penguin]);

    public EffectTests() => run.Run(2);

    static VFXPool Pool => VFXPool.Instance!;

    public void Dispose() => run.Dispose();

    [Fact]
    public void Every_spell_shows_its_look_and_all_of_it_goes_back_to_the_pool()
    {
        var manager = Find.First<VFXManager>()!;
        var batch = new EffectBatch();
        var camera = new SceneNode { Position = new(0, 8, -13) }.Attach<Camera>();
        var places = fight.Characters.Select(character => (character, character.localGamePosition)).ToArray();
        foreach (var spell in Rehearsal.Spells)
        {
            HashSet<Effect> seen = [];
            foreach (bool kindly in spell.targetType == CharacterBaseStats.TargetType.Both ? [false, true] : (bool[])[false])
            {
                foreach (var (character, place) in places) character.TeleportToLocalPosition(place);
                var caster = fight.Cast(spell, kindly);
                Assert.NotNull(manager.GetSpellVFXScriptable(caster, spell.spellID));
                run.RunUntil(() => Watch() && !caster.IsCastingSpell(), 10);
                for (int frame = 0; frame < 30 && Watch(); frame++) run.Step();
                fight.TapEveryMarker();
                for (float end = Time.Now + LongestEffectSeconds; Time.Now < end && Watch() && Pool.InUse > 0; run.Step()) UseUp();
                Assert.True(Pool.InUse == 0, $"{spell.name} leaves effects behind.");
            }
            var unseen = manager.GetSpellVFXScriptable(spell.spellID)!.vfxBehaviours
                .Where(entry => entry is { vfx: not null, Family: null or Element.Frost } && !seen.Contains(entry.vfx));
            Assert.Empty(unseen.Select(entry => $"{spell.name}: {entry.behaviour}"));

            bool Watch()
            {
                batch.Begin(camera);
                foreach (var emitter in Playing())
                {
                    int before = batch.QuadCount;
                    emitter.DrawOnGround(batch);
                    emitter.Draw(batch);
                    if (batch.QuadCount > before || emitter.Node.AllBelow<MeshRenderer>().Any(prop => prop.Model is not null))
                        seen.Add(emitter.Effect);
                }
                return true;
            }
        }
    }

    [Fact]
    public void A_broken_cast_never_lands_however_often_the_spell_was_cast_before()
    {
        foreach (bool broken in (bool[])[false, true, false, true])
        {
            var wizard = fight.Cast(WizardSpells.Meteor);
            run.Run(1);
            float radius = WizardSpells.Meteor.GenerateSpellData().GetEvaluatedValue("AoeRadius", 0).ToEngineWorld();
            Assert.Equal(radius, Assert.Single(Playing(WizardEffects.MeteorFall)).Reach);
            if (broken) wizard.InterruptCastingSpell();
            run.Run(0.5f);
            Assert.Equal(!broken, Playing(WizardEffects.MeteorFall).Any(fall => fall.IsEmitting));
            run.Run(1.2f);
            Assert.Equal(!broken, Playing(WizardEffects.MeteorBlast).Any());
            run.Run(4);
        }
        Assert.Single(Pool.Node.Children, node => node.Get<Emitter>()?.Effect == WizardEffects.MeteorBlast);
    }

    [Fact]
    public void A_blow_lands_with_its_spell_and_a_cast_that_is_called_off_strikes_nobody()
    {
        var knight = fight.Characters[0];
        float blow = 0, hit = 0;
        CharacterBehaviour.FindCharacterBehaviourFromCharacter(knight)!.animator!.EventReached += _ => blow = Time.Now;
        Pool.Listen(SingletonBVAPI.Events.characterTakesDamage, _ => hit = Time.Now);
        foreach (var spell in (NewSpellScriptable[])[KnightSpells.Smash, KnightSpells.Charge])
        {
            fight.Cast(spell);
            run.Run(1.5f);
            Assert.InRange(blow - hit, -0.04f, 0.04f);
        }
        var wizard = CharacterBehaviour.FindCharacterBehaviourFromCharacter(fight.Cast(WizardSpells.Teleport))!;
        run.Run(0.1f);
        Assert.Equal("end 0", wizard.animator!.StateOf(CharacterAnimations.ActionLayer));

        blow = 0;
        foreach (var spell in (NewSpellScriptable[])[KnightSpells.Smash, KnightSpells.Charge])
        {
            fight.FirstMonster.TeleportToLocalPosition(knight.localGamePosition + new Vector3i(0, 0, 900));
            fight.Cast(spell);
            run.Run(0.4f);
            knight.InterruptCastingSpell();
            run.Run(1.5f);
            Assert.Equal(0, blow);
        }
    }

    [Fact]
    public void A_monster_felled_in_its_cast_takes_the_warning_with_it()
    {
        var monster = fight.Cast(MonsterSpells.Whirl);
        run.Run(0.5f);
        Assert.Single(Playing(MonsterEffects.Tantrum));
        monster.CheatKillCharacter(monster);
        run.Run(1);
        Assert.Empty(Playing(MonsterEffects.Tantrum));
    }

    [Fact]
    public void A_status_shows_once_and_ends_with_its_bearer_who_dies_only_once()
    {
        var knight = fight.Characters[0];
        var victim = fight.FirstMonster;
        Stun(victim, 1000);
        run.Run(0.8f);
        Stun(victim, 5000);
        run.Run(0.1f);
        Assert.Single(Playing(CommonEffects.Stun));

        victim.CheatKillCharacter(knight);
        SingletonBVAPI.Events.characterDied.Invoke(victim);
        run.Run(0.3f);
        Assert.Empty(Playing(CommonEffects.Stun));
        Assert.Single(Playing(CommonEffects.Death));
    }

    [Fact]
    public void A_ghost_rises_from_the_middle_of_whoever_lies_there()
    {
        foreach (var fallen in (Character[])[fight.Characters[0], fight.FirstMonster])
        {
            var body = CharacterBehaviour.FindCharacterBehaviourFromCharacter(fallen)!.Body;
            // Whoever is struck while he turns round falls the way he was turning.
            body.Place.Forward *= -1;
            fallen.CheatKillCharacter(fallen);
            run.Run(1);
            var ghost = Assert.Single(Playing(CommonEffects.Death));
            Assert.InRange(Vector3.Distance(ghost.Position, body.Figure.At(Socket.Heart).ToXZ()), 0, 0.15f);
            run.Run(2);
        }
    }

    [Fact]
    public void A_projectile_lands_on_a_moving_target_and_an_old_handle_leaves_its_next_use_alone()
    {
        var target = CharacterBehaviour.FindCharacterBehaviourFromCharacter(fight.FirstMonster)!;
        var first = VFXPool.Take(WizardEffects.Missile);
        var handle = first.Handle;
        first.PlayProjectile(new(5, 1, -5), target, 0.6f, KYR.Core.AnimationCurve.Linear(0, 2, 1, 0));
        fight.FirstMonster.TeleportToLocalPosition(new(-400, 0, 300));
        run.RunUntil(() => !first.particleSystem.IsEmitting, 1);
        Assert.True(Vector3.Distance(first.Place.Position, target.GetMiddlePosition()) < 0.05f);

        run.Run(1);
        Assert.Same(first, VFXPool.Take(WizardEffects.Missile));
        Assert.Null(handle.Effect);
    }

    static IEnumerable<Emitter> Playing(Effect? effect = null) =>
        Pool.Node.AllBelow<Emitter>().Where(emitter => emitter.IsAlive && (effect is null || ReferenceEquals(emitter.Effect, effect)));

    void Stun(Character victim, int milliseconds) =>
        Hit(victim, new(SpellEffectType.DebuffStun, 0, false, false, KYR.Core.Rational.one, new AttackTemporaryEffectParams(milliseconds)));

    void Hit(Character victim, AttackHit hit) =>
        SingletonBVAPI.Events.projectileAttackHits.Invoke(
            new(SingletonBVAPI.API.GetNextUniqueID(), null, fight.Characters[0], victim, default, 0, [hit]));

    /// <summary>A lid and a deal last until they are used up.</summary>
    void UseUp()
    {
        foreach (var character in fight.Characters)
        {
            character.ResetDevilDealPoints();
            if (character.shield > 0) Hit(character, new(SpellEffectType.DamageHealth, 1000, false, false, KYR.Core.Rational.one, null));
        }
    }
}

using Brimvale.Art.Effects;
using Brimvale.Content.Authoring;
using Brimvale.Content.Game;
using Brimvale.Engine.Particles;
using static BV.VFXBehaviour;
using static BV.VFXBehaviour.Character;
using static BV.VFXBehaviour.PlayPosition;
using C = Brimvale.Art.Effects.CookEffects;
using K = Brimvale.Art.Effects.KnightEffects;
using M = Brimvale.Art.Effects.MonsterEffects;
using Team = BV.VFXBehaviour.Target;
using W = Brimvale.Art.Effects.WizardEffects;

namespace BV;

/// <summary>For every spell and automatic attack: which effect plays when, and on whom.</summary>
public static class SpellLooks
{
    const VFXBehaviour.Character Victim = VFXBehaviour.Character.Target;

    /// <summary>Every career drinks them.</summary>
    static readonly SpellVFXScriptable[] Draughts =
    [
        Draught(Potions.Heal, CommonEffects.PotionHeal), Draught(Potions.Mana, CommonEffects.PotionMana),
        Draught(Potions.Power, CommonEffects.PotionPower),
        Draught(Potions.Resistance, CommonEffects.PotionResistance), Draught(Potions.Shield, CommonEffects.PotionShield),
    ];

    public static readonly SpellVFXScriptable[] Knight =
    [
        new(KnightSpells.Smash, Casting(K.Hammer) with { character = Victim }, Hitting(K.SmashDent),
            Hitting(K.SmashHit, Middle) with { Jolt = Jolts.Breath }),
        new(KnightSpells.Charge, Running(K.Dash), Running(K.DashWake, Middle),
            Hitting(K.Bump, Middle, Team.Opponent) with { Jolt = Jolts.Breath }),
        new(KnightSpells.Stomp, [.. Landing(K.Aim, K.Stomp, Self, "radius")]),
        new(KnightSpells.Bladestorm, Running(K.Bladestorm) with { RadiusKey = "AOERadius" }),
        new(KnightSpells.SwiftSlow, Casting(K.Glint, Weapon), Done(K.LowSweep) with { RadiusKey = "AOERadius" }, Tapped(K.Nip)),
        new(KnightSpells.Leap, [Casting(K.TakeOff), .. Landing(K.Landing, K.Crater, Aim, "aoeRadius")]),
        new(KnightSpells.Rally, Casting(K.Glint, Weapon), Area(K.Rally)),
        new(KnightSpells.MassGrip, Casting(K.Glint, Weapon), Area(K.Grip), Tapped(K.Squeeze)),
        new(KnightSpells.FearScream, Casting(K.Inhale, Head), Done(K.Scream) with { RadiusKey = "aoeRadius", Jolt = Jolts.Breath }),
        new(KnightSpells.LastStand, Done(K.LastStand), Lingering(K.Wings, Middle)),
        .. Draughts,
    ];

    public static readonly SpellVFXScriptable[] Wizard =
    [
        new(WizardSpells.Fireball, Casting(W.Circle), Casting(W.FireCharge, Weapon), Flying(W.Fireball, 0.3f),
            Hitting(W.FireballHit, Middle), Hitting(W.Singed), Lingering(W.Burning)),
        new(WizardSpells.Lightning, [Casting(W.StormCharge, Weapon), .. Landing(W.StormAim, W.Lightning, Aim, "AOERadius")]),
        new(WizardSpells.Meteor,
            [Casting(W.Circle), Casting(W.FireCharge, Weapon), .. Landing(W.MeteorFall, W.MeteorBlast, Aim, "AoeRadius")]),
        new(WizardSpells.LifeDrain, Casting(W.Sip, Weapon), Link(Tethers.Sip), Hitting(W.Sipped, Middle, Team.Opponent)),
        new(WizardSpells.ExplosiveShield, Casting(W.ArcaneCharge, Weapon), Flying(W.BubbleFlight, 0.5f), Lingering(W.FusedBubble, Middle),
            Tapped(W.BubbleBurst) with { RadiusKey = "ExplosionRadius", Jolt = Jolts.Breath }),
        new(WizardSpells.Tornado, Casting(W.Circle), Casting(W.WindAim) with { character = Aim, RadiusKey = "AOERadius" }, Area(W.Tornado)),
        new(WizardSpells.HotPotato, Casting(W.FireCharge, Weapon), Flying(W.PotatoFlight, 1.6f), Lingering(W.PotatoOnHead, Scalp),
            Tapped(W.PotatoBlast) with { RadiusKey = "ExplosionRadius", Jolt = Jolts.Breath }),
        new(WizardSpells.IceBlock, Lingering(W.IceBlock)),
        new(WizardSpells.Teleport, Casting(W.Vanish),
            Casting(W.Appear) with { character = Aim, RadiusKey = "AOERadius" }, Tapped(W.Vanish)),
        new(WizardSpells.DevilDeal, Casting(W.Contract), Done(W.Signed)),
        .. Draughts,
    ];

    public static readonly SpellVFXScriptable[] Cook =
    [
        new(CookSpells.Soup, Casting(C.Sizzle, Weapon), Flying(C.Soup, 1.5f), Soaking(C.Nourish, Team.Ally),
            Hitting(C.Scald, Middle, Team.Opponent), Hitting(C.Spilt, Feet, Team.Opponent)),
        new(CookSpells.FeastPlate, Casting(C.Circle), Casting(C.Sizzle, Weapon), Flying(C.Roast, 1.6f), Soaking(C.Feast)),
        new(CookSpells.Lifebloom, Casting(C.Circle), Hitting(C.Sow), Lingering(C.Garden), Tapped(C.Harvest)),
        new(CookSpells.Pancakes, Casting(C.Sizzle, Weapon), Flying(C.Pancake, 1.7f),
            Hitting(C.Buttered, Head, Team.Ally), Hitting(C.Slap, Middle, Team.Opponent)),
        new(CookSpells.PotLid, Casting(C.Sizzle, Weapon), Flying(C.LidFlight, 0.8f), Soaking(C.LidOn)),
        new(CookSpells.Jelly, Casting(C.Sizzle, Weapon), Flying(C.JellyFlight, 1.4f), Lingering(C.Jelly)),
        new(CookSpells.Pepper, Casting(C.Sizzle, Weapon), Area(C.Pepper)),
        new(CookSpells.ComingThrough, Running(C.Sprint), Soaking(C.Nourish, Team.Ally), Hitting(C.Scald, Middle, Team.Opponent)),
        new(CookSpells.Grab, Link(Tethers.Noodle), Soaking(C.Nourish)),
        new(CookSpells.HeartMeal, Casting(C.Love), Done(C.Devotion), Flying(C.HeartFlight, 1) with { vfxPosition = Middle },
            Soaking(C.Loved)),
        .. Draughts,
    ];

    public static readonly SpellVFXScriptable[] Enemies =
    [
        new(MonsterSpells.StrongHit, Casting(M.WindUp, Weapon), Marking(Victim), Sending(M.Slice), Hitting(M.Wound, Middle)),
        new(MonsterSpells.Whirl, Running(M.Tantrum) with { RadiusKey = "AOERadius" }),
        new(MonsterSpells.HeavyHit,
        [
            Casting(M.WindUp, Weapon), Marking(Victim), Sending(M.Chop), Hitting(M.Wound, Middle),
            .. ByFamily(family => [Hitting(family.Dent)]),
        ]),
        new(MonsterSpells.Bonk, Casting(M.WindUp, Weapon), Marking(Victim), Sending(M.Chop), Hitting(M.Bonk, Head)),
        new(MonsterSpells.Bolt, [Marking(Victim), Link(Tethers.Threat), .. ByFamily(Bolts)]),
        new(MonsterSpells.BoltAll, [Casting(M.Menace), Marking(Opponents), .. ByFamily(Bolts)]),
        new(MonsterSpells.Cage, Casting(M.Hex, Weapon), Marking(Victim), Link(Tethers.Threat),
            Flying(M.HexFlight, 0.4f), Lingering(M.Cage)),
        new(MonsterSpells.GreatHeal, Casting(M.Mending), Link(Tethers.Mending), Flying(M.MendingFlight, 0.8f), Soaking(M.Mended)),
        new(MonsterSpells.HealAll, Casting(M.Mending), Casting(M.MendingCharge, Weapon), Done(M.MendingWave), Soaking(M.Mended)),
        new(MonsterSpells.Punch,
        [
            Casting(M.GreatWindUp, Weapon), Marking(Victim), Sending(M.Chop), Hitting(M.Wound, Middle),
            .. ByFamily(family => [Hitting(family.Crush) with { Jolt = Jolts.Thump }]),
        ]),
        new(MonsterSpells.Barrage,
        [
            Casting(M.Menace), Marking(Opponents),
            .. ByFamily(family => [Casting(family.Juggling, Scalp), Flying(family.Lump, 3.4f), .. Bursting(family)]),
        ]),
        new(MonsterSpells.Roar,
            [Casting(M.Menace), Marking(Opponents), .. ByFamily(family => [Done(family.Roar) with { Jolt = Jolts.Quake }])]),
        new(MonsterSpells.Feast, Casting(M.Mending), Casting(M.Snack, Scalp), Soaking(M.Mended)),
    ];

    public static readonly SpellVFXScriptable KnightAttack = new(null, Sending(K.Swing));
    public static readonly SpellVFXScriptable WizardAttack = new(null, Flying(W.Missile, 0.2f));
    public static readonly SpellVFXScriptable CookAttack = new(null, Flying(C.Morsel, 0.9f));

    /// <summary>From close by.</summary>
    public static readonly SpellVFXScriptable MonsterBlow = new(null, Sending(M.Swipe));

    /// <summary>From afar: a dart at a hero, a morsel for a friend.</summary>
    public static readonly SpellVFXScriptable MonsterThrow = new(null,
    [
        Flying(M.Morsel, 0.9f) with { target = Team.Ally },
        .. ByFamily(family => [Flying(family.Dart, 0.4f) with { target = Team.Opponent }]),
    ]);

    static SpellVFXScriptable Draught(NewSpellScriptable potion, Effect effect) =>
        new(potion, Casting(CommonEffects.Fizz, Scalp), Soaking(effect));

    static VFXBehaviour[] Bolts(FamilyEffects family) =>
        [Casting(family.Charge, Weapon), Flying(family.Bolt, 0.7f), .. Bursting(family)];

    static VFXBehaviour[] Bursting(FamilyEffects family) => [Hitting(family.Impact, Middle), Hitting(family.Spikes)];

    static IEnumerable<VFXBehaviour> ByFamily(Func<FamilyEffects, VFXBehaviour[]> entries) =>
        from family in Enum.GetValues<Element>()
        from entry in entries(family switch
        {
            Element.Frost => FamilyEffects.Frost,
            Element.Ember => FamilyEffects.Ember,
            _ => FamilyEffects.Jungle,
        })
        select entry with { Family = family };

    /// <summary>A circle that counts down while the spell is cast, and what then comes down in it.</summary>
    static VFXBehaviour[] Landing(Effect warning, Effect impact, VFXBehaviour.Character where, string radiusKey) =>
        [Casting(warning) with { character = where, RadiusKey = radiusKey }, Done(impact) with
        {
            character = where, RadiusKey = radiusKey, Jolt = Jolts.Thump,
        }];

    static VFXBehaviour At(Behaviour moment, Effect effect, PlayPosition position) =>
        new() { behaviour = moment, vfx = effect, vfxPosition = position };
    static VFXBehaviour Casting(Effect effect, PlayPosition position = Feet) => At(Behaviour.Cast, effect, position);
    static VFXBehaviour Running(Effect effect, PlayPosition position = Feet) => Casting(effect, position) with { UntilTheCastEnds = true };
    static VFXBehaviour Marking(VFXBehaviour.Character whom) => Casting(M.Marked) with { character = whom };
    static VFXBehaviour Done(Effect effect) => At(Behaviour.PlayAtNormalizedTime, effect, Feet);
    static VFXBehaviour Sending(Effect effect) => At(Behaviour.ProjectileCast, effect, Middle);
    static VFXBehaviour Hitting(Effect effect, PlayPosition position = Feet, Team team = Team.Anyone) =>
        At(Behaviour.Hit, effect, position) with { target = team };
    /// <summary>A hit that goes along with whoever takes it.</summary>
    static VFXBehaviour Soaking(Effect effect, Team team = Team.Anyone) => Hitting(effect, Feet, team) with { attachOnPlay = true };
    static VFXBehaviour Lingering(Effect effect, PlayPosition position = Feet) => At(Behaviour.Linger, effect, position);
    static VFXBehaviour Tapped(Effect effect) => At(Behaviour.Tap, effect, Feet);
    static VFXBehaviour Area(Effect effect) => new() { vfxType = VFXType.AOE, vfx = effect };
    static VFXBehaviour Link(Func<Beam[]> lines) => new() { vfxType = VFXType.Link, lineRendererVFX = lines };

    static VFXBehaviour Flying(Effect effect, float arc) =>
        At(Behaviour.Projectile, effect, Weapon) with { projectileCurve = new(new(0, 0, 4 * arc, 4 * arc), new(1, 0, -4 * arc, -4 * arc)) };
}

/*
 * Turns a cast into a script ready to tick. The combat flag and the role pick one of five static
 * tables, the spell's identifier picks an entry there, and the entry's delegate makes a new
 * SpellSequence, which Begin binds to the cast. The tables are shared by all factories, so they
 * hold delegates and not scripts: a script keeps the state of its one cast.
 */
using System.Collections.Frozen;

namespace BV.Gameplay;

/// <summary>
/// Finds the script of a cast by the spell's identifier, which is the name of the script's class, in the table of the caster.
/// </summary>
public sealed class SpellFactory : BVObject
{
    sealed record Script(string Name, Func<SpellSequence> Create);

    /// <summary>
    /// The name serves only the error message. The fallback is not searched: to be known, it must
    /// be among the scripts as well.
    /// </summary>
    sealed class Table(string name, Script fallback, params Script[] scripts)
    {
        /// <summary>
        /// Keys match by exact case. A class listed twice in one table throws here, while the
        /// static tables are being built.
        /// </summary>
        readonly FrozenDictionary<string, Script> scripts = scripts.ToFrozenDictionary(script => script.Name);

        public bool Contains(string? identifier) => identifier is not null && this.scripts.ContainsKey(identifier);

        public SpellSequence Create(ISpellData spell)
        {
            // The dictionary throws on a null key, so null is replaced before the lookup.
            if (this.scripts.TryGetValue(spell.GetSpellIdentifier() ?? "", out var script)) return script.Create();
            DebugLogError($"[Gameplay][SpellFactory] GetSpellSequence{name}({spell.GetSpellID()}) not found.");
            // An unknown spell still plays something, and the caller needs no null check.
            return fallback.Create();
        }
    }

    static readonly Table Items = new("Item", fallback: Of<HealPotionSpell>(),
        Of<HealPotionSpell>(), Of<ManaPotionSpell>(), Of<PowerPotionSpell>(), Of<ResistancePotionSpell>(), Of<ShieldPotionSpell>());

    static readonly Table Knight = new("Knight", fallback: Of<BladestormSpell>(),
        Of<ChargeSpell>(), Of<MassGripSpell>(), Of<LeapSpell>(), Of<FearScreamSpell>(), Of<BladestormSpell>(),
        Of<SmashSpell>(), Of<LightSacrificeSpell>(), Of<SwiftSlowSpell>(), Of<StompSpell>(), Of<AoEResistanceSpell>());

    static readonly Table Wizard = new("Wizard", fallback: Of<FireBallSpell>(),
        Of<FireBallSpell>(), Of<TeleportSpell>(), Of<IceBlockSpell>(), Of<LifeDrainSpell>(), Of<LightningStunSpell>(),
        Of<ExplosiveShieldSpell>(), Of<DevilDealSpell>(), Of<ExplosiveDoTSpell>(), Of<TornadoSpell>(), Of<MeteorSpell>());

    static readonly Table Cook = new("Cook", fallback: Of<HealageSpell>(),
        Of<HealageSpell>(), Of<SuperiorHealSpell>(), Of<PenanceSpell>(), Of<LifeBloomSpell>(), Of<GrabSpell>(),
        Of<ShieldSpell>(), Of<ComingThroughSpell>(), Of<HealSacrificeSpell>(), Of<PepperAoESpell>(), Of<JellyStunSpell>());

    /// <summary>
    /// The fallback is not listed, so Knows denies FireBallSpell for an enemy, although an enemy's
    /// unknown spell plays it.
    /// </summary>
    static readonly Table Enemy = new("Enemy", fallback: Of<FireBallSpell>(),
        Of<DruidGreatHealSpell>(), Of<DruidHealAllSpell>(), Of<FatGoblinStrongHitSpell>(), Of<FatGoblinStunSpell>(),
        Of<GoblinStrongHitSpell>(), Of<GoblinBladestormSpell>(),
        Of<JungleKingPunchSpell>(), Of<JungleKingProjectilesSpell>(), Of<JungleKingStunAllSpell>(), Of<JungleKingHealSpell>(),
        Of<ShamanFireballSpell>(), Of<ShamanFireballAllSpell>(), Of<ShamanShadowCageSpell>());

    /// <summary>Whether such a caster would play the spell itself, and not its table's fallback.</summary>
    public static bool Knows(string? spellIdentifier, int characterRole, bool isCombatSpell) =>
        TableOf(characterRole, isCombatSpell).Contains(spellIdentifier);

    /// <summary>
    /// Begin has to come before the first Tick, which runs the routine that Begin creates.
    /// </summary>
    public ISpellSequence GetSpellSequence(ISpellSequenceParams sequenceParams, int characterRole, bool isCombatSpell) =>
        TableOf(characterRole, isCombatSpell).Create(sequenceParams.GetSpellData()).Begin(api, sequenceParams);

    /// <summary>
    /// The key is the class name without its namespace, so renaming a spell's class changes the
    /// identifier that finds it.
    /// </summary>
    static Script Of<T>() where T : SpellSequence, new() => new(typeof(T).Name, () => new T());

    /// <summary>
    /// The flag is tested before the role: a Knight's cast that is no combat spell goes to Items.
    /// Roles other than the three careers get Enemy.
    /// </summary>
    static Table TableOf(int characterRole, bool isCombatSpell) => characterRole switch
    {
        _ when !isCombatSpell => Items,
        (int)CareerType.Knight => Knight,
        (int)CareerType.Wizard => Wizard,
        (int)CareerType.Cook => Cook,
        _ => Enemy,
    };
}

using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

/// <summary>
/// What a hit does: the type of effect, and the statistic or the state that it acts on. An effect's value is added or taken away in
/// the statistic's unit: centimetres a second for moving, thousandths of a blow a second for attacking, percent for sensitivity, points
/// for all others.
/// </summary>
public readonly record struct SpellEffectType(
    EffectType effectType, StatisticList statistic = StatisticList.None, StateList state = StateList.None)
{
    public static readonly SpellEffectType DamageHealth = new(EffectType.Damage, StatisticList.Health);
    public static readonly SpellEffectType HealHealth = new(EffectType.Heal, StatisticList.Health);
    public static readonly SpellEffectType HealMana = new(EffectType.Heal, StatisticList.Mana);
    public static readonly SpellEffectType HealShield = new(EffectType.Heal, StatisticList.Shield);
    public static readonly SpellEffectType DotHealth = new(EffectType.Dot, StatisticList.Health);
    public static readonly SpellEffectType HotHealth = new(EffectType.Hot, StatisticList.Health);

    public static readonly SpellEffectType BuffPower = new(EffectType.Buff, StatisticList.Power);
    public static readonly SpellEffectType BuffArmor = new(EffectType.Buff, StatisticList.Armor);
    public static readonly SpellEffectType BuffShield = new(EffectType.Buff, StatisticList.Shield);
    public static readonly SpellEffectType BuffDamageImmune = new(EffectType.Buff, state: StateList.DamageImmune);

    // A state carried as a buff protects against that state.
    public static readonly SpellEffectType BuffStun = new(EffectType.Buff, state: StateList.Stun);
    public static readonly SpellEffectType BuffSilence = new(EffectType.Buff, state: StateList.Silence);
    public static readonly SpellEffectType BuffFear = new(EffectType.Buff, state: StateList.Fear);
    public static readonly SpellEffectType BuffRoot = new(EffectType.Buff, state: StateList.Root);

    public static readonly SpellEffectType DebuffDamageSensitivity = new(EffectType.Debuff, StatisticList.DamageSensitivity);
    public static readonly SpellEffectType DebuffAutoAttackSpeed = new(EffectType.Debuff, StatisticList.AutoAttackSpeed);
    public static readonly SpellEffectType DebuffMoveSpeed = new(EffectType.Debuff, StatisticList.MoveSpeed);
    public static readonly SpellEffectType DebuffStun = new(EffectType.Debuff, state: StateList.Stun);
    public static readonly SpellEffectType DebuffRoot = new(EffectType.Debuff, state: StateList.Root);
    public static readonly SpellEffectType DebuffFear = new(EffectType.Debuff, state: StateList.Fear);
    public static readonly SpellEffectType Taunt = new(EffectType.Taunt);
}

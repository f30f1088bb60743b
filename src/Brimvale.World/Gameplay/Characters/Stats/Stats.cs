using System.Globalization;
using KYR.Core;
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public sealed partial class Character
{
    /// <summary>A character's numbers: those of its kind and level, with its charms worked in and its active effects on top.</summary>
    public sealed partial class Stats
    {
        private readonly Character _owner;
        private readonly GameParameters _rules;
        private readonly CoreEventHolder _events;
        private readonly BaseStats _base;

        private int _health;
        private int _mana;
        private int _baseShield;
        private Rational _manaRefillBucket = Rational.zero;

        internal Stats(Character character, CharacterBaseStats characterBaseStats, GPEquipmentSet? equipmentSet, BVAPI api)
        {
            (_owner, _rules, _events) = (character, api.gameParameters, api.Events);
            _base = new BaseStats(characterBaseStats, character.characterLevel, equipmentSet?.GetAllCharms() ?? []);
            (firstTargetType, targetType) = (characterBaseStats.firstTargetType, characterBaseStats.targetType);
            (AttackRange, AutoAttackRange) = (characterBaseStats.attackRange, characterBaseStats.autoAttackRange);
            (_health, _baseShield, Mana) = (MaxHealth, _base.shield, MaxMana);
        }

        public CharacterBaseStats.TargetType firstTargetType { get; set; }
        public CharacterBaseStats.TargetType targetType { get; set; }

        /// <summary>The catalogue's own object, shared by every raid of the process.</summary>
        public MinMaxRangeInt AttackRange { get; }

        /// <inheritdoc cref="AttackRange"/>
        public MinMaxRangeInt AutoAttackRange { get; }

        /// <summary>0 is death, which only a resurrection undoes.</summary>
        public int Health
        {
            get => _health;
            set => _health = isDead ? 0 : Math.Clamp(value, 0, MaxHealth);
        }

        public int Mana
        {
            get => _mana;
            set => _mana = Math.Max(0, Math.Min(value, MaxMana));
        }

        public bool isDead => _health == 0;
        public bool HasShield => Shield != 0;

        /// <summary>At least 1, or a debuff could leave a character neither alive nor dead.</summary>
        public int MaxHealth => Math.Max(1, WithEffects(_base.maxHealth, StatisticList.Health));

        public int MaxMana => WithEffects(_base.maxMana, StatisticList.MaxMana);
        public int Shield => Math.Max(0, WithEffects(_baseShield, StatisticList.Shield));
        public int Armor => WithEffects(_base.armor, StatisticList.Armor);
        public int Power => WithEffects(_base.power, StatisticList.Power);
        public int MoveSpeed => Math.Max(0, WithEffects(_base.moveSpeed, StatisticList.MoveSpeed));
        public int BackwardMoveSpeed => Math.Max(0, WithEffects(_base.backwardMoveSpeed, StatisticList.MoveSpeed));
        public int AutoAttackDamage => Math.Max(0, WithEffects(_base.autoAttackDamage, StatisticList.AutoAttackDamage));

        public Rational CriticalChance => new(WithEffects(_base.criticalChance, StatisticList.CriticalChance), 1000);
        public Rational CriticalDamage =>
            _rules.LeastCriticalMultiplier + new Rational(WithEffects(_base.criticalDamage, StatisticList.CriticalDamage), 1000);
        public Rational DamageSensitivity => new(Math.Max(0, WithEffects(_base.damageSensitivity, StatisticList.DamageSensitivity)), 100);
        public Rational NbAutoAttacksPerSecond => new(Math.Max(1, WithEffects(_base.autoAttackSpeed, StatisticList.AutoAttackSpeed)), 1000);
        public Rational DelayBetweenAutoAttacks => Rational.one / NbAutoAttacksPerSecond;
        public Rational ManaPerSecond => new(WithEffects(_base.manaRegen, StatisticList.ManaRegen), 1000);
        public Rational ManaPerTick => ManaPerSecond / _rules.ticksPerSecond;
        public float CurrentManaRefillPercentage => (float)_manaRefillBucket;

        public Rational AttackThreatMultiplier => new(Math.Max(0, 100 + _base.attackThreatMultiplierPercent), 100);
        public Rational CoolDownReduction => new(_base.coolDownReductionPercent, 100);
        public Rational CastTimeReduction => new(_base.castTimeReductionPercent, 100);
        public Rational AdditionalHealReceived => new(_base.additionalHealPercent, 100);
        public Rational LifeSteal => new(_base.lifeStealPercent, 100);
        public Rational ManaSteal => new(_base.manaStealPercent, 100);

        public bool isStun => HasTemporaryEffectsStateAsDebuff(StateList.Stun);
        public bool isFear => HasTemporaryEffectsStateAsDebuff(StateList.Fear);
        public bool isRoot => HasTemporaryEffectsStateAsDebuff(StateList.Root);
        public bool isSilenced => HasTemporaryEffectsStateAsDebuff(StateList.Silence);
        public bool isDamageImmune => HasTemporaryEffectsStateAsBuff(StateList.DamageImmune);

        /// <summary>Hashed by every participant, letter for letter.</summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"Character.Stats {{\n" +
            $"\thealth: {_health}\n\tmaxHealth: {MaxHealth}\n\tisDead: {isDead}\n" +
            $"\tshield: {Shield}\n\thasShield: {HasShield}\n" +
            $"\tmanaPerSecond: {ManaPerSecond}\n\tmanaPerTick: {ManaPerTick}\n\tmana: {_mana}\n\tmaxMana: {MaxMana}\n" +
            $"\tcurrentManaRefillPercentage: {CurrentManaRefillPercentage:G7}\n\tmanaRefillBucket: {_manaRefillBucket}\n" +
            $"\tarmor: {Armor}\n\tpower: {Power}\n\tcriticalChance: {CriticalChance}\n\tcriticalDamage: {CriticalDamage}\n" +
            $"\tattackRange: {AttackRange}\n\tnbAutoAttacksPerSecond: {NbAutoAttacksPerSecond}\n" +
            $"\tmoveSpeed: {MoveSpeed}\n\tbackwardMoveSpeed: {BackwardMoveSpeed}\n\ttargetType: {targetType}\n" +
            $"\tdelayBetweenAutoAttacks: {DelayBetweenAutoAttacks}\n\tautoAttackDamage: {AutoAttackDamage}\n" +
            $"\tisRoot: {isRoot}\n\tisSilenced: {isSilenced}\n\tisStun: {isStun}\n\tisFear: {isFear}\n}}");

        internal void TickUpdate()
        {
            if (isDead) return;
            UpdateMana();
            UpdateActiveSpells();
        }

        private int WithEffects(int value, StatisticList statistic) => value + GetTemporaryEffectsStatisticsValue(statistic);

        private void UpdateMana()
        {
            _manaRefillBucket = _mana == MaxMana ? Rational.zero : _manaRefillBucket + ManaPerTick;
            var points = Rational.Floor(_manaRefillBucket);
            if (points < 1) return;
            Mana += points;
            _manaRefillBucket -= points;
        }
    }
}

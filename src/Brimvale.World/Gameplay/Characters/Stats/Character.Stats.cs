using System.Globalization;
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public sealed partial class Character
{
    /// <summary>A character's numbers: those of its kind and level, with its charms worked in and its active effects on top.</summary>
    public sealed partial class Stats
    {
        readonly Character owner;
        readonly GameParameters rules;
        readonly CoreEventHolder events;
        readonly BaseStats baseStats;

        int _health;
        int _mana;
        int baseShield;
        Rational manaRefillBucket = Rational.zero;

        internal Stats(Character character, CharacterBaseStats characterBaseStats, GPEquipmentSet? equipmentSet, BVAPI api)
        {
            owner = character;
            rules = api.gameParameters;
            events = api.Events;
            baseStats = new BaseStats(characterBaseStats, character.characterLevel, equipmentSet?.GetAllCharms() ?? []);
            firstTargetType = characterBaseStats.firstTargetType;
            targetType = characterBaseStats.targetType;
            AttackRange = characterBaseStats.attackRange;
            AutoAttackRange = characterBaseStats.autoAttackRange;
            _health = MaxHealth;
            baseShield = baseStats[StatisticList.Shield];
            Mana = MaxMana;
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

        /// <summary>Any statistic, with its active effects.</summary>
        public int this[StatisticList statistic] => WithEffects(baseStats[statistic], statistic);

        /// <summary>At least 1, or a debuff could leave a character neither alive nor dead.</summary>
        public int MaxHealth => Math.Max(1, this[StatisticList.Health]);

        public int MaxMana => this[StatisticList.MaxMana];
        public int Shield => Math.Max(0, WithEffects(baseShield, StatisticList.Shield));
        public int Armor => this[StatisticList.Armor];
        public int Power => this[StatisticList.Power];
        public int MoveSpeed => Math.Max(0, this[StatisticList.MoveSpeed]);
        public int BackwardMoveSpeed => Math.Max(0, WithEffects(baseStats.BackwardMoveSpeed, StatisticList.MoveSpeed));
        public int AutoAttackDamage => Math.Max(0, this[StatisticList.AutoAttackDamage]);

        public Rational CriticalChance => new(this[StatisticList.CriticalChance], 1000);
        public Rational CriticalDamage =>
            rules.LeastCriticalMultiplier + new Rational(this[StatisticList.CriticalDamage], 1000);
        public Rational DamageSensitivity =>
            new(Math.Max(0, this[StatisticList.DamageSensitivity]), 100);
        public Rational NbAutoAttacksPerSecond =>
            new(Math.Max(1, this[StatisticList.AutoAttackSpeed]), 1000);
        public Rational DelayBetweenAutoAttacks => Rational.one / NbAutoAttacksPerSecond;
        public Rational ManaPerSecond => new(this[StatisticList.ManaRegen], 1000);
        public Rational ManaPerTick => ManaPerSecond / rules.ticksPerSecond;
        public float CurrentManaRefillPercentage => (float)manaRefillBucket;

        public Rational AttackThreatMultiplier =>
            new(Math.Max(0, 100 + baseStats[StatisticList.ThreatAugmentation] - baseStats[StatisticList.ThreatReduction]), 100);
        public Rational CoolDownReduction => new(baseStats[StatisticList.CoolDownReduction], 100);
        public Rational CastTimeReduction => new(baseStats[StatisticList.CastTimeReduction], 100);
        public Rational AdditionalHealReceived => new(baseStats[StatisticList.AdditionalHealPercent], 100);
        public Rational LifeSteal => new(baseStats[StatisticList.LifeStealPercent], 100);
        public Rational ManaSteal => new(baseStats[StatisticList.ManaStealPercent], 100);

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
            $"\tcurrentManaRefillPercentage: {CurrentManaRefillPercentage:G7}\n\tmanaRefillBucket: {manaRefillBucket}\n" +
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

        int WithEffects(int value, StatisticList statistic) => value + GetTemporaryEffectsStatisticsValue(statistic);

        void UpdateMana()
        {
            manaRefillBucket = _mana == MaxMana ? Rational.zero : manaRefillBucket + ManaPerTick;
            var points = Rational.Floor(manaRefillBucket);
            if (points < 1) return;
            Mana += points;
            manaRefillBucket -= points;
        }
    }
}

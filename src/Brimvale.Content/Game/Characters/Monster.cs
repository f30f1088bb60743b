using BV.Gameplay;
using static Brimvale.Content.Authoring.AnimationCurveDataScriptable;
using static BV.Gameplay.CharacterBaseStats.TargetType;

namespace Brimvale.Content.Game;

/// <summary>What a monster is there for.</summary>
/// <param name="Title">Announces it to a player who has just come to its level: "New … unlocked!" must not sound like a hero.</param>
/// <param name="Threat">AI heroes go for the highest first.</param>
/// <param name="Pause">The usual time between two of its spells, in milliseconds.</param>
public sealed record Role(string Title, Stance Stance, int AttacksPerMille, int Speed, int Threat, int Pause)
{
    /// <summary>Reaches the soft heroes first, unless the knight does something about it.</summary>
    public static readonly Role Rusher = new("Rascal", Stance.Close, AttacksPerMille: 900, Speed: 420, Threat: 200, Pause: 3500);
    /// <summary>Wastes the time of whoever attacks it first.</summary>
    public static readonly Role Tank = new("Brute", Stance.Close, AttacksPerMille: 550, Speed: 240, Threat: 100, Pause: 4000);
    /// <summary>Hurts everybody from behind, unless it is interrupted.</summary>
    public static readonly Role Caster = new("Hexer", Stance.Distant, AttacksPerMille: 550, Speed: 300, Threat: 400, Pause: 3000);
    /// <summary>Undoes the damage. Its automatic attack is a small heal.</summary>
    public static readonly Role Healer = new("Quack", Stance.Distant, AttacksPerMille: 500, Speed: 280, Threat: 500, Pause: 3500);
    /// <summary>Outlasts the mana of those who came with too little.</summary>
    public static readonly Role Boss = new("Boss", Stance.Towering, AttacksPerMille: 550, Speed: 260, Threat: 100, Pause: 3500);
}

/// <summary>A spell that a monster knows from a level on: a kind is met with few tricks before it shows them all.</summary>
public sealed record Trick(NewSpellScriptable Spell, int From = 0)
{
    public static implicit operator Trick(NewSpellScriptable spell) => new(spell);
}

/// <summary>
/// A kind of monster, with its numbers at level 0. Lengths are game units; its spells are stronger by <see cref="Might"/> percent.
/// </summary>
public sealed record Monster(int Number, string Figure, string Name, Element Family, Role Role)
{
    const int Mana = 100, BackwardSpeed = 200, EliteNumbers = 100;
    const double EliteSize = 1.25, EliteHealth = 1.9, EliteDamage = 1.35;

    public required string Description { get; init; }
    public required (int Height, int Radius) Size { get; init; }
    public required int Health { get; init; }
    public int Armor { get; init; }
    public required int Attack { get; init; }
    public int Might { get; init; }
    public required Trick[] Tricks { get; init; }
    public bool IsElite { get; private init; }

    /// <summary>A boss is drawn larger than the ground that he takes.</summary>
    double Looming => Role == Role.Boss ? 1.2 : 1;

    public string Key => IsElite ? $"{Figure} elite" : Figure;

    public Picture Portrait => IsElite ? $"foe-{Figure}-elite" : $"foe-{Figure}";

    /// <summary>A quarter larger, in finery, and about two monsters' worth of trouble.</summary>
    public Monster Elite(string name) => this with
    {
        Number = Number + EliteNumbers,
        Name = name,
        IsElite = true,
        Size = ((int)(Size.Height * EliteSize), (int)(Size.Radius * EliteSize)),
        Health = (int)(Health * EliteHealth),
        Attack = (int)(Attack * EliteDamage),
        Might = (int)((100 + Might) * EliteDamage) - 100,
    };

    internal CharacterParametersScriptable ToParameters(string name, string file) => new(name, file)
    {
        characterName = Name,
        Look = new(Number, Figure, Portrait, Family, (float)(IsElite ? EliteSize : Looming)),
        team = Character.Team.Enemy,
        isBoss = Role == Role.Boss,
        isElite = IsElite,
        characterHeight = (int)(Size.Height * Looming),
        characterRadius = Size.Radius,
        characterBaseStatsScriptable = Stats(name, file),
        combatDecks = DecksByLevel(name, file),
        autoAttackSpellEffectType = Role == Role.Healer ? SpellEffectType.HealHealth : SpellEffectType.DamageHealth,
        autoAttackTravelDuration = Role.Stance.Flight,
        AIAttackMinDelay = Role.Pause / 2,
        AIAttackMaxDelay = Role.Pause * 3 / 2,
        defaultThreat = Role.Threat,
    };

    CharacterBaseStatsScriptable Stats(string name, string file) => new(name, file)
    {
        healthCurve = ByLevel(Growth.LastMonsterLevel, level => Health * Growth.Monster(level)),
        autoAttackDamageCurve = ByLevel(Growth.LastMonsterLevel, level => Attack * Growth.MonsterDamage(level)),
        powerCurve = ByLevel(Growth.LastMonsterLevel, level => (100 + Might) * Growth.MonsterDamage(level) - 100),
        armorCurve = Armor == 0 ? 0 : ByLevel(Growth.LastMonsterLevel, level => Armor * Growth.Armor(level)),
        maxManaCurve = Mana,
        manaRegenCurve = 0,
        criticalChanceCurve = 100,
        criticalDamageCurve = 0,
        autoAttackSpeedCurve = Role.AttacksPerMille,
        moveSpeedCurve = Role.Speed,
        backwardMoveSpeedCurve = BackwardSpeed,
        attackRange = Role.Stance.Keeps,
        autoAttackRange = Role.Stance.Strikes,
        firstTargetType = Role == Role.Healer ? Allies : Enemies,
        targetType = Role == Role.Healer ? Allies : Enemies,
    };

    DeckScriptable[] DecksByLevel(string name, string file)
    {
        var decks = new DeckScriptable[Tricks.Select(trick => trick.From).DefaultIfEmpty().Max() + 1];
        for (var level = 0; level < decks.Length; level++)
        {
            decks[level] = level > 0 && Tricks.All(trick => trick.From != level)
                ? decks[level - 1]
                : DeckScriptable.Of($"{name} {level}", Tricks.Where(trick => trick.From <= level).Select(trick => trick.Spell), file: file);
        }
        return decks;
    }
}

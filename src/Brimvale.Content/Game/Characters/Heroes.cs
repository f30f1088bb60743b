using BV.Gameplay;
using BVModels;
using static Brimvale.Content.Authoring.AnimationCurveDataScriptable;
using static BV.Gameplay.CharacterBaseStats.TargetType;

namespace Brimvale.Content.Game;

/// <summary>A career's hero at level 0, with nothing on.</summary>
/// <param name="Aggro">The share of the leader's threat, in percent, from which monsters turn to this hero.</param>
public sealed record HeroRow(
    CareerType Career, int Health, int Armor, int Attack, int AttacksPerMille, int Speed, Stance Stance, int Threat, int Aggro);

public static class Heroes
{
    public const int Mana = 200;
    /// <summary>Thousandths a second. A hero who casts whatever is ready spends about twice this.</summary>
    public const int ManaRegen = 5000;

    const int Height = 150, Radius = 45, BackwardSpeed = 160, CriticalChance = 50;

    static readonly HeroRow[] Table =
    [
        new(CareerType.Knight, Health: 1400, Armor: 55, Attack: 38, AttacksPerMille: 850, Speed: 380, Stance.Close,
            Threat: 300, Aggro: 100),
        new(CareerType.Wizard, Health: 850, Armor: 15, Attack: 32, AttacksPerMille: 700, Speed: 340, Stance.Distant,
            Threat: 100, Aggro: 180),
        new(CareerType.Cook, Health: 1000, Armor: 25, Attack: 12, AttacksPerMille: 650, Speed: 340, Stance.Distant,
            Threat: 100, Aggro: 150),
    ];

    static readonly CharacterBaseStatsScriptable[] BareStats = Careers.Each(career => Stats(RowOf(career), $"{career}", _ => default));

    public static readonly HeroDefinition[] All = Careers.Each(career => new HeroDefinition(Hero($"{career}", career), TeamMate(career)));

    public static HeroRow RowOf(CareerType career) => Table[(int)career];

    /// <summary>A hero with a player's statistics.</summary>
    public static CharacterParametersScriptable Hero(
        string name, CareerType career, DeckScriptable[]? decks = null, DeckScriptable? items = null, [CallerFilePath] string file = "") =>
        Parameters(name, RowOf(career), BareStats[(int)career], decks ?? [], items, file);

    /// <summary>The AI wears equipment only for show, so its statistics include what a player's would add.</summary>
    static CharacterParametersScriptable TeamMate(CareerType career)
    {
        var row = RowOf(career);
        var stats = Stats(row, $"{career} AI", level => Outfit.Of(row, new Typical(level).Rarity, new Typical(level).EquipmentLevel));
        return Parameters($"{career} AI", row, stats, Decks.OfTeamMate(career), null);
    }

    static CharacterBaseStatsScriptable Stats(HeroRow row, string name, Func<int, Outfit> worn) => new(name)
    {
        healthCurve = ByLevel(Growth.LastLevel, level => row.Health * (1 + 0.07 * level) + worn(level).Health),
        armorCurve = ByLevel(Growth.LastLevel, level => row.Armor * (1 + 0.025 * level) + worn(level).Armor),
        powerCurve = ByLevel(Growth.LastLevel, level => 3 * level + worn(level).Power),
        autoAttackDamageCurve = ByLevel(Growth.LastLevel, level => row.Attack * (1 + 0.07 * level) + worn(level).Attack),
        maxManaCurve = ByLevel(Growth.LastLevel, level => Mana + worn(level).Mana),
        manaRegenCurve = ByLevel(Growth.LastLevel, level => ManaRegen + worn(level).ManaRegen),
        criticalChanceCurve = ByLevel(Growth.LastLevel, level => CriticalChance + worn(level).CriticalChance),
        criticalDamageCurve = 0,
        autoAttackSpeedCurve = row.AttacksPerMille,
        moveSpeedCurve = row.Speed,
        backwardMoveSpeedCurve = BackwardSpeed,
        attackRange = row.Stance.Keeps,
        autoAttackRange = row.Stance.Strikes,
        aggroThreatPercentage = row.Aggro,
        firstTargetType = row.Career == CareerType.Cook ? Allies : Enemies,
        targetType = Both,
    };

    static CharacterParametersScriptable Parameters(
        string name, HeroRow row, CharacterBaseStatsScriptable stats, DeckScriptable[] decks, DeckScriptable? items,
        [CallerFilePath] string file = "") => new(name, file)
        {
            randomID = false,
            fixedID = (int)row.Career,
            characterName = $"{row.Career}",
            team = BV.Gameplay.Character.Team.Hero,
            characterHeight = Height,
            characterRadius = Radius,
            characterBaseStatsScriptable = stats,
            combatDecks = decks,
            itemsDeck = items,
            // Between spells the cook tosses snacks to a friend.
            autoAttackSpellEffectType = row.Career == CareerType.Cook ? SpellEffectType.HealHealth : SpellEffectType.DamageHealth,
            autoAttackTravelDuration = row.Stance.Flight,
            AIAttackMinDelay = 1200,
            AIAttackMaxDelay = 3600,
            defaultThreat = row.Threat,
        };
}

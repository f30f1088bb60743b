/*
 * Answers questions about the character from its parameters, stats, threats and physical presence.
 * Nothing is cached, so two reads can differ when the stats or the position change in between. The
 * entity methods at the end tell the arena how the character takes part in collisions and areas,
 * and death takes it out of both.
 */
namespace BV.Gameplay;

// What spells, the AI and the views read. Asking changes nothing.
public sealed partial class Character
{
    public Team team => characterParameters.team;
    public bool IsTeamHero => team == Team.Hero;
    public bool IsTeamEnemy => team == Team.Enemy;
    public bool isBoss => characterParameters.isBoss;
    public bool isElite => characterParameters.isElite;
    public SpellEffectType autoAttackSpellEffectType => characterParameters.autoAttackSpellEffectType;
    public int AIAttackMinDelay => characterParameters.AIAttackMinDelay;
    public int AIAttackMaxDelay => characterParameters.AIAttackMaxDelay;

    /// <summary>The hero played on this device. It differs between participants, so no rule may depend on it.</summary>
    public bool isPlayer => IsTeamHero && characterID == scheduler.playerCharacterID;

    public int Height => presence.height;
    public int Radius => presence.radius;
    /// <summary>
    /// Not a unit vector: after a step it has the length of that step, and in a character standing
    /// before its target it is the whole way to the target.
    /// </summary>
    public Vector3i CurrentDirection => presence.direction;
    public Vector3i localGamePosition => presence.position;
    /// <summary>
    /// Movement rules work with the local position; adding the area's position gives the place in
    /// the world.
    /// </summary>
    public Vector3i worldGamePosition => presence.position + area.gamePosition;

    public bool isDead => characterStats.isDead;
    public int health => characterStats.Health;
    public int maxHealth => characterStats.MaxHealth;
    public int shield => characterStats.Shield;
    public int mana => characterStats.Mana;
    public int maxMana => characterStats.MaxMana;
    public int armor => characterStats.Armor;
    public int power => characterStats.Power;
    public int moveSpeed => characterStats.MoveSpeed;
    public Rational criticalDamage => characterStats.CriticalDamage;
    public CharacterBaseStats.TargetType firstTargetType => characterStats.firstTargetType;
    public CharacterBaseStats.TargetType targetType => characterStats.targetType;

    /// <summary>
    /// A fraction rather than a percentage: 50 of 200 health is 1/4.
    /// </summary>
    internal Rational HealthShare => new(health, maxHealth);

    /// <summary>
    /// Compares teams only, so a character is its own ally.
    /// </summary>
    public bool IsAlly(Character character) => team == character.team;
    public bool IsEnemy(Character character) => team != character.team;

    public int GetDefaultThreat() => characterParameters.defaultThreat;
    public Rational GetAggroThreatPercentage() => threats.GetAggroThreatPercentage();

    public IReadOnlyList<ActiveSpell> GetActiveSpells() => characterStats.GetActiveSpells();
    public ActiveSpell? GetActiveSpellWithAttackID(int attackID) => characterStats.FindActiveSpell(attackID);
    public bool ContainsActiveSpellWithAttackID(int attackID) => GetActiveSpellWithAttackID(attackID) is not null;

    public PhysicalPresence GetPresence() => presence;
    public int GetEntityID() => characterID;
    public EntityType GetEntityType() => EntityType.Character;
    public int GetEntityPhysicalForce() => Radius;

    /// <summary>The dead are in nobody's way.</summary>
    public EntityPhysicalInteractionType GetEntityPhysicalInteractionType() =>
        isDead ? EntityPhysicalInteractionType.None : EntityPhysicalInteractionType.Blocking;

    /// <summary>
    /// Living characters interact with areas of effect and with other living characters, never with
    /// themselves. Null matches neither pattern and gives false.
    /// </summary>
    public bool CanInteractWith(IArenaEntity? other) =>
        !isDead && (other is AOEEntity || other is Character { isDead: false } && !ReferenceEquals(other, this));
}

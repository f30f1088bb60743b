/*
 * Adds cheats, range checks and read access to a character. The static cheats take the API, look
 * up the player through PlayerOf and do nothing when there is none. The other members work on the
 * character itself, mostly by passing on what its stats, threats and range methods give.
 */
using static BV.Gameplay.SpellEffect;

namespace BV.Gameplay;

public sealed partial class Character
{
    const int CheatRootDuration = 5000;

    public static void KillAllEnemies(BVAPI api)
    {
        if (PlayerOf(api) is not { } player) return;
        // Goes through the characters that the player's own entities know, and skips the dead so
        // that none is killed twice.
        foreach (var character in player.entities.Characters)
            if (character.IsTeamEnemy && !character.isDead) character.CheatKillCharacter(player);
    }

    /// <summary>
    /// Despite the name, the hit that the player takes is a DebuffRoot, lasting CheatRootDuration.
    /// </summary>
    public static void CheatStunPlayer(BVAPI api) => PlayerOf(api)?.TakeOwnHits(
        [new AttackHit(SpellEffectType.DebuffRoot, 0, false, false, Rational.zero, new AttackTemporaryEffectParams(CheatRootDuration))]);

    /// <summary>
    /// The first character flagged as player in the scheduler's list, or null.
    /// </summary>
    static Character? PlayerOf(BVAPI api) => api.gameScheduler.CharacterList.FirstOrDefault(character => character.isPlayer);

    public MinMaxRangeInt GenerateRangeForSpell(Spell spell) => new() { rangeStart = NearestFor(spell), rangeEnd = FarthestFor(spell) };

    /// <summary>
    /// A target at exactly rangeStart is not too close.
    /// </summary>
    public bool IsInTooCloseRange(Vector3i position) => DistanceTo(position) < AttackRange.rangeStart;

    public float currentManaRefillPercentage => characterStats.CurrentManaRefillPercentage;

    public Team GetAllyTeam() => team;
    /// <summary>
    /// Any team other than the heroes' has the heroes as its enemy.
    /// </summary>
    public Team GetEnemyTeam() => IsTeamHero ? Team.Enemy : Team.Hero;

    public IThreatSystemReader GetThreatSystem() => threats;

    /// <summary>The living allies, and then the character itself whenever it can target itself.</summary>
    public List<Character> GetPotentialAllyCharacterTargets(bool allowSelf) => CollectAllies([], allowSelf);

    public void SetDisplayName(string name) => DisplayName = name;
    public void CheatSetDisplayName(string displayName) => SetDisplayName(displayName);

    public void LogCharacterStats() => CoreDebug.Log($"'{DisplayName}' {characterStats}");

    public sealed partial class Stats
    {
        /// <summary>
        /// One match is enough, and the search stops there; with no states given the answer is
        /// false.
        /// </summary>
        public bool ContainsOneTemporaryEffectStateAsDebuff(params ReadOnlySpan<StateList> states)
        {
            foreach (var state in states)
                if (HasTemporaryEffectsStateAsDebuff(state)) return true;
            return false;
        }
    }
}

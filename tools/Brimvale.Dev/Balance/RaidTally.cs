namespace Brimvale.Dev.Balance;

/// <summary>Who did something with what: a hero's role, and a spell or 0 for the automatic attack.</summary>
public readonly record struct Source(int Role, int SpellID);

/// <summary>What came of one source. Only what counted is counted: no overkill, and no healing of the healthy.</summary>
public sealed class Deeds
{
    public long Casts, Mana, Damage, Healing;
}

/// <summary>Listens to one raid and keeps its figures.</summary>
public sealed class RaidTally
{
    readonly Dictionary<Source, Deeds> deeds = [];
    BVAPI? api;

    // A blow does not say which spell dealt it, but it is taken while the attack that did is arriving.
    CharacterProjectileAttack arriving;
    int blowsToCome;

    public RaidTally(BVAPI api)
    {
        this.api = api;
        using var context = api.eventSystem.Context(this);
        api.Events.projectileAttackHits.AddListener(OnAttackArrives);
        api.Events.characterStartsSpellSequence.AddListener(OnCast);
        api.Events.characterTakesDamage.AddListener(OnDamage);
        api.Events.characterTakesHeal.AddListener(OnHeal);
        api.Events.characterDied.AddListener(character => Deaths += character.IsTeamHero ? 1 : 0);
    }

    public RaidOutcome Outcome { get; private set; }
    public double Seconds { get; private set; }
    public int Deaths { get; private set; }
    public bool Won => Outcome.Result == RaidResult.Victory;
    public IReadOnlyDictionary<Source, Deeds> Deeds => deeds;

    /// <summary>What one source did, in percent of what all three heroes did.</summary>
    public double ShareOf(Source source, Func<Deeds, long> figure) => 100.0 * figure(deeds[source]) / Math.Max(1, deeds.Values.Sum(figure));

    /// <summary>Takes the result, and lets go of the raid's world.</summary>
    public void Close(RaidOutcome outcome)
    {
        Outcome = outcome;
        Seconds = (double)outcome.Ticks / api!.gameParameters.ticksPerSecond;
        api = null;
        arriving = default;
    }

    void OnAttackArrives(CharacterProjectileAttack attack)
    {
        arriving = attack;
        blowsToCome = attack.attackHits.Count(hit =>
            hit.GetEffectType() is SpellEffect.EffectType.Damage or SpellEffect.EffectType.Heal
            && hit.GetEffectStatistic() != SpellEffect.StatisticList.Mana);
    }

    void OnCast(ISpellSequenceParams cast)
    {
        if (!cast.GetCaster().IsTeamHero) return;
        var deeds = DeedsOf(cast.GetCaster(), cast.GetSpellData().GetSpellID());
        deeds.Casts++;
        deeds.Mana += cast.GetEvaluatedValue(Spell.ManaCostKey);
    }

    void OnDamage(CharacterHit hit)
    {
        if (SpellBehind(hit) is { } spell && hit.fromCharacter.IsTeamHero && hit.toCharacter.IsTeamEnemy)
            DeedsOf(hit.fromCharacter, spell).Damage += hit.healthBeforeHit - hit.healthAfterHit;
    }

    void OnHeal(CharacterHit hit)
    {
        if (SpellBehind(hit) is { } spell && hit.fromCharacter.IsTeamHero)
            DeedsOf(hit.fromCharacter, spell).Healing += hit.healthAfterHit - hit.healthBeforeHit + hit.shieldAfterHit
                - hit.shieldBeforeHit;
    }

    /// <summary>Null for what neither an attack nor a lasting effect did, such as life steal.</summary>
    int? SpellBehind(CharacterHit hit)
    {
        if (blowsToCome > 0 && arriving.caster == hit.fromCharacter && arriving.targetCharacter == hit.toCharacter)
        {
            blowsToCome--;
            return arriving.originSpell?.spellID ?? 0;
        }
        var now = api!.gameScheduler.CurrentTick;
        return hit.toCharacter.GetActiveSpells().FirstOrDefault(active =>
            active.overTimeEffects.Exists(effect =>
                effect.projectileAttack.caster == hit.fromCharacter && effect.CanBeTriggeredOnTick(now)))?.spell?.spellID;
    }

    Deeds DeedsOf(Character hero, int spellID)
    {
        var source = new Source(hero.characterRole, spellID);
        return this.deeds.TryGetValue(source, out var deeds) ? deeds : this.deeds[source] = new();
    }
}

public static class RaidTallies
{
    public static double WinPercent(this IEnumerable<RaidTally> raids) => raids.Average(raid => raid.Won ? 100.0 : 0);

    public static double SecondsToWin(this IEnumerable<RaidTally> raids) =>
        raids.Where(raid => raid.Won).Select(raid => raid.Seconds).DefaultIfEmpty().Average();

    public static string Clock(double seconds) => $"{(int)seconds / 60}:{(int)seconds % 60:00}";
}

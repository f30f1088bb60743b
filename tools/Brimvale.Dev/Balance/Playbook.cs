/*
 * Decides whom a spell is worth casting on, whom to aim at and which markers to tap. UseOf looks
 * the spell up in a table of rules, which rest on a few shared questions: who is urgent, who is
 * hurt, who stands in a crowd, who is casting. Answers are worked out afresh from the characters
 * at each call, so a Playbook is meant for one moment and then dropped. It needs at least one foe
 * and one friend, and the rules count on Friends to include Me.
 */
using System.Collections.Frozen;
using Brimvale.Content.Authoring;
using Cook = Brimvale.Content.Game.CookSpells;
using Knight = Brimvale.Content.Game.KnightSpells;
using Wizard = Brimvale.Content.Game.WizardSpells;

namespace Brimvale.Dev.Balance;

/// <summary>A fight as one hero sees it at one moment, and what each spell is good for. Both lists hold only the living.</summary>
/// <param name="Interrupts">He looks out for those who are casting.</param>
public sealed record Playbook(Character Me, Character[] Friends, Character[] Foes, bool Interrupts)
{
    const int Near = 280;

    /// <summary>For each spell, whom to cast it on now; null to keep it.</summary>
    static readonly FrozenDictionary<int, Func<Playbook, Character?>> Uses = new Dictionary<NewSpellScriptable, Func<Playbook, Character?>>
    {
        [Knight.Smash] = now => now.Foes.Where(now.IsNear).MaxBy(Urgency),
        [Knight.Charge] = now => now.Chanting ?? now.Foes.FirstOrDefault(now.IsLoose) ?? (now.IsNear(now.Priority) ? null : now.Priority),
        [Knight.Stomp] = now => now.Self(now.Around(now.Me) > 1 || now.Foes.Any(foe => now.IsNear(foe) && now.IsChanting(foe))),
        [Knight.Bladestorm] = now => now.Self(now.Around(now.Me) > 1),
        [Knight.SwiftSlow] = now => now.Self(now.Around(now.Me) > 1 || now.Foes.Any(foe => now.IsNear(foe) && now.IsLoose(foe))),
        [Knight.Leap] = now => now.Crowd ?? now.Priority,
        [Knight.Rally] = now => now.Self(now.Chasing > 0),
        [Knight.MassGrip] = now => now.Foes.Length > 1 ? now.Foes.MaxBy(now.Around) : now.Chanting,
        [Knight.FearScream] = now => now.Self(now.Around(now.Me) > 1 || now.Foes.Any(foe => now.IsNear(foe) && now.IsChanting(foe))),
        [Knight.LastStand] = now => now.Self(Health(now.Me) < 0.25 && now.Chasing > 0),

        [Wizard.Fireball] = now => now.Priority,
        [Wizard.Lightning] = now => now.Chanting ?? now.Crowd,
        [Wizard.Meteor] = now => now.Crowd ?? now.Priority,
        [Wizard.LifeDrain] = now => now.Priority,
        [Wizard.ExplosiveShield] = now => now.Friends.Where(friend => now.Around(friend) > 0).MinBy(Health),
        [Wizard.Tornado] = now => now.Crowd ?? now.Chanting,
        [Wizard.HotPotato] = now => now.Crowd ?? now.Priority,
        [Wizard.IceBlock] = now => now.Self(Health(now.Me) < 0.45),
        [Wizard.Teleport] = now => now.Crowd ?? now.Priority,
        [Wizard.DevilDeal] = now => now.Self(Health(now.Me) > 0.6 && now.Me.GetDevilDealPoints() == 0),

        [Cook.Soup] = now => now.Hurt(0.8) ?? now.Priority,
        [Cook.FeastPlate] = now => now.Hurt(0.65),
        [Cook.Lifebloom] = now => now.Hurt(0.9),
        [Cook.Pancakes] = now => now.Hurt(0.75) ?? now.Priority,
        [Cook.PotLid] = now => now.Weakest,
        [Cook.Jelly] = now => now.Chanting ?? now.Priority,
        [Cook.Pepper] = now => now.Friends.MaxBy(friend => friend.power),
        [Cook.ComingThrough] = now => now.Friends.Where(friend => friend != now.Me && Health(friend) < 0.8).MinBy(Health) ?? now.Crowd,
        [Cook.Grab] = now => now.Hurt(0.75),
        [Cook.HeartMeal] = now =>
            now.Self(Health(now.Me) > 0.45 && now.Friends.Where(friend => friend != now.Me).Sum(friend => 1 - Health(friend)) > 0.4),
    }.ToFrozenDictionary(entry => entry.Key.spellID, entry => entry.Value);

    /// <summary>Healers, then casters, then rushers; among equals the one nearest to falling.</summary>
    public Character Priority => Foes.MaxBy(Urgency)!;

    /// <summary>
    /// Goes by the share of health, not the points: 300 of 1000 is weaker than 200 of 250.
    /// </summary>
    public Character Weakest => Friends.MinBy(Health)!;

    /// <summary>Somebody who is worth a click; null to stay with whom he has.</summary>
    public Character? BetterAim
    {
        get
        {
            // A cook looks to the hurt first, and stays with a friend who is below 0.8 even if
            // another is worse off, so that he does not click to and fro. With nobody hurt he
            // picks a foe like the others.
            if (Me.characterRole == (int)CareerType.Cook && Hurt(0.8) is { } hurt)
                return Living(Me.currentTarget, isFriend: true) is { } served && Health(served) < 0.8 ? null : hurt;
            // Only a higher threat is worth the click; lower health at equal threat is not. If the
            // current target is dead, missing or a friend, the left side is null, the comparison
            // is false, and Priority is returned.
            return Living(Me.currentTarget, isFriend: false)?.GetDefaultThreat() >= Priority.GetDefaultThreat() ? null : Priority;
        }
    }

    /// <summary>
    /// Null whenever Interrupts is false, so rules that begin with it fall through to their next
    /// choice.
    /// </summary>
    Character? Chanting => Foes.Where(IsChanting).MaxBy(Urgency);

    /// <summary>
    /// The foe with the most foes around him. Around counts him too, so more than 1 means that he
    /// has company.
    /// </summary>
    Character? Crowd => Foes.Where(foe => Around(foe) > 1).MaxBy(Around);

    int Chasing => Foes.Count(foe => foe.currentTarget == Me);

    /// <summary>
    /// Passes the character on only if he lives and is on the side asked for; null goes in and
    /// comes out as null.
    /// </summary>
    public static Character? Living(Character? character, bool isFriend) =>
        character is { isDead: false } && character.IsTeamHero == isFriend ? character : null;

    /// <summary>
    /// A share, normally from 0 to 1. Without the cast 150 of 200 would be 0 instead of 0.75.
    /// </summary>
    public static double Health(Character character) => (double)character.health / character.maxHealth;

    /// <summary>What cannot wait for the mana to come back.</summary>
    public static bool IsRescue(int spellID) => spellID == Knight.LastStand.spellID || spellID == Wizard.IceBlock.spellID;

    /// <summary>
    /// A spell without an entry in the table throws, so a new spell in a deck needs a rule there
    /// first.
    /// </summary>
    public Character? UseOf(int spellID) => Uses[spellID](this);

    /// <summary>
    /// False means not now: the players keep the marker and ask again, so a rule can wait for
    /// lastChance or for a better moment.
    /// </summary>
    public bool WantsToTap(QTEParams marker, bool lastChance)
    {
        var spell = marker.originSpell.GetSpellID();
        if (spell == Wizard.LifeDrain.spellID || spell == Wizard.IceBlock.spellID) return false;
        if (spell == Cook.Lifebloom.spellID || spell == Knight.MassGrip.spellID || spell == Wizard.HotPotato.spellID) return lastChance;
        // Worth tapping early when the marker sits on a single character with two or more foes
        // near him.
        if (spell == Wizard.ExplosiveShield.spellID)
            return lastChance || marker.entitiesOnWhichToSpawnQTE is [Character carrier] && Around(carrier) > 1;
        // The caster leaves his own marker alone; another hero taps it only while a foe is after
        // him.
        if (spell == Knight.Rally.spellID) return marker.caster != Me && Chasing > 0;
        return spell != Cook.Pepper.spellID || Me.characterRole != 0;
    }

    /// <summary>
    /// Tuples compare by threat first and by health only on a tie. Health is negated because the
    /// callers take the maximum: at threat 3, a foe with 200 health gives (3, -200) and beats (3,
    /// -500).
    /// </summary>
    static (int, int) Urgency(Character foe) => (foe.GetDefaultThreat(), -foe.health);

    Character? Self(bool useful) => useful ? Me : null;

    /// <summary>The last one standing heals himself later: healing alone would never end the fight.</summary>
    Character? Hurt(double share) => Health(Weakest) < (Friends.Length > 1 ? share : share / 2) ? Weakest : null;

    /// <summary>
    /// Counts foes only, the limit included. Around a foe the count starts at 1 for himself; around
    /// a hero it starts at 0, so the same "&gt; 1" asks for one neighbour there and for two foes
    /// here.
    /// </summary>
    int Around(Character centre) => Foes.Count(foe => Vector3i.IntDistance(foe.localGamePosition, centre.localGamePosition) <= Near);

    bool IsNear(Character foe) => Vector3i.IntDistance(foe.localGamePosition, Me.localGamePosition) <= Near;

    bool IsChanting(Character foe) => Interrupts && foe.IsCastingSpell();

    /// <summary>It is after one of the others.</summary>
    bool IsLoose(Character foe) => foe.currentTarget is { IsTeamHero: true } victim && victim != Me;
}

namespace Brimvale.Client.QuickPlay;

/// <summary>Counts what the result screen tells about the raid and about the player's share in it.</summary>
public sealed class RaidTally : Component
{
    public int MonstersFelled { get; private set; }
    public int DamageDealt { get; private set; }
    public int DamageTaken { get; private set; }
    public int HealingDone { get; private set; }

    protected override void OnEnable()
    {
        var events = SingletonBVAPI.Events;
        this.Listen(events.characterDied, character => MonstersFelled += character.IsTeamEnemy ? 1 : 0);
        this.Listen(events.characterTakesDamage, hit =>
        {
            if (hit.toCharacter.isPlayer) DamageTaken += hit.hitValue;
            else if (hit.fromCharacter is { isPlayer: true }) DamageDealt += hit.hitValue;
        });
        this.Listen(events.characterTakesHeal, hit =>
        {
            if (hit.fromCharacter is { isPlayer: true }) HealingDone += hit.healthAfterHit - hit.healthBeforeHit;
        });
    }
}

namespace Brimvale.Dev.Balance;

/// <summary>How somebody plays, from who never clicks to who has done it all before.</summary>
public enum Skill
{
    /// <summary>Only says that he is ready.</summary>
    Idle,
    /// <summary>Hits any of his spells' keys, twice a second, and never aims.</summary>
    Masher,
    /// <summary>Does something sensible every 2.5 to 5.5 seconds.</summary>
    Careful,
    /// <summary>Does so about every second.</summary>
    Sensible,
    /// <summary>Does so twice a second, and interrupts.</summary>
    Practised,
}

public static class Skills
{
    /// <summary>Gives a hero that the AI does not play to somebody of that skill.</summary>
    public static void Play(this Skill skill, BVAPI api, CareerType career, Random dice) => (skill switch
    {
        Skill.Idle => new StandIn(api, career),
        Skill.Masher => new Masher(api, career, dice),
        Skill.Careful => new Hand(api, career, dice, new(2500, 5500)),
        Skill.Sensible => new Hand(api, career, dice, new(700, 1300)),
        _ => new Hand(api, career, dice, new(400, 600), interrupts: true),
    }).TakeOver();
}

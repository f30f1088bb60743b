namespace Brimvale.Dev.Balance;

/// <summary>How somebody plays, from who never clicks to who plays with sense. Each is better than the one before.</summary>
public enum Skill
{
    /// <summary>Only says that he is ready.</summary>
    Idle,
    /// <summary>Presses any button that is lit, every four to nine seconds: somebody in their first quarter of an hour.</summary>
    Slow,
    /// <summary>Does so every second or two.</summary>
    Random,
    /// <summary>Goes for healers and casters first, taps markers and drinks potions, but still presses whatever is lit.</summary>
    Aims,
    /// <summary>Casts a spell only when there is a use for it.</summary>
    Best,
}

public static class Skills
{
    /// <summary>Gives a hero that the AI does not play to somebody of that skill.</summary>
    public static void Play(this Skill skill, BVAPI api, CareerType career, Random dice) => (skill switch
    {
        Skill.Idle => new StandIn(api, career),
        Skill.Slow => new Presser(api, career, dice, shortestPause: 4, longestPause: 9),
        Skill.Random => new Presser(api, career, dice, shortestPause: 1, longestPause: 2),
        Skill.Aims => new Pilot(api, career, dice, isSensible: false),
        _ => new Pilot(api, career, dice),
    }).TakeOver();
}

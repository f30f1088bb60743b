using Brimvale.Dev.Gallery;
using Brimvale.Engine.Ui;

namespace Brimvale.Dev.Sight;

/// <summary>One raid that the AI plays while somebody watches its fights.</summary>
sealed record Screening(CareerType Career, string Land, string Gate)
{
    const float LongestRaidSeconds = 900;

    /// <summary>Each land's first boss raid: it leads through both of the land's arenas.</summary>
    static readonly (string Land, string Gate)[] Lands = [("tanglewood", "7"), ("shiverpeak", "16"), ("emberdeep", "25")];

    /// <summary>Every career in every land, or what <c>--career</c> and <c>--land</c> leave of that.</summary>
    public static IEnumerable<Screening> All(Arguments arguments) =>
        from land in arguments.Text("land") is { } name ? [LandNamed(name)] : Lands
        from career in (CareerType[])[CareerType.Knight, CareerType.Wizard, CareerType.Cook]
        where (arguments.Choice<CareerType>("career") ?? career) == career
        select new Screening(career, land.Land, land.Gate);

    static (string Land, string Gate) LandNamed(string name) => Array.Find(Lands, land => land.Land == name) is { Land: not null } found
        ? found
        : throw new UsageException($"There is no land \"{name}\".");

    public string Name => $"{Career}-{Land}".ToLowerInvariant();

    /// <summary>Plays the raid, and stops at each frame in which the player's hero and a monster stand in a fight.</summary>
    public IEnumerable<CharacterBehaviour> FightFrames(Arguments arguments)
    {
        new Exhibit(Name, _ =>
        {
            Studio.ChooseProfile(arguments);
            LocalRaids.BuildGame(Packaged.Tables);
            LocalRaids.Launch(GameWing.RaidOf(arguments, Gate) with { Career = Career });
        }).Open(arguments);
        UiSystem.Current.WaitsForPictures = true;

        var world = SingletonBVAPI.API.gameScheduler;
        for (; !world.RaidFinished && Time.Now < LongestRaidSeconds; Stepping.Skip())
            if (RunningGame.IsFighting && Player.Instance?.myCharacterBehaviour is { myCharacter.isDead: false } hero
                && Standing.Any(view => view.myCharacter!.IsTeamEnemy))
                yield return hero;
    }

    public static IEnumerable<CharacterBehaviour> Standing =>
        CharacterBehaviour.characterBehaviourList.Where(view => view.Stands);
}

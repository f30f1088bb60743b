using static Brimvale.Online.OnBoardingPhases;

namespace Brimvale.Dev.Gallery.Screens;

/// <summary>What a new player meets before his home page.</summary>
public sealed class OnBoardingWing : Wing
{
    public override IEnumerable<Exhibit> Exhibits =>
    [
        new("screen-tutorial", arguments =>
        {
            Newcomer.Start(OnBoardingPhase_CombatWizard).Reads = 2.5f;
            SingletonBVAPI.Instance!.Listen(SingletonBVAPI.Events.onFTUEStep, name => Console.WriteLine($"{Time.Now,6:0.0} {name}"));
        })
        { Seconds = 3 },
    ];
}

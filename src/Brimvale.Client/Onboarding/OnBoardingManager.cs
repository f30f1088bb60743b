namespace Brimvale.Client.Onboarding;

public sealed partial class OnBoardingManager
{
    /// <summary>The tutorial is running, and decides itself what of the HUD is shown.</summary>
    public static bool CurrentlyInOnBoarding { get; set; }
}

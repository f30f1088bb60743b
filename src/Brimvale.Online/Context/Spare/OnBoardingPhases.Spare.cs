namespace Brimvale.Online;

public static partial class OnBoardingPhases
{
    public static int NbOnBoardingPhases => InOrder.Length;
}

namespace Brimvale.Online;

/// <summary>
/// How far the player has come in the tutorial. That belongs to the person: who has learnt the game on one server only makes a hero
/// on the next.
/// </summary>
public static partial class OnBoardingPhases
{
    public const string PlayerOnBoardingPhaseKey = "PlayerOnBoardingPhase";

    public const string OnBoardingPhase_NotStarted = "NotStarted", OnBoardingPhase_IntroSlides = "IntroSlides",
        OnBoardingPhase_CombatWizard = "CombatWizard", OnBoardingPhase_CombatCook = "CombatCook",
        OnBoardingPhase_CombatKnight = "CombatKnight", OnBoardingPhase_CombatEnding = "CombatEnding",
        OnBoardingPhase_ProfileCreation = "ProfileCreation", OnBoardingPhase_Completed = "Completed";

    static readonly string[] InOrder =
    [
        OnBoardingPhase_NotStarted, OnBoardingPhase_IntroSlides, OnBoardingPhase_CombatWizard, OnBoardingPhase_CombatCook,
        OnBoardingPhase_CombatKnight, OnBoardingPhase_CombatEnding, OnBoardingPhase_ProfileCreation, OnBoardingPhase_Completed,
    ];

    static readonly SavedString PlayerOnBoardingPhase = new(PlayerOnBoardingPhaseKey, OnBoardingPhase_NotStarted, shared: true);

    public static string GetPlayerOnBoardingPhase() => PlayerOnBoardingPhase.Value;

    public static void SetPlayerOnBoardingPhase(string phase) => PlayerOnBoardingPhase.Value = phase;

    public static bool ShouldStartOnBoarding() => GetPlayerOnBoardingPhase() != OnBoardingPhase_Completed;

    /// <summary>0 for a name that is no phase's.</summary>
    public static int GetOnBoardingPhaseIndex(string? phaseName) => Math.Max(0, Array.IndexOf(InOrder, phaseName));

    public static string GetNextOnBoardingPhase(string currentPhase) =>
        InOrder[Math.Min(GetOnBoardingPhaseIndex(currentPhase) + 1, InOrder.Length - 1)];
}

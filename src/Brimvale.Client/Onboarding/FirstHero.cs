using KYR.Online;

namespace Brimvale.Client.Onboarding;

/// <summary>Stands in for the tutorial: it makes the new player a knight, and restarts into the menu.</summary>
public sealed class FirstHero : KYRMono
{
    static readonly string[] Names = ["Alder", "Bramble", "Clover", "Fennel", "Hazel", "Juniper", "Maple", "Rowan", "Sorrel", "Thistle"];

    public override IEnumerator Init()
    {
        var made = BVCharacterController.Instance.CreateNewCharacter(Random.Shared.GetItems(Names, 1)[0], CareerType.Knight);
        yield return made.WaitUntilFinishedOrTimeout((int)GameLoadingJob.Patience.TotalMilliseconds);
        if (made.IsSuccessful) GameLoader.SoftReloadMetaGame();
        else OnlineServicesInterface.Instance.InvokeOnDisconnected(Disconnection.FailedInit, "Your hero could not be made. Try again.");
    }
}

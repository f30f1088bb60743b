/*
 * Allows a set number of displays, counted down before the base class runs OnDisplayedAction.
 */
namespace BV.UI;

public sealed class DisplayXTimesNotification(int remainingDisplays) : UINotification
{
    public override bool CanBeDisplayed() => remainingDisplays > 0;

    public override void OnDisplayed()
    {
        remainingDisplays--;
        base.OnDisplayed();
    }
}

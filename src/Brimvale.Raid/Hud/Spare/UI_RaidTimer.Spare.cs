/*
 * Reads the time back from the text that the timer shows.
 */
namespace HUD;

public sealed partial class UI_RaidTimer
{
    public string GetCurrentTimeText() => timerText.Text.ToString();
}

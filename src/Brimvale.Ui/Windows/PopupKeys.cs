using BV.UI;

namespace KYR;

/// <summary>
/// Escape closes the reward screen or pop-up on top if that allows it; otherwise <c>OnBackButtonPressed</c> is raised. It does nothing
/// behind the loading screen.
/// </summary>
public sealed class EscapeInputCheck : Singleton<EscapeInputCheck>
{
    bool armed;

    protected override void Step()
    {
        // The stroke that ends the typing in a field does nothing else.
        if (Input.WasPressed(Key.Escape))
        {
            armed = UiSystem.Current is { Focus: null, TakesInput: true, KeysAreTaken: false }
                && LoadingScreen.Instance is not { TakesTaps: true };
        }
        if (!armed || Input.IsHeld(Key.Escape)) return;
        armed = false;
        if (Find.First<BaseScreen>()?.TakeBackKey(PopupManager.Top) == true) return;
        if (PopupManager.Top is { closeOnBackButton: true } top) top.Close();
        else GameEventSystem.Events.OnBackButtonPressed.Invoke();
    }
}

/// <summary>Enter presses a pop-up's or panel's green button, if the mouse could.</summary>
public sealed class EnterInputCheck : Component
{
    Button? aimedAt;

    // On the release: by then a field has taken in all that was typed.
    protected override void Step()
    {
        if (Input.WasPressed(Key.Enter) && !Input.IsHeld(Key.Alt))
            aimedAt = Find.All<PopupFrame>().Select(frame => frame.GreenButton).FirstOrDefault(IsInReach);
        if (aimedAt is not { } button || Input.IsHeld(Key.Enter)) return;
        aimedAt = null;
        if (IsInReach(button)) button.Click();
    }

    static bool IsInReach(Button? button) =>
        button.Exists() && UiSystem.Current is { TakesInput: true } ui && ui.NodeAt(button.ScreenRect.Center) == button;
}
